/*
 * Fills the card of an accepted order and switches from progress to reward buttons once the value
 * reaches 1.
 */
#include "orders/panels/order_progress_panel_widget.h"

#include "engine/input/first_sight.h"
#include "framework/text/localization_helper.h"

using namespace Engine;

namespace Client {

using LocalizationHelper::GetTranslation;

void OrderProgressPanelWidget::SetInfo(const OrderProgressPanelViewModel& model) {
    const bool isDelivered = model.ProgressBarValue >= 1;
    SetOffer(model.Offer);
    _progressBar->SetValue(model.ProgressBarValue, AnimDirection::Forward);
    _progressBar->SetText(
        GetTranslation(isDelivered ? "Window/Order/ProgressBarFull" : "Window/Order/ProgressBarProcess"));
    // Must be asked before the button is switched on below: its old state shows whether the
    // delivery is news, so this runs once and not at each refresh.
    if (IsActive() && isDelivered && !_takeReward->IsActive())
        FirstSight::Begin(Object()); // its buttons have just come
    _takeReward->Object().SetActive(isDelivered);
    // The value is optional, and an unset one does not equal false, so an order with a chest never
    // shows this button.
    _multiplyReward->SetActive(isDelivered && model.RewardMultiplied == false); // only once
}

} // namespace Client
