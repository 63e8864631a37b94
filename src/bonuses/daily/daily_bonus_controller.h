#pragma once

#include "base/services/service_hooks.h"
#include "base/tasks/async_mutex.h"

namespace QEcs {
class GameContext;
class SystemContext;
} // namespace QEcs
namespace Vantor {
class GameTagsModel;
class IDbContext;
class IGameClock;
class ScreenManager;
} // namespace Vantor

namespace Client {

class CoreModel;
class FinanceProcessor;
class NoticeController;
class SlotViewFactory;
struct DailyBonusDefinition;

// Gives one gift on every UTC day on which the player comes, row after row of their table and then from its start
// again. A day that is missed costs nothing.
class DailyBonusController : public IDisposable {
public:
    DailyBonusController(const SlotViewFactory& slots, ScreenManager& screens, QEcs::GameContext& game,
        const QEcs::SystemContext& system, const IDbContext& configs, FinanceProcessor& finance,
        NoticeController& notices, const IGameClock& clock, const GameTagsModel& tags, const CoreModel& core);

    // Shows the window if a gift is due, and ends when that has been given. What tells of it is queued as a notice.
    // There is none outside the campaign or in the run that has ended the tutorial. Calls take turns.
    Task<> TryShowDailyBonusAsync(bool ignoreGameTag);

    void Dispose() override { _closing.Cancel(); }

private:
    bool CanShowDailyBonus(bool ignoreGameTag) const;
    void EndTooLongWait();
    const DailyBonusDefinition& TodaysGift() const;
    void GetReward(const DailyBonusDefinition& gift);

    const SlotViewFactory& _slots;
    ScreenManager& _screens;
    QEcs::GameContext& _game;
    const QEcs::SystemContext& _system;
    const IDbContext& _configs;
    FinanceProcessor& _finance;
    NoticeController& _notices;
    const IGameClock& _clock;
    const GameTagsModel& _tags;
    const CoreModel& _core;

    AsyncMutex _showLock;
    CancellationSource _closing;
};

} // namespace Client
