#include "orders/panels/order_progress_panel_widget.h"

#include "framework/text/localization_helper.h"

namespace Client {

using LocalizationHelper::GetTranslation;

void OrderProgressPanelWidget::SetInfo(const OrderProgressPanelViewModel& model) {
    const bool isDelivered = model.ProgressBarValue >= 1;
    SetOffer(model.Offer);
    _progressBar->SetValue(model.ProgressBarValue, AnimDirection::Forward);
    const bool isSlow = model.IsSlow && !isDelivered;
    _slow->Object().SetActive(isSlow);
    const std::string progress = isDelivered
                                     ? GetTranslation("Window/Order/ProgressBarFull")
                                     : GetTranslation("Window/Order/ProgressBarProcess", model.Offer.LoadingTime);
    _progressBar->SetText(isSlow ? "" : progress);
    _whileLoading->SetActive(!isDelivered);
    _takeReward->Object().SetActive(isDelivered);
    _takeReward->SetTitleTerm(model.IsDoubledFree ? "Window/Order/TakeDoubleReward" : "Window/Order/TakeReward");
    _multiplyReward->SetActive(isDelivered && model.RewardMultiplied == false && !model.IsDoubledFree); // only once
}

} // namespace Client
