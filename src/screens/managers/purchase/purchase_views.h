/*
 * Holds the widgets of the two purchase windows. The base has the description and the button; each
 * derived view adds a picture of what is missing. UpdateView is not virtual: PurchaseScreen calls
 * it on the concrete view with the record that belongs to it, so a mismatched pair does not
 * compile.
 */
#pragma once

#include "framework/helpers/ui_extensions.h"
#include "framework/text/scientific_notation.h"
#include "screens/managers/cards/manager_item_view.h"
#include "screens/managers/purchase/purchase_args.h"
#include "shop/buttons/purchase_button_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// What is missing, and the way to the shop.
class PurchaseView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    void SetDescription(std::string_view text) { _lbDescription->SetText(text); }
    Engine::Ref<PurchaseButtonWidget> BtPurchase() const { return _btPurchase; }

private:
    Engine::Ref<Engine::Label> _lbDescription;
    Engine::Ref<PurchaseButtonWidget> _btPurchase;
};

class PurchaseManagerView : public PurchaseView {
public:
    static void Describe(TypeRegistry& types);

    // The card comes from the model, while the count beside it is the missing Amount, shortened
    // because a BigInt can be long.
    void UpdateView(const PurchaseManagerArgs& args) {
        _managerView->UpdateView(args.Model);
        _txtCardCount->SetText(ScientificNotation::ToShortString(args.Amount));
    }

private:
    Engine::Ref<ManagerItemView> _managerView;
    Engine::Ref<Engine::Label> _txtCardCount;
};

class PurchaseResourceView : public PurchaseView {
public:
    static void Describe(TypeRegistry& types);

    // Shows the sprite alone; the missing amount of a resource is already in the description's
    // text.
    void UpdateView(const PurchaseResourceArgs& args) { UIExtensions::SetSprite(*_preview, args.Preview); }

private:
    Engine::Ref<Engine::Image> _preview;
};

} // namespace Client
