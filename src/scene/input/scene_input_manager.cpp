/*
 * Passes a tap along the colliders that were hit until one object keeps it, and falls back on a
 * moving target nearby. Only a tap that was kept is reported to Touch and heard as a knock.
 */
#include "scene/input/scene_input_manager.h"

#include "engine/input/touch.h"
#include "engine/sound/sound_source.h"
#include "framework/helpers/game_object_extensions.h"
#include "scene/input/moving_target.h"

#include <algorithm>

namespace Client {

using namespace Engine;

void SceneInputManager::OfferTap(Vec2 point, const std::vector<Ref<BoxCollider>>& hits) {
    const auto keeps = [](const Ref<ISceneInputObject>& target) {
        // Asking is acting: ProcessClick carries out the click, so no target may be asked merely
        // to look.
        return target && target->ProcessClick() == InputHandleResult::StopHandling;
    };
    const auto isKept = [&](const Ref<BoxCollider>& hit) {
        return hit && hit->IsActive() && keeps(hit->Object().Find<ISceneInputObject>());
    };
    // Both tests stop early: objects behind the keeper are not asked, and FindNear runs only when
    // no hit has kept the tap.
    if (!std::ranges::any_of(hits, isKept) && !keeps(MovingTarget::FindNear(point))) return;
    Touch::Hear({.Point = point, .IsInScene = true});
    if (const Ref<SoundSource> knock = Object().Find<SoundSource>()) knock->Play();
}

void SceneInputManager::OnCreate() {
    _tapped = GetExistingComponent<TouchInput>(Object())->Tapped.Subscribe(
        [this](Vec2 point, const auto& hits) { OfferTap(point, hits); });
}

} // namespace Client
