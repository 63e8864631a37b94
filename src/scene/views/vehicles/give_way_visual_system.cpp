#include "scene/views/vehicles/give_way_visual_system.h"

#include "base/time/clock.h"
#include "buildings/model/building_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/places/place_components.h"
#include "ecs/contexts/visual_context.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Client {

using namespace Engine;

namespace {

// The room that a kind of vehicle wants around its middle.
struct Berth {
    float Length, Width;
};
constexpr Berth BoatBerth{2.3f, 1.3f}, SkiffBerth{1.6f, 1.15f}, CartBerth{1.8f, 0.98f};

// Both go sideways, never back: so neither blocks the other, and two at one stop lie side by side.
void GiveWay(Transform& one, Transform& other, Berth berth) {
    constexpr float rate = 30;      // of what is missing, in a second
    constexpr float headOn = 0.05f; // closer to one line than this, they keep to the right
    const Vec3 apart = one.Position() - other.Position();
    if (glm::length(apart) > 2 * berth.Length) return;

    const Vec3 ahead = one.Forward(), othersAhead = other.Forward();
    const Vec3 along = glm::normalize(ahead + (glm::dot(ahead, othersAhead) < 0 ? -othersAhead : othersAhead));
    const Vec3 right(along.z, 0, -along.x);
    const float aside = glm::dot(apart, right);

    // They begin to part a little before they meet.
    const float nearness = 1 - glm::smoothstep(0.7f, 1.3f, std::abs(glm::dot(apart, along)) / berth.Length);
    const float missing = berth.Width * nearness - std::abs(aside);
    if (missing < 0.001f) return;

    const Vec3 step = (aside < -headOn ? -right : right) * (missing / 2 * std::min(1.f, rate * Clock::Delta()));
    one.SetPosition(one.Position() + step);
    other.SetPosition(other.Position() - step);
}

void KeepApart(Group& vehicles, Berth berth) {
    for (const Entity& one : vehicles) {
        const Ref<Transform> view = VisualContext::FirstOrDefaultView<VMovableTransform>(one);
        for (const Entity& other : vehicles) {
            if (!view || &other == &one) break; // each pair once
            if (const auto othersView = VisualContext::FirstOrDefaultView<VMovableTransform>(other))
                GiveWay(*view, *othersView, berth);
        }
    }
}

} // namespace

GiveWayVisualSystem::GiveWayVisualSystem(GameContext& game)
    : _boats(game.AllOf<CSunBoat, COpened>()),
      _skiffs(game.AllOf<CGatherer, COpened>()),
      _carts(game.AllOf<CWheelTransport, COpened>()) {}

void GiveWayVisualSystem::Execute() {
    KeepApart(_boats, BoatBerth);
    KeepApart(_skiffs, SkiffBerth);
    KeepApart(_carts, CartBerth);
}

} // namespace Client
