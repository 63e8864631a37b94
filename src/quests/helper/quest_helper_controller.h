#pragma once

#include "base/services/service_hooks.h"
#include "guides/base_action.h"
#include "quests/quest.h"
#include "ui/locker/screen_lock.h"

namespace Vantor {
class GameTagsModel;
class IDbContext;
class ITutorialStepController;
class ScreenManager;
} // namespace Vantor

namespace Client {

class CoreModel;
class GuideRunner;
class QuestsController;
class TutorialArrow;

// What to point at for an idle player who follows that quest, or who has none left.
std::optional<QuestHint> HintFor(const IQuestTask* followed);

// Shows the way to a quest: when the player asks for it, and with a hint when the main screen has not been touched for
// a while, unless a lesson has left an arrow. The arrow that this leaves goes with the next touch, or when a window
// comes or goes.
class QuestHelperController : public IInitializable, public ITickable, public IDisposable {
public:
    QuestHelperController(QuestsController& quests, GuideRunner& guides, const IDbContext& configs,
        const CoreModel& core, const GameTagsModel& tags, ScreenManager& screens, ScreenLocker& locker,
        const ITutorialStepController& tutorial, const TutorialArrow& arrow)
        : _quests(quests),
          _guides(guides),
          _configs(configs),
          _core(core),
          _tags(tags),
          _screens(screens),
          _locker(locker),
          _tutorial(tutorial),
          _arrow(arrow) {}

    // Hints come only between these two. Both end a guide that is under way.
    void Start();
    void Stop();

    // Runs the actions one after another, with the screen locked, in the place of whatever ran before. A failure or a
    // cancellation ends them and reaches the caller; the lock never outlasts them.
    Task<> ExecuteActionsAsync(GuideActions actions);
    bool IsRunningActions() const { return _lock.has_value(); }
    void Interrupt(); // ends a guide that is under way, and takes away the arrow that one has left

    void Initialize() override;
    void Tick() override;
    void Dispose() override;

private:
    static inline const ScreenLockTag LockTag{"QuestHelperController"};

    bool IsInTutorialStep() const;
    float Timeout() const;
    void PointAt(QuestHint hint);
    Task<> HideArrowAsync();
    void StopActions();

    QuestsController& _quests;
    GuideRunner& _guides;
    const IDbContext& _configs;
    const CoreModel& _core;
    const GameTagsModel& _tags;
    ScreenManager& _screens;
    ScreenLocker& _locker;
    const ITutorialStepController& _tutorial;
    const TutorialArrow& _arrow;

    float _tutorialDelay = 0, _delay = 0; // idle seconds before a hint: until the tutorial is completed, and after
    float _timer = 0;
    bool _canExecute = false;
    bool _helperIsActive = false; // a hint or a guide has begun, and the player has not touched the screen since
    CancellationSource _actions;
    std::optional<ScreenLock> _lock; // while they run
    Subscription _screenShown, _screenHidden;
};

} // namespace Client
