/*
 * Sells the steps of the ladder and tells which one runs. BuyAsync picks the next step, waits for
 * the payment, gives the bonus and perhaps a chest into one collector, and then shows what was
 * collected. The running step and its timer are kept in the game's context, where the reward
 * processor puts them. The time of the last chest is kept with the purchases, under the id of the
 * top step.
 */
#include "bonuses/ladder/production_bonus_controller.h"

#include "base/text/format.h"
#include "base/time/date_time.h"
#include "base/time/game_clock.h"
#include "bonuses/offline/offline_bonuses_controller.h"
#include "buildings/model/bonus_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/definitions/db_context.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "framework/text/rich_tag.h"
#include "game/missions/components.h"
#include "game/world/settings/global_consts_definition.h"

#include <algorithm>

namespace Client {

ProductionBonusController::ProductionBonusController(FinanceHelper& payments, FinanceProcessor& finance,
    FinanceModel& purchases, NoticeController& notices, OfflineBonusesController& offline, const IDbContext& configs,
    GameContext& game, const IGameClock& clock)
    : _payments(payments),
      _finance(finance),
      _purchases(purchases),
      _notices(notices),
      _offline(offline),
      _configs(configs),
      _game(game),
      _clock(clock) {
    // The order of the configs becomes that of the ladder. Each step's Index has to equal its
    // position here, since BuyAsync uses Index + 1 as a position.
    for (const ProductionBonusDefinition* step : configs.All<ProductionBonusDefinition>()) _steps.push_back(step);
}

int ProductionBonusController::GetActiveBonusIndex() const {
    const ProductionBonusDefinition* step = _game.GetValue<CProductionBonus>();
    // The -1 makes the next position 0, so a player without a bonus starts at the first step.
    return step ? step->Index : -1;
}

float ProductionBonusController::GetSecondsLeft() const {
    const Entity* bonus = _game.GetSingleEntity<CProductionBonus>();
    // Gives 0 both when no bonus runs and when it has no timer.
    return bonus && bonus->Has<CTimer>() ? bonus->Get<CTimer>()->Current : 0;
}

Task<> ProductionBonusController::BuyAsync() {
    if (_steps.empty()) throw OutOfRangeError("The ladder has no steps");
    // With four steps, no bonus gives -1 + 1 = 0, the first; index 1 gives 2; and index 3 gives
    // min(4, 3) = 3, so the top is bought again.
    const ProductionBonusDefinition* step = _steps[std::min<int>(GetActiveBonusIndex() + 1, _steps.size() - 1)];
    // The step is chosen before the wait, so the one paid for is the one given, even if the
    // running bonus ends meanwhile.
    co_await _payments.ProcessAsync({step->Price}, step->Reward->AnalyticsId);

    // Both are given before either is shown, for the player may quit at the first window.
    NoticeCollector collected;
    ProcessProductionBonus(*step, collected);
    // CanGetChest is asked before ProcessExtraChest records the new time, which would make it
    // false.
    if (step == _steps.back() && CanGetChest()) ProcessExtraChest(*step, collected);
    co_await _notices.NotifyEachAsync(std::move(collected));
}

bool ProductionBonusController::CanGetChest() const {
    // A chest taken at 15:00 on one day blocks the next until the midnight that follows. The
    // comparison is strict, so at that exact midnight the answer is still no.
    return !_steps.empty() &&
           DateTime(_purchases.GetLastPurchaseTime(_steps.back()->Id)).NextMidnight() < _clock.GetDateTimeUTC();
}

void ProductionBonusController::ProcessProductionBonus(
    const ProductionBonusDefinition& step, NoticeCollector& collected) {
    // Built before Give, while the old multiplier still holds: going from 1.5 to 2 reads "x1.5",
    // the arrow, "x2". Built afterwards, it would show the new one twice.
    const std::string change = Text::Format("x{0} {1} x{2}", GetProductionBonusMultiplier(_game),
        RichTag::Sprite(ArrowTerm), _finance.GetLabel(step.Reward));
    // Called while the old step is still in place, for Give replaces it.
    _offline.PriceTimeAway();
    _game.Change<CActivatedBonusesCount>(1);
    _finance.Give(step.Reward, collected, !step.Price->IsFree(), {.TitleDescText = change});
}

void ProductionBonusController::ProcessExtraChest(const ProductionBonusDefinition& step, NoticeCollector& collected) {
    // The chest is one for the whole game, taken from the global constants and not from the step.
    const DbEntityId chest(_configs.Unique<GlobalConstsDefinition>()->MaxProductionBonusChest);
    // Recorded under the step's id, which is where CanGetChest looks, so another purchase of the
    // top on the same day brings no chest.
    _purchases.ReportPurchased(step.Id, _clock.GetDateTimeUTC().Ticks());
    _finance.Give(std::make_shared<ChestReward>(chest), collected);
}

} // namespace Client
