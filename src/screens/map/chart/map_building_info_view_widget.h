#pragma once

#include "screens/managers/cards/manager_item_view.h"
#include "screens/map/chart/building_info_view_model.h"
#include "shop/buttons/purchase_button_widget.h"

namespace Client {

// The panel beside an island: what it earns, who and what is new there, and for the next one the button that sails.
class MapBuildingInfoViewWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateView(const BuildingInfoViewModel& model); // and shows it
    void HidePanel();
    void KeepBelow(float height); // in the world: a secret island's panel is not shown before all of it is

    Engine::Ref<PurchaseButtonWidget> BuyButton() const { return _btBuy; }

private:
    void SetNewBuildings(const std::vector<Engine::Asset<Engine::Sprite>>& icons, bool isSecret);
    void SetNewManager(const std::optional<ManagerItemViewModel>& manager);

    bool _isSecret = false;
    Engine::Ref<Engine::Label> _txtLabel, _txtIncomeLabel;
    Engine::Ref<Engine::SceneObject> _goNewBadge;  // marks the next island
    Engine::Ref<Engine::SceneObject> _goNewParent; // of the buildings
    Engine::Asset<Engine::Material> _matInactive;  // for those of a secret island
    Engine::Ref<PurchaseButtonWidget> _btBuy;

    // Each of these stands in a frame, which is hidden with it.
    Engine::Ref<Engine::Image> _imChestReward;
    std::vector<Engine::Ref<Engine::Image>> _newBuildings;
    Engine::Ref<ManagerItemView> _managerItemView;
};

} // namespace Client
