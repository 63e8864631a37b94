#pragma once

#include "buildings/managers/manager_item_view_model.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "screens/managers/cards/manager_slider_widget.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// A manager's card, the same wherever it is shown: portrait, name and level, multiplier, and the cards for the next
// level. Somebody who is not hired and whose building is not open is a silhouette without a name.
// Its layout is "Manager card", 400 x 520.
//
//     ManagerItemViewModel model = _managers.ToViewModel(wren);
//     model.OnClick = [this] { … };
//     card->UpdateView(model);
class ManagerItemView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    static constexpr auto LvlTerm = "Window/ManagerDetail/LvlTerm";
    static constexpr auto NextLevelTerm = "Window/ManagerDetail/NextLevel";
    static constexpr auto ClosedManagerTerm = "Window/ManagerDetail/ClosedManager";
    static constexpr auto MaxLevelManagerTerm = "Window/ManagerDetail/MaxLevelManager";

    // The bottom panel holds the bar. Unless the caller decides, an open card has it.
    void UpdateView(const ManagerItemViewModel& model, std::optional<bool> bottomPanel = {});
    const ManagerItemViewModel& ViewModel() const { return _model; }
    Vantor::Color CardColor() const { return _backgrounds.at(static_cast<std::size_t>(_model.CardColorType)); }

    // For counting up, while the model stays as it is. The first writes the count, and marks the card if that is
    // enough.
    void ShowCount(int count);
    void SetSlider(int count, int required, float duration, AnimDirection direction) {
        _sliderWidget->SetSlider(count, required, duration, direction);
    }

    Engine::Transform& GetButtonTransform() const { return _btClick->Tm(); }

private:
    void OnCreate() override;
    void Check() const;
    std::string BottomLine(bool isOpen) const;

    Engine::Ref<Engine::Image> _imgIcon, _imgCardBg;
    std::vector<Vantor::Color> _backgrounds;         // by ManagerCardColorType
    Engine::Asset<Engine::Material> _closedMaterial; // of the portrait
    Engine::Ref<Engine::Label> _txtBottom, _txtMult;
    Engine::Ref<ManagerSliderWidget> _sliderWidget;
    Engine::Ref<UIButton> _btClick;
    Engine::Ref<Engine::SceneObject> _bottomPanel;
    Engine::Ref<Engine::SceneObject> _goNew; // may be missing
    std::vector<Engine::Ref<Engine::SceneObject>> _enableOnUpgrade;

    ManagerItemViewModel _model;
    Subscription _clicked;
};

} // namespace Client
