#include "ui/dormant/ui_dock_in_safe_area.h"

#include <algorithm>
#include <utility>
#include <vector>

using namespace Engine;

namespace Vantor {

void UIDockInSafeArea::UpdateWindowPosition() {
    if (!_root) _root = Object().FindAbove<UIRootView>();
    if (!_root) return;

    UIExtensions::RecursiveUpdateLayout(Tm()); // one that fits its content has no size yet in its first frame

    // A window that is about to pop in from nothing counts with the size that it will have.
    RectTransform& bounds = _boundsTm ? *_boundsTm : RectTransform::Of(Object());
    std::vector<std::pair<Transform*, Vec3>> shrunk;
    for (Transform* place = &bounds; place; place = place->Parent()) {
        if (place->LocalScale().y != 0) continue;
        shrunk.emplace_back(place, place->LocalScale());
        place->SetLocalScale(Vec3(1));
    }

    const UIExtensions::Rect window = UIExtensions::GetWorldRect(bounds);
    const UIExtensions::Rect safe = _root->SafeAreaRect();
    const float up = window.Min.y < safe.Min.y ? safe.Min.y - window.Min.y : std::min(safe.Max.y - window.Max.y, 0.f);
    if (up != 0) Tm().SetPosition(Tm().Position() + Vec3(0, up, 0));

    for (const auto& [place, scale] : shrunk) place->SetLocalScale(scale);
}

} // namespace Vantor
