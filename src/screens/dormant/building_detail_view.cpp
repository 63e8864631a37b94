/*
 * Puts the managers' cards and the automation's text and button into the layout, and switches off
 * what has nothing to show.
 */
#include "screens/dormant/building_detail_view.h"

#include "ui/buttons/ui_button_paint.h"

namespace Client {

void BuildingDetailView::SetManagers(
    const std::optional<ManagerItemViewModel>& main, const std::vector<ManagerItemViewModel>& others) {
    _mainManager->Object().SetActive(main.has_value());
    if (main) _mainManager->UpdateView(*main);
    // Runs over the places, not the managers: with three places and one manager, the first is
    // filled and two are switched off. A fourth manager would find no place.
    for (std::size_t i = 0; i < _secondaryManagers.size(); ++i) {
        _secondaryManagers[i]->Object().SetActive(i < others.size());
        if (i < others.size()) _secondaryManagers[i]->UpdateView(others[i]);
    }
}

void BuildingDetailView::SetAutomation(
    std::string_view info, std::string_view buttonTitle, bool interactable, bool leadsOn) {
    _infoText->SetText(info);
    _btUpgrade->Object().SetActive(!buttonTitle.empty());
    _btUpgrade->SetTitleText(buttonTitle);
    UIButtonPaint::SetState(*_btUpgrade, interactable, leadsOn);
}

} // namespace Client
