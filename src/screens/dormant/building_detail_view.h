#pragma once

#include "screens/managers/cards/manager_item_view.h"
#include "screens/managers/cards/multiplier_widget.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// The managers of a building, and what it takes to let it run by itself.
class BuildingDetailView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"BuildingDetailView", UIViewLayer::Main};

    // Places that are left over are hidden, and managers for whom there is none are left out.
    void SetManagers(const std::optional<ManagerItemViewModel>& main, const std::vector<ManagerItemViewModel>& others);
    void SetTotalIncome(float multiplier) { _totalMultiplier->SetMultiplier(multiplier); }
    // No title, no button. One that leads on opens the manager's own window.
    void SetAutomation(std::string_view info, std::string_view buttonTitle, bool interactable, bool leadsOn);

    Event<>& UpgradeClick() const { return _btUpgrade->Click; }

private:
    Engine::Ref<ManagerItemView> _mainManager;
    std::vector<Engine::Ref<ManagerItemView>> _secondaryManagers;
    Engine::Ref<Engine::Label> _infoText;
    Engine::Ref<MultiplierWidget> _totalMultiplier;
    Engine::Ref<UIButton> _btUpgrade;
};

} // namespace Client
