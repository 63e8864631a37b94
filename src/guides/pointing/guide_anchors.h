#pragma once

#include "base/services/container.h"
#include "game/missions/tutorial_object.h"

namespace Vantor {
class UIMaterialReplace;
}

namespace Client {

// Finds what a guide means by a name or an id. What nobody holds is logged, and null.
class GuideAnchors {
public:
    explicit GuideAnchors(Container& mission) : _mission(mission) {}

    // Asks the services, then the canvas, then the island's views. The first answer that is switched on counts.
    Engine::Ref<Engine::Transform> FindObject(TutorialObject anchor, std::optional<int> number = {}) const;
    // The same among those that can be greyed.
    Engine::Ref<UIMaterialReplace> FindButton(TutorialObject anchor, std::optional<int> number = {}) const;

    // What shows a building or a vehicle on the island, switched on or not.
    Engine::Ref<Engine::Transform> FindObjectWithId(const DbEntityId& id) const;

private:
    Engine::Ref<Engine::Transform> FirstAnswer(
        TutorialObject anchor, std::optional<int> number, bool (*fits)(const Engine::SceneObject&)) const;

    Container& _mission;
};

} // namespace Client
