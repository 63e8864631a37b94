#pragma once

#include "ecs/scene_binding.h"
#include "ecs/systems/system.h"
#include "scene/views/visual_components.h"

namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

namespace Client {

struct VVisualEvents : ViewComponent<class VisualEventsComponent> {};

// A decoration for one season. The SceneEcsEntity beside it has the id of that VisualEventDefinition.
class VisualEventsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void SetVisible(bool isVisible) { Object().SetActive(isVisible); }

    void AddToEntity(Entity& visual) override { visual.Set<VVisualEvents>(*this); }
};

// Shows the decorations whose season it is and hides all others: when a mission begins, and whenever the game comes
// back from the background.
class VisualEventsSystem : public System {
public:
    VisualEventsSystem(VisualContext& visuals, const IDbContext& configs, const IGameClock& clock)
        : _decorations(visuals.AllOf<VVisualEvents>()), _configs(configs), _clock(clock) {}

    void Initialize() override;
    void TearDown() override { _paused.End(); }

private:
    void Decorate();

    Group& _decorations;
    const IDbContext& _configs;
    const IGameClock& _clock;
    Subscription _paused;
};

// The scene that the present season has for this one, else the same. Loading a mission does not ask.
std::string GetSceneName(const IDbContext& configs, const IGameClock& clock, const std::string& oldName);

} // namespace Client
