#pragma once

#include "screens/upgrades/shared/upgrade_view_model.h"
#include "shop/buttons/purchase_button_widget.h"
#include "shop/rewards/card_fx.h"
#include "ui/animation/ui_animation.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

// One thing that an upgrade window sells, with its button. Laid out in "Upgrade - Blank".
class UpgradeWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const UpgradeViewModel& model);
    void SetIcon(Engine::Asset<Engine::Sprite> icon) { _icon->SetSprite(std::move(icon)); }

    Event<>& Click() const { return _button->Click; } // again and again while the button is held
    Engine::Transform& GetButtonTransform() const { return _button->GetButtonTransform(); }
    void ResetButton() { _button->EndHold(); } // the player has to press anew

    // The answers to a purchase: to every one, to a great one, and to one that brings the bonus which it has shown.
    void Pulse();
    void Celebrate() { _cardFx->Play(_icon->Tm()); }
    void AnimateMultiplier();

private:
    void OnCreate() override;
    void OnDisable() override;

    Engine::Ref<Engine::Image> _icon;
    Engine::Ref<Engine::Label> _currentLevel, _txFirstInfo, _txSecondInfo;
    Engine::Ref<Engine::Label> _txAdditionalInfo; // may be missing
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<Engine::SceneObject> _requirement;
    Engine::Ref<Engine::Label> _requirementText;
    Engine::Ref<PurchaseButtonWidget> _button;
    Engine::Ref<Engine::SceneObject> _maxLevel; // in its place
    Engine::Ref<CardFx> _cardFx;

    std::shared_ptr<const IAnimation> _pulse, _swell;
    UIAnimationInstance _iconPlay, _multiplierPlay;
};

} // namespace Client
