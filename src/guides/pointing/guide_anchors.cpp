/*
 * Turns a name or an id into an object of the scene by asking holders, group after group, until
 * one gives an answer that counts. FindObject and FindButton share FirstAnswer and differ only in
 * the test they hand it. Ids take a shorter way, which leaves out the canvas and accepts what is
 * switched off.
 */
#include "guides/pointing/guide_anchors.h"

#include "base/log.h"
#include "ecs/scene_binding.h"
#include "ui/effects/ui_material_replace.h"
#include "ui/layout/ui_root_view.h"

namespace Client {

using namespace Engine;

// Those on or below the views of the island, hidden ones too.
template <class Holder> static std::vector<Ref<Holder>> HoldersOnIsland(Container& mission) {
    std::vector<Ref<Holder>> holders;
    for (const Ref<SceneEcsEntity>& view : mission.Get<SceneEcsRoot>().EcsObjects()) {
        if (view) std::ranges::copy(view->Object().FindBelow<Holder>(), std::back_inserter(holders));
    }
    return holders;
}

Ref<Transform> GuideAnchors::FindObject(TutorialObject anchor, std::optional<int> number) const {
    const Ref<Transform> found = FirstAnswer(anchor, number, [](const SceneObject&) { return true; });
    if (!found) Log::Error("[Tutorial] Cannot find tutorial object with id={0}", Enums::Name(anchor));
    return found;
}

Ref<UIMaterialReplace> GuideAnchors::FindButton(TutorialObject anchor, std::optional<int> number) const {
    // It captures nothing, since FirstAnswer takes a plain function pointer.
    const auto canBeGreyed = [](const SceneObject& object) { return bool(object.Find<UIMaterialReplace>()); };
    // The test has made sure that the component is there, so the second Find does not come back
    // empty.
    if (const Ref<Transform> found = FirstAnswer(anchor, number, canBeGreyed))
        return found->Object().Find<UIMaterialReplace>();
    Log::Error("[Tutorial] Cannot find button object with id={0}", Enums::Name(anchor));
    return {};
}

Ref<Transform> GuideAnchors::FindObjectWithId(const DbEntityId& id) const {
    for (const ITutorialObjectWithId* service : _mission.All<ITutorialObjectWithId>()) {
        if (const Ref<Transform> found = service->GetObjectWithId(id)) return found;
    }
    // Reached only when no service knows the id.
    for (const auto& view : HoldersOnIsland<ITutorialObjectWithId>(_mission)) {
        if (const Ref<Transform> found = view->GetObjectWithId(id)) return found;
    }
    Log::Error("[Tutorial] Cannot find tutorial object with id={0}", id);
    return {};
}

Ref<Transform> GuideAnchors::FirstAnswer(
    TutorialObject anchor, std::optional<int> number, bool (*fits)(const SceneObject&)) const {
    const auto askEach = [&](const auto& holders) -> Ref<Transform> {
        for (const auto& holder : holders) {
            const Ref<Transform> answer = holder->GetObject(anchor, number);
            // An answer that is switched off or does not fit does not end the search. If a service
            // gives a hidden button and a holder on the canvas a visible one, the visible one is
            // returned.
            if (answer && answer->Object().IsActiveSelf() && fits(answer->Object())) return answer;
        }
        return {};
    };
    // The order decides between several good answers. Each later group is gathered only when the
    // earlier ones had none, so the island's views are walked last.
    Ref<Transform> found = askEach(_mission.All<ITutorialObject>());
    if (!found) found = askEach(_mission.Get<UIRootView>().GetComponentsInChildren<ITutorialObject>());
    return found ? found : askEach(HoldersOnIsland<ITutorialObject>(_mission));
}

} // namespace Client
