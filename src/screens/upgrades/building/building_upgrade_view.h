#pragma once

#include "buildings/managers/manager_item_view_model.h"
#include "screens/upgrades/shared/building_icon_widget.h"
#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// A production building: what it earns, who is in charge, and its two kinds of levels.
class BuildingUpgradeView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    void SetCommonInfo(std::string_view income, std::string_view cycle);
    void SetManagerInfo(const ManagerItemViewModel& manager, std::string_view description);
    void HideManager() { _managerButton->Object().SetActive(false); }
    void ShowArrows(bool previous, bool next);

    BuildingIconWidget& Picture() const { return *_picture; }
    UpgradeWidget& IncomeUpgrade() const { return *_incomeUpgrade; }
    UpgradeWidget& TimeUpgrade() const { return *_timeUpgrade; }
    UIButton& ManagerButton() const { return *_managerButton; }
    Event<>& PrevClick() const { return _previousBuilding->Click; }
    Event<>& NextClick() const { return _nextBuilding->Click; }

private:
    void Check() const;

    Engine::Ref<BuildingIconWidget> _picture;
    Engine::Ref<Engine::Label> _currentIncome, _currentCycleDuration;
    Engine::Ref<UpgradeWidget> _incomeUpgrade, _timeUpgrade;
    Engine::Ref<UIButton> _previousBuilding, _nextBuilding;

    Engine::Ref<UIButton> _managerButton;
    Engine::Ref<Engine::Image> _bgManagerIcon, _managerIcon;
    Engine::Ref<Engine::Label> _txManagerDescription;
    Engine::Ref<Engine::SceneObject> _managerStar; // there is more to learn
    std::vector<Color> _backgrounds;               // by ManagerCardColorType
    Color _notHiredTint;
};

} // namespace Client
