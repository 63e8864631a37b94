#pragma once

#include "bonuses/offline/welcome_back/max_offline_income_widget.h"
#include "shop/buttons/purchase_button_widget.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// The window of the WelcomeBackScreen. To take the plain income is to close it.
class WelcomeBackView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"WelcomeBackView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    void SetAmountText(std::string_view text) { _txtAmount->SetText(text); }
    void SetProductionDescription(std::string_view text) { _txtProductionDescription->SetText(text); }

    // The bar reaches as far as the longer time away. A veil covers what the player was away beyond their own.
    void SetStepsFillAmount(float share, float away) {
        _progressBar->SetValue(share, true);
        _beyondCap->SetAnchors({share, 0}, {away, 1});
        _beyondCap->Object().SetActive(away > share);
    }
    // Which times stand at the bar's end, and where the player's own one is over. Both may be the same.
    void SetScale(float cap, std::string_view capText, std::string_view endText) {
        _cap->SetAnchors({cap, 0}, {cap, 1});
        _cap->Object().SetActive(cap < 1);
        _txtCap->SetText(capText);
        _txtEnd->SetText(endText);
    }
    // What the longer time would have added may be empty.
    void SetMoneyValues(std::string_view earned, std::string_view missed) {
        _txtEarnedMoney->SetText(earned);
        _txtPossibleEarnedMoney->SetText(missed);
        _txtPossibleEarnedMoney->Object().SetActive(!missed.empty());
    }
    // Unless that is owned, the window advertises it.
    void SetOfferState(bool isOwned) {
        _maxOfflineIncomeWidget->SetWidgetState(isOwned ? StateTypes::Active : StateTypes::UnActive);
    }

    // Who can sail on is shown the way, in the place of offers to multiply what stays behind.
    void SetSailFull(bool isFull) {
        SetActive(_goMore, !isFull);
        SetActive(_goFullSail, isFull);
    }

    void SetTakeActive(bool isActive) { _btTake->SetActive(isActive); }

    // The button for pearls. A poor deal has a small and quiet one.
    Engine::Ref<PurchaseButtonWidget> ShowBtBuy(bool isGoodDeal) {
        _btBuy->SetActive(isGoodDeal);
        _btBuyQuiet->SetActive(!isGoodDeal);
        return isGoodDeal ? _btBuy : _btBuyQuiet;
    }
    Engine::Ref<PurchaseButtonWidget> BtAdvert() const { return _btAdvert; }
    Event<>& OfferClick() const { return _pnOffer->Click; }
    Event<>& MapClick() const { return _btMap->Click; }

private:
    Engine::Ref<Engine::Label> _txtAmount, _txtProductionDescription, _txtEarnedMoney, _txtPossibleEarnedMoney;
    Engine::Ref<PurchaseButtonWidget> _btBuy, _btBuyQuiet, _btAdvert;
    Engine::Ref<MaxOfflineIncomeWidget> _maxOfflineIncomeWidget;
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<Engine::RectTransform> _beyondCap, _cap;
    Engine::Ref<Engine::Label> _txtCap, _txtEnd;
    Engine::Ref<UIButton> _pnOffer, _btMap;
    std::vector<Engine::Ref<Engine::SceneObject>> _goMore, _goFullSail;
    Engine::Ref<Engine::SceneObject> _btTake; // closes the window, as its cross does
};

} // namespace Client
