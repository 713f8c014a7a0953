# audiomanagergenerated.h: a handle for each sound of the catalogue, so that a wrong name doesn't compile.
set(clips ${files})
list(FILTER clips INCLUDE REGEX "[.](snd|abc)$")
list(TRANSFORM clips REPLACE "^sounds/|[.][a-z]+$" "")
list(JOIN clips "\n" clips)
file(CONFIGURE OUTPUT ${WORK}/clips.txt CONTENT "${clips}\n")  # touched only when it changes

set(generated ${CMAKE_BINARY_DIR}/generated)
set(handles ${generated}/content/sounds/audiomanagergenerated.h)
set(catalogue ${SOURCES}/settings/AudioManager.xml)
file(MAKE_DIRECTORY ${generated}/content/sounds)
add_custom_command(OUTPUT ${handles} DEPENDS ${catalogue} ${WORK}/clips.txt ${CMAKE_SOURCE_DIR}/tools/sounds/handles.py
  COMMAND python3 ${CMAKE_SOURCE_DIR}/tools/sounds/handles.py ${catalogue} ${WORK}/clips.txt ${handles} COMMENT "Handles of the sounds" VERBATIM)
target_sources(content PRIVATE ${handles})
target_include_directories(content PUBLIC ${generated})
