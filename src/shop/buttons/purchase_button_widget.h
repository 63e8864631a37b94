#pragma once

#include "shop/buttons/discount_badge_widget.h"
#include "ui/buttons/holder_button.h"
#include "ui/buttons/ui_button.h"
#include "ui/buttons/ui_button_paint.h"

namespace Client {

// The button that offers something for a price: green for an amount, orange for a video, blue where a press leads to
// what the player lacks, grey where it does nothing. It only shows. A PurchaseButtonMediator keeps it up to date, and
// its screen pays.
//
// For who need not watch videos, one that costs a video is green and has no film. Under a caption stands nothing then,
// since the caption says what a press does.
//
// Its layouts are "Purchase" and "Purchase - Hold".
class PurchaseButtonWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<> Click; // of whichever button is shown; one that is held repeats it

    // What it says. Either price ends the waiting time; parts of a discount that are empty are hidden.
    void SetPrice(std::string_view text);
    void SetPriceWithDiscount(std::string_view price, std::string_view priceBefore, std::string_view percent);
    void SetTimerMode(std::string_view timeLeft); // it cannot be pressed meanwhile

    // The price is a video; and the player need not watch it.
    bool AdsMode() const { return _adsMode; }
    void SetAdsMode(bool isVideo);
    void SetNoAds(bool isNoAdsPurchased);

    void SetInteractable(bool interactable, bool leadsOn = false);
    void EndHold() { // as if the finger had lifted
        if (_btHold) _btHold->Reset();
    }
    void SetBadgeActive(bool isActive); // it begins hidden
    void SetActive(bool isActive) { Object().SetActive(isActive); }

    Engine::Transform& GetButtonTransform() const { return BuyButton().Tm(); } // for effects and pointers
    Engine::Transform& ShownButton() const {                                   // that one, or the orange one
        return _btWatchAds->Object().IsActiveSelf() ? _btWatchAds->Tm() : GetButtonTransform();
    }

private:
    void OnCreate() override;
    void Check() const;
    void UpdateButtons();
    Engine::SceneObject& BuyButton() const { return _btHold ? _btHold->Object() : _btBuy->Object(); }

    Engine::Ref<UIButton> _btBuy; // one of these two
    Engine::Ref<HolderButtonSingle> _btHold;
    Engine::Ref<Engine::Label> _lbBuy;

    Engine::Ref<UIButton> _btWatchAds;                  // also shows the waiting time
    Engine::Ref<Engine::Label> _videoCaption, _lbTitle; // on that one: what it does, if it says so, and the price
    Engine::Ref<Engine::SceneObject> _adsIcon, _timerIcon;
    Engine::Ref<Engine::SceneObject> _goButtonBuyInactive; // says that no video is to be had

    Engine::Ref<Engine::Label> _priceText, _discountText; // these four may be missing
    Engine::Ref<DiscountBadgeWidget> _discountBadge;
    Engine::Ref<Engine::SceneObject> _badge;

    bool _adsMode = false, _timerMode = false;
    bool _isNoAdsPurchased = false;
    bool _interactable = true, _leadsOn = false;
    Subscription _buyClicked, _watchClicked;
};

} // namespace Client
