# add_suites(PROGRAM): ctest runs each suite of a test program as one process, under the suite's name. What a process needs once, as
# tables and templates, the tests of a suite share. A single one: build/PROGRAM --gtest_filter=Suite.Test
#
# This file is also what ctest itself reads, with `program` set: the suites are those of the program as it was built last.
if(NOT program)
  function(add_suites PROGRAM)
    set(list ${CMAKE_BINARY_DIR}/${PROGRAM}-suites.cmake)
    file(GENERATE OUTPUT ${list} CONTENT "set(program \"$<TARGET_FILE:${PROGRAM}>\")\ninclude(\"${CMAKE_SOURCE_DIR}/cmake/Suites.cmake\")\n")
    set_property(DIRECTORY APPEND PROPERTY TEST_INCLUDE_FILES ${list})
  endfunction()
  return()
endif()

execute_process(COMMAND ${program} --gtest_list_tests OUTPUT_VARIABLE names RESULT_VARIABLE failed)
string(REGEX MATCHALL "(^|\n)[^ \n]+\\.[^\n]*" suites "${names}")
if(failed OR NOT suites)
  get_filename_component(suites ${program} NAME)  # it can't even say what it holds: that fails, too
  add_test(${suites} ${program})
  return()
endif()
foreach(suite ${suites})
  string(REGEX REPLACE "^\n?([^ .]+)\\..*" "\\1" suite "${suite}")
  add_test(${suite} ${program} --gtest_filter=${suite}.*)
  set_tests_properties(${suite} PROPERTIES TIMEOUT 300)
endforeach()
