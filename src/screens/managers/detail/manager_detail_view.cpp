/*
 * Fills the window of one manager from a view model. UpdateView comes first and decides whether
 * there is a button at all; then either the price label or the slot restriction gives the button
 * its text and state. The building is set separately.
 */
#include "screens/managers/detail/manager_detail_view.h"

#include "base/text/text.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/text/localization_helper.h"
#include "ui/buttons/ui_button_paint.h"

using namespace Engine;

namespace Client {

void ManagerDetailView::UpdateView(const ManagerItemViewModel& model) {
    const auto times = [](std::int64_t multiplier) { return Text::Format("<sprite name=soft>x{0}", multiplier); };
    SetTitleText(model.Name);
    _manager->UpdateView(model, false);
    _multipliers->SetInfo({times(model.CurrentMultiplier), model.NextMultiplier ? times(*model.NextMultiplier) : ""});

    const bool hasNext = model.NextCardCount.has_value();
    // With 3 of 8 cards the bar shows the count. With 8 of 8 it is full with the word for hiring
    // at level 0 or for upgrading above it, and the up image appears. Without a next count it is
    // full with the last-level word, and star and button are hidden.
    const bool hasCards = hasNext && model.CurrentCardCount >= *model.NextCardCount;
    if (!hasNext)
        _sliderWidget->SetFull(LocalizationHelper::GetTranslation(ManagerItemView::MaxLevelManagerTerm));
    else if (hasCards)
        _sliderWidget->SetFull(LocalizationHelper::GetTranslation(model.Level == 0 ? HireTerm : UpgradeTerm));
    else
        _sliderWidget->SetCardsInfo(model.CurrentCardCount, *model.NextCardCount);
    _upImage->SetActive(hasCards);
    _starImage->SetActive(hasNext);
    _btUpgrade->Object().SetActive(hasNext);
}

void ManagerDetailView::SetBuilding(std::string_view name, Asset<Sprite> picture, BuildingOutlineColorType outline) {
    _lbBuildingName->SetText(name);
    UIExtensions::SetSprite(*_buildingView, std::move(picture));
    // The numeric value of the outline is the index, so the colours must stand in the order of the
    // enum. Check compares only how many there are.
    _buildingTile->SetColor(_buildingColors.at(static_cast<std::size_t>(outline)));
}

void ManagerDetailView::SetPriceLabel(std::string_view label, bool isEnough) {
    _btUpgrade->SetTitleText(label);
    // The button stays enabled when something is lacking, because its press starts the flow that
    // asks for it.
    UIButtonPaint::SetState(*_btUpgrade, true, !isEnough);
}

void ManagerDetailView::SetSlotRestrictionTerm(std::string_view slotName) {
    _btUpgrade->SetTitleText(Text::Format("{0}\n{1}", LocalizationHelper::GetTranslation(RequiredTerm), slotName));
    UIButtonPaint::SetState(*_btUpgrade, false, false);
}

void ManagerDetailView::PlayUpgradeVFX() {
    // Hiding it first makes a second upgrade in the same window start the effect again.
    StopUpgradeVFX(); // it plays whenever it is shown
    _upgradeVfx->SetActive(true);
}

void ManagerDetailView::Check() const {
    if (_buildingColors.size() != Enums::Values<BuildingOutlineColorType>().size())
        throw FormatError("_buildingColors needs a colour for each BuildingOutlineColorType");
}

} // namespace Client
