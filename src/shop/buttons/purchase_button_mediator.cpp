#include "shop/buttons/purchase_button_mediator.h"

#include "base/log.h"
#include "base/text/numbers.h"
#include "core/text/price_text.h"
#include "core/text/strings.h"
#include "economy/ads/components.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "engine/text/texts.h"
#include "framework/text/localization_helper.h"
#include "shop/buttons/price_before.h"

namespace Client {

namespace {

// In whole percents: "−67%" where the price was three times as high.
std::string DiscountBadgeText(float mult) {
    const auto percent = Text::ParseNumber<float>(MakeFakeDiscountPercent(mult));
    if (!percent) return "";
    return LocalizationHelper::GetTranslation(PurchaseButtonMediator::DiscountBadgeTerm, ToInt(Round(*percent)));
}

} // namespace

void PurchaseButtonMediator::SetupButton(PricePtr price, Options options) {
    _show = true;
    _view->SetActive(true);
    _view->SetPriceWithDiscount({}, {}, {});
    ForgetPrice();
    if (!price) return Log::Error("Label and Price is null");

    _currentPrice = std::move(price);
    _options = std::move(options);
    _view->SetAdsMode(dynamic_cast<const RewardedVideoPrice*>(_currentPrice.get()));
    _enoughChanged = _finance.SubscribeEnoughChanged(_currentPrice, [this](bool isEnough) { RefreshButton(isEnough); });
    _noAdsBought = _game.AllOf<CNoAdsPurchased>().OnEntityAdded.Subscribe(
        [this](QEcs::Entity&, QEcs::AnyComponent) { RefreshButton(_finance.IsEnough(_currentPrice)); });
}

void PurchaseButtonMediator::SetupButton(std::string_view label) {
    SetDefault();
    if (label.empty()) return Log::Error("Label is null ");
    _view->SetPriceWithDiscount({}, {}, {});
    _view->SetPrice(label);
    _view->SetInteractable(true);
}

void PurchaseButtonMediator::SetDefault() {
    _show = true;
    _view->SetActive(true);
    _view->SetAdsMode(false);
    ForgetPrice();
}

void PurchaseButtonMediator::UpdateButtonText() { _view->SetPrice(_finance.GetLabel(_currentPrice)); }

void PurchaseButtonMediator::OnHide() {
    _show = false;
    ForgetPrice(); // the button keeps its look, since its window is still to be seen going
}

void PurchaseButtonMediator::SetTimerText(std::string_view timeLeft) {
    SetDefault();
    _view->SetTimerMode(timeLeft);
}

void PurchaseButtonMediator::RefreshButton(bool isEnough) {
    if (!_view) return;
    const float mult = _options.FakeMult;
    if (mult > 0) {
        _view->SetPrice({});
        _view->SetPriceWithDiscount(PriceText(), PriceBefore(PriceText(), mult), DiscountBadgeText(mult));
    } else {
        _view->SetPrice(PriceText());
    }
    _view->SetNoAds(_game.Has<CNoAdsPurchased>());
    const bool leadsOn = !isEnough && !_options.AutoInteractableMode;
    _view->SetInteractable(isEnough || leadsOn || mult > 0, leadsOn);
}

std::string PurchaseButtonMediator::PriceText() const {
    if (!_options.Label.empty() && !_options.AddLabel) return _options.Label;
    const std::string label = _finance.GetLabel(_currentPrice); // an amount, or a term
    return _options.Label + Engine::Texts::Find(label).value_or(label);
}

void PurchaseButtonMediator::ForgetPrice() {
    _enoughChanged.End();
    _noAdsBought.End();
    _currentPrice.reset();
}

} // namespace Client
