#pragma once

#include "base/error.h"
#include "game/missions/tutorial_object.h"
#include "guides/base_action.h"
#include "guides/pointing/arrow_place.h"

#include <functional>

// Actions that wait for the player. Meanwhile nothing but their target can be touched.
namespace Client {

// Ends such an action, and whatever it belongs to, when the player goes on tapping elsewhere: they mean something else,
// or have not seen the arrow.
class PlayerTurnedAway : public Cancelled {};

class PressAction : public BaseAction {
protected:
    // Leaves only the target in reach until it has had its taps, or is gone. `point` is called at first and whenever
    // the target has moved on the screen. The camera fetches one on the island that is out of sight; one that stays
    // hidden or off the screen is logged and given up, or the lock would never open. Throws PlayerTurnedAway.
    Task<> WaitForTapsAsync(ScreenLockTag tag, Engine::Ref<Engine::Transform> target, int amount,
        std::function<void()> point, CancellationToken token);

    // The same for something on the island, and with its arrow.
    Task<> WaitForTapsOnIslandAsync(
        ScreenLockTag tag, DbEntityId id, int amount, bool needArrow, CancellationToken token);
};

// Waits for so many taps on a button, with an arrow at it where a side is given.
class PressButtonAction : public PressAction {
public:
    PressButtonAction(TutorialObject anchor, std::optional<TutorialArrowSide> side, std::optional<int> number = {},
        std::optional<int> amount = {})
        : _anchor(anchor), _side(side), _number(number), _amount(amount) {}

private:
    Task<> ExecuteAsync(CancellationToken token) override;

    const TutorialObject _anchor;
    const std::optional<TutorialArrowSide> _side;
    const std::optional<int> _number;
    const std::optional<int> _amount;
};

// Waits for so many taps on a building or a vehicle.
class PressObjectAction : public PressAction {
public:
    PressObjectAction(std::string entityId, int amount, bool needArrow)
        : _entityId(std::move(entityId)), _amount(amount), _needArrow(needArrow) {}

private:
    Task<> ExecuteAsync(CancellationToken token) override;

    const std::string _entityId;
    const int _amount;
    const bool _needArrow;
};

// Flies to the first building whose manager can be promoted and waits for a tap on it. Without one it fails.
class PressBuildingToUpgradeManagerAction : public PressAction {
private:
    Task<> ExecuteAsync(CancellationToken token) override;
};

} // namespace Client
