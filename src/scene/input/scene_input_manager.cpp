#include "scene/input/scene_input_manager.h"

#include "engine/sound/sound_source.h"
#include "framework/helpers/game_object_extensions.h"

namespace Client {

using namespace Engine;

void SceneInputManager::OfferTap(const std::vector<Ref<Collider>>& hits) {
    const Ref<SoundSource> knock = Object().Find<SoundSource>();
    for (const Ref<Collider>& hit : hits) {
        const auto target = hit ? hit->Object().Find<ISceneInputObject>() : Ref<ISceneInputObject>();
        if (!target || target->ProcessClick() != InputHandleResult::StopHandling) continue;
        if (knock) knock->Play();
        return;
    }
}

void SceneInputManager::OnCreate() {
    _tapped =
        GetExistingComponent<TouchInput>(Object())->Tapped.Subscribe([this](const auto& hits) { OfferTap(hits); });
}

} // namespace Client
