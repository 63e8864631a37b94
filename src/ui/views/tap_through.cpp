#include "ui/views/tap_through.h"

using namespace Engine;

namespace Vantor {

// Looked for at once: when the click comes, the closing window has locked the screen. What stands on the island stays
// out of it, or a tap that should only close the window would buy a building.
void TapThrough::OnPointerDown(const Finger& finger) {
    _behind = {};
    const Transform& window = *Tm().Parent();
    for (const Ref<Graphic>& hit : Pointer::HitsAt(finger.Position)) {
        if (hit->Tm().IsBelow(window)) continue;
        if (hit->Tm().IsBelow(*window.Parent())) _behind = hit->Object().FindAbove<Button>();
        return;
    }
}

void TapThrough::OnPointerClick(const Finger& finger) {
    if (const Ref<Button> behind = std::exchange(_behind, {})) behind->OnPointerClick(finger);
}

} // namespace Vantor
