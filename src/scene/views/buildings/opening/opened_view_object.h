#pragma once

#include "engine/drawing/renderers/particle_system.h"
#include "engine/motion/tween_preset.h"
#include "framework/sound/sound_ref.h"
#include "scene/views/view_contracts.h"

namespace Vantor {
class SoundService;
}

namespace Client {

// The three faces of a building: out of reach, ready to be bought, open. It celebrates the purchase, and stays open.
class OpenedViewObject : public Engine::Behaviour, public IOpenStateView {
public:
    static void Describe(TypeRegistry& types);
    void Construct(SoundService& sounds) { _soundService = &sounds; }

    void SetOpened(bool isOpened, bool firstOpened) override;
    void SetAvailablePurchase(bool isEnough);
    void SetTutorialRunning(bool isRunning); // meanwhile it looks out of reach

private:
    void OnCreate() override { Show(); }
    void Show();

    Engine::Ref<Engine::SceneObject> _openedRoot, _closedEnoughRoot, _closedNotEnoughRoot;
    Engine::Ref<Engine::ParticleSystem> _openParticles;
    Engine::Ref<Engine::TweenPreset> _openAnimation;
    SoundRef _soundRef;

    SoundService* _soundService = nullptr;
    bool _isOpened = false, _isEnough = false, _isTutorRunning = false;
};

} // namespace Client
