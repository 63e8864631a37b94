#include "engine/input/first_sight.h"

#include "base/time/clock.h"
#include "engine/app.h"
#include "engine/canvas/input/button.h"
#include "engine/input/for_sale.h"
#include "engine/scene/behaviour_type.h"

#include <glm/geometric.hpp>

#include <utility>

namespace Engine {

void ForSale::Describe(TypeRegistry& types) { BehaviourType<ForSale>(types, "Engine.ForSale"); }

void FirstSight::Begin(SceneObject& view) {
    Ref<FirstSight> sight = view.Find<FirstSight>();
    if (!sight) sight = view.Add<FirstSight>();
    sight->_isToBegin = true;
    if (sight->IsActive()) sight->OnEnable();
}

void FirstSight::OnEnable() {
    if (std::exchange(_isToBegin, false)) _end = Clock::Real() + Seconds;
}

// What nobody sees, such as a lock, has not come.
static bool HasSomethingElseCome(const Touch::HeardTap& tap) {
    for (const Ref<Graphic>& hit : Pointer::HitsAt(tap.Point)) {
        if (tap.Button && hit->Tm().IsBelow(tap.Button->Tm())) return false;
        if (!dynamic_cast<const EmptyGraphic*>(hit.Get())) return true;
    }
    return !tap.IsInScene;
}

bool FirstSight::IsTooEarly(const Finger& finger, const SceneObject* target) {
    const Ref<FirstSight> sight = target ? target->FindAbove<FirstSight>() : Ref<FirstSight>();
    if (sight && finger.StartTime < sight->_end) return true;

    const auto& tap = Touch::LastHeard();
    const float thumb = static_cast<float>(App::ScreenSize.x) / 6; // 11 mm on most phones
    if (!tap || glm::distance(finger.Start, tap->Point) > thumb / 2) return false;
    const double seconds = finger.StartTime - tap->Time;
    if (target && &target->Tm() == _shade.Get()) return seconds < SecondsForSale;
    if (tap->HasLed) return false;
    if (!target || !target->FindAbove<ForSale>()) return seconds < SecondsAfterTap && HasSomethingElseCome(*tap);
    if (tap->Button && target->Tm().IsBelow(tap->Button->Tm())) // it may sell the next thing now, for another price
        return seconds < SecondsForSale && tap->Button->Find<Button>()->Words() != tap->Words;
    const bool tapsOn = finger.StartTime - Touch::LastLift() < Pause;
    return seconds < (tapsOn ? SecondsWhileTappingOn : SecondsForSale) && HasSomethingElseCome(*tap);
}

} // namespace Engine
