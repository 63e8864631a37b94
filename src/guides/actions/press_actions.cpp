#include "guides/actions/press_actions.h"

#include "base/time/clock.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "economy/finance/finance_processor.h"
#include "engine/input/box_collider.h"
#include "guides/actions/finding.h"
#include "guides/pointing/guide_anchors.h"
#include "guides/pointing/tutorial_arrow.h"
#include "guides/pointing/tutorial_arrow_3d.h"
#include "scene/camera/camera_move.h"
#include "scene/views/visual_components.h"
#include "ui/screens/screen_manager.h"

namespace Client {

using namespace Engine;

namespace {

constexpr double PatienceSeconds = 3; // with a target that is out of reach
constexpr float FlightBackSeconds = 0.5f;

// Takes an arrow away when the action ends, however that is.
template <class Arrow> struct ArrowGuard {
    Arrow* Shown;
    ~ArrowGuard() {
        if (Shown) Shown->Hide();
    }
};

Vec2 PlaceOnScreen(const Transform& target) {
    return Vec2(UIExtensions::CameraOf(target.Object()).WorldToScreen(target.Position()));
}

} // namespace

// Leaves only the target in reach until it has had its taps, or is gone. `point` is called at first and whenever the
// target has moved on the screen. The camera fetches one on the island that is out of sight; one that stays hidden or
// off the screen is logged and given up, or the lock would never open.
static Task<> WaitForTapsAsync(Container& mission, ScreenLockTag tag, Ref<Transform> target, int amount,
    std::function<void()> point, CancellationToken token) {
    auto& locker = mission.Get<ScreenLocker>();
    const ScreenLock lock(locker, tag);
    int taps = 0;
    const Subscription counting = locker.LockAreaClick.Subscribe([&taps] { ++taps; });

    std::optional<Vec2> laidAt;
    double lastInReach = Clock::Real();
    while (target && taps < amount) {
        // The camera may still be drawn back into its bounds, a vehicle drives on, a window grows with a purchase.
        const bool isShown = target->Object().IsActive();
        const Vec2 place = PlaceOnScreen(*target);
        if (isShown && (!laidAt || glm::distance(place, *laidAt) >= 1 || !locker.IsFocusOnScreen())) {
            laidAt = place;
            point();
            locker.LockScreen(tag, target->Object());
        }

        if ((isShown && locker.IsFocusOnScreen()) || !locker.IsLocked())
            lastInReach = Clock::Real();
        else if (Clock::Real() - lastInReach > PatienceSeconds)
            co_return Log::Error("[Tutorial] Nobody can press {0}", target->Object().FullPath());
        else if (isShown && &UIExtensions::CameraOf(target->Object()) != &mission.Get<UICamera>())
            co_await mission.Get<CameraMove>().TargetByPositionWithTimeAsync(target, FlightBackSeconds, token);

        co_await NextFrame(token);
    }
}

// The same for something on the island, and with its arrow.
static Task<> WaitForTapsOnIslandAsync(
    Container& mission, ScreenLockTag tag, DbEntityId id, int amount, bool needArrow, CancellationToken token) {
    const Ref<Transform> target = mission.Get<GuideAnchors>().FindObjectWithId(id);
    if (!target) co_return Log::Error("Cant find transform for DbEntityId = {0}", id);
    if (target->Object().FindBelow<BoxCollider>(Hidden::Skip).empty()) // the lock would never open
        co_return Log::Error("Cannot find BoxCollider in object {0}", target->Object().FullPath());

    const Entity* visual = FindEntity<VTutorialArrow3dRefPoint, VLogicRefId>(mission.Get<VisualContext>(), id);
    const Ref<Transform> tip = visual ? visual->GetValue<VTutorialArrow3dRefPoint>() : Ref<Transform>();
    if (needArrow && !tip) Log::Error("Cant find ref transform for 3d arrow. DbEntityId = {0}", id);

    const ArrowGuard<TutorialArrow3D> arrow{needArrow ? &mission.Get<TutorialArrow3D>() : nullptr};
    const auto point = [&] {
        if (arrow.Shown && tip) arrow.Shown->Show(*tip);
    };
    co_await WaitForTapsAsync(mission, tag, target, amount, point, token);
}

Task<> PressButtonAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    co_await mission.Get<ScreenManager>().WaitForAllAnimAsync(token);
    const Ref<Transform> button = mission.Get<GuideAnchors>().FindObject(_anchor, _number);
    if (!button) {
        const std::string number = _number ? "#" + std::to_string(*_number) : "";
        co_return Log::Error("Cannot find tutorial object {0} {1}", Enums::Name(_anchor), number);
    }

    const ScreenLockTag tag("PressButtonAction");
    const ScreenLock lock(mission.Get<ScreenLocker>(), tag);
    const ArrowGuard<TutorialArrow> arrow{_side ? &mission.Get<TutorialArrow>() : nullptr};
    if (_side) co_await NextFrame(token); // its window is laid out by then
    const auto point = [&] {
        if (_side) arrow.Shown->Show(*button, *_side, TutorialArrowLayer::OverUI);
    };
    co_await WaitForTapsAsync(mission, tag, button, _amount.value_or(1), point, token);
}

Task<> PressObjectAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    co_await mission.Get<ScreenManager>().WaitForAllAnimAsync(token);
    co_await WaitForTapsOnIslandAsync(
        mission, ScreenLockTag("PressObjectAction"), DbEntityId(_entityId), _amount, _needArrow, token);
}

static DbEntityId SlotOfManagerToPromote(GameContext& game, const FinanceProcessor& finance) {
    for (const Entity& manager : game.AllOf<CManager>()) {
        if (CanUpgradeManager(game, manager, finance))
            return GetBuildingSlotDef(*GetSlotForManager(game, manager))->SlotId;
    }
    throw ArgumentError("No manager can be promoted", "id");
}

Task<> PressBuildingToUpgradeManagerAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    co_await mission.Get<ScreenManager>().WaitForAllAnimAsync(token);
    const DbEntityId slot = SlotOfManagerToPromote(mission.Get<GameContext>(), mission.Get<FinanceProcessor>());

    const ScreenLockTag tag("PressBuildingToUpgradeManagerAction");
    const ScreenLock lock(mission.Get<ScreenLocker>(), tag);
    const Entity* visual = FindEntity<VTutorialObjectRefPoint, VLogicRefId>(mission.Get<VisualContext>(), slot);
    if (!visual)
        Log::Error("No view for EntityID: {0} ", slot);
    else if (const Ref<Transform> middle = visual->GetValue<VTutorialObjectRefPoint>())
        co_await mission.Get<CameraMove>().TargetByPositionWithTimeAsync(middle->Position(), 1, token);
    else
        Log::Error("No transform ref for focus. Visual: {0}", *visual);
    token.ThrowIfCancelled();

    co_await WaitForTapsOnIslandAsync(mission, tag, slot, 1, true, token);
}

} // namespace Client
