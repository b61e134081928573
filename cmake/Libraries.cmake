# Third-party libraries. scripts/install names their packages.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2)
pkg_check_modules(SNDFILE REQUIRED IMPORTED_TARGET sndfile)
pkg_check_modules(EPOXY REQUIRED IMPORTED_TARGET epoxy)
pkg_check_modules(FREETYPE REQUIRED IMPORTED_TARGET freetype2 harfbuzz)
pkg_check_modules(CURL REQUIRED IMPORTED_TARGET libcurl)
pkg_check_modules(PNG REQUIRED IMPORTED_TARGET libpng)
pkg_check_modules(TINYGLTF REQUIRED IMPORTED_TARGET tinygltf)
find_library(IMGUI imgui REQUIRED)
find_library(STB stb REQUIRED)  # used by imgui
find_library(RECAST Recast REQUIRED)
find_library(DETOUR Detour REQUIRED)

set(ENGINE_LIBRARIES PkgConfig::SDL2 PkgConfig::SNDFILE PkgConfig::EPOXY PkgConfig::FREETYPE PkgConfig::CURL PkgConfig::PNG
                     PkgConfig::TINYGLTF ${RECAST} ${DETOUR} ${IMGUI} ${STB} Threads::Threads)
