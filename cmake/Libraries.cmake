# What the engine layer stands on. Headers of these libraries stay inside src/engine, except GLM's.
find_package(PkgConfig REQUIRED)
pkg_check_modules(ENGINE REQUIRED IMPORTED_TARGET
  sdl2 epoxy freetype2 harfbuzz libpng zlib openal sndfile bullet pugixml openssl)
find_package(Threads REQUIRED)
target_include_directories(engine SYSTEM PRIVATE /usr/include/bullet)
target_link_libraries(engine PUBLIC PkgConfig::ENGINE Threads::Threads)
pkg_check_modules(GIO REQUIRED gio-2.0)  # its headers lie beside GLib's
target_link_libraries(engine PRIVATE ${GIO_LINK_LIBRARIES})
# Beast's types have such long names that these two would bring 85 MB of them into each program.
set_source_files_properties(src/engine/net/network.cpp server/server.cpp PROPERTIES COMPILE_OPTIONS -g0 SKIP_PRECOMPILE_HEADERS ON)
