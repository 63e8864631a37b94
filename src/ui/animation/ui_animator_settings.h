#pragma once

#include "ui/animation/ui_animation.h"

#include <initializer_list>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// All animations of the UI by their names, from content/configs. animation_kinds.h says what an entry can be:
//
//     { "_animations": { "Press": { "type": "Scale", "By": [0.92, 0.92, 1], "Duration": 0.06 } } }
struct UIAnimatorSettings {
    static constexpr auto AssetName = "UIAnimatorSettings";
    static constexpr std::string_view Folders = "configs";
    static constexpr auto NoAnimation = "<none>";

    // For a behaviour that names one: the game's animation, or null for NoAnimation. Any other name that the game's
    // settings do not have is logged, and gives null too.
    static std::shared_ptr<const IAnimation> Find(std::string_view name);
    static void Check(std::initializer_list<std::string_view> names); // for its Check: throws for such a name

    // Whatever the letter case; null where there is none.
    std::shared_ptr<const IAnimation> GetAnimation(std::string_view name) const;
    std::vector<std::string> AnimationNames() const;

    std::map<std::string, std::shared_ptr<IAnimation>> Table;
};

} // namespace Vantor
