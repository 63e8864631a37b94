#pragma once

#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"
#include "ui/buttons/ui_sound_player.h"

namespace Client {

// A chest in large, at the top of the template that its definition names.
class ChestWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& sounds) { _sounds = &sounds; }

    void ShowClosedFx(bool isShown); // it shines, and now and then something stirs in it
    void Rattle(float seconds);      // just before it opens
    void SetOpened(bool isOpened);   // it springs open

private:
    void Rest();

    Engine::Ref<Engine::Transform> _body; // stands on its pivot
    Engine::Ref<Engine::SceneObject> _pOpened, _pClosed, _pClosedFx, _pOpenedFx;
    Engine::Asset<Engine::SoundClip> _sound; // begins with the rattle

    UISoundPlayer* _sounds = nullptr;
    Engine::Tween _stirring;
};

} // namespace Client
