#pragma once

#include "buildings/managers/manager_item_view_model.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// A building's manager, small: the way to their own window. Its layout is "Manager button".
class ManagerButtonWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Show(const ManagerItemViewModel& manager);

    Event<>& Click() const { return _button->Click; }
    Engine::Transform& GetButtonTransform() const { return _button->Tm(); }

private:
    void Check() const;

    Engine::Ref<UIButton> _button;
    Engine::Ref<Engine::Image> _bgManagerIcon, _managerIcon;
    Engine::Ref<Engine::Label> _txManagerDescription;
    Engine::Ref<Engine::SceneObject> _managerStar; // there is more to learn
    std::vector<Color> _backgrounds;               // by ManagerCardColorType
    Engine::Asset<Engine::Material> _notHiredMaterial;
};

} // namespace Client
