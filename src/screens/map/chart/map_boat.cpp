/*
 * Makes the boat a child of its road, so that the road's points serve directly as local positions.
 * Sailing moors it at share 0, then a linear tween hands Place the shares up to 1.
 */
#include "screens/map/chart/map_boat.h"

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace Client {

void MapBoat::Moor(const MapPathView& road) {
    Tm().SetParent(&road.Tm(), Keep::Local);
    Tm().SetAsLastSibling();
    Place(road, 0);
}

Task<> MapBoat::SailAsync(Ref<MapPathView> road, CancellationToken token) {
    Moor(*road);
    _sounds->Play(_castOffSound);
    const auto move = [this, road](Vec4 share) { Place(*road, share.x); };
    co_await Tweens::Value(
        *this, [] { return Vec4(0); }, move, Vec4(1), road->Seconds())
        .Ease(Ease::Linear)
        .RealTime()
        .Wait(token);
    _sounds->Play(_landSound);
}

// The picture looks to the right. It comes about once the road clearly leads back.
void MapBoat::Place(const MapPathView& road, float share) {
    constexpr float lookAround = 0.04f, clearly = 0.2f;
    // PointAt clamps its share, so at the very start this is still the way from 0 to 0.04.
    const Vec3 way = road.PointAt(share + lookAround) - road.PointAt(share - lookAround);
    const float across = way.x / std::max(glm::length(way), 1.f);
    Tm().SetLocalPosition(road.PointAt(share));
    // A way of (-30, 40) has length 50 and gives -0.6, so the picture is mirrored. Between -0.2
    // and 0.2 it keeps the side it had.
    if (std::abs(across) > clearly) Tm().SetLocalScale({std::copysign(1.f, across), 1, 1});
}

} // namespace Client
