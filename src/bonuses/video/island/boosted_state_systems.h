#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Tells the views of buildings whether a bonus works on them: when that changes, and when a building or a view is new.
class BoostedStateVisualSystem : public System {
public:
    void Subscribe() override;
    void Initialize() override { TellEveryBuilding(); }

protected:
    using Tell = void (*)(const Entity& building);
    BoostedStateVisualSystem(Group& buildings, Group& boosted, Group& views, Tell tell)
        : _buildings(buildings), _boosted(boosted), _views(views), _tell(tell) {}

private:
    void TellEveryBuilding() const;

    Group& _buildings;
    Group& _boosted;
    Group& _views;
    const Tell _tell;
};

class UpdateProductionIncreaseVisualSystem : public BoostedStateVisualSystem {
public:
    UpdateProductionIncreaseVisualSystem(GameContext& game, VisualContext& visuals);
};

class UpdateDurationDecreaseVisualSystem : public BoostedStateVisualSystem {
public:
    UpdateDurationDecreaseVisualSystem(GameContext& game, VisualContext& visuals);
};

} // namespace Client
