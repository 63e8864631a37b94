#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "ecs/contexts/game_context.h"
#include "framework/flow/stoppable_scene_object.h"
#include "scene/bubbles/interaction_definitions.h"
#include "scene/input/scene_input_manager.h"
#include "ui/input/manual_click.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class AnalyticsManager;
class AnimalObject;
class AnimatorActor;
class CoreModel;
class FinanceProcessor;
class IncomeVfxEcsComponent;
class UIBubble;

// A creature that stops now and then and shows a bubble; a tap on that gives some seconds of the works' income. A tap
// on the creature startles it, and its pause begins anew. It offers nothing before the tutorial is over.
class InteractableObject : public Engine::Behaviour,
                           public ISceneInputObject,
                           public IManualClick,
                           public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);
    void Construct(const IDbContext& configs, GameContext& game, FinanceProcessor& finance, const GameTagsModel& tags,
        const AnalyticsManager& analytics, const CoreModel& core);

    // What it offers is the first interaction of that row. Empty for one that only answers taps.
    const DbEntityId& InteractionId() const { return _interactionId; }

    InputHandleResult ProcessClick() override;
    void DoClick() override;

    Task<> StopAsync(CancellationToken token) override;

private:
    enum class State { Roaming, Offering, Busy };

    void Check() const;
    void OnEnable() override;
    void OnDisable() override { Stop(); }
    void Stop();

    Task<> RunDynamicInteraction(CancellationToken token);
    Task<> WaitUntilTaken(CancellationToken token);
    Task<> TapAnimationAsync(CancellationToken token);
    Task<> Halt(CancellationToken token);
    void Roam();
    void ClickBubble();

    Engine::Ref<AnimatorActor> _animatorActor;
    std::string _interactionAnimation;                                // when it is tapped
    std::string _startInteractionAnimation, _endInteractionAnimation; // when the bubble comes and goes
    Engine::Ref<AnimalObject> _animalObject;                          // walks it about; may be missing
    // Without these it only answers taps
    DbEntityId _interactionId; // in the table InteractableObjectsDefinition
    Engine::Ref<UIBubble> _uiBubble;
    Engine::Ref<IncomeVfxEcsComponent> _incomeVFX;

    GameContext* _game = nullptr;
    FinanceProcessor* _finance = nullptr;
    const GameTagsModel* _tags = nullptr;
    const AnalyticsManager* _analytics = nullptr;
    const CoreModel* _core = nullptr;

    const InteractionsDefinition* _offer = nullptr;
    State _state = State::Roaming;
    CancellationSource _flow;
};

} // namespace Client
