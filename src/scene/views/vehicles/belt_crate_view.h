#pragma once

#include "ecs/scene_binding.h"

namespace Client {

// The crate on a belt is there only while it has work. The logic lets it jump from the belt's end to its start; here it
// shrinks away at the one, and grows at the other.
class BeltCrateViewEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    void SetInUse(bool isInUse);

private:
    void OnCreate() override { _crate->SetActive(false); }

    Engine::Ref<Engine::SceneObject> _crate;
};

struct VBeltCrateView : ValueComponent<Engine::Ref<BeltCrateViewEcsComponent>> {};

} // namespace Client
