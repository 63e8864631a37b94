#include "orders/panels/order_progress_panel_widget.h"

#include "framework/text/localization_helper.h"

namespace Client {

using LocalizationHelper::GetTranslation;

void OrderProgressPanelWidget::SetInfo(const OrderProgressPanelViewModel& model) {
    const bool isDelivered = model.ProgressBarValue >= 1;
    SetOffer(model.Offer);
    _progressBar->SetValue(model.ProgressBarValue, AnimDirection::Forward);
    _progressBar->SetText(
        GetTranslation(isDelivered ? "Window/Order/ProgressBarFull" : "Window/Order/ProgressBarProcess"));
    _takeReward->Object().SetActive(isDelivered);
    _multiplyReward->SetActive(isDelivered && model.RewardMultiplied == false); // only once
}

} // namespace Client
