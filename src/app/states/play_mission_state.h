#pragma once

#include "framework/flow/game_state_machine.h"

namespace Client {

// The state in which the player is on an island; every loaded mission has its own. Entering it sets everything going
// and takes the loading screen away, also when a step fails. Once the main screen stands, such a failure is logged and
// the player goes on. Leaving the state stops what has been started.
//
// It is a list of steps, nearly each of another feature. So unlike other services it asks the mission's container where
// a step stands, and a new step is one line.
class PlayMissionState : public IGameState {
public:
    explicit PlayMissionState(Container& mission) : _mission(mission) {}

    Task<> OnEnterAsync(CancellationToken token);
    Task<> OnExitAsync(CancellationToken token) override;

private:
    Task<> PrepareAsync(CancellationToken token);  // behind the loading screen
    Task<> HandOverAsync(CancellationToken token); // to the player, who cannot touch anything yet
    Task<> StartSessionAsync(CancellationToken token);
    Task<> LoadAheadAsync(CancellationToken token);

    void StartSystems();
    void StopSystems();
    Task<> WaitForVideoAsync(const CancellationToken& token);
    void RevealEventsWhenDue();

    template <class T> T& Get() { return _mission.Get<T>(); }

    Container& _mission;
    CancellationSource _entering;
};

} // namespace Client
