#include "guides/pointing/tutorial_arrow_3d.h"

#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/scene/template.h"

#include <algorithm>

namespace Client {

using namespace Engine;

// A slot's tip is high enough for any machine. Over a low one the arrow would seem to mean what lies behind, so it
// comes down to the roof.
static Vec3 OnRoof(const Transform& tip) {
    constexpr float lowestRoof = 1, gap = 0.15f;
    float roof = lowestRoof;
    for (const auto& part : tip.Parent()->Object().FindBelow<MeshRenderer>(Hidden::Skip))
        roof = std::max(roof, part->Bounds().Max.y);
    Vec3 place = tip.Position();
    if (roof > lowestRoof) place.y = std::min(place.y, roof + gap);
    return place;
}

void TutorialArrow3D::Show(const Transform& tip) {
    if (!_arrow) _arrow = Copy(Assets::Get<Template>("TutorialArrow3D"), &_works->Tm());
    const bool leans = tip.Up().y < 0.99f; // beside a price, which has to stay
    _tip = leans ? tip.Position() : OnRoof(tip);
    _arrow->Tm().SetPosition(*_tip);
    _arrow->Tm().SetRotation(Quaternion(Vec3(0, 1, 0), tip.Up()) * _works->Tm().Rotation());
    _arrow->Tm().Child("Room")->Object().SetActive(!leans);
    _arrow->SetActive(true);
    Placed.Raise();
}

void TutorialArrow3D::Hide() {
    _tip.reset();
    if (_arrow) _arrow->SetActive(false);
}

} // namespace Client
