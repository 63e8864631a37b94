#include "bonuses/daily/daily_bonus_controller.h"

#include "base/time/date_time.h"
#include "base/time/game_clock.h"
#include "bonuses/daily/daily_bonus_definition.h"
#include "bonuses/daily/daily_bonus_ecs_model.h"
#include "bonuses/daily/daily_bonus_screen.h"
#include "bonuses/daily/slot_view_factory.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/ecs_contexts.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/location_definition.h"
#include "game/world/session_components.h"

#include <algorithm>

namespace Client {

DailyBonusController::DailyBonusController(const SlotViewFactory& slots, ScreenManager& screens, GameContext& game,
    const SystemContext& system, const IDbContext& configs, FinanceProcessor& finance, NoticeController& notices,
    const IGameClock& clock, const GameTagsModel& tags, const CoreModel& core)
    : _slots(slots),
      _screens(screens),
      _game(game),
      _system(system),
      _configs(configs),
      _finance(finance),
      _notices(notices),
      _clock(clock),
      _tags(tags),
      _core(core) {}

Task<> DailyBonusController::TryShowDailyBonusAsync(bool ignoreGameTag) {
    const AsyncMutex::Guard turn = co_await _showLock.Lock(_closing.Token());
    EndTooLongWait();
    if (!CanShowDailyBonus(ignoreGameTag)) co_return;
    const DailyBonusDefinition& gift = TodaysGift();
    co_await _screens.ShowAndWaitAsync<DailyBonusScreen>(
        {_slots.GetViewModels(gift), [this, &gift] { GetReward(gift); }}, _closing.Token());
}

bool DailyBonusController::CanShowDailyBonus(bool ignoreGameTag) const {
    const bool isDue = _clock.GetDateTimeUTC().Date().Ticks() >= _game.GetValue<CLastGetDailyBonusTick>();
    return isDue && _core.CurrentLocationDef()->LocationType == LocationType::Campaign &&
           !_screens.IsInStack<DailyBonusScreen>() && (ignoreGameTag || _tags.Has(GameTags::Visibility::DailyBonus)) &&
           !_system.Has<CSessionCompletedTutorial>() && !_configs.All<DailyBonusDefinition>().IsEmpty();
}

// The last gift may have been taken while the clock ran ahead. A day more than usual is let pass, since it may be
// today's clock that is wrong.
void DailyBonusController::EndTooLongWait() {
    const std::int64_t tomorrow = _clock.GetDateTimeUTC().NextMidnight().Ticks();
    if (_game.GetValue<CLastGetDailyBonusTick>() > tomorrow + DateTime::TicksPerDay)
        _game.Set<CLastGetDailyBonusTick>(tomorrow);
}

const DailyBonusDefinition& DailyBonusController::TodaysGift() const {
    const auto gifts = _configs.All<DailyBonusDefinition>();
    const DailyBonusDefinition* gift = gifts.TryFind(_game.GetValue<CLastDailyBonusId>());
    return gift ? *gift : **gifts.begin();
}

// The notices are queued before the window has gone, since the next lesson waits for that, and for them.
void DailyBonusController::GetReward(const DailyBonusDefinition& gift) {
    // A mission that is being left has closed the window, and would not save the claim: the gift waits for the next.
    if (_tags.Has(GameTags::DisableSaving)) return;
    const auto gifts = _configs.All<DailyBonusDefinition>();
    const auto next = std::ranges::next(std::ranges::find(gifts, &gift));
    _game.Set<CLastGetDailyBonusTick>(_clock.GetDateTimeUTC().NextMidnight().Ticks());
    _game.Set<CLastDailyBonusId>((*(next != gifts.end() ? next : gifts.begin()))->Id);
    NoticeCollector told;
    _finance.Give(gift.Reward, told);
    _notices.Enqueue(told);
}

} // namespace Client
