/*
 * Puts a finished warehouse view model on the screen, with the same fill value driving both the
 * bar and its percent text.
 */
#include "orders/panels/storage_panel_widget.h"

#include "engine/scene/scene_object.h"
#include "framework/text/scientific_notation.h"

namespace Client {

void StoragePanelWidget::SetInfo(const StoragePanelViewModel& model) {
    _progressBar->SetValue(model.StorageFill, AnimDirection::Forward);
    _progressBar->SetText(ScientificNotation::GetIntPercentStringNormalized(model.StorageFill));
    _resourcesWidget->SetInfo(model.Resources);
    // An empty message switches its label off.
    _notEnoughResources->Object().SetActive(!model.NotEnoughResources.empty());
    _notEnoughResources->SetText(model.NotEnoughResources);
    _currentCapacity->SetText(model.CurrentCapacity);
}

} // namespace Client
