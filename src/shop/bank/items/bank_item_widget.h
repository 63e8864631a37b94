#pragma once

#include "economy/finance/resources/label_options.h"
#include "engine/drawing/surfaces/sprite.h"
#include "shop/buttons/purchase_button_widget.h"

namespace Client {

class AutoTimerWidget;

// The card of one item in the shop, at the top of the template that the item's ViewId names. The BankItemViewFactory
// fills it; each kind shows what it has room for.
class BankItemWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    static constexpr int WholeItem = -1;
    Event<> BuyClick;
    Event<int> ContentClick; // the player asks what this is: the WholeItem, or that entry of a pack

    Engine::Ref<PurchaseButtonWidget> BtBuy() const { return _btBuy; } // these two may be null
    virtual Engine::Ref<AutoTimerWidget> AutoTimer() const { return {}; }
    LabelOptions AmountTextOptions() const { return _amountTextOptions; }

    virtual void SetTitle(std::string_view title) = 0;
    virtual void SetAmount(std::string_view amount) = 0;
    virtual void SetIcon(Engine::Asset<Engine::Sprite> icon) = 0;
    virtual void SetDescription(std::string_view) {}
    virtual void SetLabel(std::string_view) {}                   // "x2 the first time"
    virtual void SetVfx(const Engine::SceneObject* /*model*/) {} // shows a copy of it; null for none

protected:
    void OnCreate() override {
        if (_btBuy) Forward(_btBuy->Click, [this] { BuyClick.Raise(); });
    }
    void Forward(Event<>& click, std::function<void()> raise) { _clicks.push_back(click.Subscribe(std::move(raise))); }

private:
    Engine::Ref<PurchaseButtonWidget> _btBuy;
    LabelOptions _amountTextOptions = LabelOptions::None;

    std::vector<Subscription> _clicks;
};

} // namespace Client
