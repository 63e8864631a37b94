# The libraries of tools/packages.txt. Their headers count as system headers, so our warnings pass them over.
find_package(PkgConfig REQUIRED)
pkg_check_modules(libraries REQUIRED IMPORTED_TARGET
    sdl2 SDL2_image SDL2_ttf fontconfig epoxy openal sndfile nlohmann_json gmpxx libcrypto libcurl fmt)
pkg_check_modules(test_libraries REQUIRED IMPORTED_TARGET gtest_main gmock)
pkg_check_modules(benchmark REQUIRED IMPORTED_TARGET benchmark)
find_package(glm REQUIRED)

# Vectors begin as zeros and rotations as no rotation, not as whatever the memory held.
target_compile_definitions(glm::glm INTERFACE GLM_FORCE_CTOR_INIT)

# Everything is compiled with the same settings, or precompiled headers could not be shared.
add_library(packages INTERFACE)
target_include_directories(packages INTERFACE src)
target_link_libraries(packages INTERFACE PkgConfig::libraries glm::glm)

add_library(test_packages INTERFACE)
target_include_directories(test_packages INTERFACE tests)
target_link_libraries(test_packages INTERFACE packages PkgConfig::test_libraries)
target_compile_options(test_packages INTERFACE $<$<CONFIG:Daily>:-O0>) # tests take longer to build than to run
