/*
 * Shows the income of the time away, offers to multiply it, and grants it as the window closes. A
 * purchase grants nothing by itself: BuyAsync has the price processed, notes the type in _chosen
 * and goes back, and HideAsync turns _chosen into the reward. Without a purchase _chosen stays at
 * the Default set by OnShow. The amounts come from the arguments, while OfflineIncomeModel holds
 * the record of what is still unpaid.
 */
#include "bonuses/offline/welcome_back/welcome_back_screen.h"

#include "base/log.h"
#include "data/definitions/db_context.h"
#include "economy/ads/components.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "framework/text/localization_helper.h"
#include "framework/text/time_extensions.h"
#include "game/world/game_tags.h"
#include "game/world/settings/global_consts_definition.h"
#include "shop/bank/bank_screen.h"
#include "shop/income/offline_cap.h"

#include <algorithm>

namespace Client {

using LocalizationHelper::GetTranslation;

// _hardPrice is built from _consts, so _consts must stay declared before it in the class: fields
// are initialised in the order of their declaration.
WelcomeBackScreen::WelcomeBackScreen(FinanceProcessor& finance, FinanceHelper& payments, const IDbContext& configs,
    GameContext& game, const GameTagsModel& tags, BankItemController& bank, NoticeController& notices,
    OfflineIncomeModel& income)
    : _finance(finance),
      _payments(payments),
      _configs(configs),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _game(game),
      _tags(tags),
      _bank(bank),
      _notices(notices),
      _income(income),
      _hardPrice(GameResourcePrice::Hard(_consts.HardPrice)) {}

void WelcomeBackScreen::OnShow() {
    _chosen = IdleTimeRewardType::Default;
    ShowButtons();
    ShowIncome();
    UpdateOffer();
    // The longer time can be bought while this window is open, and the panel must then stop
    // advertising it.
    Listen(_game.AllOf<COfflineRewardPurchased>().OnEntityAdded, [this](const auto&...) { UpdateOffer(); });
    Listen(View().OfferClick(),
        [this] { _bank.ShowDescriptionWindowAsync(Offer(), "Client.OfflineBonuses.UI.WelcomeBackScreen").Forget(); });
}

// The coins come before the window goes, so that no save has the price paid and the reward still open.
Task<> WelcomeBackScreen::HideAsync() {
    _btPay.reset();
    _btWatchAds.reset();
    // Holds back the notices of the grant until the window has gone.
    NoticeCollector told;
    // Under this tag nothing is granted, and the income stays unpaid in the model.
    if (!_tags.Has(GameTags::DisableSaving)) {
        // A copy, not a reference: MarkPaid clears the very object that Unpaid refers to, and the
        // catch below needs the old value.
        const OfflineIncome unpaid = _income.Unpaid();
        _income.MarkPaid();
        try {
            _finance.Give(Reward(_chosen), told);
        } catch (const std::exception&) {
            Log::Exception("Paying for the time away");
            _income.Add(unpaid); // for the next session
        }
    }
    co_await UIWindow::HideAsync();
    _notices.Enqueue(told); // a new session that has closed the window covers the screen for a moment first
}

// What it shows

void WelcomeBackScreen::ShowButtons() {
    _btPay.emplace(_finance, View().BtBuy(), _game);
    _btPay->SetupButton(_hardPrice, {.Label = GetTranslation(GetXMultiplierTerm, _consts.HardMultiplier) + "\n",
                                        .AddLabel = true,
                                        .AutoInteractableMode = false});
    Listen(View().BtBuy()->Click, [this] { BuyHard(); });

    _btWatchAds.emplace(_finance, View().BtAdvert(), _game);
    _btWatchAds->SetupButton(
        RewardedVideoPrice::WelcomeBack, {.Label = GetTranslation(VideoBonusBtTerm, _consts.WelcomeBackAdsMultiplier)});
    Listen(View().BtAdvert()->Click,
        [this] { Buy(RewardedVideoPrice::WelcomeBack, IdleTimeRewardType::WithWelcomeAdsMultiplier); });
}

void WelcomeBackScreen::ShowIncome() {
    const OfflineIncome& income = Arguments();
    const float cap = OfflineCapSec(_game, _consts), longCap = _consts.OfferOfflineIdleTimeSec;
    const std::string capText = ToLocalizedTime(cap);
    // Both shares are of the longer cap. With a usual time of 2 hours, a longer one of 8 and 1
    // hour counted, the bar fills to 0.125 and the usual end stands at 0.25.
    View().SetStepsFillAmount(std::min(income.CountedOfflineTimeSec, cap) / longCap);
    View().SetUsualEnd(_consts.StandardOfflineIdleTimeSec / longCap);
    // The cap is written in red until the longer time is owned.
    View().SetProductionDescription(GetTranslation(TimeOutTerm, ToLocalizedTime(income.TotalOfflineTimeSec),
        _game.Has<COfflineRewardPurchased>() ? capText : "<color=red>" + capText + "</color>"));

    const std::string earned = _finance.GetLabel(Reward(IdleTimeRewardType::Default));
    const double coins = income.Rewards.at(IdleTimeRewardType::Default).CalculatedInfo.SoftIncome.ToDouble();
    View().SetAmountText(earned);
    // Stretches the plain income to the whole longer cap: 100 coins for 1 counted hour become 800
    // for 8. The counted time is the divisor, so it has to be above zero.
    View().SetMoneyValues(
        earned, "+ " + _finance.GetLabel(GameResourceReward::Soft(coins * longCap / income.CountedOfflineTimeSec)));
}

// With no such item in the shop the panel takes the owned look too, so it advertises nothing.
void WelcomeBackScreen::UpdateOffer() { View().SetOfferState(_game.Has<COfflineRewardPurchased>() || !Offer()); }

const BankItemDefinition* WelcomeBackScreen::Offer() const {
    return _configs.TryGet<BankItemDefinition>(_consts.OfflineIncomeOfferId);
}

// The choice

void WelcomeBackScreen::BuyHard() {
    // With too little hard currency the bank opens instead, and _chosen stays as it was.
    if (_finance.IsEnough(_hardPrice))
        Buy(_hardPrice, IdleTimeRewardType::WithHardMultiplier);
    else
        Screens().ShowAsync<BankScreen>({.Category = BankScreen::Hard}).Forget();
}

void WelcomeBackScreen::Buy(PricePtr price, IdleTimeRewardType type) {
    if (!_game.Has<CRewardedVideoActive>()) BuyAsync(std::move(price), type).Forget(); // else that video decides
}

Task<> WelcomeBackScreen::BuyAsync(PricePtr price, IdleTimeRewardType type) {
    const CancellationToken token = WhileShown();
    co_await _payments.ProcessAsync({price}, RewardedVideoPrice::WelcomeBackPlacement);
    // The window may have been closed during the payment; going on would let GoBack act on
    // whatever is shown by then.
    token.ThrowIfCancelled();
    // Must be set before GoBack, since HideAsync grants the type that stands here.
    _chosen = type;
    GoBack();
}

RewardPtr WelcomeBackScreen::Reward(IdleTimeRewardType type) const {
    // A copy, so that the analytics id set below does not end up in the arguments.
    auto reward = std::make_shared<IdleTimeCalculatedReward>(Arguments().Rewards.at(type));
    if (type != IdleTimeRewardType::Default) reward->AnalyticsId = RewardedVideoPrice::WelcomeBackPlacement;
    return reward;
}

} // namespace Client
