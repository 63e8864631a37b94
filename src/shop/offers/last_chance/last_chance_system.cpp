/*
 * Works off two lists in the game context: reminders in CNotifyScreen, and offers whose time is
 * over in CLastChanceToShow. Initialize and its subscriptions fill them, and Execute starts
 * ProcessAsync when none is running and the moment is good. ProcessAsync takes the reminders
 * first, then the last chances, one window at a time, and strikes out each item once it is dealt
 * with. The flags in CLastChanceAll keep an offer from becoming due again. TearDown cancels the
 * source whose token the delay and the windows share.
 */
#include "shop/offers/last_chance/last_chance_system.h"

#include "base/math/random.h"
#include "buildings/model/building_components.h"
#include "core/collections.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/finance/finance_model.h"
#include "economy/notices/quiet_moment.h"
#include "ecs/contexts/system_context.h"
#include "engine/app.h"
#include "framework/state/location_components.h"
#include "game/missions/play_session.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "game/world/settings/global_consts_definition.h"
#include "shop/offers/last_chance/last_chance_lists.h"
#include "shop/offers/last_chance/last_chance_timer_controller.h"
#include "shop/offers/window/offer_bonus_window_screen.h"
#include "ui/screens/screen_manager.h"

namespace Client {

LastChanceSystem::LastChanceSystem(GameContext& game, SystemContext& system, const LastChanceTimerController& timer,
    const BankItemController& bank, const FinanceModel& finance, ScreenManager& screens, const QuietMoment& quiet,
    const GameTagsModel& tags, PlaySession& session, const CoreModel& core, const IDbContext& configs)
    : _game(game),
      _system(system),
      _timer(timer),
      _bank(bank),
      _finance(finance),
      _screens(screens),
      _quiet(quiet),
      _tags(tags),
      _session(session),
      _core(core),
      _timeoutAfterAllBuildings(configs.Unique<GlobalConstsDefinition>()->TimeAfterBuildBuilding),
      _openedBuildings(game.AllOf<CBuilding, COpened>()) {}

void LastChanceSystem::Initialize() {
    // A new source, since TearDown leaves the old one cancelled.
    _running = {};
    _game.Add<CNotifyScreen>();
    // The flags come before the list, because IsDue reads them. Both need AllLastChanceDef, so the
    // timer controller must have been initialized by now.
    KeepFlagsOfThisMission();
    InitLastChanceList();
    if (_system.Has<CNeedShowOfferInStart>()) {
        _system.Remove<CNeedShowOfferInStart>();
        InitNotifyList(false);
    }

    _listening.push_back(_openedBuildings.OnEntityAdded.Subscribe([this](Entity&, AnyComponent) {
        // With 10 slots, the opening that brings the group to 10 starts the reminder, and the nine
        // before it do nothing.
        if (_openedBuildings.Count() == std::ssize(_core.CurrentMissionDef()->Slots))
            RemindAfterAllBuildingsAsync(_running.Token()).Forget();
    }));
    _listening.push_back(Engine::App::Paused.Subscribe([this](bool isPaused) {
        _isPaused = isPaused;
        // Execute stands still during a pause, and offers may run out meanwhile, so the list is
        // built afresh.
        if (!isPaused) InitLastChanceList();
    }));
    _listening.push_back(_session.Started.Subscribe([this](bool isFirst) {
        if (!isFirst) InitNotifyList(false);
    }));
}

void LastChanceSystem::TearDown() {
    _running.Cancel();
    _listening.clear();
    _showing = {};
}

// Filling the lists

void LastChanceSystem::KeepFlagsOfThisMission() {
    Dictionary<DbEntityId, bool> flags;
    // Copied into a new dictionary, so that flags of items outside this mission's list go away
    // with the old one.
    for (const BankItemDefinition* item : _timer.AllLastChanceDef())
        flags.Set(item->Id, _game.GetValue<CLastChanceAll>().Get(item->Id));
    _game.Set<CLastChanceAll>(std::move(flags));
}

void LastChanceSystem::InitLastChanceList() {
    std::vector<const BankItemDefinition*> due = _timer.AllLastChanceDef();
    std::erase_if(due, [this](const BankItemDefinition* item) { return !_timer.IsDue(item); });
    _game.Set<CLastChanceToShow>(std::move(due));
}

void LastChanceSystem::InitNotifyList(bool afterAllBuildings) {
    std::vector<const BankItemDefinition*> candidates = _timer.AllLastChanceDef();
    std::erase_if(candidates, [this](const BankItemDefinition* item) {
        return !_bank.CanPurchase(item) || _bank.GetRemainTimeSec(item) <= 0;
    });
    const auto isMeantForIt = &BankItemDefinition::Has<ShowAfterAllBuildingViewFilter>;
    // Narrows the choice only if a marked item is there. From A, B and a marked C, only C is left;
    // from A and B alone, both stay.
    if (afterAllBuildings && std::ranges::any_of(candidates, isMeantForIt))
        std::erase_if(candidates, std::not_fn(isMeantForIt));

    // This method lowers the flag but does not raise it: with candidates at hand it keeps the
    // value it had.
    if (candidates.empty()) return _game.SetFlag<CNotifyInFaceCanShow>(false);
    const int count = static_cast<int>(candidates.size());
    AddOnce(_game.Change<CNotifyScreen>()->Value, candidates[count > 1 ? Random::Global().Int(0, count) : 0]);
}

Task<> LastChanceSystem::RemindAfterAllBuildingsAsync(CancellationToken token) {
    co_await RealDelay(_timeoutAfterAllBuildings, token);
    // Raised before the list is filled, because InitNotifyList lowers CNotifyInFaceCanShow again
    // if it finds no candidate.
    _game.SetFlag<CCanNotify>(true);
    _game.SetFlag<CNotifyInFaceCanShow>(true);
    InitNotifyList(true);
}

// Showing them

void LastChanceSystem::Execute() {
    // A second ProcessAsync beside a running one would go through the same items again, hence the
    // wait for its end.
    if (_isPaused || !_showing.HasEnded() || !_check.HasPassed()) return;
    _showing = HasOffersWaiting(_game, _tags) && IsGoodMoment() ? ProcessAsync(_running.Token()) : Task<>();
}

// A lesson may let the welcome back go first, but no offers.
bool LastChanceSystem::IsGoodMoment() const {
    return _game.Has<CCanNotify>() && !_game.Has<CActiveTutorialStep>() && _quiet.IsNow();
}

Task<> LastChanceSystem::ProcessAsync(CancellationToken token) {
    if (_game.Has<CNotifyInFaceCanShow>()) {
        // Loops over a copy, because the body erases from the component's own vector, and other
        // code can change that one during the wait. An item added meanwhile is left for a later
        // pass.
        for (const BankItemDefinition* item : std::vector(_game.GetValue<CNotifyScreen>())) {
            const bool isOver = _bank.GetRemainTimeSec(item) <= 0; // then it comes as a last chance, or has done so
            if (!isOver && !WasBought(item)) co_await ShowOfferDescriptionAsync(item, token);
            // Also strikes out an item that was bought or has run out, without showing it.
            std::erase(_game.Change<CNotifyScreen>()->Value, item);
        }
    }
    for (const BankItemDefinition* item : std::vector(_game.GetValue<CLastChanceToShow>())) {
        if (!WasBought(item)) co_await ShowOfferDescriptionAsync(item, token);
        // Comes after the window has closed. If the token is cancelled while it is open, the
        // exception skips this line, and the item stays unmarked and in the list.
        MarkLastChanceShown(_game, item);
    }
}

Task<> LastChanceSystem::ShowOfferDescriptionAsync(const BankItemDefinition* item, CancellationToken token) {
    co_await WaitUntil([this] { return IsGoodMoment(); }, token); // another offer may have closed just now
    co_await _screens.ShowAndWaitAsync<OfferBonusWindowScreen>(
        ScreenArgsWithLastChance(item, NotificationInFacePlace, true), token);
    token.ThrowIfCancelled();
}

bool LastChanceSystem::WasBought(const BankItemDefinition* item) const {
    // A time of 0 stands for no purchase. One from long ago counts as well, not just one made
    // since the offer was listed.
    return _finance.GetLastPurchaseTime(item->Id) != 0;
}

} // namespace Client
