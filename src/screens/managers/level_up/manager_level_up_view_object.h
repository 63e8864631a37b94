#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "engine/scene/scene_object.h"
#include "ui/buttons/ui_sound_player.h"

namespace Engine {
class Camera;
}

namespace Client {

// The stage for a manager's new level: a shade over the island, a glow behind the building and a badge above it. It is
// a canvas that hangs in front of the world's camera.
class ManagerLevelUpViewObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& sounds) { _sounds = &sounds; }

    static constexpr int LiftedOrder = 1001; // between those of its shade and its badge

    // Fills the camera's view with the bare shade, and turns to a place on the island.
    void Show(const Engine::Camera& camera, Vec3 place);
    void Hide() { _root->SetActive(false); }

    // The steps, in real time
    Task<> LightUpAsync(CancellationToken token);
    Task<> ShowMultipliersAsync(std::int64_t before, std::int64_t after, CancellationToken token);
    Task<> FadeOutAsync(CancellationToken token);

private:
    void OnCreate() override;
    Task<> FadeAsync(float opacity, float seconds, CancellationToken token);

    Engine::Ref<Engine::SceneObject> _root;
    Engine::Ref<Engine::Image> _shade;
    Engine::Ref<Engine::Transform> _focus; // carries all that belongs around the building
    Engine::Ref<Engine::SceneObject> _glow, _pBadge, _animFx;
    Engine::Ref<Engine::Label> _txtMult;
    Engine::Asset<Engine::SoundClip> _sound, _multSound;

    float _shadeA = 0; // as the layout has it
    UISoundPlayer* _sounds = nullptr;
};

} // namespace Client
