# Lists of names for code, out of the content: a wrong sound, text or day doesn't compile. tools/names writes them.
add_executable(names tools/names/main.cpp tools/common/run.cpp src/foundation/text/codeunits.cpp)
target_include_directories(names PRIVATE tools ${CMAKE_BINARY_DIR}/include/foundation ${CMAKE_BINARY_DIR}/include/engine)
target_link_libraries(names PRIVATE PkgConfig::ENGINE)
set_target_properties(names PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/tools)

set(generated ${CMAKE_BINARY_DIR}/generated)
target_include_directories(content PUBLIC ${generated})
function(names KIND HEADER)  # and the sources
  get_filename_component(folder ${generated}/content/${HEADER} DIRECTORY)
  file(MAKE_DIRECTORY ${folder})
  add_custom_command(OUTPUT ${generated}/content/${HEADER} DEPENDS names ${ARGN}
    COMMAND names ${KIND} ${ARGN} ${generated}/content/${HEADER} COMMENT "Names of the ${KIND}" VERBATIM)
  target_sources(content PRIVATE ${generated}/content/${HEADER})
endfunction()

set(clips ${files})
list(FILTER clips INCLUDE REGEX "[.](snd|abc)$")
list(TRANSFORM clips REPLACE "^sounds/|[.][a-z]+$" "")
list(JOIN clips "\n" clips)
file(CONFIGURE OUTPUT ${WORK}/clips.txt CONTENT "${clips}\n")  # touched only when it changes

names(sounds sounds/audiomanagergenerated.h ${SOURCES}/settings/AudioManager.xml ${WORK}/clips.txt)
names(texts texts/languagemanagergenerated.h ${SOURCES}/tables/LanguageManager.tsv)
names(days pictures/assetbundlesgenerated.h ${SOURCES}/tables/MirkBundleManifest.xml)
