# Slow headers of the standard library and of others are compiled once for each target. The build with sanitizers goes
# without, so it finds what forgets to include something.
function(driftmill_precompile target)
    if(NOT CMAKE_BUILD_TYPE STREQUAL "Sanitize")
        target_precompile_headers(${target} PRIVATE <algorithm> <chrono> <filesystem> <functional> <map> <memory>
            <ranges> <string> <unordered_map> <variant> <vector> <fmt/format.h> <nlohmann/json.hpp> ${ARGN})
    endif()
endfunction()

# driftmill_floor(NAME [BELOW FLOOR...] [LIBRARIES TARGET...])
# One folder of src/ as a library, but for a main.cpp. BELOW names the floors it stands on; everything they offer is
# offered on.
function(driftmill_floor name)
    cmake_parse_arguments(floor "" "" "BELOW;LIBRARIES" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS src/${name}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    add_library(${name} STATIC ${sources})
    target_include_directories(${name} PUBLIC src)
    target_link_libraries(${name} PUBLIC ${floor_BELOW} ${floor_LIBRARIES})
    driftmill_precompile(${name})
    set_property(GLOBAL APPEND PROPERTY driftmill_floors ${name})
endfunction()

# tests/NAME/ holds the tests of src/NAME/ and becomes the program NAME_tests.
function(driftmill_tests)
    include(GoogleTest)
    get_property(floors GLOBAL PROPERTY driftmill_floors)
    foreach(name ${floors})
        file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/${name}/*.cpp)
        if(sources)
            add_executable(${name}_tests ${sources})
            target_include_directories(${name}_tests PRIVATE tests)
            target_link_libraries(${name}_tests PRIVATE ${name} GTest::gmock GTest::gtest_main)
            target_compile_options(${name}_tests PRIVATE $<$<CONFIG:Daily>:-O0>) # they take longer to build than to run
            driftmill_precompile(${name}_tests <gmock/gmock.h>)
            gtest_discover_tests(${name}_tests DISCOVERY_MODE PRE_TEST)
        endif()
    endforeach()
endfunction()

# benchmarks/ is one program; the script ./bench builds and runs it.
function(driftmill_benchmarks)
    get_property(floors GLOBAL PROPERTY driftmill_floors)
    file(GLOB sources CONFIGURE_DEPENDS benchmarks/*.cpp)
    add_executable(driftmill_bench EXCLUDE_FROM_ALL ${sources})
    target_link_libraries(driftmill_bench PRIVATE ${floors} benchmark::benchmark)
endfunction()
