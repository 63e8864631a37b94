#pragma once

#include "base/math/big_int.h"
#include "engine/canvas/graphics/image.h"
#include "ui/buttons/ui_button.h"

#include <optional>

namespace Client {

// One counter of the money panel. It counts its way to a new amount in real time.
class CurrencyPanelWidget : public Engine::Behaviour {
public:
    static constexpr float AmountPerSec = 80;

    static void Describe(TypeRegistry& types);

    Event<> Click; // on a button that leads to the shop

    void SetMainValueInstant(const BigInt& amount);
    void SetMainValueAnimation(const BigInt& amount); // while it is hidden, at once

    // A count that has yet to begin is held back, and so are all that follow. One that is under way ends at once: the
    // counter only rests on amounts that the player has had.
    void SetCountPaused(bool isPaused);

    void SetCurrencyIcon(Engine::Asset<Engine::Sprite> sprite) { _icon->SetSprite(std::move(sprite)); }
    void SetInteractable(bool interactable);

    Vec2 FxTargetPos() const { return Vec2(_fxTargetPosition->Position()); }

private:
    struct Count {
        BigInt From, To;
        BigInt Former; // the amount before this change, which From may not have reached
        float Seconds, Passed = 0;
    };

    void OnCreate() override;
    void OnDisable() override;
    void Update() override;
    void SetMainValue(BigInt amount);

    Engine::Ref<Engine::Label> _currencyAmount;
    Engine::Ref<Engine::Image> _icon;
    Engine::Ref<Engine::Transform> _fxTargetPosition;
    std::vector<Engine::Ref<UIButton>> _btsShop;
    std::vector<Engine::Ref<Engine::SceneObject>> _btsToHide; // shown only while it is interactable

    float _amountMaxSec = 1.5f; // larger steps are counted faster

    std::vector<Subscription> _clicked;
    BigInt _currentAmount; // what is shown
    std::optional<Count> _count;
    bool _isPaused = false;
};

} // namespace Client
