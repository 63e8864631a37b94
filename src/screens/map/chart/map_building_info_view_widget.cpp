/*
 * Fills the panel from a model and shows it, without the frames for which the model has nothing.
 * UpdateView remembers whether the island is secret, and KeepBelow then shows or hides such a
 * panel by its height. HidePanel clears that mark, so that a later KeepBelow cannot bring the
 * panel back.
 */
#include "screens/map/chart/map_building_info_view_widget.h"

#include "framework/helpers/ui_extensions.h"

using namespace Engine;

namespace Client {

static void ShowInFrame(const Behaviour& part, bool isShown) { part.Tm().Parent()->Object().SetActive(isShown); }

void MapBuildingInfoViewWidget::UpdateView(const BuildingInfoViewModel& model) {
    const bool isSecret = _isSecret = model.State == MapBuildingState::Inactive;
    _txtLabel->SetText(model.Label);
    _txtIncomeLabel->SetText(model.IncomeLabel);
    _goNewBadge->SetActive(model.State == MapBuildingState::Closed);

    _imChestReward->SetSprite(model.ChestImage);
    ShowInFrame(*_imChestReward, static_cast<bool>(model.ChestImage));
    _goNewParent->SetActive(!model.NewBuildingImages.empty());
    SetNewBuildings(model.NewBuildingImages, isSecret);
    // A secret island's manager is withheld even if the model has one, while its buildings still
    // appear, in the inactive material.
    SetNewManager(isSecret ? std::nullopt : model.ManagerModel);

    _btBuy->SetActive(model.HasPrice);
    Object().SetActive(true);
}

void MapBuildingInfoViewWidget::HidePanel() {
    _isSecret = false;
    Object().SetActive(false);
}

void MapBuildingInfoViewWidget::KeepBelow(float height) {
    if (_isSecret) Object().SetActive(UIExtensions::GetWorldRect(RectTransform::Of(Object())).Max.y <= height);
}

void MapBuildingInfoViewWidget::SetNewBuildings(const std::vector<Asset<Sprite>>& icons, bool isSecret) {
    // Goes by the places, not the icons: with 3 places, 1 icon hides two frames, and of 5 icons
    // the last two are left out.
    for (std::size_t i = 0; i < _newBuildings.size(); ++i) {
        ShowInFrame(*_newBuildings[i], i < icons.size());
        if (i < icons.size()) _newBuildings[i]->SetSprite(icons[i]);
        _newBuildings[i]->SetMaterial(isSecret ? _matInactive : Asset<Material>());
    }
}

void MapBuildingInfoViewWidget::SetNewManager(const std::optional<ManagerItemViewModel>& manager) {
    ShowInFrame(*_managerItemView, manager.has_value());
    if (manager) _managerItemView->UpdateView(*manager);
}

} // namespace Client
