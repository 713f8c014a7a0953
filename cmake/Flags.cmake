# How everything here is compiled. Integers wrap, characters have a sign, and floats stay single and exact: the game's rules count on it.
add_compile_options(-fwrapv -fsigned-char -ffp-contract=off -fno-fast-math
  -Wall -Wextra -Woverloaded-virtual -Wnon-virtual-dtor -Wno-missing-field-initializers
  -Wno-dangling-reference)  # mistaken wherever a table hands out what it holds
# Warnings are errors with the compilers that were tried. What another one dislikes keeps nobody from playing.
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 17)
  add_compile_options(-Werror)
endif()
find_program(GOLD ld.gold)  # links several times as fast, but newer systems lack it
if(GOLD)
  add_link_options(-fuse-ld=gold)
endif()
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -g1")
set(CMAKE_CXX_FLAGS_DEBUG "-O0 -g")
if(SANITIZE)
  # The null, alignment and object-size checks would double the build.
  set(CMAKE_CXX_FLAGS_RELEASE "-O1 -g1")
  add_compile_options(-fsanitize=address,undefined -fno-sanitize=null,alignment,object-size,vptr -fno-sanitize-recover=all -fno-omit-frame-pointer
    -Wno-maybe-uninitialized)  # mistaken among their checks; the plain build still looks
  add_link_options(-fsanitize=address,undefined)
endif()

# Development builds watch themselves (see Global::IsDebugBuild) and write their whole log.
if(SANITIZE OR CMAKE_BUILD_TYPE STREQUAL "Debug")
  add_compile_definitions(DEVELOPMENT_BUILD)
endif()

# ccache works with the precompiled header, and for clones in other folders too.
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
    CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 ${CCACHE})
  add_compile_options(-fpch-preprocess)
endif()
