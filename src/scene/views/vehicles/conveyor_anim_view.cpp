/*
 * Animates the cranes of a conveyor: the main one carries a unit from a store to the set-down
 * point, and an unload crane swings out to a load and back. LoadResource and UnloadResource start
 * a coroutine and return without waiting for it; StopAsync cancels both. Bags on the cranes stand
 * in for the goods, while StoredResEcsComponent hides the real units and is told where and when
 * they are let go. EqualSteps deals out the time, so that late frames do not add up over a run.
 */
#include "scene/views/vehicles/conveyor_anim_view.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "engine/motion/tween.h"
#include "framework/helpers/game_object_extensions.h"
#include "scene/views/stores/stored_res.h"
#include "scene/views/vehicles/travel_line.h"
#include "scene/views/visual_components.h"

#include <glm/trigonometric.hpp>

#include <cmath>

namespace Client {

using namespace Engine;

namespace {

// Deals out the seconds of an animation to steps of equal length. One that begins a part of a frame late is shorter.
class EqualSteps {
public:
    // Next has to be called exactly count times: with fewer calls the run ends early, with more it
    // goes on past its end.
    EqualSteps(float seconds, int count) : _end(Clock::Time() + seconds), _step(seconds / count), _stepsLeft(count) {}

    // What is left, less the steps still to come: with 8 seconds in 8 steps, a second step that
    // begins at 1.02 gets 6.98 - 6 = 0.98.
    float Next() { return std::max(0.f, SecondsLeft() - _step * static_cast<float>(--_stepsLeft)); }
    float SecondsLeft() const { return static_cast<float>(_end - Clock::Time()); }

private:
    const double _end;
    const float _step;
    int _stepsLeft;
};

float BearingFrom(const Transform& crane, Vec3 point) {
    const Vec3 way = point - crane.Position();
    // Degrees about Y, counted from the +Z axis: a point along +X gives 90.
    return glm::degrees(std::atan2(way.x, way.z));
}

} // namespace

void ConveyorAnimViewEcsComponent::AddToEntity(Entity& visual) { visual.Set<VConveyorAnimView>(*this); }

void ConveyorAnimViewEcsComponent::Check() const {
    if (_unloadCranes.size() != _unloadCranesBags.size()) throw FormatError("Each of the _unloadCranes needs a bag");
}

void ConveyorAnimViewEcsComponent::OnCreate() {
    _craneResBag->SetActive(false);
    _unloadedResBag->SetActive(false);
    SetActive(_unloadCranesBags, false);
    // Noted once at the start, since UnloadAsync has to find its way back to these angles even if
    // an earlier swing was cut short.
    for (std::size_t i = 0; i < _unloadCranes.size(); ++i)
        _unloadCranesRests.push_back({_unloadCranes[i]->Angles(), _unloadCranesBags.at(i)->Tm().Position()});
}

void ConveyorAnimViewEcsComponent::LoadResource(float duration, Ref<StoredResEcsComponent> store) {
    _loading = {};
    LoadAsync(duration, store, _loading.Token()).Forget();
}

void ConveyorAnimViewEcsComponent::UnloadResource(float duration, int index, Ref<StoredResEcsComponent> load) {
    _unloading = {};
    if (index < std::ssize(_unloadCranes)) UnloadAsync(duration, index, load, _unloading.Token()).Forget();
}

Task<> ConveyorAnimViewEcsComponent::StopAsync(CancellationToken) {
    _loading.Cancel();
    _unloading.Cancel();
    return {};
}

Task<> ConveyorAnimViewEcsComponent::LoadAsync(
    float duration, Ref<StoredResEcsComponent> store, CancellationToken token) {
    if (!store->TopAnchor()) co_await EndOfFrame(token); // what has come in it is not yet shown
    // The store may have gone during the wait, so it is tested anew.
    if (!store || !store->TopAnchor()) co_return Log::Error("There is no res to load");
    EqualSteps steps(duration, 8);
    _craneResBag->SetActive(false);
    _unloadedResBag->SetActive(false);

    // The top of the stack may change meanwhile.
    Vec3 liftPoint;
    // Asked again before each move towards the stack. Once the store is empty or gone, the last
    // known point is kept, so the crane can finish its way.
    const auto aim = [&] {
        if (const Ref<Transform> top = store ? store->TopAnchor() : Ref<Transform>())
            liftPoint = top->Position() + _loadTargetOffset;
        return liftPoint;
    };
    co_await TurnTo(aim(), steps.Next(), token);
    co_await MoveHookAlong(aim(), steps.Next(), token);
    co_await MoveHookTo(aim().y, steps.Next(), token);
    // Three of the eight steps are over, so of 8 seconds 5 are left. The unit thus counts as let
    // go when the whole run ends, not when the bag is set down; between the two, _unloadedResBag
    // shows it.
    if (store) store->LiftTopUnit(_resBagUnloadPos->Position(), steps.SecondsLeft());
    _craneResBag->SetActive(true);

    co_await MoveHookTo(_backConstraintTr->Position().y, steps.Next(), token);
    co_await MoveHookAlong(_backConstraintTr->Position(), steps.Next(), token);
    co_await TurnTo(_rotStartPosTr->Position(), steps.Next(), token);
    co_await MoveHookTo(_resBagUnloadPos->Position().y + _unloadTargetOffsetY, steps.Next(), token);
    _craneResBag->SetActive(false);
    _unloadedResBag->SetActive(true);

    co_await MoveHookTo(_rotStartPosTr->Position().y, steps.Next(), token);
    _unloadedResBag->SetActive(false);
}

Task<> ConveyorAnimViewEcsComponent::UnloadAsync(
    float duration, int index, Ref<StoredResEcsComponent> load, CancellationToken token) {
    EqualSteps steps(duration, 2);
    const Ref<Transform> derrick = _unloadCranes[index];
    const Rest rest = _unloadCranesRests[index];
    SetActive(_unloadCranesBags, false);

    // A load along +X has a bearing of 90 and gives a Y angle of 0. The other two angles stay as
    // they are at rest.
    const Vec3 aboveLoad(rest.Angles.x, BearingFrom(*derrick, load->Tm().Position()) - 90, rest.Angles.z);
    co_await Tweens::Turn(*derrick, aboveLoad, steps.Next()).Ease(Ease::Linear).Wait(token);
    while (load && load->TopAnchor()) load->LiftTopUnit(rest.BagPlace, steps.SecondsLeft());
    // The loop above comes to an end because each lifted unit is hidden and TopAnchor moves on to
    // the next. One bag now stands for the whole load, and the units are due when the crane is
    // back.
    _unloadCranesBags[index]->SetActive(true);

    co_await Tweens::Turn(*derrick, rest.Angles, steps.Next()).Ease(Ease::Linear).Wait(token);
    _unloadCranesBags[index]->SetActive(false);
}

Task<bool> ConveyorAnimViewEcsComponent::TurnTo(Vec3 point, float seconds, CancellationToken token) {
    return Tweens::Turn(Tm(), _rotOffset + Vec3(0, BearingFrom(Tm(), point), 0), seconds)
        .Ease(Ease::Linear)
        .Wait(token);
}

Task<bool> ConveyorAnimViewEcsComponent::MoveHookAlong(Vec3 point, float seconds, CancellationToken token) {
    const Vec3 goal = NearestBetween(*_backConstraintTr, *_forwardConstraintTr, point);
    return Tweens::Move(*_target, goal, seconds).Ease(Ease::Linear).Wait(token);
}

Task<bool> ConveyorAnimViewEcsComponent::MoveHookTo(float height, float seconds, CancellationToken token) {
    // std::clamp needs the down constraint to be no higher than the top one. Vec3(goal) fills all
    // three axes, but only Y is moved.
    const float goal = std::clamp(height, _downConstraintTr->Position().y, _topConstraintTr->Position().y);
    return Tweens::Move(*_target, Vec3(goal), seconds, Axes::Y).Ease(Ease::Linear).Wait(token);
}

} // namespace Client
