#pragma once

#include "engine/drawing/renderers/particle_system.h"
#include "engine/motion/clip_player.h"
#include "scene/dormant/view_objects.h"

namespace Client {

// Particles that begin, and perhaps end, at named moments of a figure's clip: dust when the spade hits the ground.
class EventStartEffectComponent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;

    Engine::Ref<Engine::ClipPlayer> _skeletalAnimation;
    std::string _startEventName, _endEventName;
    Engine::Ref<Engine::ParticleSystem> _particleSystem;
    Engine::Ref<DisableNotifier> _disableNotifier; // they also end when its object is hidden

    Subscription _events, _hidden;
};

} // namespace Client
