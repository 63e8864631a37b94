/*
 * Keeps one copy of the arrow template under the works root, made at the first showing and
 * afterwards only moved, turned and switched on or off. The new tip is stored before Placed is
 * raised, so listeners can read it.
 */
#include "guides/pointing/tutorial_arrow_3d.h"

#include "engine/scene/template.h"

namespace Client {

using namespace Engine;

void TutorialArrow3D::Show(const Transform& tip) {
    if (!_arrow) _arrow = Copy(Assets::Get<Template>("TutorialArrow3D"), &_works->Tm());
    _tip = tip.Position();
    _arrow->Tm().SetPosition(*_tip);
    _arrow->Tm().SetRotation(Quaternion(Vec3(0, 1, 0), tip.Up()) * _works->Tm().Rotation());
    _arrow->Tm().Child("Room")->Object().SetActive(tip.Up().y > 0.99f); // it leans beside a price, which has to stay
    _arrow->SetActive(true);
    Placed.Raise();
}

void TutorialArrow3D::Hide() {
    _tip.reset();
    if (_arrow) _arrow->SetActive(false);
}

} // namespace Client
