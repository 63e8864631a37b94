#pragma once

#include <iterator>

// What the game comes with, for the tests that run once for each. A test in tests/app holds both against the content.
namespace Shipped {

inline constexpr int Islands[] = {1, 2, 3};
inline constexpr int LastIsland = std::end(Islands)[-1];
inline constexpr const char* Languages[] = {"English", "Russian"};

} // namespace Shipped
