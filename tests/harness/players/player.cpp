/*
 * Plays the game with a finger: at intervals it looks at the state and makes one move. Loading,
 * videos, animations and locks make it wait, lessons go to the newcomer, and otherwise it acts on
 * the island or in the top window, which it leaves when nothing there is worth doing. What it
 * wants comes from the buyer's list and the game's models, while what it does goes through taps,
 * holds and drags on shown objects. The slot or manager it last went to is remembered, so that the
 * window that opens can be matched with the wish behind it.
 */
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
#include "harness/players/quest_kind.h"
#include "harness/players/quest_wish.h"
#include "orders/screen/orders_screen.h"
#include "quests/quests_controller.h"
#include "quests/screens/quests_journal_screen.h"
#include "screens/managers/detail/manager_detail_screen.h"
#include "screens/managers/list/managers_list_screen.h"
#include "screens/map/map_screen.h"
#include "screens/upgrades/building/building_upgrade_screen.h"
#include "screens/upgrades/sector/ocean_sector_screen.h"
#include "screens/upgrades/transport/transport_upgrade_screen.h"
#include "screens/upgrades/warehouse/warehouse_upgrade_screen.h"
#include "shop/bank/bank_screen.h"
#include "shop/buttons/purchase_button_widget.h"
#include "ui/layout/ui_root_view.h"
#include "ui/locker/ui_screen_lock_view.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

using namespace Client;
using namespace Engine;

namespace {

// In order: from one move to the next, before a dragging finger lifts, before they check that no
// further window has come up, between looks at the price while a button is held, and the longest
// hold.
constexpr double BetweenMoves = 0.4, RestOfAFinger = 0.1, BetweenWindows = 1, BetweenGlances = 0.1,
                 LongPress = 1; // seconds

// The first of that name that is shown, at or below a place. ByName would search all scenes.
const SceneObject* FindShown(const Transform& place, std::string_view name) {
    // An inactive object hides all below it, so the search stops there.
    if (!place.Object().IsActiveSelf()) return nullptr;
    // The bare name is compared first, and the whole path only where that fits. A parent is found
    // before its children, and an earlier child before a later one.
    if (name.ends_with(place.Object().Name()) && ByName::Fits(&place, name)) return &place.Object();
    for (int i = 0; i < place.ChildCount(); ++i)
        if (const SceneObject* found = FindShown(place.Child(i), name)) return found;
    return nullptr;
}

std::string SlotOf(const Buyer::Purchase& purchase) { return GetBuildingSlotDef(*purchase.Building)->SlotId.Id(); }

// None once it is sold out.
std::optional<BigInt> PriceNow(const Buyer::Purchase& purchase) {
    // A new list is made at each call, since prices change with each purchase. Building and kind
    // together identify the entry.
    for (const Buyer::Purchase& it : Buyer().OnSale())
        if (it.Building == purchase.Building && it.What == purchase.What) return it.Coins;
    return {};
}

// The kind of purchase decides first. What is left is a main level, whose button depends on the
// type of the building.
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

// Between two scenes there may be no services at all, which counts as loading too.
bool IsLoading(RealGame& game) { return !Scenes::Services() || game.Get<ILoadingView>().IsVisible(); }
bool IsWatchingVideo() { return Clock::TimeScale() == 0 && !Scenes::FindAll<InterludeView>(Hidden::Skip).empty(); }
// A lock outlasts its flow by a moment, and what has come up by itself takes no tap at first sight, so the finger has
// to find out.
bool IsScreenLocked() {
    // The middle of the screen stands for all of it, and only the topmost hit counts.
    const auto hits = Pointer::HitsAt(glm::vec2(App::ScreenSize) / 2.f);
    return !hits.empty() &&
           (hits.front()->Object().FindAbove<UIScreenLockView>() || TouchTarget(hits.front()).IsAtFirstSight());
}
bool IsBusy(RealGame& game) {
    return IsWatchingVideo() || game.Get<ScreenManager>().IsAnyAnimInProgress() || IsScreenLocked();
}

} // namespace

void Player::PlayUntil(const std::function<bool()>& isDone, double seconds) {
    const double end = Clock::Real() + seconds;
    // The goal is not asked for while the game loads, as it may need a mission. The deadline runs
    // on all the same.
    for (; IsLoading(_game) || !isDone(); _game.Run(BetweenMoves)) {
        if (Clock::Real() > end) throw Error(Text::Format("The player gets nowhere: {0}", _game.Get<ScreenManager>()));
        if (!IsLoading(_game)) Move();
    }
}

void Player::CloseWindows() {
    const auto isAtRest = [this] {
        return !IsLoading(_game) && IsOnTop<IMainScreen>(_game) && !IsBusy(_game) && !IsInLesson();
    };
    // One quiet moment is not enough, since another window may come up right after. The main
    // screen has to be at rest again a second later, or the round begins anew.
    do {
        _newcomer.PlayUntil(isAtRest, LongestLesson());
        _game.Run(BetweenWindows);
    } while (!isAtRest());
}

bool Player::IsReadyToSail() const {
    // Without a price there is no next island to sail to.
    const PricePtr& price = _game.Get<CoreModel>().CurrentMissionDef()->NextMissionPrice;
    return price && _game.Get<FinanceProcessor>().IsEnough(price);
}

void Player::Sail() {
    const int next = _game.Get<CoreModel>().CurMissionNumber() + 1;
    // Condition and action in one: the newcomer asks it several times a second, and it says yes
    // only once the buy button on the map has been tapped. Until then it opens the map or waits
    // for loading and lessons to end.
    const auto setsSail = [&] {
        if (IsLoading(_game) || IsInLesson()) return false;
        if (IsOnTop<MapScreen>(_game)) return Tap(Text::Format("Island {0}/../Buy/_btBuy", next));
        Open("Map"); // again, if another window has come up in that moment
        return false;
    };
    _newcomer.PlayUntil(setsSail, LongestLesson());
    // Three waits in the order of the voyage: the map closes, the mission's number changes, and
    // loading ends. Only then is the new island ready for further moves.
    _game.RunUntil([this] { return !IsOnTop<MapScreen>(_game); });
    _newcomer.PlayUntil([&] { return _game.Get<CoreModel>().CurMissionNumber() == next; }, 60);
    _game.RunUntil([this] { return !IsLoading(_game); });
}

// Moves

void Player::Move() {
    // A lesson is played to its end within one move, so the goal of PlayUntil is not asked for in
    // between.
    if (IsInLesson())
        _newcomer.PlayUntil([this] { return !IsInLesson(); }, LongestLesson());
    else
        Act();
}

bool Player::IsInLesson() const { return _game.Get<GameContext>().Has<CActiveTutorialStep>(); }

void Player::Act() {
    // The move is given up, and the next one looks again.
    if (IsBusy(_game)) return;
    if (IsOnTop<IMainScreen>(_game))
        ActOnIsland();
    else if (!ActInWindow())
        LeaveWindow();
}

void Player::LeaveWindow() {
    // Taken anew at each call, to notice when another window is on top.
    const auto top = [this] { return _game.Get<ScreenManager>().TopScreen(); };
    const UIScreen* window = top();
    // A last chance only asks when it is closed, and its question has no other way out.
    if (!Tap("_btExit") && !Tap("Close")) _newcomer.PlayUntil([&] { return top() != window; }, 60);
}

void Player::ActOnIsland() {
    // The wishes stand in order of rank, and the first that can be acted on ends the move. Where a
    // button cannot be touched, Open returns false and the next wish gets its chance. Shopping
    // comes last.
    if (IsQuestCompleted() && (Tap("_finishButton") || Open("Quests"))) return;
    if (IsOrderWaiting(_game, TradeOrderType::Manual) && Open("Orders")) return;
    if (!ManagerToHire().empty() && Open("Managers")) return;
    if (WantedInShop() && Open("Bank")) return;
    if (IsLadderWanted() && Open("X2Bonus")) return;
    GoShopping();
}

void Player::GoShopping() {
    // If the coins do not reach for the chosen purchase they buy nothing cheaper instead, and so
    // save up for it.
    if (const auto purchase = NextPurchase(); purchase && purchase->Coins <= _game.Coins()) GoTo(*purchase);
}

bool Player::ActInWindow() {
    // False means that there is nothing more to do here, and Act then leaves the window.
    if (IsOnTop<BuildingUpgradeScreen, OceanSectorScreen, TransportUpgradeScreen, WarehouseUpgradeScreen>(_game))
        return Buy();
    if (IsOnTop<OrdersScreen>(_game)) return ServeOrder();
    if (IsOnTop<ManagersListScreen, ManagerDetailScreen>(_game)) return Hire();
    if (IsOnTop<QuestsJournalScreen>(_game)) return Tap("Cards/../_button");
    if (IsOnTop<ProductionBonusScreen>(_game)) return IsLadderWanted() && Tap("ProductionBonusView/../_btWatchAds");
    return IsOnTop<BankScreen>(_game) && BuyInShop();
}

bool Player::ServeOrder() {
    return IsOrderWaiting(_game, TradeOrderType::Manual) &&
           (Tap("_manualChapter/../_takeReward") || Tap("Big/../_btBuy"));
}

bool Player::Hire() {
    const std::string manager = ManagerToHire();
    if (manager.empty()) return false;
    // A detail window of another manager than the one they came for is left again.
    if (IsOnTop<ManagerDetailScreen>(_game)) return manager == _visited && Tap("ManagerDetailView/../_btUpgrade");
    _visited = manager;
    // Counts as a move whether or not the card was reached, so the list stays open for another
    // try.
    Reach("ManagersListView/../" + manager + "/_btClick");
    return true;
}

bool Player::Buy() {
    // The building at hand is favoured. If the best purchase still lies elsewhere, or is too dear,
    // the window is left.
    const auto purchase = NextPurchase(_visited);
    if (!purchase || purchase->Coins > _game.Coins() || SlotOf(*purchase) != _visited) return false;
    // The finger stays down after this, so the way on has to pass the lift below.
    if (!Press(ButtonFor(*purchase))) return false;
    // Less than a tenth of the purse: with 1000 coins a price of 99 is a trifle, 100 is not. Once
    // sold out, the purse itself stands in for the price, which ends the hold.
    const auto isTrifle = [&] { return PriceNow(*purchase).value_or(_game.Coins()) * 10 < _game.Coins(); };
    // Holding on buys cheap levels in a row, for up to a second. The price is looked up anew every
    // tenth of a second, so the finger lifts as soon as it is no trifle any more.
    for (double held = 0; held < LongPress && isTrifle(); held += BetweenGlances) _game.Run(BetweenGlances);
    _game.Lift();
    // All is as it was if a tap that went past its building has opened another window. They leave that.
    return PriceNow(*purchase) != purchase->Coins;
}

bool Player::BuyInShop() {
    const BankItemDefinition* item = WantedInShop();
    if (!item) return false;
    // The card is found by a name put together from the item's view and the item itself. Without a
    // shown card the result is false, and the shop is left.
    const SceneObject* card =
        FindShown(_game.Get<UIRootView>().Tm(), Text::Format("BankView/../{0} - {1}", item->ViewId, *item));
    if (card) Reach(card->FindBelow<PurchaseButtonWidget>(Hidden::Skip).at(0)->ShownButton().Object());
    return card;
}

// What is to be done

bool Player::IsQuestCompleted() const {
    // The projection reads the status of each visible quest.
    return std::ranges::count(
               _game.Get<QuestsController>().GetVisibleTasks(), QuestTaskStatus::Completed, &IQuestTask::Status) > 0;
}

const BankItemDefinition* Player::WantedInShop() const {
    const auto* chest = _game.Get<IDbContext>().Get<BankItemDefinition>(DbEntityId("101"));
    // Wanted only while the tag of its badge is set.
    return _game.Get<GameTagsModel>().Has(chest->BadgeTagId) ? chest : nullptr;
}

bool Player::IsLadderWanted() const {
    return std::ranges::any_of(_game.Get<QuestsController>().GetVisibleTasks(), [](const IQuestTask* quest) {
        const std::string kind = KindOf(quest->QuestTaskDef());
        // Only a quest still in progress counts. One that is completed waits for its reward and
        // needs no further videos.
        return quest->Status() == QuestTaskStatus::Process && (kind == "WatchAds" || kind == "ActivateBonuses");
    });
}

std::string Player::ManagerToHire() const {
    // A buyer is made for each question, as it does not outlast a change of the mission. The first
    // manager who can be hired is named, and an empty text means none.
    const Buyer buyer;
    for (const Entity& manager : _game.Get<GameContext>().AllOf<CManager>())
        if (buyer.CanHire(manager)) return GetManagerDef(manager)->Id.Id();
    return "";
}

// What a quest asks for is more welcome.
BigInt Player::FeltPrice(const Buyer::Purchase& purchase) const {
    // An opening for 1000 feels like 250, and like 125 if a quest asks for it.
    return IsAskedFor(_game, purchase) ? purchase.FeltPrice() / 2 : purchase.FeltPrice();
}

std::optional<Buyer::Purchase> Player::NextPurchase(const std::string& atHand) const {
    std::vector<Buyer::Purchase> purchases = Buyer().OnSale();
    // What they do not think of is dropped before the comparison, however cheap it is.
    std::erase_if(purchases, [this](const Buyer::Purchase& it) { return !ThinksOf(it); });
    // Anything away from the building at hand counts double: 300 here beats 200 elsewhere, which
    // weighs 400. Without a building at hand all are doubled alike, and the order stays as it is.
    const auto best = std::ranges::min_element(
        purchases, {}, [&](const Buyer::Purchase& it) { return FeltPrice(it) * (SlotOf(it) == atHand ? 1 : 2); });
    return best == purchases.end() ? std::nullopt : std::optional(*best);
}

// The hand

bool Player::Tap(const std::string& name) {
    const bool isTouched = Press(name);
    // Lifted only after a press that took place, so a failed tap leaves no trace and another name
    // can be tried.
    if (isTouched) _game.Lift();
    return isTouched;
}

bool Player::Open(const std::string& window) { return Tap("MainView/../" + window + "/Button"); }

bool Player::Press(const std::string& name) {
    // The tests come before the finger goes down, and a missing, covered or grey button gives
    // false. After true the finger is still down, and the caller has to lift it.
    const SceneObject* button = FindShown(_game.Get<UIRootView>().Tm(), name);
    if (!button || !Hand::CanTouch(*button)) return false;
    if (const auto it = button->Find<UIButton>(); it && !it->Interactable()) return false; // it is grey
    _game.Press(*button);
    return true;
}

bool Player::TapOnIsland(const std::string& name) {
    const SceneObject* place = FindShown(_game.Get<QEcs::SceneEcsRoot>().Tm(), name);
    // True also when the island was only dragged, so callers cannot take it for a finished tap.
    return place && Reach(*place);
}

void Player::TapShip() {
    const SceneObject* ship = FindShown(_game.Get<QEcs::SceneEcsRoot>().Tm(), "Trade/../_clickHandlerInfo");
    if (!ship) return;
    const auto [bow, stern] = ship->Find<BoxCollider>()->Bounds();
    // Two places along the box, at a fifth and at four fifths: for an x from 0 to 10 they are 2
    // and 8. One of them may still be free when the other is covered or off the screen.
    for (const float part : {0.2f, 0.8f}) {
        const Vec3 place(glm::mix(bow.x, stern.x, part), (bow.y + stern.y) / 2, (bow.z + stern.z) / 2);
        const glm::vec2 point(Camera::Main()->WorldToScreen(place));
        // Clamping changes a point that lies outside the screen, and such a point is passed over.
        if (glm::clamp(point, glm::vec2(0), glm::vec2(App::ScreenSize)) != point) continue;
        const auto hits = TouchInput::HitsAt(point);
        // The topmost hit has to belong to the ship, and Pointer must find nothing at that point.
        if (!hits.empty() && hits[0]->Tm().IsBelow(ship->Tm()) && Pointer::HitsAt(point).empty())
            return _game.Tap(point);
    }
    // Neither place will do, so the ship is brought nearer and the tap is left to a later call.
    DragTowards(*ship);
}

// A fixed place, a fifth from the left and near the top: (200, 1840) on a screen of 1000 by 2000.
void Player::TapNothing() { _game.Tap(glm::vec2(App::ScreenSize) * glm::vec2(0.2f, 0.92f)); }

bool Player::Reach(const TouchTarget& target) {
    if (target.IsAtFirstSight()) return true; // a lock may come before it takes a finger, so they look again
    // What cannot be touched is dragged towards the middle instead. False comes back only if it is
    // already there and still covered.
    if (!Hand::CanTouch(target)) return DragTowards(target);
    _game.Tap(target);
    return true;
}

// To the sign of a plot, or into the window of what stands there.
void Player::GoTo(const Buyer::Purchase& purchase) {
    // Noted before the tap, because Buy compares it with its purchase once the window is open.
    _visited = SlotOf(purchase);
    const std::string part = purchase.What == "opening" ? "/../_buyButton" : "/../_clickHandlerInfo";
    const Transform& works = _game.Get<QEcs::SceneEcsRoot>().Tm();
    const SceneObject* place = FindShown(works, _visited + part);
    if (!place) place = FindShown(works, _visited + "@0" + part); // the gantry has no other button
    if (!place) return;
    const TouchTarget target(*place); // a vehicle in front of it opens the same window
    // For Shredder_01 it looks for "/Shredder_01@" in the path of what is in the way. If it is
    // there, the bare point is tapped in place of the object, so that the vehicle does not count
    // as an obstacle.
    const bool meetsItsVehicle = target.Obstacle().find('/' + _visited + '@') != std::string::npos;
    Reach(meetsItsVehicle ? target.Point() : target);
}

// Brings it nearer to the middle of the screen. The finger rests before it lifts, so that nothing glides on.
bool Player::DragTowards(const TouchTarget& target) {
    const glm::vec2 middle = glm::vec2(App::ScreenSize) / 2.f;
    // At most nine tenths of the way from the middle to the edge. As the drag is centred on the
    // middle, both its ends stay on the screen.
    const glm::vec2 way = glm::clamp(middle - target.Point(), -middle * 0.9f, middle * 0.9f);
    // Nearer than an eighth of the screen's width, a drag would gain nothing.
    if (glm::length(way) < middle.x / 4) return false; // something passes in front of it
    // On a screen of 1000 by 2000 a target at (900, 1000) gives a way of (-400, 0), so the finger
    // goes from (700, 1000) to (300, 1000).
    glm::vec2 from = middle - way / 2.f;
    if (from == _draggedFrom) from.y -= middle.y / 8; // nothing has moved: the finger met a price tag
    // The shifted start is the one kept. If the next drag fails to move anything too, the finger
    // returns to the first start, and so takes turns between the two.
    _draggedFrom = from;
    _game.Drag(from, from + way, 4);
    _game.Run(RestOfAFinger);
    _game.Lift();
    return true;
}
