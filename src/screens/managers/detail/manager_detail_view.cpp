#include "screens/managers/detail/manager_detail_view.h"

#include "base/text/text.h"
#include "core/math.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/text/localization_helper.h"
#include "framework/text/scientific_notation.h"
#include "ui/buttons/ui_button_paint.h"

using namespace Engine;

namespace Client {

void ManagerDetailView::UpdateView(const ManagerItemViewModel& model) {
    const auto times = [](std::int64_t multiplier) { return Text::Format("<sprite name=soft>x{0}", multiplier); };
    SetTitleText(model.Name);
    SetMissing({});
    _manager->UpdateView(model, false);
    _multipliers->SetInfo({times(model.CurrentMultiplier), model.NextMultiplier ? times(*model.NextMultiplier) : ""});

    const bool hasNext = model.NextCardCount.has_value();
    const bool hasCards = hasNext && model.CurrentCardCount >= *model.NextCardCount;
    if (!hasNext)
        _sliderWidget->SetFull(LocalizationHelper::GetTranslation(ManagerItemView::MaxLevelManagerTerm));
    else if (hasCards && model.SlotOpened)
        _sliderWidget->SetFull(ManagerSliderWidget::CountText(model.CurrentCardCount, *model.NextCardCount) + " · " +
                               LocalizationHelper::GetTranslation(ActionTerm()));
    else
        _sliderWidget->SetCardsInfo(model.CurrentCardCount, *model.NextCardCount);
    _upImage->SetActive(hasCards && model.SlotOpened);
    _starImage->SetActive(hasNext);
    _btUpgrade->Object().SetActive(hasNext);
}

void ManagerDetailView::SetBuilding(std::string_view name, Asset<Sprite> picture, BuildingOutlineColorType outline) {
    _lbBuildingName->SetText(name);
    UIExtensions::SetSprite(*_buildingView, std::move(picture));
    _buildingTile->SetColor(_buildingColors.at(static_cast<std::size_t>(outline)));
}

void ManagerDetailView::SetFunds(Asset<Sprite> icon, const BigInt& held, const BigInt& needed) {
    _manager->SetCanPay(held >= needed);
    _funds->SetActive(static_cast<bool>(icon));
    _fundsIcon->SetSprite(std::move(icon));
    _fundsBar->SetText(ScientificNotation::ToShortString(held) + "/" + ScientificNotation::ToShortString(needed));
    _fundsBar->SetValue(held >= needed ? 1 : static_cast<float>(Divide(held, needed)), AnimDirection::None);
}

void ManagerDetailView::SetPriceLabel(std::string_view price) {
    _btUpgrade->SetTitleTerm(ActionTerm());
    _btUpgrade->SetInteractable(true);
    _lbPrice->SetText(price);
}

void ManagerDetailView::SetSlotRestriction(std::string_view slotName) {
    _btUpgrade->SetTitleTerm(RequiredTerm);
    _btUpgrade->SetInteractable(false);
    _lbPrice->SetText(slotName);
}

void ManagerDetailView::SetMissing(std::string_view text) {
    _missingTag->SetActive(!text.empty());
    _missingText->SetText(text);
    _btUpgrade->Object().Find<UIButtonPaint>()->SetLeadsOn(!text.empty());
}

void ManagerDetailView::PlayUpgradeVFX() {
    StopUpgradeVFX(); // it plays whenever it is shown
    _upgradeVfx->SetActive(true);
}

void ManagerDetailView::Check() const {
    if (_buildingColors.size() <= static_cast<std::size_t>(BuildingOutlineColorType::Gray))
        throw FormatError("_buildingColors needs a colour for each BuildingOutlineColorType");
}

} // namespace Client
