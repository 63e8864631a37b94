/*
 * Switches a building among its prepared bodies by object name, and plays a tween, with particles
 * if there are any, a few frames after being asked.
 */
#include "scene/views/buildings/upgrading/grade_perform.h"

#include "base/tasks/waits.h"
#include "scene/views/visual_components.h"

#include <algorithm>

namespace Client {

void GradePerformEcsComponent::AddToEntity(Entity& visual) { visual.Set<VMiniGradeView>(*this); }

bool GradePerformEcsComponent::HasBody(std::string_view name) const {
    return std::ranges::any_of(_bodies, [&](const auto& body) { return body && body->Name() == name; });
}

void GradePerformEcsComponent::ReplaceBody(std::string_view name) {
    // A name that matches none hides every body, so HasBody should be asked first.
    for (const auto& body : _bodies) body->SetActive(body->Name() == name);
}

void GradePerformEcsComponent::AnimateBuilding() { AnimateSoonAsync().Forget(); }

Task<> GradePerformEcsComponent::AnimateSoonAsync() {
    co_await Frames(3, Lifetime()); // a body that has just come is at rest by then
    // Starts from the beginning even if an earlier pop has left the animation elsewhere.
    _gradeAnimation->Rewind();
    _gradeAnimation->Play();
    if (_gradeParticles) _gradeParticles->Play();
}

} // namespace Client
