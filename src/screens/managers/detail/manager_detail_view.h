#pragma once

#include "game/works/building_definition.h"
#include "screens/managers/cards/manager_item_view.h"
#include "shop/rewards/reward_before_after_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// One manager: who that is and where they work, what the next level brings, the cards for it, and its button.
class ManagerDetailView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    static constexpr auto HireTerm = "Window/ManagerDetail/FirstLevelUpgradeBtn";
    static constexpr auto UpgradeTerm = "Window/OceanUpgrade/Upgrade";
    static constexpr auto RequiredTerm = "Window/ManagerDetail/RequiredTerm";

    void UpdateView(const ManagerItemViewModel& model); // at the last level there is no button
    void SetBuilding(std::string_view name, Engine::Asset<Engine::Sprite> picture, BuildingOutlineColorType outline);

    // The button: one of these, after UpdateView.
    void SetPriceLabel(std::string_view label, bool isEnough); // if not, a press leads to what is missing
    void SetSlotRestrictionTerm(std::string_view slotName);    // it cannot be pressed, and says what has to be built
    Event<>& UpgradeClick() const { return _btUpgrade->Click; }
    Engine::Transform& GetButtonTransform() const { return _btUpgrade->Tm(); }

    void PlayUpgradeVFX();
    void StopUpgradeVFX() { _upgradeVfx->SetActive(false); }

private:
    void Check() const;

    Engine::Ref<ManagerItemView> _manager;
    Engine::Ref<Engine::Image> _buildingView, _buildingTile;
    std::vector<Vantor::Color> _buildingColors; // of the tile, by BuildingOutlineColorType
    Engine::Ref<Engine::Label> _lbBuildingName;
    Engine::Ref<RewardBeforeAfterWidget> _multipliers;
    Engine::Ref<ManagerSliderWidget> _sliderWidget;
    Engine::Ref<Engine::SceneObject> _upImage, _starImage;
    Engine::Ref<UIButton> _btUpgrade;
    Engine::Ref<Engine::SceneObject> _upgradeVfx;
};

} // namespace Client
