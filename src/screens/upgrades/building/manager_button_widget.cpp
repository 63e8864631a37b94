#include "screens/upgrades/building/manager_button_widget.h"

#include "base/error.h"
#include "engine/scene/scene_object.h"
#include "framework/text/localization_helper.h"

namespace Client {

using LocalizationHelper::GetTranslation;

void ManagerButtonWidget::OnCreate() {
    _clicked = _button->Click.Subscribe([this] { _onClick(); });
}

void ManagerButtonWidget::Show(const ManagerItemViewModel& manager) {
    _onClick = manager.OnClick;
    _button->SetBadgeActive(manager.NextCardCount && manager.CurrentCardCount >= *manager.NextCardCount);
    _riseSign->SetCanPay(manager.CanPay);
    _managerStar->SetActive(manager.NextCardCount.has_value());
    _bgManagerIcon->SetColor(_backgrounds[static_cast<std::size_t>(manager.CardColorType)]);
    _managerIcon->SetSprite(manager.Icon);
    _managerIcon->SetMaterial(manager.Level > 0 ? Engine::Asset<Engine::Material>() : _notHiredMaterial);
    const char* term =
        manager.Level > 0 ? "Window/BuildingUpgrade/ManagerDescription" : "Window/BuildingUpgrade/ManagerNotOpened";
    _txManagerDescription->SetText(GetTranslation(term, manager.Name, manager.Level));
}

void ManagerButtonWidget::Check() const {
    if (std::ssize(_backgrounds) != static_cast<int>(ManagerCardColorType::LightBlue) + 1)
        throw FormatError("_backgrounds needs a colour for each ManagerCardColorType");
}

} // namespace Client
