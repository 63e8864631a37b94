/*
 * Turns clicks on several buttons into one CloseClick event, and switches the listed objects on or
 * off with _closeEnabled.
 */
#include "ui/views/closeable_widget.h"

#include "base/log.h"

namespace Vantor {

void CloseableWidget::OnCreate() {
    // The flag is read at each click, so the subscriptions can stay while closing is disabled.
    const auto close = [this] {
        if (_closeEnabled) CloseClick.Raise();
    };
    for (const auto& button : _closeButtons) {
        if (button)
            _clicks.push_back(button->OnClick.Subscribe(close));
        else
            LogMissing("_closeButtons");
    }
    // Applies the starting value too, since SetCloseEnabled acts only on a change.
    UpdateState();
}

void CloseableWidget::SetCloseEnabled(bool isEnabled) {
    if (std::exchange(_closeEnabled, isEnabled) != isEnabled) UpdateState();
}

void CloseableWidget::UpdateState() {
    for (const auto& object : _closeButtonsToHide) {
        if (object)
            object->SetActive(_closeEnabled);
        else
            LogMissing("_closeButtonsToHide");
    }
}

void CloseableWidget::LogMissing(std::string_view list) const {
    Log::Error("null button in CloseableView/{0} {1}", list, Object().FullPath());
}

} // namespace Vantor
