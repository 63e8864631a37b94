#pragma once

#include "base/math/big_int.h"
#include "framework/helpers/ui_extensions.h"
#include "game/works/building_definition.h"
#include "screens/managers/cards/manager_item_view.h"
#include "shop/rewards/reward_before_after_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// One manager: who that is and where they work, what the next level brings, what it takes, and the button for it.
class ManagerDetailView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    static constexpr auto HireTerm = "Window/ManagerDetail/FirstLevelUpgradeBtn";
    static constexpr auto TrainTerm = "Window/ManagerDetail/Train";
    static constexpr auto RequiredTerm = "Window/ManagerDetail/RequiredTerm";

    // At the last level there is neither a price nor a button.
    void UpdateView(const ManagerItemViewModel& model);
    void SetBuilding(std::string_view name, Engine::Asset<Engine::Sprite> picture, BuildingOutlineColorType outline);

    // What the building earns now, and would with the next level. Empty where that changes nothing.
    void SetIncome(std::string_view change) { UIExtensions::SetText(*_txIncome, change); }

    // How much of the price is there. Without an icon there is no such bar.
    void SetFunds(Engine::Asset<Engine::Sprite> icon, const BigInt& held, const BigInt& needed);

    // The button: one of these, after UpdateView.
    void SetPriceLabel(std::string_view price);
    void SetSlotRestriction(std::string_view slotName); // it cannot be pressed, and says what has to be built first
    void SetMissing(std::string_view text); // with a text, a press does not buy but leads to what is missing
    Event<>& UpgradeClick() const { return _btUpgrade->Click; }
    Engine::Transform& GetButtonTransform() const { return _btUpgrade->Tm(); }

    void PlayUpgradeVFX();
    void StopUpgradeVFX() { _upgradeVfx->SetActive(false); }

private:
    void Check() const;
    const char* ActionTerm() const { return _manager->ViewModel().Level == 0 ? HireTerm : TrainTerm; }

    Engine::Ref<ManagerItemView> _manager;
    Engine::Ref<Engine::Image> _buildingView, _buildingTile;
    std::vector<Vantor::Color> _buildingColors; // of the tile, by BuildingOutlineColorType
    Engine::Ref<Engine::Label> _lbBuildingName;
    Engine::Ref<RewardBeforeAfterWidget> _multipliers;
    Engine::Ref<Engine::Label> _txIncome;

    Engine::Ref<ManagerSliderWidget> _sliderWidget;
    Engine::Ref<Engine::SceneObject> _upImage, _starImage;
    Engine::Ref<Engine::SceneObject> _funds;
    Engine::Ref<Engine::Image> _fundsIcon;
    Engine::Ref<UIProgressBar> _fundsBar;

    Engine::Ref<UIButton> _btUpgrade;
    Engine::Ref<Engine::Label> _lbPrice;
    Engine::Ref<Engine::SceneObject> _missingTag;
    Engine::Ref<Engine::Label> _missingText;
    Engine::Ref<Engine::SceneObject> _upgradeVfx;
};

} // namespace Client
