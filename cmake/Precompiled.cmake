# Headers that nearly every file includes are compiled once. The ground, up to src/framework, has only those of others,
# since its own change with it; the game above has the ground's too. In the build with sanitizers the game goes without
# ours, so that one finds what forgets to include something.

set(standard_headers <algorithm> <chrono> <cmath> <filesystem> <functional> <map> <memory> <optional> <ranges> <set>
    <string> <unordered_map> <variant> <vector> <fmt/format.h>)
set(own_headers <base/event.h> <base/log.h> <base/math/big_int.h> <base/services/container.h> <base/tasks/waits.h>
    <base/text/text.h> <base/time/clock.h> <core/types/types.h> <core/values/db_entity_id.h>
    <data/definitions/db_context.h> <data/save/player_profile_model.h> <ecs/contexts/game_context.h>
    <ecs/contexts/system_context.h> <ecs/systems/system.h> <engine/assets.h> <engine/canvas/graphics/image.h>
    <engine/canvas/graphics/label.h> <engine/canvas/layout/rect_transform.h> <engine/motion/tween.h>
    <engine/scene/behaviour_type.h>)
set(harness_headers <harness/checks/error_of.h> <harness/real_game.h> <harness/test_game.h>)

# CMake would hand the header past clang's driver, where the cache takes the build folder's path for part of the code.
# This way build folders share their objects.
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include <PCH_HEADER>)

# driftmill_precompile(NAME PACKAGES HEADER...): a target that others take their precompiled header from.
function(driftmill_precompile name packages)
    file(CONFIGURE OUTPUT nothing.cpp CONTENT "")
    add_library(${name} OBJECT EXCLUDE_FROM_ALL ${CMAKE_BINARY_DIR}/nothing.cpp)
    target_link_libraries(${name} PRIVATE ${packages})
    target_precompile_headers(${name} PRIVATE ${standard_headers} ${ARGN})
    if(CCACHE) # the header names its sources by their full paths, so the cache keeps one for each place
        set_target_properties(${name} PROPERTIES CXX_COMPILER_LAUNCHER
            "env;CCACHE_NAMESPACE=${CMAKE_BINARY_DIR};${CMAKE_CXX_COMPILER_LAUNCHER}")
    endif()
    # Each folder's is a different file, but the cache compares the headers in it one by one anyway.
    file(CONFIGURE OUTPUT CMakeFiles/${name}.dir/cmake_pch.hxx.pch.sum CONTENT "the headers count")
endfunction()

driftmill_precompile(ground_headers packages <nlohmann/json.hpp>)
driftmill_precompile(ground_test_headers test_packages <nlohmann/json.hpp> <gmock/gmock.h>)
if(CMAKE_BUILD_TYPE STREQUAL "Sanitize")
    driftmill_precompile(game_headers packages <future> <glm/gtc/quaternion.hpp>) # what ours include in turn
else()
    driftmill_precompile(game_headers packages ${own_headers})
    set(joins_files ON)
endif()
driftmill_precompile(game_test_headers test_packages ${own_headers} <gmock/gmock.h> ${harness_headers})
