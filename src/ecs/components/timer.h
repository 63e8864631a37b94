#pragma once

#include "base/time/date_time.h"
#include "ecs/components/component.h"

#include <optional>

namespace QEcs {

// How far a countdown has come. So it is saved.
struct CTimerStorage {
    float Current = 0; // seconds left
    float Max = 0;     // seconds that it takes in all
    bool RemoveOnComplete = true;
};

// A countdown in game time: a production cycle, a wait, a bonus. At 0 it is removed, or else stays there. While it
// runs, the groups hear of a change in every frame.
//
//     AddTimer(building, 7.5f);
//     if (!building.Has<CTimer>()) … // it has ended
struct CTimer : IComponent, CTimerStorage {
    float TimePast() const { return Max - Current; }
};

// The entity's countdown stands still.
struct CTimerPaused : IComponent {};

// Start a countdown, in place of the one that the entity may have.
void AddTimer(Entity& entity, float seconds);
void AddTimer(Entity& entity, float current, float max);

// Saving and restoring. No timer is saved as one of 0 seconds; without a record there is nothing to restore.
CTimerStorage ToStorage(const CTimer* timer);
void TryAddTimer(Entity& entity, const std::optional<CTimerStorage>& saved, bool isPaused = false);

// Lasts until a certain moment of the game's clock, also while the game is closed. Then it is removed.
struct CGlobalTimer : IComponent {
    DateTime Start, End;
};

void SetGlobalTimer(Entity& entity, DateTime start, DateTime end);

} // namespace QEcs
