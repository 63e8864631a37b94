#pragma once

#include "engine/scene/template.h"
#include "framework/assets/object_pool.h"
#include "ui/buttons/ui_sound_player.h"

namespace Client {

// Greets the cards of a window as they come up, with sparks and a sound. The sparks stand below this object.
class CardFx : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& sounds) { _sounds = &sounds; }

    void Play(const Engine::Transform& where) {
        _sounds->Play(_sound);
        const Vec3 place = Tm().ToLocal(where.Position());
        ObjectPool::Recycle(ObjectPool::Spawn(_sparks->Object(), &Tm(), place), Seconds);
    }

    static constexpr float Seconds = 0.5f;

private:
    Engine::Asset<Engine::Template> _sparks;
    Engine::Asset<Engine::SoundClip> _sound;
    UISoundPlayer* _sounds = nullptr;
};

} // namespace Client
