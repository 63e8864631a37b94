#pragma once

#include "base/services/container.h"
#include "game/missions/tutorial_controller.h"
#include "tutorial/chapters/tutorial_steps_config.h"
#include "tutorial/steps/step_instance.h"
#include "ui/tutorial/tutorial_step_controller.h"

#include <deque>

namespace QEcs {
class GameContext;
}
namespace Vantor {
class PlayerProfileService;
class ScreenLocker;
class ScreenManager;
} // namespace Vantor

namespace Client {

class GuideRunner;
class NoticeController;

// Runs the tutorial of the mission's skin. A step that may start waits while another runs or notices are queued; then
// all that wait begin together. During a step notices wait, and the back key does nothing.
//
// A step is all or nothing: the game saves as it begins and as it ends, and not in between. So whoever leaves it in the
// middle does it again, with what they had.
//
// It never leaves the player before a locked screen: a step that fails is tidied up and counts as passed, and a
// tutorial that cannot be loaded is skipped. Nor does a skipped step keep a part of the main screen from them.
class TutorialController : public ITutorialController,
                           public ITutorialStepController,
                           public IInitializable,
                           public IDisposable {
public:
    TutorialController(Container& mission, QEcs::GameContext& game, GuideRunner& guides, ScreenLocker& locker,
        ScreenManager& screens, NoticeController& notices, PlayerProfileService& profile)
        : _mission(mission),
          _game(game),
          _guides(guides),
          _locker(locker),
          _screens(screens),
          _notices(notices),
          _profile(profile) {}

    Task<> StartAsync() override; // once
    Task<> StopAsync() override;  // the running step is not passed, and every lock opens

    // Passes all steps of the main tutorial, and leaves the game as its last one does. Also before the start.
    Task<> CompleteAllTutorialAsync() override;

    bool HasActiveStep() const override;
    Task<> WaitForActiveStepFinishedAsync(CancellationToken token) override;

    // Saves everything now, and again when a step has been passed.
    void SaveNowAndAfterStep();

    void Initialize() override;
    void Dispose() override;

private:
    bool TryLoadSteps();
    void StartSteps();
    void Stop();
    void StepTriggered(StepInstance& step);
    void UpdatePendingSteps();
    Task<> ExecuteStepAsync(StepInstance& step, CancellationToken token);
    Task<> GiveBackControlAsync();
    void PassStep(int stepId);
    std::vector<const StepNode*> StepsBehind() const;
    void CatchUp(const StepNode& step);

    Container& _mission;
    QEcs::GameContext& _game;
    GuideRunner& _guides;
    ScreenLocker& _locker;
    ScreenManager& _screens;
    NoticeController& _notices;
    PlayerProfileService& _profile;

    Engine::Asset<TutorialStepsConfig> _config;
    std::vector<const StepNode*> _nodes; // of the skin's tutorial
    std::deque<StepInstance> _steps;     // those that were not passed at the start
    std::vector<StepInstance*> _pendingSteps, _activeSteps;
    CancellationSource _running;
    Subscription _noticesChanged;
    bool _needSaveAfterStep = false;
};

} // namespace Client
