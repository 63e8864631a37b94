#include "ui/input/first_sight.h"

#include "base/time/clock.h"

#include <utility>

namespace Vantor {

void FirstSight::Begin(Engine::SceneObject& view, float seconds) {
    Engine::Ref<FirstSight> sight = view.Find<FirstSight>();
    if (!sight) sight = view.Add<FirstSight>();
    sight->_seconds = seconds;
    sight->_isToBegin = true;
    if (sight->IsActive()) sight->OnEnable();
}

Task<> FirstSight::WaitForEndAsync(const Engine::SceneObject& view, CancellationToken token) {
    const Engine::Ref<FirstSight> sight = view.Find<FirstSight>();
    return WaitUntil([=] { return !sight || (!sight->_isToBegin && Clock::Real() >= sight->_end); }, std::move(token));
}

void FirstSight::OnEnable() {
    if (std::exchange(_isToBegin, false)) _end = Clock::Real() + _seconds;
}

} // namespace Vantor
