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

static bool TapsOn(const Touch::HeardTap& tap) { return !tap.HasPaused && Touch::LastTap() > tap.Time; }

// For how long after the tap nothing counts where something else has come.
static float Wait(const Touch::HeardTap& tap, const SceneObject* target) {
    const bool isForSale = target && target->FindAbove<ForSale>();
    if (isForSale && tap.HasLed) return 0;
    const float seconds = isForSale ? FirstSight::SecondsForSale : FirstSight::SecondsAfterTap;
    return TapsOn(tap) ? 2 * seconds : seconds;
}

bool FirstSight::IsTooEarly(const Finger& finger, const SceneObject* target) {
    for (const Transform* part = target ? &target->Tm() : nullptr; part; part = part->Parent()) {
        const Ref<FirstSight> sight = part->Object().Find<FirstSight>();
        if (sight && finger.StartTime < sight->_end) return true;
    }

    const auto& tap = Touch::LastHeard();
    const float thumb = static_cast<float>(App::ScreenSize.x) / 6; // 11 mm on most phones
    if (!tap || glm::distance(finger.Start, tap->Point) > thumb / 2) return false;
    const double seconds = finger.StartTime - tap->Time;
    if (target && tap->Button && target->Tm().IsBelow(tap->Button->Tm()))
        return seconds < (TapsOn(*tap) ? SecondsForSale : SecondsForNext) && SellsTheNext(*tap);
    return seconds < Wait(*tap, target) && HasSomethingElseCome(*tap);
}

} // namespace Engine
