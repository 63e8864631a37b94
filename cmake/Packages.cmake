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
pkg_check_modules(epoxy REQUIRED IMPORTED_TARGET epoxy)

# Vectors begin as zeros and rotations as no rotation, not as whatever the memory held.
target_compile_definitions(PkgConfig::glm INTERFACE GLM_FORCE_CTOR_INIT)
