#pragma once

#include "ui/animation/ui_animation_presets.h"

#include <string_view>

namespace Vantor {

// What holds for the whole UI, from content/configs. Nothing reads these presets: windows and buttons take their
// animations from UIAnimatorSettings.json.
struct UIGlobals {
    static constexpr auto AssetName = "UIGlobals";
    static constexpr std::string_view Folders = "configs";

    UIAnimations Animations;
};

} // namespace Vantor
