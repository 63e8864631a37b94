#include "ui/input/first_sight.h"

#include "base/time/clock.h"

#include <algorithm>
#include <utility>

namespace Vantor {

void FirstSight::Begin(Engine::SceneObject& view, float seconds) {
    Engine::Ref<FirstSight> sight = view.Find<FirstSight>();
    if (!sight) sight = view.Add<FirstSight>();
    sight->_seconds = std::max(sight->_seconds, seconds);
    if (sight->IsActive()) sight->OnEnable();
}

void FirstSight::OnEnable() { _end = std::max(_end, Clock::Real() + std::exchange(_seconds, 0.f)); }

} // namespace Vantor
