#include "tutorial/steps/tutorial_controller.h"

#include "base/log.h"
#include "core/collections.h"
#include "data/save/player_profile_service.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "game/world/settings/client_config.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/flow_actions.h"
#include "guides/actions/input_actions.h"
#include "guides/actions/state_actions.h"
#include "guides/actions/tooltip_actions.h"
#include "guides/guide_runner.h"
#include "quests/helper/quest_helper_controller.h"
#include "tutorial/actions/tutorial_actions.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "ui/locker/screen_lock.h"
#include "ui/screens/main_screen_mark.h"

#include <algorithm>

namespace Client {

void TutorialController::Initialize() {
    _mission.Get<LazyBinding<ITutorialStepController>>().Resolve(&_mission);
    _screens.CanGoBack = [this] { return !HasActiveStep(); };
    _noticesChanged = _notices.NoticeVisibleChanged.Subscribe([this](bool isVisible) {
        if (!isVisible) UpdatePendingSteps();
    });
}

void TutorialController::Dispose() {
    _mission.Get<LazyBinding<ITutorialStepController>>().Resolve(nullptr);
    _screens.CanGoBack = nullptr;
    _noticesChanged.End();
    Stop();
}

bool TutorialController::HasActiveStep() const { return _game.Has<CActiveTutorialStep>(); }

Task<> TutorialController::WaitForActiveStepFinishedAsync(CancellationToken token) {
    return WaitUntil([this] { return !HasActiveStep(); }, std::move(token));
}

void TutorialController::SaveNowAndAfterStep() {
    _needSaveAfterStep = true;
    _profile.Save(true);
}

// Starting and stopping

Task<> TutorialController::StartAsync() {
    const ScreenLock lock(_locker, ScreenLockTag("TutorialController.Start"));
    if (TryLoadSteps())
        StartSteps();
    else if (!_mission.Get<GameTagsModel>().Has(GameTags::TutorialCompleted))
        co_await CompleteAllTutorialAsync(); // or nothing would ever be shown or saved
    co_await Frames(2, _mission.Lifetime());
}

bool TutorialController::TryLoadSteps() {
    try {
        _config = Engine::Assets::Get<TutorialStepsConfig>(TutorialStepsConfig::AssetName);
        _nodes = _config->GetTutorialStepsDefinition(*_mission.Get<CoreModel>().CurrentSkinDef()).Steps();
        return true;
    } catch (...) {
        Log::Exception("[Tutorial] Loading the steps");
        return false;
    }
}

void TutorialController::StartSteps() {
    const std::vector<const StepNode*> behind = StepsBehind();
    for (const StepNode* node : _nodes) {
        if (IndexOf(behind, node) >= 0) {
            PassStep(node->Id);
            CatchUp(*node);
        } else {
            _steps.emplace_back(*node, _mission, [this](StepInstance& step) { StepTriggered(step); });
        }
    }
    _running = {};
    for (StepInstance& step : _steps) step.Initialize();
}

Task<> TutorialController::StopAsync() {
    Stop();
    return NextFrame(_mission.Lifetime());
}

void TutorialController::Stop() {
    for (StepInstance& step : _steps) step.Shutdown();
    _running.Cancel();
    _pendingSteps.clear();
    _activeSteps.clear();
    _game.SetFlag<CActiveTutorialStep>(false);
    _locker.UnlockAll();
}

Task<> TutorialController::CompleteAllTutorialAsync() {
    co_await StopAsync();
    co_await Frames(5, _mission.Lifetime());
    co_await GiveBackControlAsync();
    const GuideActions closing = {std::make_shared<EnableSerializationAction>(true),
        std::make_shared<ChangeUIVisibilityAction>(std::nullopt, true),
        std::make_shared<SetMaxQuestCountAction>(PlayGameConfig::MaxVisibleQuestsTotal),
        std::make_shared<TutorialCompletedAction>()};
    for (const GuideAction& action : closing) co_await _guides.RunAsync(action);

    if (!_config) TryLoadSteps();
    for (const StepNode* node : _nodes)
        if (node->Tutorial) PassStep(node->Id);
    Log::Info("[Tutorial] Tutorial skipped!");
    co_await _guides.RunAsync(std::make_shared<EnableRemoteStorageAction>());
}

// Takes away what an unfinished step has left in the player's way.
Task<> TutorialController::GiveBackControlAsync() {
    if (_screens.IsInStack<TutorialDialogScreen>()) _screens.HideAsync<TutorialDialogScreen>(true).Forget();
    const GuideActions tidying = {std::make_shared<HideTooltipAction>(), std::make_shared<HideArrowAction>(),
        std::make_shared<LockInputAction>(false), std::make_shared<SetGameSpeedAction>(1.f)};
    for (const GuideAction& action : tidying) co_await _guides.RunAsync(action);
}

// Running steps

void TutorialController::StepTriggered(StepInstance& step) {
    Log::Info("[Tutorial] Add step to queue: #{0}", step.Id());
    AddOnce(_pendingSteps, &step);
    UpdatePendingSteps();
}

void TutorialController::UpdatePendingSteps() {
    if (_notices.HasNotices() || HasActiveStep()) return;
    const CancellationToken token = _running.Token();
    for (StepInstance* step : std::exchange(_pendingSteps, {}))
        if (!token.IsCancelled()) ExecuteStepAsync(*step, token).Forget();
}

Task<> TutorialController::ExecuteStepAsync(StepInstance& step, CancellationToken token) {
    Log::Info("[Tutorial] StepStarted: {0}", step);
    step.Shutdown();
    _profile.Save(false); // whoever leaves it in the middle comes back to this moment
    _activeSteps.push_back(&step);
    _game.SetFlag<CActiveTutorialStep>(true);
    // Camera and arrow are the step's now. One that asks for a screen has let the quest's guide end (IsCurrentScreen).
    _mission.Get<QuestHelperController>().Interrupt();
    bool hasFailed = false;
    try {
        co_await step.ExecuteAsync(token);
    } catch (...) {
        if (token.IsCancelled() || _mission.Intact().IsCancelled()) co_return;
        Log::Error("[Tutorial] Error in step: {0}", step);
        Log::Exception("[Tutorial] Running a step");
        hasFailed = true;
    }
    if (hasFailed) co_await GiveBackControlAsync();
    Log::Info("[Tutorial] StepCompleted: {0}", step);

    PassStep(step.Id());
    std::erase(_activeSteps, &step);
    if (_activeSteps.empty()) {
        _game.SetFlag<CActiveTutorialStep>(false);
        // An arrow that stays is at a button of the main screen, and the player may have opened a window meanwhile.
        if (!_screens.IsOnTop<IMainScreen>()) _guides.RunAsync(std::make_shared<HideArrowAction>()).Forget();
        _profile.Save(std::exchange(_needSaveAfterStep, false));
    }
    co_await _notices.DequeueAllAsync();
    if (!token.IsCancelled()) UpdatePendingSteps(); // the notices may outlast the mission
}

void TutorialController::PassStep(int stepId) { AddOnce(_game.Change<CPassedTutorialSteps>()->Value, stepId); }

// Skipped steps

// Those that are passed, and whatever the player has left out on the way to the last of them.
std::vector<const StepNode*> TutorialController::StepsBehind() const {
    const std::vector<int> passed = _game.GetValue<CPassedTutorialSteps>();
    int highest = 0; // of today's steps: a save may know others
    for (const StepNode* node : _nodes)
        if (IndexOf(passed, node->Id) >= 0) highest = std::max(highest, node->Id);
    std::vector<const StepNode*> behind = _nodes;
    std::erase_if(behind, [&](const StepNode* node) { return node->Id >= highest && IndexOf(passed, node->Id) < 0; });
    return behind;
}

// What there is on the main screen goes by how far the player has come: the step that brings a button may have been
// skipped, or have been played when it did not bring it yet.
void TutorialController::CatchUp(const StepNode& step) {
    for (const GuideAction& action : step.Actions) {
        const auto* lasting = dynamic_cast<const LastingAction*>(action.get());
        if (lasting && !lasting->IsDone(_mission.Get<GameTagsModel>())) _guides.RunAsync(action).Forget();
    }
}

} // namespace Client
