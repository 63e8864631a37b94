/*
 * Shows the picture and frame colour of the visual step that a building's level has reached, or
 * hides the widget where there is no step.
 */
#include "screens/upgrades/shared/building_icon_widget.h"

#include "base/error.h"
#include "core/types/enums.h"

#include <utility>

namespace Client {

void BuildingIconWidget::Show(const BuildingDefinition& building, int level) {
    const VisualStepDefinition* look = FindStep(building.VisualSteps, level);
    Object().SetActive(look);
    // The step stays remembered while hidden, so showing it again needs just the SetActive above.
    if (!look || std::exchange(_shown, look) == look) return;

    _bgBuildingIcon->SetSprite(_assets->GetSprite(look->IconBgName));
    _buildingIcon->SetSprite(_assets->GetSprite(look->IconName));
    _outline->SetColor(_outlineColors[static_cast<std::size_t>(look->IconOutlineColor)]);
}

void BuildingIconWidget::Check() const {
    if (_outlineColors.size() != Enums::Values<BuildingOutlineColorType>().size())
        throw FormatError("_outlineColors needs a colour for each BuildingOutlineColorType");
}

} // namespace Client
