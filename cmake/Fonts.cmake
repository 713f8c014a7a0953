# The faces that assets/fonts/*.font name, from Debian's font packages into the build's assets/fonts/.
# Chinese ones hold 65,000 characters: they are cut down to those that the game can need.
find_program(SUBSET pyftsubset REQUIRED)
set(CHARACTERS ${WORK}/characters.txt)
set(FACES ${BUILT}/fonts)
file(MAKE_DIRECTORY ${FACES})

function(face FILE)  # face(FILE [NUMBER of the face in a Chinese collection, NAME of what is made])
  string(REPLACE Black Bold renamed ${FILE})  # as Debian 14 calls the same letters
  find_file(path NAMES ${FILE} ${renamed} NO_CACHE REQUIRED NO_DEFAULT_PATH PATHS
    /usr/share/fonts/truetype/vollkorn /usr/share/fonts/opentype/cantarell /usr/share/fonts/opentype/noto)
  if(ARGC EQUAL 1)
    set(made ${FACES}/${FILE})
    add_custom_command(OUTPUT ${made} DEPENDS ${path} COMMAND ${CMAKE_COMMAND} -E copy ${path} ${made} COMMENT "Font ${FILE}" VERBATIM)
  else()
    set(made ${FACES}/${ARGV2})
    add_custom_command(OUTPUT ${made} DEPENDS ${path} ${CHARACTERS}
      COMMAND ${SUBSET} ${path} --font-number=${ARGV1} --text-file=${CHARACTERS} --layout-features= --no-hinting --output-file=${made}
      COMMENT "Font ${ARGV2}" VERBATIM)
  endif()
  set(faces ${faces} ${made} PARENT_SCOPE)
endfunction()

function(weight FILE WEIGHT)  # from Debian 13 on all weights of Cantarell lie in one file
  set(all /usr/share/fonts/opentype/cantarell/Cantarell-VF.otf)
  if(EXISTS ${all})
    set(made ${FACES}/${FILE})
    add_custom_command(OUTPUT ${made} DEPENDS ${all}
      COMMAND fonttools varLib.instancer -q ${all} wght=${WEIGHT} -o ${made} COMMENT "Font ${FILE}" VERBATIM)
    set(faces ${faces} ${made})
  else()
    face(${FILE})
  endif()
  set(faces ${faces} PARENT_SCOPE)
endfunction()

file(GLOB_RECURSE texts CONFIGURE_DEPENDS ${SOURCES}/*.xml ${SOURCES}/*.txt ${SOURCES}/*.tsv ${SOURCES}/*.csv ${SOURCES}/*.json)
add_custom_command(OUTPUT ${CHARACTERS} DEPENDS ${texts} ${CMAKE_SOURCE_DIR}/tools/fonts/characters.py
  COMMAND python3 ${CMAKE_SOURCE_DIR}/tools/fonts/characters.py ${SOURCES} ${CHARACTERS} COMMENT "Characters in use" VERBATIM)
face(Vollkorn-Black.ttf)
weight(Cantarell-Bold.otf 700)
weight(Cantarell-ExtraBold.otf 800)
face(NotoSerifCJK-Bold.ttc 2 NotoSerifSC-Bold.otf)
face(NotoSansCJK-Bold.ttc 2 NotoSansSC-Bold.otf)
add_custom_target(fonts ALL DEPENDS ${faces})
add_dependencies(assets fonts)
if(TARGET engine_tests)
  add_dependencies(engine_tests fonts)
endif()
