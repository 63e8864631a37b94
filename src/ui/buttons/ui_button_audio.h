#pragma once

#include "engine/canvas/input/pointer.h"
#include "ui/buttons/holder_button.h"
#include "ui/buttons/ui_sound_player.h"

namespace Vantor {

// The base of behaviours that give a button a sound.
class UIButtonSound : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& player) { _player = &player; }

protected:
    void PlaySound() const;

private:
    Engine::Asset<Engine::SoundClip> _sound;
    UISoundPlayer* _player = nullptr;
};

// Sounds as soon as a finger presses the UIButton, or the plain Button, on its object.
class UIButtonAudio : public UIButtonSound, public Engine::IPointerDown {
public:
    static void Describe(TypeRegistry& types);

    void OnPointerDown(const Engine::Finger&) override;
};

// Sounds at each pulse of a button that is held.
class UIButtonHolderAudio : public UIButtonSound {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;

    Engine::Ref<HolderButtonSingle> _holderButton;
    Subscription _pulsed;
};

} // namespace Vantor
