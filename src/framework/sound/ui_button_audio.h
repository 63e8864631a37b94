#pragma once

#include "engine/canvas/button.h"
#include "framework/sound/sound_service.h"

namespace Vantor {

// Gives the button on its object a sound. It is heard as soon as a finger presses the button.
class UIButtonAudio : public Engine::Behaviour, public Engine::IPointerDown {
public:
    static void Describe(TypeRegistry& types);

    void OnPointerDown(const Engine::Finger&) override {
        const Engine::Ref<Engine::Button> button = Object().Find<Engine::Button>();
        if (button && button->Interactable) _sounds->PlaySoundFx(_sound, MixerType::Ui);
    }

private:
    void Construct(SoundService& sounds) { _sounds = &sounds; }

    Engine::Asset<Engine::SoundClip> _sound;
    SoundService* _sounds = nullptr;
};

} // namespace Vantor
