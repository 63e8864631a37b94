#pragma once

#include "engine/canvas/layout/rect_transform.h"

namespace Vantor {

// Where a rectangle is put before it is animated: it then grows and turns about its middle.
namespace AnimExt {

// Over all of its parent.
inline void FullScreen(Engine::RectTransform& target, bool resetScale) {
    if (resetScale) target.SetLocalScale(Vec3(1));
    target.SetPivot(Vec2(0.5f));
    target.Fill();
    target.SetLocalPosition({});
}

// Without a size, holding on to its parent's middle.
inline void Center(Engine::RectTransform& target, bool resetScale) {
    if (resetScale) target.SetLocalScale(Vec3(1));
    target.SetAnchors(Vec2(0.5f), Vec2(0.5f));
    target.SetPivot(Vec2(0.5f));
    target.SetSizeDelta({});
}

} // namespace AnimExt

} // namespace Vantor
