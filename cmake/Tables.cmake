# The data tables: tools/tables compiles the sources under assets/tables/ with the game's own codecs into Generated/.
file(GLOB code CONFIGURE_DEPENDS tools/tables/*.cpp)
add_executable(tables ${code} tools/common/run.cpp)
target_include_directories(tables PRIVATE tools)
target_link_libraries(tables PRIVATE content)
set_target_properties(tables PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/tools)

file(GLOB sources CONFIGURE_DEPENDS ${SOURCES}/tables/*.xml)
list(TRANSFORM sources REPLACE "^.*/(.*)[.]xml$" "${BUILT}/Generated/\\1_bs" OUTPUT_VARIABLE compiled)
file(MAKE_DIRECTORY ${BUILT}/Generated)
add_custom_command(OUTPUT ${compiled} DEPENDS tables ${sources} ${SOURCES}/palette.txt
  COMMAND tables ${SOURCES}/tables ${BUILT}/Generated COMMENT "Data tables" VERBATIM)
add_custom_target(data_tables DEPENDS ${compiled})
add_dependencies(assets data_tables)
