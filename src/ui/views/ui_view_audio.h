#pragma once

#include "engine/scene/behaviour.h"
#include "ui/buttons/ui_sound_player.h"

namespace Vantor {

// Lets the view on its object be heard as it comes and goes, unless its window does so without moving.
class UIViewAudio : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& player) { _player = &player; }

private:
    void OnCreate() override;

    Engine::Asset<Engine::SoundClip> _show, _hide;

    UISoundPlayer* _player = nullptr;
    Subscription _shown, _hidden;
};

} // namespace Vantor
