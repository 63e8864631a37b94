#include "scene/input/scene_input_manager.h"

#include "framework/helpers/game_object_extensions.h"

namespace Client {

using namespace Engine;

static void OfferTap(const std::vector<Ref<Collider>>& hits) {
    for (const Ref<Collider>& hit : hits) {
        const auto target = hit ? hit->Object().Find<ISceneInputObject>() : Ref<ISceneInputObject>();
        if (target && target->ProcessClick() == InputHandleResult::StopHandling) return;
    }
}

void SceneInputManager::OnCreate() { _tapped = GetExistingComponent<TouchInput>(Object())->Tapped.Subscribe(OfferTap); }

} // namespace Client
