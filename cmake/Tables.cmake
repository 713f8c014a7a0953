# The data tables: tools/tables compiles the sources under assets/tables/ with the game's own codecs into Generated/.
# tools/story tells from them what the story's days will be.
foreach(tool tables story)
  file(GLOB code CONFIGURE_DEPENDS tools/${tool}/*.cpp)
  add_executable(${tool} ${code} tools/common/run.cpp)
  target_include_directories(${tool} PRIVATE tools)
  target_link_libraries(${tool} PRIVATE content)
  set_target_properties(${tool} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/tools)
endforeach()

file(GLOB sources CONFIGURE_DEPENDS ${SOURCES}/tables/*)
list(TRANSFORM sources REPLACE "^.*/(.*)[.][a-z]+$" "${BUILT}/Generated/\\1_bs" OUTPUT_VARIABLE compiled)
file(MAKE_DIRECTORY ${BUILT}/Generated)
add_custom_command(OUTPUT ${compiled} DEPENDS tables ${sources} ${SOURCES}/palette.txt ${BUILT}/pictures.txt
  COMMAND tables ${SOURCES}/tables ${BUILT}/Generated ${BUILT}/pictures.txt COMMENT "Data tables" VERBATIM)
add_custom_target(data_tables DEPENDS ${compiled})
add_dependencies(assets data_tables)
