/*
 * Points an arrow at the next step of a quest when the player has been idle for a while, and runs
 * guides that lead the player somewhere under a lock. Tick drives the hint, and
 * ExecuteActionsAsync the guides; both share the arrow, the timer and the flag _helperIsActive. A
 * tutorial step takes the arrow away from both hints and screen changes. StopActions is the common
 * way back, and Start must be called before any hint appears.
 */
#include "quests/helper/quest_helper_controller.h"

#include "base/time/clock.h"
#include "data/definitions/db_context.h"
#include "engine/input/touch.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/settings/global_consts_definition.h"
#include "guides/actions/arrow_actions.h"
#include "guides/guide_runner.h"
#include "guides/pointing/tutorial_arrow.h"
#include "quests/helper/quest_helper_definition.h"
#include "quests/quests_controller.h"
#include "ui/input/ui_input_extensions.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"
#include "ui/tutorial/tutorial_step_controller.h"

namespace Client {

std::optional<QuestHint> HintFor(const IQuestTask* followed) {
    // With no task, or one that is completed, the hint is at the panel. An unfinished task may
    // still give no hint, and then no arrow is shown.
    return followed && followed->Status() < QuestTaskStatus::Completed ? followed->Hint() : AtPanel;
}

void QuestHelperController::Initialize() {
    _tutorialDelay = _configs.Unique<GlobalConstsDefinition>()->QHelperTutorialTimeoutSec;
    // The last row that fits wins, so the rows must come in rising order of their missions: with
    // rows for 1, 3 and 5, mission 4 takes the delay of 3.
    for (const QuestHelperDefinition* row : _configs.All<QuestHelperDefinition>())
        if (row->Mission->Index <= _core.CurrentMissionDef()->Index) _delay = row->Delay;

    const auto hideArrow = [this](const UIScreen&) {
        // A running guide may open screens itself, so its arrow is left alone, as is the
        // tutorial's.
        if (!IsRunningActions() && !IsInTutorialStep()) HideArrowAsync().Forget();
    };
    _screenShown = _screens.BeforeScreenShown.Subscribe(hideArrow);
    _screenHidden = _screens.BeforeScreenHidden.Subscribe(hideArrow);
}

void QuestHelperController::Dispose() {
    _screenShown.End();
    _screenHidden.End();
    Stop();
}

void QuestHelperController::Start() {
    StopActions();
    _canExecute = true;
}

void QuestHelperController::Stop() {
    StopActions();
    _canExecute = false;
}

// The hint

void QuestHelperController::Tick() {
    const bool mayHint = _canExecute && _tags.Has(GameTags::Visibility::QuestHelper) && !IsInTutorialStep();
    // Any press starts the wait anew, and so does whatever forbids hints.
    if (!mayHint || UiInputExtensions::IsUserAnytherePressed()) {
        _timer = 0;
        // The exchange clears the flag, so the arrow is hidden once and not in every frame of a
        // press. While actions run the flag stays set, for the arrow is theirs.
        if (!IsRunningActions() && std::exchange(_helperIsActive, false) && !IsInTutorialStep())
            HideArrowAsync().Forget();
        return;
    }
    // Time counts only with the main screen on top; another screen sets it back to zero.
    _timer = _screens.IsOnTop<IMainScreen>() ? _timer + Clock::Delta() : 0;
    if (_timer <= Timeout() || _helperIsActive || _arrow.Tip()) return;
    if (const std::optional<QuestHint> hint = HintFor(_quests.GetFollowedTask())) PointAt(*hint);
}

// The arrow is the tutorial's then: it points at the only button that can be pressed.
bool QuestHelperController::IsInTutorialStep() const { return _tutorial.HasActiveStep(); }

float QuestHelperController::Timeout() const {
    return _tags.Has(GameTags::TutorialCompleted) ? _delay : _tutorialDelay;
}

// Without a lock, for it may come up while the player reaches for a button.
void QuestHelperController::PointAt(QuestHint hint) {
    // Set before the guide starts, so that the next Tick does not start a second one.
    _helperIsActive = true;
    _guides.RunAsync(std::make_shared<ShowArrowAction>(hint.Anchor, hint.Side, 0)).Forget();
}

// Running actions

Task<> QuestHelperController::ExecuteActionsAsync(GuideActions actions) {
    // Also ends a guide that is still running, since hiding the arrow stops the actions. An empty
    // list thus only clears the arrow.
    if (_helperIsActive) co_await HideArrowAsync();
    if (actions.empty()) co_return;

    // Taken after the hiding above, which replaces _actions: an earlier token would belong to the
    // run that was just stopped.
    const CancellationToken token = _actions.Token();
    _helperIsActive = true;
    _lock.emplace(_locker, LockTag);
    try {
        for (const GuideAction& action : actions) co_await _guides.RunAsync(action, token);
        co_await NextFrame(token);
        // Checked again after the last wait, so that a cancelled guide does not pass on a touch.
        token.ThrowIfCancelled();
        Engine::Touch::LeadOn(); // who has been led to something for sale can buy it at once
    } catch (...) {
        if (!token.IsCancelled())
            _lock.reset(); // who cancels has unlocked, and the lock may be the next guide's by now
        throw;
    }
    // Only the lock goes. The flag stays set, so the arrow remains and no hint replaces it until a
    // press or an interruption.
    _lock.reset();
}

void QuestHelperController::Interrupt() {
    if (std::exchange(_helperIsActive, false)) HideArrowAsync().Forget();
}

Task<> QuestHelperController::HideArrowAsync() {
    // Stops first, so that the old guide cannot go on to move the arrow after it is hidden.
    StopActions();
    return _guides.RunAsync(std::make_shared<HideArrowAction>());
}

void QuestHelperController::StopActions() {
    // A fresh source cancels the old token and serves the next run. The lock is released here at
    // once, without waiting for the cancelled task to notice.
    _actions = {};
    _lock.reset();
    _timer = 0;
}

} // namespace Client
