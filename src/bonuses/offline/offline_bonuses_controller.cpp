/*
 * Pays for the time away by playing it through. The seconds come from CMissionOfflineUserSec or
 * from the caller, AddAbsence caps them, and PassTime runs timers and systems through them in
 * spans that are priced one by one. The sums gather in OfflineIncomeModel, apart from any window,
 * so income priced by PriceTimeAway alone waits there for the next StartSessionAsync. EndFlow
 * drops a waiting flow and its window before another begins.
 */
#include "bonuses/offline/offline_bonuses_controller.h"

#include "base/log.h"
#include "bonuses/offline/idle_time_calculated_reward_creator.h"
#include "bonuses/offline/welcome_back/welcome_back_screen.h"
#include "bonuses/video/components.h"
#include "buildings/model/bonus_components.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/quiet_moment.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/features.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/play_session.h"
#include "game/saving/mission_components.h"
#include "game/world/game_tags.h"
#include "shop/income/offline_cap.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>
#include <limits>

namespace Client {

namespace {

constexpr int UpdatesToSettle = 4; // until a bonus that has ended is out of every building's income

bool IsRunningBonus(const Entity& entity) {
    return entity.Has<CProductionBonus>() || entity.GetValue<CChannelState>() == ChannelState::WaitAppliedOffer;
}

} // namespace

OfflineBonusesController::OfflineBonusesController(GameContext& game, EcsRunner& runner, const IDbContext& configs,
    GameTagsModel& tags, ScreenManager& screens, const QuietMoment& quiet, NoticeController& notices,
    PlaySession& session, const IdleTimeCalculatedRewardCreator& creator, OfflineIncomeModel& income)
    : _game(game),
      _runner(runner),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _tags(tags),
      _screens(screens),
      _quiet(quiet),
      _notices(notices),
      _creator(creator),
      _income(income),
      _sessionStarted(session.Started.Subscribe([this](bool) { EndFlow(); })) {}

Task<> OfflineBonusesController::StartSessionAsync(std::optional<float> forceTimeSec) {
    EndFlow();
    // Taken after EndFlow, which replaces _flow; an earlier token would belong to the flow that
    // has just ended.
    const CancellationToken token = _flow.Token();
    if (forceTimeSec)
        AddAbsence(*forceTimeSec);
    else
        PriceTimeAway();
    // Asks for all that is unpaid, not for this absence: one too short to count still brings up
    // the window if older income waits.
    if (_income.Unpaid().CountedOfflineTimeSec <= 0) co_return;
    co_await _quiet.WaitAsync(token);
    co_await _screens.ShowAndWaitAsync<WelcomeBackScreen>(_income.Unpaid(), token);
    co_await _notices.DequeueAllAsync();
}

void OfflineBonusesController::EndFlow() {
    _flow = {};
    if (_screens.IsInStack<WelcomeBackScreen>()) _screens.HideAsync<WelcomeBackScreen>(true).Forget();
}

void OfflineBonusesController::Dispose() {
    _sessionStarted.End();
    _flow.Cancel();
}

// Pricing

void OfflineBonusesController::PriceTimeAway() {
    const float seconds = _game.GetValue<CMissionOfflineUserSec>();
    if (seconds == 0) return;
    // The seconds are used up even if AddAbsence turns them down, so short absences do not add up
    // to one that pays.
    AddAbsence(seconds);
    _game.Change<CMissionOfflineUserSec>(-seconds); // the forced updates may have noticed more
}

// Absences that are paid together share one cap, but each moves the timers on.
void OfflineBonusesController::AddAbsence(float seconds) {
    const float cap = OfflineCapSec(_game, _consts), capped = std::min(seconds, cap), least = _consts.OfflineMinTimeSec;
    if (capped < least) return Log::Info("{0} {1} is too small (minimum is {2})", "StartSessionAsync", capped, least);
    if (!_tags.Has(GameTags::Visibility::WelcomeBack)) return;

    // With a cap of 7200 and 6000 already unpaid, an absence of 3000 has 1200 counted, and the
    // other 1800 only move the timers.
    const float counted = std::min(capped, std::max(0.f, cap - _income.Unpaid().CountedOfflineTimeSec));
    // Has a name so that it lasts until the function returns, over the pricing and the unpaid rest
    // alike.
    const TagHold notSaving(_tags, GameTags::DisableSaving); // a save might have half of this, or half of a purchase
    _income.Add({CalculateRewards(counted), counted, seconds});
    PassTime(capped - counted); // unpaid
}

IdleTimeRewards OfflineBonusesController::CalculateRewards(float seconds) {
    IdleTimeRewards sum;
    PassTime(seconds, [&](float span) {
        const IdleTimeRewards rewards = _creator.CreateAll(span);
        Log::Info("{0}:\n{1}", "reward", rewards.at(IdleTimeRewardType::Default).LogText());
        // The first span finds no entry for its type, and the map starts one from an empty reward.
        for (const auto& [type, reward] : rewards) sum[type] += reward;
    });
    return sum;
}

// Span by span, so that every bonus counts for its own time and no longer.
void OfflineBonusesController::PassTime(float seconds, const std::function<void(float span)>& price) {
    while (seconds > 0) {
        // Of 100 seconds with a bonus that has 30 left, the first span is 30 with it and the next
        // 70 without. With no bonus the limit is infinite, and one span takes all.
        const float span = std::min(seconds, TimeUntilABonusEnds());
        seconds -= span;
        for (Entity& entity : _game.AllOf<CTimer>()) {
            const auto timer = entity.Change<CTimer>();
            // Other timers may have less left than the span, so they stop at 0.
            timer->Current = std::max(0.f, timer->Current - span);
        }
        // The systems must see the moved timers before the span is priced.
        _runner.ForceUpdate(Feature::Global);
        _runner.ForceUpdate(Feature::Logic);
        if (price) price(span); // a bonus that ends with it is still in the buildings' income
        for (int i = 0; i < UpdatesToSettle; ++i) _runner.ForceUpdate(Feature::Logic);
    }
}

float OfflineBonusesController::TimeUntilABonusEnds() const {
    float soonest = std::numeric_limits<float>::infinity();
    for (const Entity& entity : _game.AllOf<CTimer>()) {
        // A timer at 0 is passed over, since it would make a span of 0 and PassTime would never
        // end.
        if (const float left = entity.Get<CTimer>()->Current; left > 0 && IsRunningBonus(entity))
            soonest = std::min(soonest, left);
    }
    return soonest;
}

} // namespace Client
