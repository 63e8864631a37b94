#pragma once

namespace Client {

// How the timed event stands.
enum class EventState {
    None,              // not decided yet
    EventNotAvailable, // outside of its time
    EventNotRunning,   // the player may start it
    EventStarted,      // started, and the player is in the campaign
    PlayInEvent,       // started, and the player is there
    RewardNotReceived, // over, and its rewards wait
    EventEnded,        // only in the timetable
    Timeout,           // started, and found to be over
};

// Whether the player may go there.
constexpr bool IsOpen(EventState state) {
    using enum EventState;
    return state == EventNotRunning || state == EventStarted || state == PlayInEvent;
}

// Whether it is known that none runs which the player has started.
constexpr bool IsOver(EventState state) {
    using enum EventState;
    return state == EventNotAvailable || state == EventNotRunning || state == RewardNotReceived;
}

} // namespace Client
