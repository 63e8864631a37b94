#pragma once

#include "core/values/db_entity_id.h"
#include "data/definitions/db_context.h"
#include "ecs/systems/system.h"
#include "engine/scene/behaviour.h"

namespace Client {

class CoreModel;

// What stands on a plot in the missions that do not have its building: a heap of sand, some trees.
class DisabledBuildingsPropsViewObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    const DbEntityId& SlotId() const { return _slotId; }

private:
    DbEntityId _slotId;
};

// Shows those that the mission has room for.
class DisabledBuildingsPropsVisualSystem : public QEcs::System {
public:
    DisabledBuildingsPropsVisualSystem(const CoreModel& core, const IDbContext& configs)
        : _core(core), _configs(configs) {}

    void Initialize() override;

private:
    const CoreModel& _core;
    const IDbContext& _configs;
};

} // namespace Client
