#pragma once

#include "game/missions/tutorial_object.h"
#include "guides/base_action.h"
#include "guides/pointing/arrow_place.h"

// Actions that wait for the player. Meanwhile nothing but their target can be touched.
namespace Client {

// Waits for so many taps on a button, with an arrow at it where a side is given.
class PressButtonAction : public BaseAction {
public:
    PressButtonAction(TutorialObject anchor, std::optional<TutorialArrowSide> side, std::optional<int> number = {},
        std::optional<int> amount = {})
        : _anchor(anchor), _side(side), _number(number), _amount(amount) {}

    TutorialObject Anchor() const { return _anchor; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const TutorialObject _anchor;
    const std::optional<TutorialArrowSide> _side;
    const std::optional<int> _number;
    const std::optional<int> _amount;
};

// Waits for so many taps on a building or a vehicle.
class PressObjectAction : public BaseAction {
public:
    PressObjectAction(std::string entityId, int amount, bool needArrow)
        : _entityId(std::move(entityId)), _amount(amount), _needArrow(needArrow) {}

    const std::string& EntityId() const { return _entityId; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::string _entityId;
    const int _amount;
    const bool _needArrow;
};

// Flies to the first building whose manager can be promoted and waits for a tap on it. Without one it fails.
class PressBuildingToUpgradeManagerAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

} // namespace Client
