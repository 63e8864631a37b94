#include "guides/pointing/tutorial_arrow_3d.h"

#include "engine/scene/template.h"

namespace Client {

using namespace Engine;

void TutorialArrow3D::Show(const Transform& tip) {
    if (!_arrow) _arrow = Copy(Assets::Get<Template>("TutorialArrow3D"), &_works->Tm());
    _arrow->Tm().SetPosition(tip.Position());
    _arrow->SetActive(true);
}

void TutorialArrow3D::Hide() {
    if (_arrow) _arrow->SetActive(false);
}

} // namespace Client
