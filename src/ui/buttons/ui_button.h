#pragma once

#include "engine/canvas/graphics/localize.h"
#include "engine/canvas/input/button.h"
#include "ui/buttons/ui_button_animation.h"
#include "ui/effects/ui_material_replace.h"

#include <limits>
#include <string>
#include <vector>

namespace Vantor {

// The button of every screen. It needs a Button on its object; title, badge, press animation and grey look are there if
// the layout gives it their parts.
//
//     _buyClicked = _btBuy->Click.Subscribe([this] { Buy(); });
//     _btBuy->SetInteractable(canPay);
class UIButton : public Engine::Behaviour,
                 public Engine::IPointerDown,
                 public Engine::IPointerEnter,
                 public Engine::IPointerExit,
                 public Engine::IPointerUp {
public:
    static void Describe(TypeRegistry& types);

    Event<> Click; // one that follows another too closely is dropped

    // A title by its term follows the player's language, until a literal text takes its place. An empty term leaves the
    // text as it is.
    const std::string& TitleTerm() const { return _term; }
    void SetTitleTerm(std::string term);
    std::string TitleText() const { return _lbTitle ? _lbTitle->Text() : ""; }
    void SetTitleText(std::string_view text);

    void SetBadgeActive(bool isActive); // it begins hidden

    // One that is not interactable is grey and takes no press.
    bool Interactable() const { return _interactable; }
    void SetInteractable(bool interactable);
    Event<bool> InteractableChanged; // at every call of that, with a change or without

    // Only hides what is shown while it is interactable: it keeps its colours and can be clicked.
    bool VisualInteractionDisabled() const { return _visualInteractionDisabled; }
    void SetVisualInteractionDisabled(bool isDisabled);

    // What a press moves, and how. Both may be null. An animation looks at the content once, when it is created.
    Engine::Ref<Engine::RectTransform> Content() const { return _content; }
    void SetContent(Engine::Ref<Engine::RectTransform> content) { _content = content; }
    Engine::Ref<UIButtonAnimation> Animation() const { return _uiButtonAnimation; }
    void SetAnimation(Engine::Ref<UIButtonAnimation> animation) { _uiButtonAnimation = animation; }

    void OnPointerDown(const Engine::Finger&) override;
    void OnPointerEnter(const Engine::Finger&) override;
    void OnPointerExit(const Engine::Finger&) override;
    void OnPointerUp(const Engine::Finger&) override;

private:
    void OnCreate() override;
    void OnDisable() override { _wasPressed = false; }
    void Check() const { Engine::Localize::CheckTerm(_term); }
    void TryClick();
    void ApplyTerm();
    void ShowLinkedObjects();
    bool TakesPresses() const { return _button && _button->Interactable; }

    Engine::Ref<Engine::Label> _lbTitle;
    Engine::Ref<Engine::Localize> _lbTitleLoc; // by default the one beside the label
    std::string _term;                         // by default the one that the layout gave that
    Engine::Ref<Engine::SceneObject> _badge;
    Engine::Ref<Engine::RectTransform> _content;
    Engine::Ref<UIMaterialReplace> _matReplace; // these two are by default those on its object
    Engine::Ref<UIButtonAnimation> _uiButtonAnimation;
    std::vector<Engine::Ref<Engine::SceneObject>> _activeWithButtonInteractable;
    float _timeOut = 0.1f; // real seconds from one click to the next

    Engine::Ref<Engine::Button> _button;
    Subscription _clicked;
    double _lastClickTime = -std::numeric_limits<double>::infinity();
    bool _interactable = true, _visualInteractionDisabled = false;
    bool _wasPressed = false;
};

} // namespace Vantor
