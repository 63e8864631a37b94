/*
 * Sets the time before which a view refuses fingers; Admits compares it with the moment a finger
 * came down.
 */
#include "ui/input/first_sight.h"

#include "base/time/clock.h"

#include <utility>

namespace Vantor {

void FirstSight::Begin(Engine::SceneObject& view) {
    Engine::Ref<FirstSight> sight = view.Find<FirstSight>();
    if (!sight) sight = view.Add<FirstSight>();
    sight->_isToBegin = true;
    // A view that is active already gets no further OnEnable, so it is called by hand. A hidden
    // one keeps the flag until it is shown.
    if (sight->IsActive()) sight->OnEnable();
}

void FirstSight::OnEnable() {
    // Clearing the flag lets one Begin count once: showing the view again later does not start a
    // new wait.
    if (std::exchange(_isToBegin, false)) _end = Clock::Real() + Seconds;
}

} // namespace Vantor
