/*
 * Plays by looking at the screen again and again and tapping whatever it points at. A look first
 * asks for a dialog line, a button that leads on or an arrow; without one it falls back to the
 * orders' button on the island, or in a window to the last purchase, an order, the back key or the
 * lowest button. Three notes carry over between looks: when they last acted, when they were last
 * led, and where a tap has cost coins. Times are measured on the real clock.
 */
#include "harness/players/arrow_follower.h"

#include "economy/finance/finance_model.h"
#include "ecs/scene_binding.h"
#include "game/saving/tutorial_components.h"
#include "guides/pointing/tutorial_arrow.h"
#include "orders/logic/order_queries.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

using namespace Client;
using namespace Engine;

namespace {

// Seconds between two looks, before a window is closed, and before a button that shakes has their attention
constexpr double Glance = 0.25, Patience = 1.5, Boredom = 15;

// A little beyond the tip of the flat arrow.
std::optional<glm::vec2> FlatArrowTarget(RealGame& game) {
    if (!game.Get<TutorialArrow>().Tip()) return {};
    const float beyond = static_cast<float>(App::ScreenSize.x) / 80;
    // The part that is shown tells where the arrow sits, so the way on leads to the opposite side:
    // from "Left" to the right, from "Top" down. Screen y grows upwards. On a screen 800 wide the
    // point lies 10 beyond the tip.
    const std::pair<std::string, glm::vec2> sides[] = {
        {"Left", {1, 0}}, {"Top", {0, -1}}, {"Right", {-1, 0}}, {"Bottom", {0, 1}}};
    for (const auto& [side, direction] : sides)
        for (const SceneObject* tip : ByName::All("_arrowRoot/_sideView/" + side, Hidden::Skip))
            return TouchTarget(*tip).Point() + direction * beyond;
    return {};
}

// The price over a plot at that place, or the place itself.
glm::vec2 PlotButtonAt(glm::vec2 place) {
    // A quarter of the width: 200 on a screen 800 wide. The first price in reach that can be
    // touched is taken, which need not be the nearest.
    const float reach = static_cast<float>(App::ScreenSize.x) / 4;
    for (const SceneObject* price : ByName::All("_buyButton", Hidden::Skip)) {
        const TouchTarget button(*price);
        if (glm::distance(button.Point(), place) < reach && Hand::CanTouch(button)) return button.Point();
    }
    return place;
}

// What stands below the island's arrow.
std::optional<glm::vec2> IslandArrowTarget(RealGame& game) {
    // Half the arrow's height is projected to the screen: one at (4, 6, 2) leads to what is seen
    // at (4, 3, 2).
    for (const Ref<Transform>& arrow : game.Get<QEcs::SceneEcsRoot>().Tm().Children()) {
        if (arrow->Object().Name() == "TutorialArrow3D" && arrow->Object().IsActive())
            return PlotButtonAt(glm::vec2(Camera::Main()->WorldToScreen(arrow->Position() * Vec3(1, 0.5f, 1))));
    }
    return {};
}

// An order to choose or its payment, in their window. The lesson leaves that to the player.
std::optional<glm::vec2> OrderAtHand() {
    // A finished order's payment comes before a new choice, and of the new offers they look at the
    // medium one.
    for (const std::string button : {"_manualChapter/../_takeReward", "Medium/../_btBuy"})
        if (RealGame::IsShown(button) && Hand::CanTouch(button)) return TouchTarget(button).Point();
    return {};
}

// For a window that the back key does not close: "Open", "Take", or all of it.
std::optional<glm::vec2> LowestButton(RealGame& game) {
    std::optional<glm::vec2> lowest;
    for (const Ref<Button>& button : game.Get<UIRootView>().Object().FindBelow<Button>(Hidden::Skip)) {
        const TouchTarget target(button);
        if (Hand::CanTouch(target) && (!lowest || target.Point().y < lowest->y)) lowest = target.Point();
    }
    return lowest;
}

} // namespace

bool IsOrderWaiting(RealGame& game, TradeOrderType type) {
    const Entity* order = FindOrder(game.Mission().AllOf<CTradeOrder, CTradeOrderState>(), type);
    // An order that does not exist counts as cooling down, so nobody waits for it.
    const TradeOrderState state = order ? order->GetValue<CTradeOrderState>() : TradeOrderState::Cooldown;
    return state == TradeOrderState::NotStarted || state == TradeOrderState::RewardNotReceived;
}

void ArrowFollower::PlayUntil(const std::function<bool()>& isDone, double seconds) {
    const double end = Clock::Real() + seconds;
    while (!isDone()) {
        // Asked after the condition, so a goal reached during the last glance still counts.
        if (Clock::Real() > end)
            throw Error(Text::Format("Following the arrows leads nowhere: {0}", _game.Get<ScreenManager>()));
        Act();
        _game.Run(Glance);
    }
}

void ArrowFollower::Act() {
    std::optional<glm::vec2> place;
    // Boredom grows only on the island, without an arrow and while a manual order waits. Anything
    // else sets it back to zero.
    if (WhereToTap() || IsInWindow() || !IsOrderWaiting(_game, TradeOrderType::Manual)) _lastLed = Clock::Real();
    if (WhereToTap()) {
        // Half a second of looking. The target is then asked for again, because it may have moved
        // or gone in the meantime; if it has gone, nothing is tapped.
        _game.Run(2 * Glance);
        if (BeforeTap) BeforeTap();
        place = WhereToTap();
    } else if (!IsInWindow()) {
        // Patience starts anew on the island, so a window has been open for a while before they
        // try to get out of it. A purchase is not repeated once its window has closed.
        _lastActed = Clock::Real();
        _boughtAt.reset();
        const std::string orders = "MainView/../Orders/Button";
        if (Clock::Real() - _lastLed > Boredom && Hand::CanTouch(orders)) place = TouchTarget(orders).Point();
    } else if (_boughtAt) {
        place = _boughtAt;
    } else if (Clock::Real() - _lastActed > Patience) {
        const UIScreen* window = _game.Get<ScreenManager>().TopScreen();
        place = OrderAtHand();
        const bool canGoBack = window && Enums::Has(window->Style(), ScreenStyle::HandleAndroidBackButton);
        // The back key is left alone during a lesson step. There, as in windows that do not heed
        // it, the lowest button is tapped instead.
        if (!place && canGoBack && !_game.Mission().Has<CActiveTutorialStep>())
            _game.Back();
        else if (!place)
            place = LowestButton(_game);
        _lastActed = Clock::Real();
    }
    if (!place) return;

    const auto coins = [this] { return _game.Get<FinanceModel>().Get(GameResourceId::SoftCurrency); };
    // The purse is compared before and after the tap. If it has shrunk, the place is kept and
    // tapped again at the next look without an arrow; a tap that costs nothing clears it.
    const BigInt before = coins();
    _game.Tap(*place);
    _boughtAt = coins() < before ? place : std::nullopt;
    _lastActed = Clock::Real();
}

std::optional<glm::vec2> ArrowFollower::WhereToTap() const {
    // The order is that of attention: a finished dialog line goes on at a tap in the middle of the
    // screen, then comes the tooltip's button, then the flat arrow, and last the one on the
    // island.
    const auto& screens = _game.Get<ScreenManager>();
    if (screens.IsOnTop<TutorialDialogScreen>() && RealGame::IsShown("_pNextPostEnabled"))
        return glm::vec2(App::ScreenSize) / 2.f;
    const std::string next = "TutorialTooltipView/../_btNext";
    if (RealGame::IsShown(next) && Hand::CanTouch(next)) return TouchTarget(next).Point();
    const auto flat = FlatArrowTarget(_game);
    return flat ? flat : IslandArrowTarget(_game);
}

bool ArrowFollower::IsInWindow() const { return !_game.Get<ScreenManager>().IsOnTop<IMainScreen>(); }
