/*
 * Feeds the currency counters from the finance model and decides when they are visible and when
 * they lead to the shop. ShowAsync() sets the amounts at once and then subscribes to notices,
 * tags, screens and amounts, and each of these events runs RefreshVisibility(). Changed amounts
 * reach the counters through CountUp(), either directly or as the callback of a flying effect. The
 * subscriptions last until HideAsync() or Dispose() clears them.
 */
#include "hud/money/money_panel_mediator.h"

#include "economy/finance/finance_model.h"
#include "economy/finance/resources/game_resource_service.h"
#include "economy/finance/rewards/reward_view_options.h"
#include "economy/notices/notice_controller.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "scene/effects/scene_fx_controller.h"
#include "screens/managers/list/managers_list_screen.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/tutorial/tutorial_step_controller.h"

#include <algorithm>

namespace Client {

static bool HidesCounters(const UIScreen* screen) { return Enums::Has(screen->Style(), ScreenStyle::HideCounters); }

Task<> MoneyPanelMediator::ShowAsync() {
    const auto keep = [this](Subscription subscription) { _subscriptions.push_back(std::move(subscription)); };
    for (const Currency& currency : _currencies) {
        Counter(currency).SetMainValueInstant(_amounts.Get(currency.Id));
        if (currency.Id != GameResourceId::HardCurrency) // pearls look the same everywhere
            Counter(currency).SetCurrencyIcon(_resources.GetCurrencyViewSprite(currency.Id));
        keep(Counter(currency).Click.Subscribe(
            [this, &currency] { _screens.ShowAsync<BankScreen>({.Category = currency.Shelf}).Forget(); }));
    }
    keep(_notices.NoticeVisibleChanged.Subscribe([this](bool isVisible) { OnNoticeVisibleChanged(isVisible); }));
    keep(_tags.TagsChanged.Subscribe([this] { RefreshVisibility(); }));
    // Before as well: a window begins by taking a still of what is behind it.
    keep(_screens.BeforeScreenShown.Subscribe([this](const UIScreen& screen) { RefreshVisibility(&screen); }));
    keep(_screens.AfterScreenShown.Subscribe([this](const UIScreen&) { RefreshVisibility(); }));
    keep(_screens.AfterScreenHidden.Subscribe([this](const UIScreen&) { RefreshVisibility(); }));
    keep(_amounts.AddResourceChanged([this](const RewardViewOptions* options) {
        OnAmountsChanged(options && options->RewardViewArgs ? &*options->RewardViewArgs : nullptr);
    }));
    // The events only tell of changes, so the state at the start has to be worked out here.
    RefreshVisibility();
    return _view->ShowAsync(UIShowFlags::BringToFront | UIShowFlags::StayOnTop);
}

Task<> MoneyPanelMediator::HideAsync() {
    _subscriptions.clear();
    return _view->HideAsync();
}

void MoneyPanelMediator::RefreshVisibility(const UIScreen* coming) {
    if (!_view) return;
    // A screen that is about to be shown is judged as if it were on top already.
    const UIScreen* top = coming ? coming : _screens.TopScreen();
    // HideCountersOnTop works only for the top screen, HideCounters from any depth of the stack: a
    // window opened over such a screen does not bring the counters back.
    const bool isVisible = !(top && Enums::Has(top->Style(), ScreenStyle::HideCountersOnTop)) &&
                           std::ranges::none_of(_screens.Stack(), HidesCounters);
    const bool leadsToShop = LeadsToShop();
    for (const Currency& currency : _currencies) {
        Counter(currency).Object().SetActive(isVisible);
        Counter(currency).SetInteractable(leadsToShop);
    }
}

// Over any screen other than these two, or during a tutorial step, the counters may still be
// visible but are not interactable.
bool MoneyPanelMediator::LeadsToShop() const {
    if (!_tags.Has(GameTags::Visibility::MainUI)) return false;
    if (_tutorial.HasActiveStep()) return false;
    return _screens.IsOnTop<IMainScreen>() || _screens.IsOnTop<ManagersListScreen>();
}

void MoneyPanelMediator::OnAmountsChanged(const RewardViewArgs* reward) {
    RefreshVisibility();
    for (const Currency& currency : _currencies) {
        const GameResourceId& id = currency.Id;
        // An effect may call this after the loop has ended. The reference to id stays good because
        // it leads into _currencies, a member, and not to a local copy.
        const auto countUp = [this, &id] { CountUp(id); };
        // Only the counter that the reward names waits for an effect, and pearls never do. The
        // others are told as well, which does nothing where the amount is unchanged.
        if (!reward || reward->GameResourceId != id || id == GameResourceId::HardCurrency)
            countUp();
        else if (id == GameResourceId::UpgradeCurrency && reward->Entity)
            _fx.PlayUpgradeFxWithEntityAsync(reward->Entity, countUp).Forget();
        else
            _fx.PlayFxAsync(id, countUp).Forget();
    }
}

void MoneyPanelMediator::OnNoticeVisibleChanged(bool isVisible) {
    RefreshVisibility();
    for (const Currency& currency : _currencies) {
        if (!isVisible) CountUp(currency.Id); // what could not fly meanwhile has never arrived
        Counter(currency).SetCountPaused(isVisible);
    }
}

// Reads the amount at the time of the call. With two effects in flight, the first to land counts
// to the latest total and the second finds nothing left to do. The view is checked since it may be
// gone by then.
void MoneyPanelMediator::CountUp(const GameResourceId& id) {
    if (_view) _view->CounterOf(id)->SetMainValueAnimation(_amounts.Get(id));
}

} // namespace Client
