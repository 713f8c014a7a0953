# Everything under assets/ is text; the build turns it into what the game loads, in the build folder's assets/:
#   .svg, .carving and .py -> .png, .snd -> .wav, .abc -> .ogg; all other files are linked as they are, so an edit counts at once.
# A new file is found by itself. The tools that do it lie in tools/.
set(SOURCES ${CMAKE_SOURCE_DIR}/assets)
set(BUILT ${CMAKE_BINARY_DIR}/assets)
set(WORK ${CMAKE_BINARY_DIR}/tools/work)

add_library(toolbox STATIC tools/common/run.cpp tools/common/color.cpp
  src/engine/core/palette.cpp src/engine/core/math.cpp src/engine/core/resource.cpp src/engine/core/object.cpp src/engine/core/stopwatchprofiler.cpp
  src/engine/animation/outline.cpp src/engine/animation/carving.cpp src/engine/animation/volumes.cpp src/engine/render/meshdata.cpp src/engine/render/sunlight.cpp)
target_include_directories(toolbox PUBLIC tools ${CMAKE_BINARY_DIR}/include/engine)
target_compile_options(toolbox PUBLIC -fno-sanitize=all)  # they would only slow down the build
target_link_options(toolbox PUBLIC -fno-sanitize=all)
foreach(tool pictures synth music loudness)
  file(GLOB code CONFIGURE_DEPENDS tools/${tool}/*.cpp)
  add_executable(${tool} ${code})
  target_link_libraries(${tool} PRIVATE toolbox PkgConfig::ENGINE)
  set_target_properties(${tool} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/tools)
endforeach()
find_file(SOUNDFONT FluidR3Mono_GM.sf3 PATHS /usr/share/sounds/sf3 NO_DEFAULT_PATH REQUIRED)

file(GLOB words CONFIGURE_DEPENDS tools/pictures/*.py)  # that the drawing scripts share
set(PYTHON env PYTHONDONTWRITEBYTECODE=1 PYTHONPATH=${CMAKE_SOURCE_DIR}/tools/pictures python3)
set(made "")
set(drawings "")

macro(picture SOURCE NAME)
  add_custom_command(OUTPUT ${BUILT}/${NAME}.png DEPENDS pictures ${SOURCE} ${SOURCES}/palette.txt DEPFILE ${WORK}/${NAME}.d
    COMMAND pictures ${SOURCES} ${SOURCE} ${BUILT}/${NAME}.png ${WORK}/${NAME}.d COMMENT "Picture ${NAME}" VERBATIM)
  list(APPEND drawings ${SOURCE})
  list(APPEND made ${BUILT}/${NAME}.png)
endmacro()

file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${SOURCES} ${SOURCES}/*)
foreach(file ${files})
  set(source ${SOURCES}/${file})
  string(REGEX REPLACE "[.][a-z]+$" "" name ${file})
  get_filename_component(folder ${file} DIRECTORY)
  file(MAKE_DIRECTORY ${BUILT}/${folder} ${WORK}/${folder})
  if(file MATCHES "[.](svg|carving)$")
    picture(${source} ${name})
  elseif(file MATCHES "^rigs/.*[.]py$")
    add_custom_command(OUTPUT ${BUILT}/${name}.txt DEPENDS ${source} ${words} ${SOURCES}/palette.txt
      COMMAND ${PYTHON} ${source} ${BUILT}/${name}.txt COMMENT "Rig ${name}" VERBATIM)
    list(APPEND made ${BUILT}/${name}.txt)
  elseif(file MATCHES "[.]py$")
    # A script draws a family of pictures; it says itself which.
    set(draw ${PYTHON} ${source})
    execute_process(COMMAND ${draw} --names OUTPUT_VARIABLE family COMMAND_ERROR_IS_FATAL ANY)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${source})
    file(MAKE_DIRECTORY ${BUILT}/${name})
    list(TRANSFORM family PREPEND ${WORK}/${name}/ OUTPUT_VARIABLE drawn)
    list(TRANSFORM drawn APPEND .svg)
    add_custom_command(OUTPUT ${drawn} DEPENDS ${source} ${words} ${SOURCES}/palette.txt
      COMMAND ${draw} ${WORK}/${name} COMMENT "Drawings ${name}" VERBATIM)
    foreach(member ${family})
      picture(${WORK}/${name}/${member}.svg ${name}/${member})
    endforeach()
  elseif(file MATCHES "[.]snd$")
    add_custom_command(OUTPUT ${BUILT}/${name}.wav DEPENDS synth ${source} DEPFILE ${WORK}/${name}.d
      COMMAND synth ${source} ${BUILT}/${name}.wav ${WORK}/${name}.d COMMENT "Sound ${name}" VERBATIM)
    list(APPEND made ${BUILT}/${name}.wav)
  elseif(file MATCHES "[.]abc$")
    add_custom_command(OUTPUT ${BUILT}/${name}.ogg DEPENDS music ${source}
      COMMAND music ${source} ${BUILT}/${name}.ogg ${SOUNDFONT} ${WORK}/music COMMENT "Music ${name}" VERBATIM)
    list(APPEND made ${BUILT}/${name}.ogg)
  elseif(NOT file MATCHES "^tables/")
    file(CREATE_LINK ${source} ${BUILT}/${file} SYMBOLIC)
  endif()
endforeach()

# A picture of each day, for every map whose land stands alone in a scene. The game draws them out of all that was made so far.
set(seen ${files})
list(FILTER seen INCLUDE REGEX "^templates/(Maps|Scenery|Enemies)/")
list(TRANSFORM seen PREPEND ${SOURCES}/)
list(APPEND seen ${made})
list(FILTER seen EXCLUDE REGEX "[.](wav|ogg)$")
file(MAKE_DIRECTORY ${BUILT}/pictures/days)
set(scenes heath peaks oldwood graveyard)
set(maps man dwarf elf graveyard)
foreach(scene map IN ZIP_LISTS scenes maps)
  if(EXISTS ${SOURCES}/scenes/${scene}.xml)
    set(days "")
    foreach(day RANGE 1 24)
      list(APPEND days ${BUILT}/pictures/days/${map}-${day}.png)
      list(APPEND drawings "days/${map}-${day} 206 174")
    endforeach()
    add_custom_command(OUTPUT ${days} DEPENDS data_tables ${SOURCES}/scenes/${scene}.xml ${seen} ${BUILT}/pictures.txt
      COMMAND daypictures ${scene} ${map} ${BUILT}/pictures/days COMMENT "Days of ${scene}" VERBATIM)
    list(APPEND made ${days})
  endif()
endforeach()

# Which build this is. The log of a player's game begins with it, so it names neither machine nor person.
set(header ${CMAKE_SOURCE_DIR}/src/economy/services/componentsettings.h)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header})
file(STRINGS ${header} version REGEX "AppVersion = ")
string(REGEX REPLACE "^.*(\".*\").*$" "\\1" version ${version})
file(CONFIGURE OUTPUT ${BUILT}/streaming/buildinfo.txt CONTENT "{\"VersionNumber\":@version@}" @ONLY)

# What no longer has a source goes: a name that is wrong must not work only here.
file(GLOB_RECURSE found ${BUILT}/rigs/*.txt ${BUILT}/*.png ${BUILT}/*.wav ${BUILT}/*.ogg)
list(REMOVE_ITEM found ${made} "")
file(GLOB_RECURSE links ${BUILT}/*)
foreach(file ${found} ${links})
  if(IS_SYMLINK ${file} AND NOT EXISTS ${file} OR file IN_LIST found AND NOT IS_SYMLINK ${file})
    file(REMOVE ${file})
  endif()
endforeach()

# pictures.txt: name, width and height of each picture in units of the canvas, and its border where it has one.
set(sources ${drawings})
list(FILTER sources EXCLUDE REGEX "^days/")
add_custom_command(OUTPUT ${BUILT}/pictures.txt DEPENDS pictures ${sources} ${SOURCES}/palette.txt
  COMMAND pictures ${SOURCES} --measures ${BUILT}/pictures.txt ${drawings}
  COMMENT "Measures of the pictures" VERBATIM)

add_custom_target(assets ALL DEPENDS ${made} ${BUILT}/pictures.txt)
include(Fonts)
include(Names)
include(Tables)
add_dependencies(wexholt assets)
add_dependencies(workshop assets)

add_executable(tools_tests tests/tools/tools_test.cpp tests/main.cpp)
target_link_libraries(tools_tests PRIVATE toolbox PkgConfig::ENGINE GTest::gtest)
target_compile_definitions(tools_tests PRIVATE TOOLS="${CMAKE_BINARY_DIR}/tools" ASSETS="${SOURCES}" SOUNDFONT="${SOUNDFONT}")
add_dependencies(tools_tests pictures synth music tables names)
gtest_discover_tests(tools_tests DISCOVERY_MODE PRE_TEST PROPERTIES TIMEOUT 300)
