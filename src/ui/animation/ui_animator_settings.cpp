/*
 * Looks up animations by name in the UIAnimatorSettings asset. Find and Check share GetAnimation
 * and differ in how they treat an unknown name: one logs it and goes on, the other throws.
 */
#include "ui/animation/ui_animator_settings.h"

#include "base/error.h"
#include "base/log.h"
#include "base/text/format.h"
#include "base/text/text.h"
#include "engine/assets.h"

using namespace Engine;

namespace Vantor {

std::shared_ptr<const IAnimation> UIAnimatorSettings::Find(std::string_view name) {
    if (name == NoAnimation) return nullptr;
    const std::shared_ptr<const UIAnimatorSettings> settings = Assets::Get<UIAnimatorSettings>(AssetName);
    // The aliasing constructor of shared_ptr: the result points at the animation but owns a share
    // of the whole settings.
    if (const auto animation = settings->GetAnimation(name)) return {settings, animation.get()}; // keeps them loaded
    Log::Error("[UI] There is no animation '{0}'", name);
    return nullptr;
}

void UIAnimatorSettings::Check(std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names) {
        // The asset is fetched after the test for NoAnimation, so a list with nothing else in it
        // does not need the settings.
        if (name != NoAnimation && !Assets::Get<UIAnimatorSettings>(AssetName)->GetAnimation(name))
            throw FormatError(Text::Format("there is no animation '{0}' in {1}", name, AssetName));
    }
}

std::shared_ptr<const IAnimation> UIAnimatorSettings::GetAnimation(std::string_view name) const {
    // The map's own lookup respects case, hence the walk. Of names that differ just in case the
    // first in map order wins: "PRESS" before "Press", as capitals sort first.
    for (const auto& [own, animation] : Table) {
        if (Text::EqualsIgnoreCase(own, name)) return animation;
    }
    return nullptr;
}

std::vector<std::string> UIAnimatorSettings::AnimationNames() const {
    std::vector<std::string> names;
    for (const auto& [name, animation] : Table) names.push_back(name);
    return names;
}

} // namespace Vantor
