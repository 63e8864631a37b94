#pragma once

#include "screens/managers/cards/manager_item_view.h"
#include "screens/map/chart/building_info_view_model.h"
#include "shop/buttons/purchase_button_widget.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

// The panel beside an island: what it earns, who and what is new there, and for the next one the button that sails.
class MapBuildingInfoViewWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateView(const BuildingInfoViewModel& model); // and shows it
    void HidePanel();
    void KeepBelow(float height); // in the world: a secret island's panel is not shown before all of it is

    void SetWind(float share, std::string hintTerm);
    void SetNextStep(std::string_view text, bool canGo); // nothing when the text is empty
    Engine::Ref<PurchaseButtonWidget> BuyButton() const { return _btBuy; }
    Event<>& NextStepClick() const { return _btNextStep->Click; }

private:
    void SetNewBuildings(const std::vector<Engine::Asset<Engine::Sprite>>& icons, bool isSecret);
    void SetNewManager(const std::optional<ManagerItemViewModel>& manager);
    void SetGoldenSigns(const BuildingInfoViewModel& model);

    bool _isSecret = false;

    Engine::Ref<Engine::Label> _txtLabel, _txtIncomeLabel;
    Engine::Ref<Engine::SceneObject> _goNewBadge;  // marks the next island
    Engine::Ref<Engine::SceneObject> _goReceived;  // and the chest of the present one
    Engine::Ref<Engine::SceneObject> _goStranger;  // the manager is yet to be hired
    Engine::Ref<Engine::SceneObject> _goNewParent; // of the buildings
    Engine::Ref<Engine::SceneObject> _goAfresh;    // says that coins stay behind, before the sail is full
    Engine::Ref<Engine::Localize> _windHint;
    Engine::Asset<Engine::Material> _matInactive; // for those of a secret island
    Engine::Ref<PurchaseButtonWidget> _btBuy;
    Engine::Ref<Engine::Label> _txtNextStep; // what brings the player nearer to sailing, or to a golden sign
    Engine::Ref<UIButton> _btNextStep;       // leads there

    // Each of these stands in a frame, which is hidden with it.
    Engine::Ref<Engine::Image> _imChestReward;
    std::vector<Engine::Ref<Engine::Image>> _newBuildings;
    Engine::Ref<ManagerItemView> _managerItemView;
    Engine::Ref<UIProgressBar> _windBar, _signsBar;
};

} // namespace Client
