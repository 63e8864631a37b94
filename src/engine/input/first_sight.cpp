#include "engine/input/first_sight.h"

#include "base/time/clock.h"
#include "engine/app.h"
#include "engine/canvas/input/button.h"
#include "engine/input/for_sale.h"
#include "engine/scene/behaviour_type.h"

#include <glm/geometric.hpp>

#include <algorithm>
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

// Such as "+1 cart", which sells the third one now, for another price. Levels are much the same, and can be held.
static bool SellsTheNext(const Touch::HeardTap& tap) {
    const Ref<Button> button = tap.Button->FindAbove<ForSale>() ? tap.Button->Find<Button>() : Ref<Button>();
    return button && button->Words() != tap.Words;
}

static bool TapsOn(const Finger& finger, const Touch::HeardTap& tap) {
    return Touch::LastTap() > tap.Time && finger.StartTime - Touch::LastTap() < FirstSight::Pause;
}

bool FirstSight::IsTooEarly(const Finger& finger, const SceneObject* target) {
    const Ref<FirstSight> sight = target ? target->FindAbove<FirstSight>() : Ref<FirstSight>();
    if (sight && finger.StartTime < sight->_end) return true;

    const auto& tap = Touch::LastHeard();
    const float thumb = static_cast<float>(App::ScreenSize.x) / 6; // 11 mm on most phones
    if (!tap || glm::distance(finger.Start, tap->Point) > thumb / 2) return false;
    const double seconds = finger.StartTime - tap->Time;
    if (target && tap->Button && target->Tm().IsBelow(tap->Button->Tm()))
        return seconds < (TapsOn(finger, *tap) ? SecondsForSale : SecondsForNext) && SellsTheNext(*tap);
    return seconds < Wait(*tap, finger, target) && HasSomethingElseCome(*tap);
}

// For how long after the tap, where something else has come.
float FirstSight::Wait(const Touch::HeardTap& tap, const Finger& finger, const SceneObject* target) {
    const auto isBelow = [&](const Ref<Button>& button) { return button && target->Tm().IsBelow(button->Tm()); };
    if (target && std::ranges::any_of(_closeButtons, isBelow)) return SecondsForSale;
    if (tap.HasLed) return 0;
    const float seconds = target && target->FindAbove<ForSale>() ? SecondsForSale : SecondsAfterTap;
    return TapsOn(finger, tap) ? 2 * seconds : seconds;
}

} // namespace Engine
