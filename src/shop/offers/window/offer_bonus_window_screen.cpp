/*
 * Runs the window of one offer from its opening to its purchase or closing. OnShow fills the view
 * from the item and its window definition, then Tick refreshes the remaining time about once a
 * second. When that time is over and the item has a last chance, _isLastChance turns on; from then
 * on BuyAsync asks the seller to allow the purchase all the same, and GoBackAsync asks the player
 * before closing. OnHide clears both flags, so the next showing starts afresh.
 */
#include "shop/offers/window/offer_bonus_window_screen.h"

#include "buildings/managers/manager_cards.h"
#include "core/collections.h"
#include "economy/catalogue/filters/timed_filters.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "framework/text/time_extensions.h"
#include "shop/offers/chest/bank_item_chest_description_screen.h"
#include "shop/offers/last_chance/last_chance_lists.h"
#include "shop/offers/last_chance/last_chance_screen.h"
#include "shop/offers/offer_seller.h"
#include "shop/offers/window/offer_reporter.h"
#include "shop/rewards/reward_icons.h"

namespace Client {

void OfferBonusWindowScreen::OnShow() {
    _reporter.Report(Arguments().ShowedByClick ? OfferOpenStatus::Click : OfferOpenStatus::Show, Arguments());

    const auto translate = [](const std::string& term) {
        return term.empty() ? "" : LocalizationHelper::GetTranslation(term);
    };
    // The cast is to a reference, so a window definition of another kind throws std::bad_cast
    // here.
    const auto& window = dynamic_cast<const OfferBonusWindowDefinition&>(*Item().Window);
    // This comes before ShowPack, which may turn the chest part on again; called later, it would
    // hide that part.
    View().UnActiveBubble();
    View().SetTitleTerm(Item().TitleTerm);
    View().SetDescription(translate(window.DescTerm));
    View().SetInfoText(translate(window.InfoTerm));
    View().SetImage(_assets.GetSprite(window.Image));
    ShowPack(window.ShowChest);
    ShowPrice();

    // Both flags are set before UpdateTimer, which can start the last chance at once if the offer
    // opens with no time left.
    _isLastChance = false;
    _hasDuration = Item().Has<IViewFilterHasDuration>();
    View().SetTimerModeState(_hasDuration && _bank.GetRemainTimeSec(&Item()) > 0);
    if (_hasDuration) UpdateTimer();
}

void OfferBonusWindowScreen::OnHide() {
    _hasDuration = _isLastChance = false;
    _btMain.reset();
}

// What it shows

// All cards of managers count as one entry, the last.
void OfferBonusWindowScreen::ShowPack(bool showChest) {
    const auto* pack = FirstOrDefaultType<const PackReward>(Item().Rewards);
    View().SetChestActive(pack && showChest);
    if (!pack) return View().SetRewards({});

    std::vector<ImageWithTextInfo> entries;
    std::vector<RewardPtr> listed;
    int cardCount = 0;
    for (const RewardPtr& reward : pack->Rewards) {
        if (const auto* cards = dynamic_cast<const ManagersCardReward*>(reward.get())) {
            cardCount += cards->Amount;
            continue;
        }
        const bool isChest = dynamic_cast<const ChestReward*>(reward.get()) != nullptr;
        entries.push_back({_icons.Of(*reward), _finance.GetLabel(reward, LabelOptions::NonRich), isChest});
        listed.push_back(reward);
    }
    // The icon is that of the first card reward, the number is the sum of them all.
    if (const auto* cards = FirstOrDefaultType<const ManagersCardReward>(pack->Rewards))
        entries.push_back({_icons.Of(*cards), std::to_string(cardCount)});

    View().SetRewards(entries);
    // The handler keeps its own copy of listed, as the local list is gone when a click comes.
    Listen(View().ChestClick, [this, listed](std::size_t entry) { DescribeChest(listed[entry]); });
}

void OfferBonusWindowScreen::ShowPrice() {
    // The mediator is built anew for each showing and dropped in OnHide.
    _btMain.emplace(_finance, View().PurchaseButton(), _game);
    const auto& discount = Item().FakeDiscount;
    _btMain->SetupButton(Item().Price, {.FakeMult = discount ? discount->FakeMult : 0});
    Listen(View().PurchaseButton()->Click, [this] { BuyAsync().Forget(); });
}

void OfferBonusWindowScreen::Tick() {
    if (State() == ScreenState::Visible && _hasDuration && _everySecond.HasPassed()) UpdateTimer();
}

void OfferBonusWindowScreen::UpdateTimer() {
    // Restarting here also counts calls from OnShow and BuyAsync, so the next tick waits a full
    // second after any of them.
    _everySecond.Restart();
    if (const float remainSec = _bank.GetRemainTimeSec(&Item()); remainSec > 0) {
        View().AutoTimer().SetTimer(ToLocalizedTime(remainSec));
    } else if (!_isLastChance && Item().Has<HasLastChanceViewFilter>()) {
        // Once set, the flag keeps later ticks from marking the same showing again.
        _isLastChance = true;
        View().SetLastChanceState();
        MarkLastChanceShown(_game, &Item());
    }
}

// What the player does

Task<> OfferBonusWindowScreen::BuyAsync() {
    if (_hasDuration) UpdateTimer(); // the time may have run out within the last second
    // Token and arguments are taken before the first wait, so they still belong to this showing if
    // the window closes while the purchase runs.
    const CancellationToken token = WhileShown();
    const IScreenArgsWithBankItem showing = Arguments();
    if (!co_await _seller.TryBuyAsync(
            Item(), {.ForceCanPurchaseTrue = _isLastChance}, {.ScreenType = showing.RootWindow}))
        co_return;

    // The report precedes the check for cancelling: a purchase that ends after the window has
    // closed is still reported, but no longer sets a result or hides anything.
    _reporter.Report(OfferOpenStatus::Purch, showing);
    token.ThrowIfCancelled();
    Arguments().WindowResult = WindowResult::Buy;
    co_await Screens().HideAsync(*this, true);
}

// In the last chance the question is only started here; the caller gets its task back without
// waiting for the answer.
Task<> OfferBonusWindowScreen::GoBackAsync() {
    if (!_isLastChance) return UIWindow::GoBackAsync();
    ConfirmLeavingAsync().Forget();
    return {};
}

Task<> OfferBonusWindowScreen::ConfirmLeavingAsync() {
    // The arguments are shared with the question's screen, so that the result can be read from
    // them afterwards.
    const auto question = std::make_shared<ScreenArgsWithBankItem>(
        ScreenArgsWithBankItem{{.Definition = &Item(), .RootWindow = LastChanceScreen::FullName, .IsAdaptive = true}});
    co_await Screens().ShowAndWaitAsync<LastChanceScreen>(question, WhileShown());
    // Calls the base method, since this class's own would ask again. With any result but Close the
    // window stays open.
    if (question->WindowResult == WindowResult::Close) co_await UIWindow::GoBackAsync();
}

void OfferBonusWindowScreen::DescribeChest(RewardPtr chest) {
    const ScreenArgsWithBankItem args{
        {.Definition = &Item(), .RootWindow = Arguments().RootWindow, .IsAdaptive = true}, std::move(chest)};
    Screens().ShowAsync<BankItemChestDescriptionScreen>(args).Forget();
}

} // namespace Client
