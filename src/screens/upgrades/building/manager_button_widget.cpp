/*
 * Shows one manager on a small button: badge, star, background, portrait and text all follow from
 * the view model passed to Show. Check guards the list of colours that Show indexes.
 */
#include "screens/upgrades/building/manager_button_widget.h"

#include "base/error.h"
#include "core/types/enums.h"
#include "engine/scene/scene_object.h"
#include "framework/text/localization_helper.h"

namespace Client {

using LocalizationHelper::GetTranslation;

void ManagerButtonWidget::Show(const ManagerItemViewModel& manager) {
    const bool isHired = manager.Level > 0;
    // The badge means enough cards for the next level: 10 of 10 light it, 9 do not. Without a next
    // count there is no badge, and the test for it must come before the dereference.
    _button->SetBadgeActive(manager.NextCardCount && manager.CurrentCardCount >= *manager.NextCardCount);
    _managerStar->SetActive(manager.NextCardCount.has_value());
    // The enum's value is the index, so the order of the colours must follow the enum.
    _bgManagerIcon->SetColor(_backgrounds[static_cast<std::size_t>(manager.CardColorType)]);
    _managerIcon->SetSprite(manager.Icon);
    _managerIcon->SetMaterial(isHired ? Engine::Asset<Engine::Material>() : _notHiredMaterial);
    _txManagerDescription->SetText(
        isHired ? GetTranslation("Window/BuildingUpgrade/ManagerDescription", manager.Name, manager.Level)
                : GetTranslation("Window/BuildingUpgrade/ManagerNotOpened"));
}

void ManagerButtonWidget::Check() const {
    if (_backgrounds.size() != Enums::Values<ManagerCardColorType>().size())
        throw FormatError("_backgrounds needs a colour for each ManagerCardColorType");
}

} // namespace Client
