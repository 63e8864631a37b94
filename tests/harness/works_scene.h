#pragma once

#include "base/services/service_hooks.h"
#include "buildings/model/buildings_view_factory.h"
#include "buildings/model/production_components.h"
#include "ecs/contexts/game_context.h"
#include "ecs/scene_binding.h"
#include "ecs/systems/system.h"

#include <unordered_map>

// What the logic of the works needs of a scene, and no more: places, paths, and animations that say how far they are.
// WorksGame plays in it.
namespace Client {

struct MissionDefinition;

// The text of a scene file. The distances are about those of a real island, and all ways are straight: each of the
// graphs "skiffs", "boats", "belts" and "carts" is a single point.
std::string PlainWorksScene(const MissionDefinition& mission);

// Makes its object the one that follows a vehicle or a skiff.
class PlainBody : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;
};

// Gives each building its places.
class PlainViewFactory : public IBuildingsViewFactory, public IInitializable {
public:
    PlainViewFactory(VisualContext& visuals, VisualEcsBinder& binder) : _visuals(visuals), _binder(binder) {}

    void Initialize() override;
    void CreateBuildingView(Entity& building) override;

private:
    VisualContext& _visuals;
    VisualEcsBinder& _binder;
    Engine::Ref<SceneEcsRoot> _root;
};

// Takes as long as the workers of a production building and the gantry do, and sets their flags, each once.
class PlainAnimations : public System {
public:
    static constexpr float PhaseSeconds = 0.75f;   // each of the four in which a worker walks
    static constexpr float HandOverSeconds = 0.2f; // into a phase in which the unit changes hands
    static constexpr float GantrySeconds = 1;      // each move

    explicit PlainAnimations(GameContext& game);

    void Subscribe() override;
    void Initialize() override;
    void Execute() override;

private:
    struct Playing {
        ProductionVisualState Phase = ProductionVisualState::Idle;
        float Seconds = 0;
    };

    void Play(Entity& building, float seconds);
    void StartGantry(const Entity& gantry);

    GameContext& _game;
    Group& _buildings;
    Group& _gantries;
    std::unordered_map<const Entity*, Playing> _playing;
    std::unordered_map<const Entity*, float> _gantrySecondsLeft; // 0 while it stands
};

} // namespace Client
