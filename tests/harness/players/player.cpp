#include "harness/players/player.h"

#include "bonuses/ladder/screen/production_bonus_screen.h"
#include "buildings/managers/manager_queries.h"
#include "economy/ads/interlude/interlude_view.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/finance/finance_processor.h"
#include "ecs/scene_binding.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "guides/pointing/guide_anchors.h"
#include "orders/logic/order_queries.h"
#include "orders/screen/orders_screen.h"
#include "quests/quests_controller.h"
#include "quests/screens/quests_journal_screen.h"
#include "quests/tasks/task_definitions.h"
#include "screens/managers/detail/manager_detail_screen.h"
#include "screens/managers/list/managers_list_screen.h"
#include "screens/map/map_screen.h"
#include "screens/upgrades/building/building_upgrade_screen.h"
#include "screens/upgrades/sector/ocean_sector_screen.h"
#include "screens/upgrades/transport/transport_upgrade_screen.h"
#include "screens/upgrades/warehouse/warehouse_upgrade_screen.h"
#include "shop/bank/bank_screen.h"
#include "ui/layout/ui_root_view.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

using namespace Client;
using namespace Engine;

namespace {

constexpr double BetweenMoves = 0.4, RestOfAFinger = 0.1; // seconds

// The first of that name that is shown, at or below a place. ByName would search all scenes.
const SceneObject* FindShown(const Transform& place, std::string_view name) {
    if (!place.Object().IsActiveSelf()) return nullptr;
    if (name.ends_with(place.Object().Name()) && ByName::Fits(&place, name)) return &place.Object();
    for (int i = 0; i < place.ChildCount(); ++i)
        if (const SceneObject* found = FindShown(place.Child(i), name)) return found;
    return nullptr;
}

std::string SlotOf(const Buyer::Purchase& purchase) { return GetBuildingSlotDef(*purchase.Building)->SlotId.Id(); }

// How dear a purchase feels. A new building is worth saving for, and what only carries or stores earns nothing.
BigInt FeltPrice(const Buyer::Purchase& purchase) {
    if (purchase.What == "opening") return purchase.Coins / 4;
    const bool earns = purchase.Building->Has<CBuildingProdType>() || purchase.Building->Has<CBuildingSectorType>();
    return earns || purchase.What == "vehicle" ? purchase.Coins : purchase.Coins * 3;
}

std::string ButtonFor(const Buyer::Purchase& purchase) {
    const Entity& building = *purchase.Building;
    if (purchase.What == "vehicle") return "_buy/../_btBuy";
    if (purchase.What == "trap") return "_buyTrapWidget/../_btHold";
    if (purchase.What == "time level") return "_timeUpgrade/../_btHold";
    if (building.Has<CBuildingProdType>()) return "_incomeUpgrade/../_btHold";
    if (building.Has<CBuildingSectorType>()) return "_upgradeTrapWidget/../_btHold";
    return building.Has<CBuildingWarehouseType>() ? "_upgradeStorage/../_btHold" : "_upgrade/../_btHold";
}

template <class... Screens> bool IsOnTop(RealGame& game) {
    return (game.Get<ScreenManager>().IsOnTop<Screens>() || ...);
}

bool IsLoading(RealGame& game) { return !Scenes::Services() || game.Get<ILoadingView>().IsVisible(); }
bool IsInLesson(RealGame& game) { return game.Get<GameContext>().Has<CActiveTutorialStep>(); }
bool IsWatchingVideo() { return Clock::TimeScale() == 0 && !Scenes::FindAll<InterludeView>(Hidden::Skip).empty(); }
bool IsBusy(RealGame& game) {
    return IsWatchingVideo() || game.Get<ScreenManager>().IsAnyAnimInProgress() || game.Get<ScreenLocker>().IsLocked();
}

} // namespace

void Player::PlayUntil(const std::function<bool()>& isDone, double seconds) {
    const double end = Clock::Real() + seconds;
    for (; IsLoading(_game) || !isDone(); Wait(BetweenMoves)) {
        if (Clock::Real() > end) throw Error(Text::Format("The player gets nowhere: {0}", _game.Get<ScreenManager>()));
        if (!IsLoading(_game)) Move();
    }
}

void Player::CloseWindows() {
    _newcomer.PlayUntil(
        [this] { return !IsLoading(_game) && IsOnTop<IMainScreen>(_game) && !IsBusy(_game) && !IsInLesson(_game); },
        120);
}

bool Player::IsReadyToSail() const {
    const PricePtr& price = _game.Get<CoreModel>().CurrentMissionDef()->NextMissionPrice;
    return price && _game.Get<FinanceProcessor>().IsEnough(price) && _game.Get<QuestsController>().AllTasks().empty();
}

void Player::Sail() {
    const int next = _game.Get<CoreModel>().CurMissionNumber() + 1;
    CloseWindows();
    _game.RunUntil([this] { return Tap("MainView/../Map/Button"); });
    _game.RunUntil([&] { return Tap(Text::Format("Island {0}/../Buy/_btBuy", next)); });
    _game.RunUntil([this] { return !IsOnTop<MapScreen>(_game); });
    _newcomer.PlayUntil([&] { return _game.Get<CoreModel>().CurMissionNumber() == next; }, 60);
    _game.RunUntil([this] { return !IsLoading(_game); });
}

// Moves

void Player::Move() {
    if (IsInLesson(_game)) return _newcomer.PlayUntil([this] { return !IsInLesson(_game); }, 120);
    if (IsBusy(_game)) return;
    if (IsOnTop<IMainScreen>(_game))
        ActOnIsland();
    else if (!ActInWindow())
        LeaveWindow();
}

void Player::LeaveWindow() {
    const auto top = [this] { return _game.Get<ScreenManager>().TopScreen(); };
    const UIScreen* window = top();
    if (!Tap("Close")) _newcomer.PlayUntil([&] { return top() != window; }, 60);
}

void Player::Wait(double seconds) { _game.Frames().Run(static_cast<int>(std::lround(seconds / _frame)), _frame); }

void Player::ActOnIsland() {
    const auto open = [this](const std::string& window) { return Tap("MainView/../" + window + "/Button"); };
    if (IsQuestCompleted() && (Tap("_finishButton") || open("Quests"))) return;
    if (IsOrderWaiting() && open("Orders")) return;
    if (!ManagerToHire().empty() && open("Managers")) return;
    if (IsFreeChestReady() && open("Bank")) return;
    if (IsVideoWanted() && open("X2Bonus")) return;
    if (const auto purchase = NextPurchase()) GoTo(*purchase);
}

bool Player::ActInWindow() {
    if (IsOnTop<BuildingUpgradeScreen, OceanSectorScreen, TransportUpgradeScreen, WarehouseUpgradeScreen>(_game))
        return Buy();
    if (IsOnTop<OrdersScreen>(_game)) return ServeOrder();
    if (IsOnTop<ManagersListScreen, ManagerDetailScreen>(_game)) return Hire();
    if (IsOnTop<QuestsJournalScreen>(_game)) return Tap("Cards/../_button");
    if (IsOnTop<ProductionBonusScreen>(_game)) return IsVideoWanted() && Tap("ProductionBonusView/../_btWatchAds");
    if (IsOnTop<BankScreen>(_game) && IsFreeChestReady()) {
        const TouchTarget button(_game.Get<GuideAnchors>().FindObject(TutorialObject::TakeShopChestButton)->Object());
        Hand::CanTouch(button) ? _game.Tap(button) : DragTowards(button);
        return true;
    }
    return false;
}

bool Player::ServeOrder() {
    return IsOrderWaiting() &&
           (Tap("_manualChapter/../_takeReward") || Tap("Big/../_btBuy") || Tap("Big/../_btWatchAds"));
}

bool Player::Hire() {
    const std::string manager = ManagerToHire();
    if (manager.empty()) return false;
    if (IsOnTop<ManagerDetailScreen>(_game)) return manager == _visited && Tap("ManagerDetailView/../_btUpgrade");
    _visited = manager;
    const TouchTarget card("ManagersListView/../" + manager + "/_btClick");
    Hand::CanTouch(card) ? _game.Tap(card) : DragTowards(card);
    return true;
}

bool Player::Buy() {
    const auto purchase = NextPurchase(_visited);
    return purchase && SlotOf(*purchase) == _visited && Tap(ButtonFor(*purchase));
}

// What is to be done

bool Player::IsOrderWaiting() const {
    const Entity* order =
        FindOrder(_game.Get<GameContext>().AllOf<CTradeOrder, CTradeOrderState>(), TradeOrderType::Manual);
    if (!order) return false;
    const TradeOrderState state = order->GetValue<CTradeOrderState>();
    return state == TradeOrderState::NotStarted || state == TradeOrderState::RewardNotReceived;
}

bool Player::IsQuestCompleted() const {
    return std::ranges::count(
               _game.Get<QuestsController>().GetVisibleTasks(), QuestTaskStatus::Completed, &IQuestTask::Status) > 0;
}

bool Player::IsFreeChestReady() const {
    const auto* chest = _game.Get<IDbContext>().Get<BankItemDefinition>(DbEntityId("101"));
    return _game.Get<GameTagsModel>().Has(chest->BadgeTagId);
}

bool Player::IsVideoWanted() const {
    return std::ranges::any_of(_game.Get<QuestsController>().GetVisibleTasks(), [](const IQuestTask* quest) {
        const IQuestTaskDefinition* task = &quest->QuestTaskDef();
        return quest->Status() == QuestTaskStatus::Process &&
               (dynamic_cast<const WatchAdsTaskDefinition*>(task) ||
                   dynamic_cast<const ActivateBonusesTaskDefinition*>(task));
    });
}

std::string Player::ManagerToHire() const {
    const Buyer buyer;
    for (const Entity& manager : _game.Get<GameContext>().AllOf<CManager>())
        if (buyer.CanHire(manager)) return GetManagerDef(manager)->Id.Id();
    return "";
}

// None while they save for it. What is sold in the window at hand may be twice as dear, for it spares a way.
std::optional<Buyer::Purchase> Player::NextPurchase(const std::string& atHand) const {
    const Buyer buyer;
    const std::vector<Buyer::Purchase> purchases = buyer.OnSale();
    const auto best = std::ranges::min_element(
        purchases, {}, [&](const Buyer::Purchase& it) { return FeltPrice(it) * (SlotOf(it) == atHand ? 1 : 2); });
    if (best == purchases.end() || !buyer.CanAfford(*best)) return {};
    return *best;
}

// The hand

bool Player::Tap(const std::string& name) {
    const SceneObject* button = FindShown(_game.Get<UIRootView>().Tm(), name);
    if (!button || !Hand::CanTouch(*button)) return false;
    _game.Tap(*button);
    return true;
}

// To the sign of a plot, or into the window of what stands there.
void Player::GoTo(const Buyer::Purchase& purchase) {
    _visited = SlotOf(purchase);
    const std::string part = purchase.What == "opening" ? "/../_buyButton" : "/../_clickHandlerInfo";
    const Transform& works = _game.Get<QEcs::SceneEcsRoot>().Tm();
    const SceneObject* place = FindShown(works, _visited + part);
    if (!place) place = FindShown(works, _visited + "@0" + part); // the gantry has only its hoist
    if (!place) return;
    const TouchTarget target(*place);
    const std::string obstacle = target.Obstacle();
    const bool meetsItsVehicle = obstacle.find('/' + _visited + '@') != obstacle.npos; // which opens the same window
    obstacle.empty() || meetsItsVehicle ? _game.Tap(target.Point()) : DragTowards(target);
}

// Brings it nearer to the middle of the screen. The finger rests before it lifts, so that nothing glides on.
void Player::DragTowards(const TouchTarget& target) {
    const glm::vec2 middle = glm::vec2(App::ScreenSize) / 2.f;
    const glm::vec2 way = glm::clamp(middle - target.Point(), -middle * 0.9f, middle * 0.9f);
    if (glm::length(way) < middle.x / 4) return; // something passes in front of it
    glm::vec2 from = middle - way / 2.f;
    if (from == _draggedFrom) from.y -= middle.y / 8; // nothing has moved: the finger met a price tag
    _draggedFrom = from;
    _game.Drag(from, from + way, 4);
    Wait(RestOfAFinger);
    _game.Lift();
}
