#pragma once

#include "screens/upgrades/building/manager_button_widget.h"
#include "screens/upgrades/shared/building_icon_widget.h"
#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/views/ui_popup_view.h"

#include <span>

namespace Client {

// A production building: what it earns, what holds it up, who is in charge, and its two kinds of levels.
class BuildingUpgradeView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    void SetCommonInfo(std::string_view income, std::string_view cycle);
    void SetStandstill(std::string_view reason); // empty while the building works
    void ShowManagers(std::span<const ManagerItemViewModel> managers);
    void ShowArrows(bool previous, bool next);

    BuildingIconWidget& Picture() const { return *_picture; }
    UpgradeWidget& IncomeUpgrade() const { return *_incomeUpgrade; }
    UpgradeWidget& TimeUpgrade() const { return *_timeUpgrade; }
    ManagerButtonWidget& FirstManager() const { return *_managers.front(); }
    Event<>& StandstillClick() const { return _standstill->Click; }
    Event<>& PrevClick() const { return _previousBuilding->Click; }
    Event<>& NextClick() const { return _nextBuilding->Click; }

private:
    Engine::Ref<BuildingIconWidget> _picture;
    Engine::Ref<Engine::Label> _currentIncome, _currentCycleDuration, _txStandstill;
    Engine::Ref<UIButton> _standstill;
    std::vector<Engine::Ref<ManagerButtonWidget>> _managers; // as many as a building may have
    Engine::Ref<UpgradeWidget> _incomeUpgrade, _timeUpgrade;
    Engine::Ref<UIButton> _previousBuilding, _nextBuilding;
};

} // namespace Client
