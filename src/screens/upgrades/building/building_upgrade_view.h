/*
 * Stands between BuildingUpgradeScreen and the widgets of its window. The screen fills them
 * through the setters and getters and listens to the two arrows; the view holds no game data.
 */
#pragma once

#include "screens/upgrades/building/manager_button_widget.h"
#include "screens/upgrades/shared/building_icon_widget.h"
#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// A production building: what it earns, who is in charge, and its two kinds of levels.
class BuildingUpgradeView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    void SetCommonInfo(std::string_view income, std::string_view cycle) {
        _currentIncome->SetText(income);
        _currentCycleDuration->SetText(cycle);
    }
    // The caller works out whether there is a neighbour on each side; the view does not know the
    // list.
    void ShowArrows(bool previous, bool next) {
        _previousBuilding->Object().SetActive(previous);
        _nextBuilding->Object().SetActive(next);
    }

    // These getters are const yet give widgets that can be changed, as a const view does not make
    // what its references point to const.
    BuildingIconWidget& Picture() const { return *_picture; }
    ManagerButtonWidget& Manager() const { return *_manager; }
    UpgradeWidget& IncomeUpgrade() const { return *_incomeUpgrade; }
    UpgradeWidget& TimeUpgrade() const { return *_timeUpgrade; }
    Event<>& PrevClick() const { return _previousBuilding->Click; }
    Event<>& NextClick() const { return _nextBuilding->Click; }

private:
    Engine::Ref<BuildingIconWidget> _picture;
    Engine::Ref<Engine::Label> _currentIncome, _currentCycleDuration;
    Engine::Ref<ManagerButtonWidget> _manager;
    Engine::Ref<UpgradeWidget> _incomeUpgrade, _timeUpgrade;
    Engine::Ref<UIButton> _previousBuilding, _nextBuilding;
};

} // namespace Client
