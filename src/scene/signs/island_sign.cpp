/*
 * Shows, moves and hides a sign by tweens on its own transform, and reckons the screen area it
 * would take at a given place. An enabled sign is listed in _all at scale 0 until SetPlace or
 * SetHeld brings it up.
 */
#include "scene/signs/island_sign.h"

#include "engine/scene/behaviour_type.h"
#include "scene/signs/sign_cover.h"

#include <glm/common.hpp>

namespace Client {

using namespace Engine;

void IslandSign::Describe(TypeRegistry& types) {
    BehaviourType<IslandSign>(types, "Client.Scene.Signs.IslandSign")
        .Field("_card", &IslandSign::_card)
        .Field("_leeway", &IslandSign::_leeway)
        .Field("_leewayDown", &IslandSign::_leewayDown)
        .Field("_givesWay", &IslandSign::_givesWay);
}

void SignCover::Describe(TypeRegistry& types) { BehaviourType<SignCover>(types, "Client.Scene.Signs.SignCover"); }

void IslandSign::OnCreate() {
    // Read before OnEnable sets the scale to 0, as the sign later grows back to these values.
    _usualPlace = Tm().LocalPosition();
    _usualScale = Tm().LocalScale();
}

void IslandSign::OnEnable() {
    _all.push_back(this);
    _isHeld = false;
    _isNew = true;
    _place = {};
    Tweens::KillTarget(Tm());
    Tm().SetLocalScale(Vec3(0));
}

void IslandSign::OnDisable() {
    // The list holds bare pointers, so a sign must leave it here.
    std::erase(_all, this);
    Tweens::KillTarget(Tm());
}

void IslandSign::SetPlace(std::optional<Vec2> place) {
    const bool wasHidden = !_place;
    // The first call after enabling goes on even if the place is unchanged, and clears _isNew
    // either way.
    if (!std::exchange(_isNew, false) && place == _place) return;
    _place = place;
    constexpr float seconds = 0.2f;
    Tweens::KillTarget(Tm());
    if (!place) {
        Tweens::Scale(Tm(), Vec3(0), seconds).Ease(Ease::InQuad);
        return;
    }
    const Vec3 target = _usualPlace + Vec3(*place, 0);
    // A hidden sign appears at its new place; only a visible one slides there.
    if (wasHidden)
        Tm().SetLocalPosition(target);
    else
        Tweens::MoveLocal(Tm(), target, seconds).Ease(Ease::InOutQuad);
    Tweens::Scale(Tm(), _usualScale, seconds).Ease(Ease::OutQuad);
}

void IslandSign::SetHeld(bool isHeld) {
    _isHeld = isHeld;
    // Released, it stays where it is until the next SetPlace.
    if (!isHeld) return;
    _isNew = false;
    if (!_place) _place = Vec2(0);
    Tweens::KillTarget(Tm());
    Tm().SetLocalPosition(_usualPlace + Vec3(*_place, 0));
    Tm().SetLocalScale(_usualScale);
}

// From the card to the sign's own point, where its tail ends. What throbs between the two does not count.
IslandSign::Area IslandSign::AreaAt(Vec2 place, const Camera& camera) const {
    // A card of 100 by 40 with its pivot in the middle and its position at (0, 60) reaches from
    // (-50, 40) to (50, 80). With the sign's own point added, the area starts at (-50, 0).
    Vec2 low = -_card->Pivot() * _card->Size();
    for (const Transform* part = &*_card; part != &Tm(); part = part->Parent()) low += Vec2(part->LocalPosition());
    // Uses the usual place and scale, so a running tween does not alter the result.
    const Vec2 high = glm::max(low + _card->Size(), Vec2(0)), start = Vec2(_usualPlace) + place, scale(_usualScale);
    const auto seen = [&](Vec2 corner) {
        return Vec2(camera.WorldToScreen(Tm().Parent()->ToWorld({start + corner * scale, _usualPlace.z})));
    };
    return {seen(glm::min(low, Vec2(0))), seen(high)};
}

} // namespace Client
