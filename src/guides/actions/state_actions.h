#pragma once

#include "game/world/game_tags.h"
#include "guides/base_action.h"

#include <optional>

// Actions that set the game's switches. Nothing sets them back by itself.
namespace Client {

// Shows or hides these parts of the main screen; all of them where none are given.
class ChangeUIVisibilityAction : public LastingAction {
public:
    ChangeUIVisibilityAction(std::optional<UIVisibilityType> parts, bool isVisible)
        : _parts(parts), _isVisible(isVisible) {}

    bool IsDone(const GameTagsModel& tags) const override;
    std::vector<GameTag> Tags() const; // of those parts
    bool IsVisible() const { return _isVisible; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::optional<UIVisibilityType> _parts;
    const bool _isVisible;
};

// Whether the game saves by itself.
class EnableSerializationAction : public BaseAction {
public:
    explicit EnableSerializationAction(bool isEnabled) : _isEnabled(isEnabled) {}

    bool IsEnabled() const { return _isEnabled; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const bool _isEnabled;
};

// 1 is the normal speed.
class SetGameSpeedAction : public BaseAction {
public:
    explicit SetGameSpeedAction(float gameSpeed) : _gameSpeed(gameSpeed) {}

    float Speed() const { return _gameSpeed; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const float _gameSpeed;
};

// Tops the player's coins up to so many.
class EnsureSoftAction : public BaseAction {
public:
    explicit EnsureSoftAction(std::int64_t minimalSoft) : _minimalSoft(minimalSoft) {}

    std::int64_t MinimalSoft() const { return _minimalSoft; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::int64_t _minimalSoft;
};

} // namespace Client
