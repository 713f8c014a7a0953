# The game, the tests and the measurements. Tests of a layer lie in tests/<layer>/ and become one program.
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

if(EXISTS ${CMAKE_SOURCE_DIR}/src/main.cpp)
  add_executable(wexholt src/main.cpp)
  target_link_libraries(wexholt PRIVATE game range)
  # The real program: it starts, runs, has nothing to complain about, and ends.
  add_test(NAME Program.Runs COMMAND wexholt --headless --frames 60 --scene figures --data data)
  set_tests_properties(Program.Runs PROPERTIES TIMEOUT 60 FAIL_REGULAR_EXPRESSION "error: ;exception: ;ERROR: ")
  add_test(NAME Program.EndsInWordsWhereAFileIsDamaged COMMAND ${CMAKE_SOURCE_DIR}/tests/damaged ${CMAKE_BINARY_DIR})
  set_tests_properties(Program.EndsInWordsWhereAFileIsDamaged PROPERTIES TIMEOUT 300)
endif()

# OpenAL looks for it beside the program.
configure_file(${CMAKE_SOURCE_DIR}/src/engine/audio/alsoft.conf ${CMAKE_BINARY_DIR}/alsoft.conf COPYONLY)

# The same game with the tools of those who make it, which no player gets.
add_executable(workshop ${CMAKE_SOURCE_DIR}/src/devtools/main.cpp)
target_precompile_headers(workshop REUSE_FROM engine)
target_link_libraries(workshop PRIVATE devtools)
add_test(NAME Workshop.Runs COMMAND workshop --headless --frames 60 --scene figures --data data-workshop)
set_tests_properties(Workshop.Runs PROPERTIES TIMEOUT 60 FAIL_REGULAR_EXPRESSION "warning: ;error: ;exception: ;ERROR: ")
add_test(NAME Workshop.IsNoneOfThePlayersBusiness COMMAND wexholt walk FirstEvening)
set_tests_properties(Workshop.IsNoneOfThePlayersBusiness PROPERTIES PASS_REGULAR_EXPRESSION "unknown option walk")

# Plays the game through one of the graphs in assets/streaming/stateMachine/Scenes, by the pointer alone. Reports lie in test-report/.
# What follows the language goes before the command.
function(walk GRAPH SIZE LANGUAGE)
  set(name Walk.${GRAPH}.${SIZE}.${LANGUAGE})
  set(speed max)
  if(ARGN)
    set(speed 30)  # a server takes real time
  endif()
  add_test(NAME ${name} COMMAND ${ARGN} $<TARGET_FILE:workshop> walk ${GRAPH} --headless --speed ${speed} --size ${SIZE})
  set_tests_properties(${name} PROPERTIES TIMEOUT 300 ENVIRONMENT "LC_ALL=${LANGUAGE}.UTF-8;LANGUAGE=")
endfunction()
foreach(graph FirstEvening Lessons Screens Defeat Taps Buying Adverts)
  walk(${graph} 1280x720 en)
endforeach()
set(beside_server ${CMAKE_SOURCE_DIR}/tests/cloud/beside ${CMAKE_BINARY_DIR})
walk(SignIn 1280x720 en ${beside_server} --)
walk(TooOld 1280x720 en ${beside_server} --app-filtering yes --app-version 99.0 --)
if(NOT SANITIZE)
  walk(SignIn 1024x768 de ${beside_server} --)
  # Whatever comes in a pupil's way, he learns his lessons: three moments of each. It keeps all processors busy by itself.
  add_test(NAME Lessons.AreLearnedWhateverHappens COMMAND workshop lessons Lessons/3)
  set_tests_properties(Lessons.AreLearnedWhateverHappens PROPERTIES TIMEOUT 600 PROCESSORS 8)
  foreach(graph FirstEvening Screens)
    walk(${graph} 1600x720 en)
    foreach(language en fr de pl ru es zh zh_CN zh_TW)
      walk(${graph} 1024x768 ${language})
    endforeach()
  endforeach()
endif()

# Plays the story as a person would, and tells how its days went: for us, not for players.
file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/playtest/*.cpp)
add_executable(playtest ${sources})
target_precompile_headers(playtest REUSE_FROM engine)
target_include_directories(playtest PRIVATE ${CMAKE_SOURCE_DIR}/tools)
target_link_libraries(playtest PRIVATE devtools)
add_dependencies(playtest assets)

# Draws the pictures of the days: see Assets.cmake.
add_executable(daypictures ${CMAKE_SOURCE_DIR}/tools/daypictures/main.cpp)
target_precompile_headers(daypictures REUSE_FROM engine)
target_link_libraries(daypictures PRIVATE game)

foreach(name engine foundation app persistence content ui range game)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp)
  if(sources)
    add_executable(${name}_tests ${sources} ${CMAKE_SOURCE_DIR}/tests/main.cpp)
    target_precompile_headers(${name}_tests REUSE_FROM engine)
    target_include_directories(${name}_tests PRIVATE ${CMAKE_SOURCE_DIR}/tests)
    target_link_libraries(${name}_tests PRIVATE ${name} GTest::gtest)
    target_compile_definitions(${name}_tests PRIVATE SCENARIOS="${CMAKE_SOURCE_DIR}/tests/scenarios")
    add_suites(${name}_tests)
  endif()
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${name}/*.cpp)
  if(sources)
    add_executable(${name}_bench EXCLUDE_FROM_ALL ${sources})
    target_include_directories(${name}_bench PRIVATE ${CMAKE_SOURCE_DIR}/bench ${CMAKE_SOURCE_DIR}/tests)
    target_compile_options(${name}_bench PRIVATE -falign-loops=32)  # else the place of a short loop decides its speed
    target_link_libraries(${name}_bench PRIVATE ${name} benchmark::benchmark_main)
  endif()
endforeach()
target_link_libraries(game_tests PRIVATE devtools)  # whole days are played there, too

# The server that keeps copies of players' progress. With the game it shares only the numbers of their messages.
find_package(PkgConfig REQUIRED)
pkg_check_modules(CLOUD REQUIRED IMPORTED_TARGET sqlite3 openssl)
file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/server/*.cpp)
list(FILTER sources EXCLUDE REGEX "/main[.]cpp$")
add_library(cloudserver STATIC ${sources} ${CMAKE_SOURCE_DIR}/src/persistence/cloud/protocol.cpp)
target_include_directories(cloudserver PUBLIC ${CMAKE_SOURCE_DIR}/server ${CMAKE_SOURCE_DIR}/src)
target_link_libraries(cloudserver PUBLIC PkgConfig::CLOUD Threads::Threads)
add_executable(cloud-server ${CMAKE_SOURCE_DIR}/server/main.cpp)
target_link_libraries(cloud-server PRIVATE cloudserver)
target_link_libraries(persistence_tests PRIVATE cloudserver)  # the game talks to the real one
target_link_libraries(persistence_bench PRIVATE cloudserver)
file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/server/*.cpp)
add_executable(server_tests ${sources} ${CMAKE_SOURCE_DIR}/tests/main.cpp)
target_link_libraries(server_tests PRIVATE cloudserver GTest::gtest)
add_executable(server_bench EXCLUDE_FROM_ALL ${CMAKE_SOURCE_DIR}/bench/server/server_bench.cpp)
target_link_libraries(server_bench PRIVATE cloudserver benchmark::benchmark_main)
foreach(user server_tests server_bench persistence_tests)          # they start the real program
  target_include_directories(${user} PRIVATE ${CMAKE_SOURCE_DIR}/tests)
  target_compile_definitions(${user} PRIVATE CLOUD_SERVER="$<TARGET_FILE:cloud-server>")
  add_dependencies(${user} cloud-server)
endforeach()
add_suites(server_tests)
file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/fuzz/*.cpp)
add_library(fuzz OBJECT ${sources})                                 # scripts/fuzz runs them; here they only keep up with the code
target_link_libraries(fuzz PRIVATE persistence cloudserver)
add_test(NAME Cloud.TwoComputers COMMAND ${beside_server} -- ${CMAKE_SOURCE_DIR}/tests/cloud/twocomputers ${CMAKE_BINARY_DIR})
set_tests_properties(Cloud.TwoComputers PROPERTIES TIMEOUT 300)
