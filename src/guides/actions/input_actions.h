#pragma once

#include "game/missions/tutorial_object.h"
#include "guides/base_action.h"

// What the player can touch, and what looks as if they could.
namespace Client {

// Locks the screen, greys all buttons and makes the Shredder look out of reach, until another of these undoes it.
class LockInputAction : public BaseAction {
public:
    explicit LockInputAction(bool isLocked) : _isLocked(isLocked) {}

    bool IsLocked() const { return _isLocked; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const bool _isLocked;
};

// Gives one greyed button its colours back.
class EnableButtonAction : public BaseAction {
public:
    explicit EnableButtonAction(TutorialObject anchor, std::optional<int> number = {})
        : _anchor(anchor), _number(number) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const TutorialObject _anchor;
    const std::optional<int> _number;
};

// Greys one button.
class DisableButtonAction : public BaseAction {
public:
    explicit DisableButtonAction(TutorialObject anchor, std::optional<int> number = {})
        : _anchor(anchor), _number(number) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const TutorialObject _anchor;
    const std::optional<int> _number;
};

// Lets a closed building show again that it can be bought.
class EnableBuyBuildingAction : public BaseAction {
public:
    explicit EnableBuyBuildingAction(std::string entityId) : _entityId(std::move(entityId)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::string _entityId;
};

} // namespace Client
