/*
 * Runs the main screen on a view that it looks up instead of opening. ShowAsync fills the view,
 * connects the buttons and starts following tags, price and wind; from then on those sources push
 * their changes, while Tick polls what runs by time. HideAsync ends the price and wind
 * subscriptions. The panels passed in are shown and hidden together with the view.
 */
#include "hud/main/main_screen.h"

#include "bonuses/ladder/screen/production_bonus_screen.h"
#include "buildings/model/bonus_components.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/finance/finance_processor.h"
#include "ecs/components/timer.h"
#include "framework/state/game_tags_model.h"
#include "framework/text/scientific_notation.h"
#include "game/missions/wind_progress.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "hud/events/progress/event_process_screen.h"
#include "hud/settings/settings_screen.h"
#include "orders/screen/orders_screen.h"
#include "quests/screens/quests_journal_screen.h"
#include "screens/managers/list/managers_list_screen.h"
#include "screens/map/map_screen.h"
#include "shop/bank/bank_screen.h"

namespace Client {

namespace {

constexpr float FirstBonusMultiplier = 2; // what the button promises while no bonus runs

} // namespace

MainScreen::MainScreen(const CoreModel& core, GameTagsModel& tags, GameContext& game, FinanceModel& amounts,
    FinanceProcessor& finance, std::vector<IUIMediator*> panels)
    : _core(core),
      _tags(tags),
      _amounts(amounts),
      _finance(finance),
      _panels(std::move(panels)),
      _productionBonus(game.AllOf<CProductionBonus, CTimer>()),
      _orderButton(game) {}

Task<> MainScreen::ShowAsync() {
    // Comes first, since all the calls below draw on the view.
    _view = Screens().Views().Find<MainView>();
    _view->SetMission(_core.CurMissionNumber(), _core.CurrentMissionDef()->TitleTerm);
    ConnectButtons();
    FollowNextMissionPrice();
    Listen(_tags.TagsChanged, [this] { FollowTags(); });
    // Called once by hand, as the listener above only hears of later changes.
    FollowTags();
    _orderButton.ShowState(*_view);
    ShowProductionBonus();
    // A window's backdrop is a still of this screen, and the bonus may have ended while the player was away.
    Listen(Screens().BeforeScreenShown, [this](const UIScreen&) { ShowProductionBonus(); });

    std::vector<Task<>> shown = {_view->ShowAsync()};
    for (IUIMediator* panel : _panels) shown.push_back(panel->ShowAsync());
    // This is an ordinary function and not a coroutine: all the setup above has run by the time
    // the caller gets the task, which stands only for the view and the panels appearing.
    return WhenAll(std::move(shown));
}

Task<> MainScreen::HideAsync() {
    // Both callbacks write to the view, so they are ended before it starts to hide.
    _windChanged.End();
    _enoughChanged.End();
    std::vector<Task<>> hidden = {_view->HideAsync()};
    for (IUIMediator* panel : _panels) hidden.push_back(panel->HideAsync());
    return WhenAll(std::move(hidden));
}

// Where the buttons lead

void MainScreen::ConnectButtons() {
    using enum BottomButtonType;
    // The handlers capture the manager through this reference and not the local name, so they stay
    // valid after this method returns, for as long as the manager itself lives.
    ScreenManager& screens = Screens();
    const auto connect = [this](BottomButtonType type, std::function<void()> open) {
        Listen(_view->BottomButton(type).Click, std::move(open));
    };
    Listen(_view->SettingsClick(), [&screens] { screens.ShowAsync<SettingsScreen>().Forget(); });
    connect(Managers, [&screens] { screens.ShowAsync<ManagersListScreen>().Forget(); });
    connect(X2Bonus, [&screens] { screens.ShowAsync<ProductionBonusScreen>().Forget(); });
    connect(Orders, [&screens] { screens.ShowAsync<OrdersScreen>().Forget(); });
    connect(Quests, [&screens] { screens.ShowAsync<QuestsJournalScreen>().Forget(); });
    connect(Bank, [&screens] { screens.ShowAsync<BankScreen>({}).Forget(); });

    Listen(_view->MissionProgress().MapButton().Click, [this] { OpenMap(); });
    // Outside the campaign the map button opens the event's progress instead. The button on the
    // progress bar leads to the map in both cases.
    if (_core.CurrentLocationDef()->LocationType == LocationType::Campaign)
        connect(Map, [this] { OpenMap(); });
    else
        connect(Map, [&screens] { screens.ShowAsync<EventProcessScreen>({}).Forget(); });
}

// At the next island, if there is one.
void MainScreen::OpenMap() {
    // With 10 missions last is 9: mission number 4 opens the map at index 4, and number 10 is held
    // at 9. The size is cast before the subtraction, so an empty list gives -1 and not a huge
    // unsigned number.
    const int last = static_cast<int>(_core.CurrentLocationDef()->Missions.size()) - 1;
    Screens().ShowAsync<MapScreen>({.BuildingIndex = std::min(_core.CurMissionNumber(), last)}).Forget();
}

// What it shows

void MainScreen::FollowNextMissionPrice() {
    const PricePtr& price = _core.CurrentMissionDef()->NextMissionPrice;
    // Neither subscription is made then, and FollowTags hides the progress bar that would have
    // shown the wind.
    if (!price) return; // the last island
    _enoughChanged = _finance.SubscribeEnoughChanged(
        price, [this](bool isEnough) { _view->BottomButton(BottomButtonType::Map).SetBadgeActive(isEnough); });
    // One share feeds both the bar and its text: 0.5 sets the bar half full and is also what the
    // percent string is made from.
    _windChanged = FollowWind(*_core.CurrentMissionDef(), _amounts, [this](float share) {
        _view->MissionProgress().SetProgress({share, ScientificNotation::GetPercentStringNormalized(share)});
    });
}

void MainScreen::FollowTags() {
    using enum BottomButtonType;
    namespace Visibility = GameTags::Visibility;
    const auto show = [this](
                          BottomButtonType type, const GameTag& tag) { _view->SetButtonVisible(type, _tags.Has(tag)); };
    show(Bank, Visibility::Shop);
    show(Managers, Visibility::Managers);
    show(X2Bonus, Visibility::MainUI);
    show(Map, Visibility::MainUI);
    show(Orders, Visibility::Orders);
    show(Quests, Visibility::Quests);
    _view->SetSettingsVisible(_tags.Has(Visibility::Settings));
    const bool isLastIsland = !_core.CurrentMissionDef()->NextMissionPrice;
    // The tag alone is not enough: on the last island the bar stays hidden whatever the tags say.
    _view->SetMissionProgressVisible(!isLastIsland && _tags.Has(Visibility::MissionProgress));

    _view->BottomButton(Bank).SetBadgeActive(_tags.Has(BankGameTags::BankItemBadge));
    _view->BottomButton(Managers).SetBadgeActive(_tags.Has(GameTags::ManagersBadge));
    _view->BottomButton(Quests).SetBadgeActive(_tags.Has(GameTags::BadgeQuestCompleted));
}

void MainScreen::Tick() {
    if (State() != ScreenState::Visible) return;
    _orderButton.ShowState(*_view);
    // The order button's state is brought up to date on every tick while the screen is visible;
    // the cooldown and the bonus timer below wait until _refresh has passed.
    if (!_refresh.HasPassed()) return;
    _orderButton.ShowCooldown(*_view);
    ShowProductionBonus();
}

void MainScreen::ShowProductionBonus() {
    // The group asks for both the bonus and its timer, so an entity found here has the two
    // components read below. With none, the button promises 2 and gets no time.
    const Entity* bonus = _productionBonus.First();
    _view->SetX2(bonus ? bonus->GetValue<CProductionBonus>()->Multiplier : FirstBonusMultiplier);
    _view->SetTimerX2(bonus ? std::optional(bonus->Get<CTimer>()->Current) : std::nullopt);
}

Engine::Ref<Engine::Transform> MainScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    // Before the first ShowAsync there is no view, and the tutorial gets an empty reference, as it
    // does for anchors that are not on this screen.
    if (!_view) return {};
    switch (anchor) {
    case TutorialObject::ShopButton: return _view->BottomButton(BottomButtonType::Bank).Tm();
    case TutorialObject::MapButton: return _view->BottomButton(BottomButtonType::Map).Tm();
    case TutorialObject::WorkersButton: return _view->BottomButton(BottomButtonType::Managers).Tm();
    case TutorialObject::DealsButton: return _view->BottomButton(BottomButtonType::Orders).Tm();
    case TutorialObject::QuestButton: return _view->BottomButton(BottomButtonType::Quests).Tm();
    default: return {};
    }
}

} // namespace Client
