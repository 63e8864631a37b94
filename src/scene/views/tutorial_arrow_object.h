#pragma once

#include "ecs/scene_binding.h"
#include "scene/views/visual_components.h"

namespace Client {

// Says where the tutorial's arrow points when it means this view.
class TutorialArrowObjectEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void AddToEntity(Entity& visual) override { visual.Set<VTutorialArrow3dRefPoint>(_refPoint); }

private:
    Engine::Ref<Engine::Transform> _refPoint;
};

} // namespace Client
