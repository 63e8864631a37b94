#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Vantor {
class GameTagsModel;
class LoadingScreen;
class ScreenManager;
} // namespace Vantor

namespace QEcs {
class GameContext;
}

namespace Client {

class DailyBonusController;
class IRemoteStorageController;
class NoticeController;
class OfflineBonusesController;
class PlaySession;
class QuietMoment;

// Receives the player at the start of every play session in a mission, and shows what has waited, one thing after the
// other: notices, the income of the time away, the daily gift. A new session ends the welcome of the one before.
class SessionWelcome : public IDisposable {
public:
    SessionWelcome(PlaySession& session, QEcs::GameContext& game, const GameTagsModel& tags,
        LoadingScreen& loadingScreen, const ScreenManager& screens, const QuietMoment& quiet, NoticeController& notices,
        OfflineBonusesController& offline, DailyBonusController& daily, IRemoteStorageController& remoteSave)
        : _session(session),
          _game(game),
          _tags(tags),
          _loadingScreen(loadingScreen),
          _screens(screens),
          _quiet(quiet),
          _notices(notices),
          _offline(offline),
          _daily(daily),
          _remoteSave(remoteSave) {}

    void Start();
    void Stop();
    void Dispose() override { Stop(); }

private:
    Task<> WelcomeAsync(bool isFirst, CancellationToken token);
    Task<> ShowWhatWaitsAsync(CancellationToken token);
    Task<> LeaveToEventWindowAsync(CancellationToken token);
    bool IsEventWindowOpen() const;
    void AllowOffers(const CancellationToken& token);
    void AskForEventStartScreen();

    PlaySession& _session;
    QEcs::GameContext& _game;
    const GameTagsModel& _tags;
    LoadingScreen& _loadingScreen;
    const ScreenManager& _screens;
    const QuietMoment& _quiet;
    NoticeController& _notices;
    OfflineBonusesController& _offline;
    DailyBonusController& _daily;
    IRemoteStorageController& _remoteSave;

    CancellationSource _flow;
    Subscription _sessionStarted;
};

} // namespace Client
