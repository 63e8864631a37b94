#pragma once

#include "game/missions/tutorial_object.h"
#include "guides/base_action.h"
#include "guides/pointing/arrow_place.h"

// An arrow stays until an action hides it or puts it elsewhere.
namespace Client {

// Puts the flat arrow at an anchor.
class ShowArrowAction : public BaseAction {
public:
    ShowArrowAction(TutorialObject anchor, TutorialArrowSide side, std::optional<int> number = {},
        TutorialArrowLayer layer = TutorialArrowLayer::OverUI)
        : _anchor(anchor), _side(side), _number(number), _layer(layer) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const TutorialObject _anchor;
    const TutorialArrowSide _side;
    const std::optional<int> _number;
    const TutorialArrowLayer _layer;
};

// Puts the island's arrow over a building or a vehicle.
class Show3dArrowAction : public BaseAction {
public:
    explicit Show3dArrowAction(DbEntityId entityId) : _entityId(std::move(entityId)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _entityId;
};

// Hides both.
class HideArrowAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

} // namespace Client
