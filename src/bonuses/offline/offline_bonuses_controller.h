#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "bonuses/offline/idle_time_calculated_reward.h"

#include <functional>
#include <optional>

namespace QEcs {
class EcsRunner;
class GameContext;
} // namespace QEcs
namespace Vantor {
class GameTagsModel;
class IDbContext;
class ScreenManager;
} // namespace Vantor

namespace Client {

class IdleTimeCalculatedRewardCreator;
class NoticeController;
class OfflineIncomeModel;
class PlaySession;
class QuietMoment;
struct GlobalConstsDefinition;

// Turns the time away into coins, and brings up the window that hands them over. docs/coming-back.md tells why every
// second is paid once.
class OfflineBonusesController : public IDisposable {
public:
    OfflineBonusesController(QEcs::GameContext& game, QEcs::EcsRunner& runner, const IDbContext& configs,
        GameTagsModel& tags, ScreenManager& screens, const QuietMoment& quiet, NoticeController& notices,
        PlaySession& session, const IdleTimeCalculatedRewardCreator& creator, OfflineIncomeModel& income);

    // Prices the time away, or else the time given. At the next quiet moment it hands over all that is unpaid, and ends
    // when the player has taken it. The next call or play session cancels it, and an open window pays the plain income.
    Task<> StartSessionAsync(std::optional<float> forceTimeSec = {});

    // Prices the time away at once, whatever is open: while an ITimedWindow is, and before a new bonus begins.
    void PriceTimeAway();

    void Dispose() override;

private:
    void AddAbsence(float seconds);
    IdleTimeRewards CalculateRewards(float seconds); // what that time earns as it passes
    float TimeUntilABonusEnds() const;               // the ladder's or a video's; endless while none runs
    void PassTime(float seconds, const std::function<void(float span)>& price = {}); // moves the mission's timers on
    void EndFlow();

    QEcs::GameContext& _game;
    QEcs::EcsRunner& _runner;
    const GlobalConstsDefinition& _consts;
    GameTagsModel& _tags;
    ScreenManager& _screens;
    const QuietMoment& _quiet;
    NoticeController& _notices;
    const IdleTimeCalculatedRewardCreator& _creator;
    OfflineIncomeModel& _income;

    CancellationSource _flow;
    Subscription _sessionStarted;
};

} // namespace Client
