#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/scene_binding.h"
#include "ecs/systems/system.h"

namespace Client {

class OceanController;

// The oil and junk that float in a sector: a patch for each trap, which goes when that trap is set. With the last one
// the sea floor comes into sight.
class DriftFieldEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    void ClearPatch(int trap, float seconds);

private:
    void Remove(const Engine::Transform& patch) const;

    std::vector<Engine::Ref<Engine::Transform>> _patches; // in the order of the traps
    Engine::Ref<Engine::SceneObject> _seaFloor;
};

struct VDriftField : ValueComponent<Engine::Ref<DriftFieldEcsComponent>> {};

// The patch of a trap that the player sets shrinks away; those of the traps in the save are gone from the start. With
// each field that has all its traps, the whole sea grows lighter.
class DriftFieldVisualSystem : public System {
public:
    DriftFieldVisualSystem(GameContext& game, OceanController& ocean);

    void Subscribe() override;
    void Initialize() override;

private:
    void ClearSea(float seconds);

    OceanController& _ocean;
    Group &_setTraps, &_sectors;
};

} // namespace Client
