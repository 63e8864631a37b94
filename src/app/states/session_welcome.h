#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Vantor {
class GameTagsModel;
class IGameClock;
class LoadingScreen;
class ScreenManager;
} // namespace Vantor

namespace QEcs {
class GameContext;
}

namespace Client {

class NoticeController;
class PlaySession;

// Receives the player at the start of every play session in a mission: works out how long the absence was, see
// CMissionOfflineUserSec, and shows what has waited, one thing after the other. A new session ends the welcome of the
// one before.
class SessionWelcome : public IDisposable {
public:
    SessionWelcome(PlaySession& session, QEcs::GameContext& game, const IGameClock& clock, const GameTagsModel& tags,
        LoadingScreen& loadingScreen, ScreenManager& screens, NoticeController& notices)
        : _session(session),
          _game(game),
          _clock(clock),
          _tags(tags),
          _loadingScreen(loadingScreen),
          _screens(screens),
          _notices(notices) {}

    void Start();
    void Stop();
    void Dispose() override { Stop(); }

private:
    Task<> WelcomeAsync(bool isFirst, CancellationToken token);
    Task<> ShowWhatWaitsAsync(CancellationToken token);
    bool HasOffersWaiting() const;
    void AllowOffers();
    void MeasureAbsence();
    void AskForEventStartScreen();

    PlaySession& _session;
    QEcs::GameContext& _game;
    const IGameClock& _clock;
    const GameTagsModel& _tags;
    LoadingScreen& _loadingScreen;
    ScreenManager& _screens;
    NoticeController& _notices;

    bool _isStarted = false;
    bool _isAbsenceMeasured = false; // until then another pause must not hide it
    CancellationSource _flow;
    Subscription _paused, _sessionStarted;
};

} // namespace Client
