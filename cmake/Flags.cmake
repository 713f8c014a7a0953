# How everything here is compiled. Integers wrap and floats stay single and exact: the game's rules count on both.
add_compile_options(-fwrapv -ffp-contract=off -fno-fast-math
  -Wall -Wextra -Werror -Woverloaded-virtual -Wnon-virtual-dtor -Wno-missing-field-initializers)
add_link_options(-fuse-ld=gold)
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -g1")
set(CMAKE_CXX_FLAGS_DEBUG "-O0 -g")
if(SANITIZE)
  # The null, alignment and object-size checks would double the build.
  set(CMAKE_CXX_FLAGS_RELEASE "-O1 -g1")
  add_compile_options(-fsanitize=address,undefined -fno-sanitize=null,alignment,object-size,vptr -fno-sanitize-recover=all -fno-omit-frame-pointer)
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
