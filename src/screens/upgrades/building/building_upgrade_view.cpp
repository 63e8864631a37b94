/*
 * Passes ready-made texts to the labels of the production building's window and switches its parts
 * on or off, deciding nothing itself.
 */
#include "screens/upgrades/building/building_upgrade_view.h"

namespace Client {

void BuildingUpgradeView::SetCommonInfo(std::string_view income, std::string_view cycle) {
    _currentIncome->SetText(income);
    _currentCycleDuration->SetText(cycle);
}

void BuildingUpgradeView::SetStandstill(std::string_view reason) {
    _standstill->Object().SetActive(!reason.empty());
    _txStandstill->SetText(reason);
}

void BuildingUpgradeView::ShowManagers(std::span<const ManagerItemViewModel> managers) {
    // The widgets are fixed in number: with three widgets and two managers the third is hidden,
    // and managers beyond the widgets are left out.
    for (std::size_t i = 0; i < _managers.size(); ++i) {
        _managers[i]->Object().SetActive(i < managers.size());
        if (i < managers.size()) _managers[i]->Show(managers[i]);
    }
}

void BuildingUpgradeView::ShowArrows(bool previous, bool next) {
    _previousBuilding->Object().SetActive(previous);
    _nextBuilding->Object().SetActive(next);
}

} // namespace Client
