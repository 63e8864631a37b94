# The libraries of tools/packages.txt. Their headers count as system headers, so our warnings pass them over.
find_package(PkgConfig REQUIRED)
find_package(fmt REQUIRED)
find_package(nlohmann_json REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
find_package(OpenSSL REQUIRED COMPONENTS Crypto)
pkg_check_modules(gmpxx REQUIRED IMPORTED_TARGET gmpxx)
pkg_check_modules(glm REQUIRED IMPORTED_TARGET glm)
pkg_check_modules(sdl REQUIRED IMPORTED_TARGET sdl2)
pkg_check_modules(sdl_image REQUIRED IMPORTED_TARGET SDL2_image)
pkg_check_modules(sdl_ttf REQUIRED IMPORTED_TARGET SDL2_ttf)
pkg_check_modules(fontconfig REQUIRED IMPORTED_TARGET fontconfig)
pkg_check_modules(epoxy REQUIRED IMPORTED_TARGET epoxy)
pkg_check_modules(openal REQUIRED IMPORTED_TARGET openal)
pkg_check_modules(sndfile REQUIRED IMPORTED_TARGET sndfile)
pkg_check_modules(curl REQUIRED IMPORTED_TARGET libcurl)

# Vectors begin as zeros and rotations as no rotation, not as whatever the memory held.
target_compile_definitions(PkgConfig::glm INTERFACE GLM_FORCE_CTOR_INIT)

# Everything is compiled with the same settings, or precompiled headers could not be shared.
add_library(packages INTERFACE)
target_include_directories(packages INTERFACE src)
target_link_libraries(packages INTERFACE fmt::fmt nlohmann_json::nlohmann_json OpenSSL::Crypto PkgConfig::gmpxx
    PkgConfig::glm PkgConfig::sdl PkgConfig::sdl_image PkgConfig::sdl_ttf PkgConfig::fontconfig PkgConfig::epoxy
    PkgConfig::openal PkgConfig::sndfile PkgConfig::curl)

add_library(test_packages INTERFACE)
target_include_directories(test_packages INTERFACE tests)
target_link_libraries(test_packages INTERFACE packages GTest::gmock GTest::gtest_main)
target_compile_options(test_packages INTERFACE $<$<CONFIG:Daily>:-O0>) # tests take longer to build than to run
