#include "bonuses/offline/welcome_back/welcome_back_screen.h"

#include "base/log.h"
#include "buildings/production/buildings_param_controller.h"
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
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/global_consts_definition.h"
#include "shop/bank/bank_screen.h"
#include "shop/income/offline_cap.h"

#include <algorithm>

namespace Client {

using LocalizationHelper::GetTranslation;

WelcomeBackScreen::WelcomeBackScreen(FinanceProcessor& finance, FinanceHelper& payments, const IDbContext& configs,
    GameContext& game, const GameTagsModel& tags, BankItemController& bank, NoticeController& notices,
    OfflineIncomeModel& income, const CoreModel& core, const BuildingsParamController& parameters)
    : _finance(finance),
      _payments(payments),
      _configs(configs),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _game(game),
      _tags(tags),
      _bank(bank),
      _notices(notices),
      _income(income),
      _core(core),
      _parameters(parameters),
      _hardPrice(GameResourcePrice::Hard(_consts.HardPrice)) {}

void WelcomeBackScreen::OnShow() {
    _chosen = IdleTimeRewardType::Default;
    ShowButtons();
    ShowIncome();
    UpdateOffer();
    View().SetSailFull(CanSail());
    Listen(View().MapClick(), [this] {
        Arguments().GoesToMap = true;
        GoBack();
    });
    Listen(_game.AllOf<COfflineRewardPurchased>().OnEntityAdded, [this](const auto&...) { UpdateOffer(); });
    Listen(View().OfferClick(),
        [this] { _bank.ShowDescriptionWindowAsync(Offer(), "Client.OfflineBonuses.UI.WelcomeBackScreen").Forget(); });
}

// The coins come before the window goes, so that no save has the price paid and the reward still open.
Task<> WelcomeBackScreen::HideAsync() {
    _btPay.reset();
    _btWatchAds.reset();
    if (_chosen == IdleTimeRewardType::Default && IsMoreForNothing())
        _chosen = IdleTimeRewardType::WithWelcomeAdsMultiplier;
    NoticeCollector told;
    if (!_tags.Has(GameTags::DisableSaving)) {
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
    // A new session that has closed the window covers the screen for a moment, and then presents them.
    for (const NoticePtr& notice : told.Notices()) _notices.Enqueue(notice);
}

// What it shows

void WelcomeBackScreen::ShowButtons() {
    const Engine::Ref<PurchaseButtonWidget> btBuy = View().ShowBtBuy(IsHardGoodDeal());
    _btPay.emplace(_finance, btBuy, _game);
    _btPay->SetupButton(_hardPrice, {.Label = GetTranslation(GetXMultiplierTerm, _consts.HardMultiplier) + "\n",
                                        .AddLabel = true,
                                        .AutoInteractableMode = false});
    Listen(btBuy->Click, [this] { BuyHard(); });

    _btWatchAds.emplace(_finance, View().BtAdvert(), _game);
    ShowVideo();
    Listen(_game.AllOf<CNoAdsPurchased>().OnEntityAdded, [this](const auto&...) { ShowVideo(); });
    Listen(View().BtAdvert()->Click,
        [this] { Buy(RewardedVideoPrice::WelcomeBack, IdleTimeRewardType::WithWelcomeAdsMultiplier); });
}

void WelcomeBackScreen::ShowVideo() {
    _btWatchAds->SetupButton(
        RewardedVideoPrice::WelcomeBack, {.Label = GetTranslation(VideoBonusBtTerm, _consts.WelcomeBackAdsMultiplier)});
    View().SetTakeActive(!IsMoreForNothing());
}

void WelcomeBackScreen::ShowIncome() {
    const OfflineIncome& income = Arguments();
    const float cap = OfflineCapSec(_game, _consts), longCap = _consts.OfferOfflineIdleTimeSec;
    const bool hasBonus = _game.Has<COfflineRewardPurchased>();
    const float earning = std::min(income.CountedOfflineTimeSec, cap);
    const float away = income.MissedCoins > 0 ? std::min(income.TotalOfflineTimeSec, longCap) : earning;
    View().SetStepsFillAmount(earning / longCap, away / longCap);
    View().SetScale(cap / longCap, ToLocalizedTime(cap), ToLocalizedTime(longCap));
    View().SetProductionDescription(GetTranslation(TimeOutTerm, ToLocalizedTime(income.TotalOfflineTimeSec),
        hasBonus ? ToLocalizedTime(cap) : "<color=red>" + ToLocalizedTime(cap) + "</color>",
        100 * BuildingsParamController::ShareOfIncomeWhileAway));

    const std::string earned = _finance.GetLabel(Reward(IdleTimeRewardType::Default));
    View().SetAmountText(earned);
    View().SetMoneyValues(earned,
        income.MissedCoins > 0 ? _finance.GetLabel(GameResourceReward::Soft(income.MissedCoins.ToDouble())) : "");
}

void WelcomeBackScreen::UpdateOffer() {
    View().SetOfferState(_game.Has<COfflineRewardPurchased>() || !Offer() || CanSail());
}

const BankItemDefinition* WelcomeBackScreen::Offer() const {
    return _configs.TryGet<BankItemDefinition>(_consts.OfflineIncomeOfferId);
}

bool WelcomeBackScreen::CanSail() const {
    const PricePtr& wind = _core.CurrentMissionDef()->NextMissionPrice;
    return wind && _finance.IsEnough(wind);
}

bool WelcomeBackScreen::IsMoreForNothing() const { return _game.Has<CNoAdsPurchased>() && !CanSail(); }

bool WelcomeBackScreen::IsHardGoodDeal() const {
    using enum IdleTimeRewardType;
    const IdleTimeRewards& rewards = Arguments().Rewards;
    const IdleTimeCalculatedReward& otherwise = rewards.at(IsMoreForNothing() ? WithWelcomeAdsMultiplier : Default);
    const BigInt gain = rewards.at(WithHardMultiplier).CalculatedInfo.SoftIncome - otherwise.CalculatedInfo.SoftIncome;
    for (const BankItemDefinition* item : _configs.All<BankItemDefinition>()) {
        const auto* price = dynamic_cast<const IResourcePrice*>(item->Price.get());
        const auto* skip = dynamic_cast<const IdleTimeReward*>(item->MainReward().get());
        if (!skip || !price || price->Id != GameResourceId::HardCurrency) continue;
        const TimeRewindInfo sold = _parameters.CalculateTimeRewindIncome(skip->TimeSec, false, ShortBonuses::LeftOut);
        if (sold.SoftIncome * CostOf(_hardPrice) > gain * price->Cost()) return false;
    }
    return true;
}

// The choice

void WelcomeBackScreen::BuyHard() {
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
    token.ThrowIfCancelled();
    _chosen = type;
    GoBack();
}

RewardPtr WelcomeBackScreen::Reward(IdleTimeRewardType type) const {
    auto reward = std::make_shared<IdleTimeCalculatedReward>(Arguments().Rewards.at(type));
    if (type != IdleTimeRewardType::Default) reward->AnalyticsId = RewardedVideoPrice::WelcomeBackPlacement;
    return reward;
}

} // namespace Client
