#include "shop/buttons/purchase_button_widget.h"

#include "base/error.h"
#include "framework/helpers/ui_extensions.h"

namespace Client {

void PurchaseButtonWidget::OnCreate() {
    _buyClicked = (_btHold ? _btHold->Hold : _btBuy->Click).Subscribe([this] { Click.Raise(); });
    _watchClicked = _btWatchAds->Click.Subscribe([this] { Click.Raise(); });
    SetBadgeActive(false);
    UpdateButtons();
}

void PurchaseButtonWidget::Check() const {
    if (!_btBuy == !_btHold) throw InvalidOperationError("Needs either _btBuy or _btHold");
}

void PurchaseButtonWidget::SetPrice(std::string_view text) {
    UIExtensions::SetText(*_lbBuy, text);
    _btWatchAds->SetTitleText(text);
    _timerMode = false;
    UpdateButtons();
}

void PurchaseButtonWidget::SetPriceWithDiscount(
    std::string_view price, std::string_view priceBefore, std::string_view percent) {
    if (_priceText) UIExtensions::SetText(*_priceText, price);
    if (_discountText) UIExtensions::SetText(*_discountText, priceBefore);
    if (_discountBadge) _discountBadge->SetDiscountPercent(percent);
    _timerMode = false;
    UpdateButtons();
}

void PurchaseButtonWidget::SetTimerMode(std::string_view timeLeft) {
    _btWatchAds->SetTitleText(timeLeft);
    _timerMode = true;
    UpdateButtons();
}

void PurchaseButtonWidget::SetAdsMode(bool isVideo) {
    _adsMode = isVideo;
    UpdateButtons();
}

void PurchaseButtonWidget::SetNoAds(bool isNoAdsPurchased) {
    _isNoAdsPurchased = isNoAdsPurchased;
    UpdateButtons();
}

void PurchaseButtonWidget::SetInteractable(bool interactable, bool leadsOn) {
    _interactable = interactable;
    _leadsOn = interactable && leadsOn;
    UpdateButtons();
}

void PurchaseButtonWidget::SetBadgeActive(bool isActive) {
    if (_badge) _badge->SetActive(isActive);
}

void PurchaseButtonWidget::UpdateButtons() {
    const bool showsVideo = _adsMode && !_timerMode;
    BuyButton().SetActive(!_adsMode && !_timerMode);
    if (_btBuy) UIButtonPaint::SetState(*_btBuy, _interactable, _leadsOn);
    if (_btHold) _btHold->SetInteractable(_interactable);

    _btWatchAds->Object().SetActive(_adsMode || _timerMode);
    UIButtonPaint::SetState(*_btWatchAds, _interactable && !_timerMode, _isNoAdsPurchased);
    _adsIcon->SetActive(showsVideo && !_isNoAdsPurchased);
    _timerIcon->SetActive(_timerMode);
    _lbTitle->Object().SetActive(_timerMode || !_isNoAdsPurchased || !_videoCaption->Object().IsActiveSelf());
    _goButtonBuyInactive->SetActive(showsVideo && !_interactable);
}

} // namespace Client
