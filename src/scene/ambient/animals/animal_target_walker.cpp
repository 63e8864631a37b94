/*
 * Moves from point to point along random links, one hop for each action: turn, move, then a turn
 * to any heading. _lastTarget carries the place from one action to the next.
 */
#include "scene/ambient/animals/animal_target_walker.h"

#include "core/random_choice.h"
#include "engine/motion/tween.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Client {

using namespace Engine;

void AnimalTargetWalker::OnCreate() {
    std::vector<Ref<NodeLink>> links;
    for (const Ref<Transform>& point : _targetPoints) {
        for (const Ref<NodeLink>& link : point->Object().FindAll<NodeLink>()) links.push_back(link);
    }
    if (_randomTargetAtStart && !links.empty()) {
        _lastTarget = RandomItem(links)->End;
        Tm().SetPosition(_lastTarget->Position());
    } else if (!_targetPoints.empty()) {
        _lastTarget = _targetPoints.front();
    }
    if (_randomRotAtStart) Tm().SetLocalAngles(AnyHeading());
}

bool AnimalTargetWalker::ChooseTarget() {
    if (!_lastTarget) return false;
    // A target 1 or more away has not been reached, so it is kept: a walk that was broken off goes
    // on to the same point.
    if (glm::distance(Tm().Position(), _lastTarget->Position()) >= 1) return true;
    const std::vector<Ref<NodeLink>> links = _lastTarget->Object().FindAll<NodeLink>();
    if (!links.empty()) _lastTarget = RandomItem(links)->End;
    return !links.empty();
}

Task<> AnimalTargetWalker::ActionAsync(CancellationToken token) {
    if (token.IsCancelled() || !ChooseTarget()) co_return;
    const Ref<Transform> self = Tm();
    const Vec3 target = _lastTarget->Position(), back = self->Position() - target;
    // The heading points away from the target: from z 0 to a target at z 5, back.z is -5 and the
    // angle 180.
    const Vec3 heading(0, glm::degrees(std::atan2(back.x, back.z)), 0);
    const auto steadily = [](Tween tween) { return tween.BySpeed().Ease(Ease::Linear); };

    Tweens::KillTarget(*self); // the turn after the last hop
    co_await steadily(Tweens::Turn(*self, heading, _rotationSpeed)).Wait(token, OnCancel::Finish);
    // The object may be gone after a wait, so self is tested before it is used again.
    if (!self || token.IsCancelled()) co_return;
    co_await steadily(Tweens::Move(*self, target, _movingSpeed)).Wait(token, OnCancel::Finish);
    // This turn is not awaited, so the action is over while it still runs.
    if (self && !token.IsCancelled()) steadily(Tweens::Turn(*self, AnyHeading(), _rotationSpeed));
}

} // namespace Client
