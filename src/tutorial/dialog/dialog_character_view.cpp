#include "tutorial/dialog/dialog_character_view.h"

#include "base/log.h"
#include "core/types/enums.h"
#include "engine/scene/scene_object.h"

#include <algorithm>

namespace Client {

void DialogCharacterView::SetAnimation(DialogCharacterAnimation pose) {
    Engine::Ref<Engine::Image> shown = _defaultView;
    if (pose != DialogCharacterAnimation::Neutral) {
        if (const auto own = std::ranges::find(_animations, pose, &Animation::Type); own != _animations.end())
            shown = own->View;
        else
            Log::Warning("Character {0} has no animation: {1}", Object().Name(), Enums::Name(pose));
    }
    _defaultView->Object().SetActive(false);
    for (const Animation& animation : _animations) animation.View->Object().SetActive(false);
    shown->Object().SetActive(true);
}

void DialogCharacterView::SetColor(const Color& tint) {
    _defaultView->SetColor(tint);
    for (const Animation& animation : _animations) animation.View->SetColor(tint);
}

} // namespace Client
