#pragma once

#include "base/time/date_time.h"
#include "ecs/entities/entity.h"

#include <optional>
#include <string>

namespace QEcs {

// How far a countdown has come. So it is saved.
struct CTimerStorage {
    float Current = 0; // seconds left
    float Max = 0;     // seconds that it takes in all
    bool RemoveOnComplete = false;
};

// A countdown in game time: a production cycle, a wait, a bonus. At 0 it is removed, or else stays there. While it
// runs, the groups hear of a change in every frame.
//
//     AddTimer(building, 7.5f);
//     if (!building.Has<CTimer>()) … // it has ended
//
// An entity that needs a second countdown gets one of a derived class: AddTimer<CRestTimer>(building, 2).
struct CTimer : IComponent, CTimerStorage {
    CTimer() : CTimer({.RemoveOnComplete = true}) {}
    explicit CTimer(CTimerStorage time, std::string source = {}) : CTimerStorage(time), Source(std::move(source)) {}

    std::string Source; // who started it, for whoever looks for a fault; not saved

    float TimePast() const { return Max - Current; }
};

// The entity's countdowns stand still.
struct CTimerPaused : IComponent {};

struct TimerOptions {
    std::string Source = {};
    bool RemoveOnComplete = true;
};

// Start a countdown, in place of the one of that class that the entity may have.
template <std::derived_from<CTimer> T = CTimer>
void AddTimer(Entity& entity, float current, float max, TimerOptions options = {}) {
    static_cast<CTimer&>(*entity.Change<T>()) =
        CTimer({current, max, options.RemoveOnComplete}, std::move(options.Source));
}
template <std::derived_from<CTimer> T = CTimer>
void AddTimer(Entity& entity, float seconds, TimerOptions options = {}) {
    AddTimer<T>(entity, seconds, seconds, std::move(options));
}

// Saving and restoring. No timer is saved as one of 0 seconds; without a record there is nothing to restore.
CTimerStorage ToStorage(const CTimer* timer);
void TryAddTimer(Entity& entity, const std::optional<CTimerStorage>& saved, bool isPaused = false);

// Lasts until a certain moment of the game's clock, also while the game is closed. Then it is removed.
struct CGlobalTimer : IComponent {
    DateTime Start, End;
};

void SetGlobalTimer(Entity& entity, DateTime start, DateTime end);

} // namespace QEcs
