/*
 * Measures the screen's shape and places it between two named ratios, the same in portrait and
 * landscape.
 */
#include "framework/dormant/gfx_utils.h"

#include "engine/app.h"

#include <algorithm>

namespace Vantor {

float GfxUtils::CurrentAspectRatio() {
    const auto [shorter, longer] = std::minmax({Engine::App::ScreenSize.x, Engine::App::ScreenSize.y});
    return static_cast<float>(longer) / static_cast<float>(shorter);
}

float GfxUtils::AspectRatioK(AspectRatio from, AspectRatio to) {
    // Indexed by AspectRatio, so the order must match that enum.
    constexpr float values[] = {4 / 3.f, 16 / 10.f, 16 / 9.f, 20 / 9.f};
    // Equal shapes would divide by zero below.
    if (from == to) return 0;
    const float start = values[static_cast<int>(from)], end = values[static_cast<int>(to)];
    // A screen of 2400 by 1200 has ratio 2, so from 16:9 (1.778) to 20:9 (2.222) the answer is
    // 0.5.
    return std::clamp((CurrentAspectRatio() - start) / (end - start), 0.f, 1.f);
}

} // namespace Vantor
