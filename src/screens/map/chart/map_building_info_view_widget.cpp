#include "screens/map/chart/map_building_info_view_widget.h"

#include "base/text/format.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/text/scientific_notation.h"

using namespace Engine;

namespace Client {

static void ShowInFrame(const Behaviour& part, bool isShown) { part.Tm().Parent()->Object().SetActive(isShown); }

void MapBuildingInfoViewWidget::UpdateView(const BuildingInfoViewModel& model) {
    const bool isSecret = _isSecret = model.State == MapBuildingState::Inactive;
    _txtLabel->SetText(model.Label);
    _txtIncomeLabel->SetText(model.IncomeLabel);
    _goNewBadge->SetActive(model.State == MapBuildingState::Closed);
    _goReceived->SetActive(model.IsChestReceived);
    _goAfresh->SetActive(false);

    _imChestReward->SetSprite(model.ChestImage);
    ShowInFrame(*_imChestReward, model.ChestImage && !isSecret);
    _goNewParent->SetActive(!model.NewBuildingImages.empty());
    SetNewBuildings(model.NewBuildingImages, isSecret);
    SetNewManager(isSecret ? std::nullopt : model.ManagerModel);

    ShowInFrame(*_windBar, model.HasPrice);
    _btBuy->SetActive(model.HasPrice);
    SetGoldenSigns(model);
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
    for (std::size_t i = 0; i < _newBuildings.size(); ++i) {
        ShowInFrame(*_newBuildings[i], i < icons.size());
        if (i < icons.size()) _newBuildings[i]->SetSprite(icons[i]);
        _newBuildings[i]->SetMaterial(isSecret ? _matInactive : Asset<Material>());
    }
}

void MapBuildingInfoViewWidget::SetNewManager(const std::optional<ManagerItemViewModel>& manager) {
    ShowInFrame(*_managerItemView, manager.has_value());
    if (!manager) return;
    _managerItemView->UpdateView(*manager, false);
    _goStranger->SetActive(manager->Level == 0);
}

void MapBuildingInfoViewWidget::SetGoldenSigns(const BuildingInfoViewModel& model) {
    ShowInFrame(*_signsBar, model.Machines > 0);
    SetNextStep(model.NextGoldenSign, true);
    if (model.Machines == 0) return;
    _signsBar->SetValue(
        static_cast<float>(model.GoldenSigns) / static_cast<float>(model.Machines), AnimDirection::None);
    _signsBar->SetText(Text::Format("{0}/{1}", model.GoldenSigns, model.Machines));
}

void MapBuildingInfoViewWidget::SetWind(float share, std::string hintTerm) {
    _windBar->SetValue(share, AnimDirection::None);
    _windBar->SetText(ScientificNotation::GetPercentStringNormalized(share));
    _windHint->SetTerm(std::move(hintTerm));
    _goAfresh->SetActive(share < 1);
}

void MapBuildingInfoViewWidget::SetNextStep(std::string_view text, bool canGo) {
    ShowInFrame(*_txtNextStep, !text.empty());
    _txtNextStep->SetText(text);
    _btNextStep->Object().SetActive(canGo);
}

} // namespace Client
