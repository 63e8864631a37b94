#pragma once

#include "framework/state/game_tag.h"
#include "guides/base_action.h"

#include <functional>

// Actions that no lesson and no guide takes.
namespace Client {

// Whatever a function does.
class RunAction : public BaseAction {
public:
    explicit RunAction(std::function<Task<>(CancellationToken)> function) : _function(std::move(function)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::function<Task<>(CancellationToken)> _function;
};

// Sets or clears any tag.
class EnableGameTagAction : public BaseAction {
public:
    EnableGameTagAction(GameTag tag, bool isEnabled) : _tag(std::move(tag)), _isEnabled(isEnabled) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const GameTag _tag;
    const bool _isEnabled;
};

// Brings the camera to the building with that place in the works' order, in half a second. The screen is locked
// meanwhile.
class FocusOnBuildingAction : public BaseAction {
public:
    explicit FocusOnBuildingAction(int buildingNumber) : _buildingNumber(buildingNumber) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const int _buildingNumber;
};

} // namespace Client
