#pragma once

#include "economy/finance/prices/price.h"
#include "shop/buttons/purchase_button_widget.h"

namespace QEcs {
class GameContext;
}

namespace Client {

class FinanceProcessor;

// Binds a purchase button to a price: its label, its form, and whether it can be pressed. Each set-up replaces the one
// before, and holds until OnHide or the mediator's end.
//
//     _pay.emplace(_finance, View().BtPay(), _game);      // in OnShow
//     _pay->SetupButton(order.SkipPrice);
//     Listen(View().BtPay()->Click, [this] { SkipAsync().Forget(); });
class PurchaseButtonMediator {
public:
    static constexpr auto DiscountBadgeTerm = "Finance/DiscountBadge";

    PurchaseButtonMediator(FinanceProcessor& finance, Engine::Ref<PurchaseButtonWidget> view, QEcs::GameContext& game)
        : _finance(finance), _view(view), _game(game) {}
    PurchaseButtonMediator(const PurchaseButtonMediator&) = delete;
    virtual ~PurchaseButtonMediator() = default;

    struct Options {
        std::string Label = {};           // translated; stands in the place of the price
        bool AddLabel = false;            // or in front of it
        bool AutoInteractableMode = true; // false: when the player cannot pay, a press leads to what is missing
        float FakeMult = 0; // a discount, which can always be pressed: a price so many times as high is crossed out
    };
    void SetupButton(PricePtr price, Options options);
    void SetupButton(PricePtr price) { SetupButton(std::move(price), {}); }

    void SetupButton(std::string_view label); // follows no price, and can always be pressed

    void SetDefault();       // shows the button, and forgets its price
    void UpdateButtonText(); // shows the bare price, whatever label was given
    void SetActive(bool isActive) { _view->SetActive(isActive); }

    bool Show() const { return _show; } // from a set-up until OnHide
    virtual void OnHide();

protected:
    void SetTimerText(std::string_view timeLeft); // in the place of the price

    FinanceProcessor& _finance;

private:
    void RefreshButton(bool isEnough);
    std::string PriceText() const;
    void ForgetPrice();

    Engine::Ref<PurchaseButtonWidget> _view;
    QEcs::GameContext& _game;

    PricePtr _currentPrice;
    Options _options;
    Subscription _enoughChanged, _noAdsBought;
    bool _show = false;
};

} // namespace Client
