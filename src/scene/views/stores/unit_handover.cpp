/*
 * Pairs things that vanish in one place with things that appear in another, and animates the way
 * between. Views queue arrivals and departures; Settle first lets waiting units hop from a
 * departure, and then lets boxes swallow what is left nearby. Arrivals without a partner grow in
 * after a few frames, and departures without one are dropped. A departure's frames count only from
 * its due time on.
 */
#include "scene/views/stores/unit_handover.h"

#include "base/time/clock.h"
#include "framework/assets/object_pool.h"
#include "scene/views/growing.h"

#include <glm/ext/quaternion_common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>

namespace Client {

using namespace Engine;

namespace {

constexpr float HandoverReach = 5.4f; // farther than any unit has to hop
// Counted in calls to Settle: an arrival that has been tried four times in vain grows in.
constexpr int HandoverPatience = 4;   // frames

// The length of the matrix's first column is the scale along X. It stands for the whole size, so
// things are taken to be evenly scaled.
float SizeInWorld(const Transform& thing) { return glm::length(Vec3(thing.ToWorldMatrix()[0])); }

// In an arc to the place where it stands now, wherever its parent takes that meanwhile.
void HopFrom(Transform& thing, Vec3 start, Quaternion turn, float size, float delay) {
    const Vec3 rest = thing.LocalPosition();
    const float way = glm::distance(start, thing.Position());
    // A way of 2 gives an arc 0.59 high that takes 0.34 seconds.
    const float height = 0.15f + 0.22f * way, seconds = 0.2f + 0.07f * way;
    // The size is in world terms but the scale set below is local, so the parent's size is divided
    // out.
    const float startScale = size / SizeInWorld(*thing.Parent());

    const auto fly = [=, &thing](Vec4 progress) {
        const float share = progress.x;
        const Transform& parent = *thing.Parent();
        thing.SetPosition(glm::mix(start, parent.ToWorld(rest), share) + Vec3(0, 4 * height * share * (1 - share), 0));
        thing.SetRotation(glm::slerp(turn, parent.Rotation(), share));
        thing.SetLocalScale(Vec3(glm::mix(startScale, 1.f, share)));
    };
    Tweens::Value(thing, [] { return Vec4(0); }, fly, Vec4(1), seconds).Ease(Ease::Linear).Delay(delay);
}

} // namespace

// It is not seen until it knows where it comes from.
void UnitHandover::Arrive(Transform& thing) {
    thing.SetLocalScale(Speck);
    _arrivals.push_back({thing});
}

void UnitHandover::ArriveAsBox(Transform& box) {
    Arrive(box);
    _arrivals.back().IsBox = true;
}

void UnitHandover::Leave(const Transform& thing) {
    // One that has not been seen yet would have no size.
    const float size = std::max(SizeInWorld(thing), SizeInWorld(*thing.Parent()));
    _departures.push_back({thing.Position(), thing.Rotation(), size, Clock::Time()});
}

void UnitHandover::LeaveLater(Vec3 place, Quaternion turn, float seconds) {
    _departures.push_back({place, turn, 1, Clock::Time() + seconds});
}

void UnitHandover::TakeBack(SceneObject& unit) {
    // Leave reads the parent's size, so it has to come before SetParent(nullptr).
    Leave(unit.Tm());
    _departures.back().Unit = unit;
    std::erase_if(_arrivals, [&](const Arrival& arrival) { return arrival.Thing.Get() == &unit.Tm(); });
    // A hop that is still running would look up the parent, which is gone after the next line.
    Tweens::KillTarget(unit.Tm());
    unit.Tm().SetParent(nullptr, Keep::World);
}

void UnitHandover::Settle() {
    for (const bool boxes : {false, true}) {
        std::erase_if(_arrivals, [&](Arrival& arrival) {
            if (!arrival.Thing) return true;
            if (arrival.IsBox != boxes) return false;
            if (boxes ? TryPack(*arrival.Thing) : TryHop(*arrival.Thing)) return true;
            if (++arrival.FramesWaited < HandoverPatience) return false;
            GrowIn(*arrival.Thing);
            return true;
        });
    }
    std::erase_if(_departures, [](Departure& departure) {
        if (departure.Due > Clock::Time() || ++departure.FramesWaited < HandoverPatience) return false;
        if (departure.Unit) ShrinkAway(*departure.Unit, departure.Place);
        return true;
    });
}

// What has left already goes before what a crane still holds.
bool UnitHandover::TryHop(Transform& thing) {
    const auto rank = [&](const Departure& departure) {
        const float way = glm::distance(departure.Place, thing.Position());
        // Compared from left to right: a unit that has already left 3 away goes before a crane's
        // at 1, and whatever is beyond reach comes last.
        return std::tuple(way > HandoverReach, departure.Due > Clock::Time(), way);
    };
    const auto from = std::ranges::min_element(_departures, {}, rank);
    if (from == _departures.end() || std::get<0>(rank(*from))) return false;

    HopFrom(thing, from->Place, from->Turn, from->Size, static_cast<float>(std::max(0.0, from->Due - Clock::Time())));
    // The arriving thing takes over from here, so the pooled unit can go at once. Only TakeBack
    // sets a Unit, and those are due immediately, so there is no delay to bridge.
    if (from->Unit) ObjectPool::Recycle(from->Unit, 0, ObjectPool::ClearParent);
    _departures.erase(from);
    return true;
}

bool UnitHandover::TryPack(Transform& box) {
    // One box takes all the units within reach and erases their entries, so a second box close by
    // does not get them again.
    const auto packed = std::erase_if(_departures, [&](const Departure& departure) {
        if (!departure.Unit || glm::distance(departure.Place, box.Position()) > HandoverReach) return false;
        ShrinkAway(*departure.Unit, box.Position() + Vec3(0, 0.3f, 0));
        return true;
    });
    if (packed > 0) GrowIn(box);
    return packed > 0;
}

} // namespace Client
