#pragma once

#include "base/services/lazy_binding.h"
#include "framework/flow/game_state_machine.h"

namespace Vantor {
class GameTagsModel;
class IDbContext;
class LoadingScreen;
class LocationAdaptiveItemsService;
class ScreenLocker;
class ScreenManager;
class SoundService;
class UpdateActionsController;
} // namespace Vantor

namespace QEcs {
class EcsRunner;
class GameContext;
} // namespace QEcs

namespace Client {

class CoreModel;
class FinanceProcessor;
class OceanController;
class PlaySession;
class SessionWelcome;

// The state in which the player is on an island; every loaded mission has its own. Entering it sets everything going
// and takes the loading screen away, also when a step fails. Leaving it stops what has been started.
class PlayMissionState : public IGameState {
public:
    PlayMissionState(Container& mission, const IDbContext& configs, const CoreModel& core, GameTagsModel& tags,
        OceanController& ocean, SoundService& sounds, LocationAdaptiveItemsService& adaptiveItems,
        QEcs::EcsRunner& runner, QEcs::GameContext& game, FinanceProcessor& finance,
        UpdateActionsController& updateActions, ScreenManager& screens, const LazyBinding<ScreenLocker>& locker,
        LoadingScreen& loadingScreen, PlaySession& session, SessionWelcome& welcome);

    Task<> OnEnterAsync(CancellationToken token);
    Task<> OnExitAsync(CancellationToken token) override;

private:
    Task<> PrepareAsync(CancellationToken token);  // behind the loading screen
    Task<> HandOverAsync(CancellationToken token); // to the player
    Task<> WaitForVideoAsync(const CancellationToken& token) const;

    Container& _mission;
    const IDbContext& _configs;
    const CoreModel& _core;
    GameTagsModel& _tags;
    OceanController& _ocean;
    SoundService& _sounds;
    LocationAdaptiveItemsService& _adaptiveItems;
    QEcs::EcsRunner& _runner;
    QEcs::GameContext& _game;
    FinanceProcessor& _finance;
    UpdateActionsController& _updateActions;
    ScreenManager& _screens;
    const LazyBinding<ScreenLocker>& _locker;
    LoadingScreen& _loadingScreen;
    PlaySession& _session;
    SessionWelcome& _welcome;
    CancellationSource _entering;
};

} // namespace Client
