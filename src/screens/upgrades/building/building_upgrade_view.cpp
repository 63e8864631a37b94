#include "screens/upgrades/building/building_upgrade_view.h"

#include "base/error.h"

namespace Client {

void BuildingUpgradeView::SetCommonInfo(std::string_view income, std::string_view cycle) {
    _currentIncome->SetText(income);
    _currentCycleDuration->SetText(cycle);
}

void BuildingUpgradeView::SetManagerInfo(const ManagerItemViewModel& manager, std::string_view description) {
    _managerButton->Object().SetActive(true);
    _managerButton->SetBadgeActive(manager.NextCardCount && manager.CurrentCardCount >= *manager.NextCardCount);
    _managerStar->SetActive(manager.NextCardCount.has_value());
    _bgManagerIcon->SetColor(_backgrounds[static_cast<std::size_t>(manager.CardColorType)]);
    _managerIcon->SetSprite(manager.Icon);
    _managerIcon->SetColor(manager.Level > 0 ? Color(1, 1, 1, 1) : _notHiredTint);
    _txManagerDescription->SetText(description);
}

void BuildingUpgradeView::ShowArrows(bool previous, bool next) {
    _previousBuilding->Object().SetActive(previous);
    _nextBuilding->Object().SetActive(next);
}

void BuildingUpgradeView::Check() const {
    if (std::ssize(_backgrounds) != static_cast<int>(ManagerCardColorType::LightBlue) + 1)
        throw FormatError("_backgrounds needs a colour for each ManagerCardColorType");
}

} // namespace Client
