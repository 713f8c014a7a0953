# Everything under assets/ is text; the build turns it into what the game loads, in the build folder's assets/:
#   .svg -> .png, .snd -> .wav, .abc -> .ogg; all other files are linked as they are, so an edit counts at once.
# A new file is found by itself. The tools that do it lie in tools/.
set(SOURCES ${CMAKE_SOURCE_DIR}/assets)
set(BUILT ${CMAKE_BINARY_DIR}/assets)
set(WORK ${CMAKE_BINARY_DIR}/tools/work)
file(MAKE_DIRECTORY ${WORK}/sounds ${WORK}/music)

add_library(toolbox STATIC tools/common/run.cpp tools/common/light.cpp
  src/engine/core/palette.cpp src/engine/core/math.cpp src/engine/core/resource.cpp src/engine/core/object.cpp)
target_include_directories(toolbox PUBLIC tools ${CMAKE_BINARY_DIR}/include/engine)
foreach(tool pictures synth music)
  file(GLOB code CONFIGURE_DEPENDS tools/${tool}/*.cpp)
  add_executable(${tool} ${code})
  target_link_libraries(${tool} PRIVATE toolbox PkgConfig::ENGINE)
  set_target_properties(${tool} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/tools)
endforeach()
find_file(SOUNDFONT FluidR3Mono_GM.sf3 PATHS /usr/share/sounds/sf3 NO_DEFAULT_PATH REQUIRED)

file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${SOURCES} ${SOURCES}/*)
set(made "")
set(pictures "")
foreach(file ${files})
  set(source ${SOURCES}/${file})
  get_filename_component(folder ${BUILT}/${file} DIRECTORY)
  file(MAKE_DIRECTORY ${folder})
  string(REGEX REPLACE "[.][a-z]+$" "" name ${file})
  if(file MATCHES "[.]svg$")
    set(result ${BUILT}/${name}.png)
    add_custom_command(OUTPUT ${result} DEPENDS pictures ${source} ${SOURCES}/palette.txt
      COMMAND pictures ${SOURCES} ${source} ${result} COMMENT "Picture ${name}" VERBATIM)
    string(REGEX REPLACE "^pictures/" "" file ${file})
    list(APPEND pictures ${file})
  elseif(file MATCHES "[.]snd$")
    set(result ${BUILT}/${name}.wav)
    add_custom_command(OUTPUT ${result} DEPENDS synth ${source} DEPFILE ${WORK}/${name}.d
      COMMAND synth ${source} ${result} ${WORK}/${name}.d COMMENT "Sound ${name}" VERBATIM)
  elseif(file MATCHES "[.]abc$")
    set(result ${BUILT}/${name}.ogg)
    add_custom_command(OUTPUT ${result} DEPENDS music ${source}
      COMMAND music ${source} ${result} ${SOUNDFONT} ${WORK}/music COMMENT "Music ${name}" VERBATIM)
  else()
    file(CREATE_LINK ${source} ${BUILT}/${file} SYMBOLIC)
    continue()
  endif()
  list(APPEND made ${result})
endforeach()

# What no longer has a source goes: a name that is wrong must not work only here.
file(GLOB_RECURSE found ${BUILT}/*.png ${BUILT}/*.wav ${BUILT}/*.ogg)
list(REMOVE_ITEM found ${made} "")
file(GLOB_RECURSE links ${BUILT}/*)
foreach(link ${links})
  if(IS_SYMLINK ${link} AND NOT EXISTS ${link})
    list(APPEND found ${link})
  endif()
endforeach()
if(found)
  file(REMOVE ${found})
endif()

# pictures.txt: name, width and height of each picture in units of the canvas, and its border where it has one.
list(TRANSFORM pictures PREPEND ${SOURCES}/pictures/ OUTPUT_VARIABLE drawn)
add_custom_command(OUTPUT ${BUILT}/pictures.txt DEPENDS pictures ${drawn} ${SOURCES}/palette.txt
  COMMAND pictures ${SOURCES} --measures ${BUILT}/pictures.txt ${SOURCES}/pictures ${pictures}
  COMMENT "Measures of the pictures" VERBATIM)
list(APPEND made ${BUILT}/pictures.txt)

add_custom_target(assets ALL DEPENDS ${made})
if(TARGET wexholt)
  add_dependencies(wexholt assets)
endif()
