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

    // Both as a share of the longer time away: what has been paid, and where the usual time ends.
    void SetStepsFillAmount(float share) { _progressBar->SetValue(share, true); }
    void SetUsualEnd(float share) { _usualEnd->SetAnchors({share, 0}, {share, 1}); }
    void SetMoneyValues(std::string_view earned, std::string_view possible) { // with the longer time away
        _txtEarnedMoney->SetText(earned);
        _txtPossibleEarnedMoney->SetText(possible);
    }
    // Unless that is owned, the window advertises it.
    void SetOfferState(bool isOwned) {
        _maxOfflineIncomeWidget->SetWidgetState(isOwned ? StateTypes::Active : StateTypes::UnActive);
    }

    Engine::Ref<PurchaseButtonWidget> BtBuy() const { return _btBuy; }
    Engine::Ref<PurchaseButtonWidget> BtAdvert() const { return _btAdvert; }
    Event<>& OfferClick() const { return _pnOffer->Click; }

private:
    Engine::Ref<Engine::Label> _txtAmount, _txtProductionDescription, _txtEarnedMoney, _txtPossibleEarnedMoney;
    Engine::Ref<PurchaseButtonWidget> _btBuy, _btAdvert;
    Engine::Ref<MaxOfflineIncomeWidget> _maxOfflineIncomeWidget;
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<Engine::RectTransform> _usualEnd;
    Engine::Ref<UIButton> _pnOffer;
};

} // namespace Client
