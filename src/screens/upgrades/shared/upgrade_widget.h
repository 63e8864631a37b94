#pragma once

#include "screens/upgrades/shared/upgrade_view_model.h"
#include "shop/buttons/purchase_button_widget.h"
#include "shop/rewards/card_fx.h"
#include "ui/animation/ui_animation.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

// One thing that an upgrade window sells: its level, what the next one brings, the button with the price, and a tag:
// the wind that the purchase raises, or why the button is grey. Laid out in "Upgrade - Hold" and "Upgrade - Single".
class UpgradeWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const UpgradeViewModel& model);
    void SetIcon(Engine::Asset<Engine::Sprite> icon) { _icon->SetSprite(std::move(icon)); }

    Event<>& Click() const { return _button->Click; }           // again and again while the button is held
    bool IsRepeating() const { return _button->IsRepeating(); } // this one is not the press itself
    Engine::Transform& GetButtonTransform() const { return _button->GetButtonTransform(); }

    void ResetButton() { _button->EndHold(); } // the player has to press anew

    // The answers to a purchase: to every one, and to a great one.
    void Pulse();
    void Celebrate();

private:
    void OnCreate() override;
    void OnDisable() override;

    Engine::Ref<Engine::Image> _icon;
    Engine::Ref<Engine::Label> _currentLevel, _txFirstInfo, _txSecondInfo, _txThirdInfo;
    Engine::Ref<Engine::SceneObject> _levelTag;

    Engine::Ref<Engine::SceneObject> _leap;
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<Engine::Transform> _leapTag;
    Engine::Ref<Engine::Label> _nextLevelInfo;

    Engine::Ref<PurchaseButtonWidget> _button;
    Engine::Ref<Engine::SceneObject> _maxLevel;                              // in its place
    Engine::Ref<Engine::SceneObject> _requirementTag, _missingTag, _windTag; // one at a time
    Engine::Ref<Engine::Label> _requirementText, _missingText, _windText;
    Engine::Ref<CardFx> _cardFx;

    std::shared_ptr<const IAnimation> _pulse, _hop;
    UIAnimationInstance _iconPlay, _leapPlay;
};

} // namespace Client
