# The game, the tests and the measurements. Tests of a layer lie in tests/<layer>/ and become one program.
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
include(GoogleTest)

if(EXISTS ${CMAKE_SOURCE_DIR}/src/main.cpp)
  add_executable(wexholt src/main.cpp)
  target_link_libraries(wexholt PRIVATE game range)
  # The real program: it starts, runs, has nothing to complain about, and ends.
  add_test(NAME Program.Runs COMMAND wexholt --headless --frames 60 --scene figures --data data)
  set_tests_properties(Program.Runs PROPERTIES TIMEOUT 60 FAIL_REGULAR_EXPRESSION "error: ;exception: ;ERROR: ")
  add_test(NAME Range.AnArrowMeetsTheGoblin COMMAND wexholt --headless --speed max --frames 300 --scene range --data data
    --input ${CMAKE_SOURCE_DIR}/tests/scenarios/range.txt --size 1280x720)
  set_tests_properties(Range.AnArrowMeetsTheGoblin PROPERTIES PASS_REGULAR_EXPRESSION "a goblin falls, hit in the ChestZone"
    FAIL_REGULAR_EXPRESSION "error:;exception:;ERROR:")
endif()

foreach(name engine foundation app persistence content game)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp)
  if(sources)
    add_executable(${name}_tests ${sources} ${CMAKE_SOURCE_DIR}/tests/main.cpp)
    target_precompile_headers(${name}_tests REUSE_FROM engine)
    target_include_directories(${name}_tests PRIVATE ${CMAKE_SOURCE_DIR}/tests)
    target_link_libraries(${name}_tests PRIVATE ${name} GTest::gtest)
    gtest_discover_tests(${name}_tests DISCOVERY_MODE PRE_TEST PROPERTIES TIMEOUT 300)
  endif()
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${name}/*.cpp)
  if(sources)
    add_executable(${name}_bench EXCLUDE_FROM_ALL ${sources})
    target_include_directories(${name}_bench PRIVATE ${CMAKE_SOURCE_DIR}/bench)
    target_compile_options(${name}_bench PRIVATE -falign-loops=32)  # else the place of a short loop decides its speed
    target_link_libraries(${name}_bench PRIVATE ${name} benchmark::benchmark_main)
  endif()
endforeach()
