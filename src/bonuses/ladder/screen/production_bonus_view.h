/*
 * Holds the parts of the ladder's window and passes the incomes on to their widget. What they show
 * is decided by the screen, which reaches the button and the items of the steps through the
 * getters.
 */
#pragma once

#include "bonuses/ladder/screen/current_to_next_widget.h"
#include "bonuses/ladder/screen/production_bonus_item_view.h"
#include "framework/helpers/game_object_extensions.h"
#include "shop/buttons/purchase_button_widget.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// The window of the ProductionBonusScreen.
class ProductionBonusView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"ProductionBonusView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    // At the top there is no next income.
    void SetCommonInfo(std::string_view currentIncome, std::string_view nextIncome, bool isAtTop) {
        _income->SetProductionSumTxt(currentIncome, nextIncome);
        // Hides the objects around the next income but does not clear its text, so the caller
        // passes an empty one at the top.
        SetActive(_labelToHide, !isAtTop);
    }

    Engine::Ref<PurchaseButtonWidget> BtPay() const { return _btPay; }
    const std::vector<Engine::Ref<ProductionBonusItemView>>& BonusWidgets() const { return _bonusWidgets; }

private:
    Engine::Ref<CurrentToNextWidget> _income;
    std::vector<Engine::Ref<Engine::SceneObject>> _labelToHide;
    Engine::Ref<PurchaseButtonWidget> _btPay;
    // The order counts: the screen picks an item by the step's Index, starting at 0.
    std::vector<Engine::Ref<ProductionBonusItemView>> _bonusWidgets; // one for each step
};

} // namespace Client
