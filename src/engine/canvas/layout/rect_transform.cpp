/*
 * Works out the size and local position of a rectangle from its anchors, pivot, size delta and
 * anchored position. The setters store a value and call Arrange, which reads the parent's size and
 * then goes down through the child rectangles. A move made directly on the transform takes the
 * opposite way: OnPlaced derives the anchored position from it. A new size is also told to the
 * object and to the parent's layouts.
 */
#include "engine/canvas/layout/rect_transform.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/layout/layout.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene_object.h"

#include <glm/common.hpp>

#include <utility>

namespace Engine {

const RectTransform* RectTransform::ParentRect() const { return dynamic_cast<const RectTransform*>(Parent()); }

RectTransform& RectTransform::Of(const SceneObject& object) {
    if (auto* rect = dynamic_cast<RectTransform*>(&object.Tm())) return *rect;
    throw InvalidOperationError(object.FullPath() + " has no rectangle");
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    _anchorMin = min;
    _anchorMax = max;
    Arrange();
}
void RectTransform::SetPivot(Vec2 pivot) {
    if (_pivot == pivot) return;
    _pivot = pivot;
    Arrange();
    Object().TellRectChanged(); // its corners lie elsewhere in its own space
}
void RectTransform::SetSizeDelta(Vec2 size) {
    if (_sizeDelta == size) return;
    _sizeDelta = size;
    Arrange();
}
void RectTransform::SetAnchoredPosition(Vec2 position) {
    if (_anchoredPosition == position) return;
    _anchoredPosition = position;
    Arrange();
}

void RectTransform::Fill(float margin) {
    // Once for each of two opposite sides: a margin of 20 in a parent 300 wide leaves 260.
    _sizeDelta = Vec2(-2 * margin);
    _anchoredPosition = {};
    SetAnchors({0, 0}, {1, 1});
}

// In this order, so that setting the size that it has changes nothing.
void RectTransform::SetSize(Vec2 size) { SetSizeDelta(_sizeDelta + (size - _size)); }

void RectTransform::CopyPlace(const Transform& other) {
    Transform::CopyPlace(other);
    const auto* rect = dynamic_cast<const RectTransform*>(&other);
    if (!rect) return;
    // The size itself is not copied; Arrange derives it from this rectangle's own parent.
    _anchorMin = rect->_anchorMin;
    _anchorMax = rect->_anchorMax;
    _pivot = rect->_pivot;
    _sizeDelta = rect->_sizeDelta;
    _anchoredPosition = rect->_anchoredPosition;
    Arrange();
}

// From the parent's pivot to the point that the anchored position counts from.
Vec2 RectTransform::AnchorPoint() const {
    const RectTransform* parent = ParentRect();
    if (!parent) return {};
    // With anchors apart, the pivot picks the point between them. Both at 1 in a parent 200 wide
    // with a central pivot give 100.
    return parent->_size * (glm::mix(_anchorMin, _anchorMax, _pivot) - parent->_pivot);
}

// Works out size and place anew, and those of all that hold on to this rectangle.
void RectTransform::Arrange() {
    const RectTransform* parent = ParentRect();
    // Anchors at 0 and 1 in a parent of 300 with a delta of -40 give 260; without a parent the
    // delta is the size.
    const Vec2 size = _sizeDelta + (parent ? parent->_size * (_anchorMax - _anchorMin) : Vec2());
    const bool hasChanged = std::exchange(_size, size) != size;

    // Keeps OnPlaced from deriving the anchored position from the very place that is being set
    // from it.
    _isArranging = true;
    SetLocalPosition(Vec3(AnchorPoint() + _anchoredPosition, LocalPosition().z));
    _isArranging = false;

    // Even when the size is the same, since the children's anchor points also depend on this
    // pivot. The new size must be stored by now, as they read it.
    for (const Ref<Transform>& child : Children()) {
        if (auto* rect = dynamic_cast<RectTransform*>(child.Get())) rect->Arrange();
    }
    if (!hasChanged) return;
    Object().TellRectChanged();
    if (Parent()) Layout::ContentChanged(*Parent());
}

void RectTransform::OnChildrenChanged() {
    if (!Object().IsActive()) return;
    Layout::ContentChanged(*this);
    Canvas::ChangedBelow(Object());
}

// Somebody has moved the object itself, so the anchored position follows.
void RectTransform::OnPlaced() {
    if (!_isArranging) _anchoredPosition = Vec2(LocalPosition()) - AnchorPoint();
}

std::array<Vec2, 4> RectTransform::LocalCorners() const {
    // The pivot is the origin: a size of 100 with a pivot of 0.25 reaches from -25 to 75.
    const Vec2 min = -_pivot * _size, max = min + _size;
    return {min, Vec2(min.x, max.y), max, Vec2(max.x, min.y)};
}

std::array<Vec3, 4> RectTransform::WorldCorners() const {
    std::array<Vec3, 4> corners;
    for (std::size_t i = 0; i < corners.size(); ++i) corners[i] = ToWorld(Vec3(LocalCorners()[i], 0));
    return corners;
}

bool RectTransform::Contains(Vec2 point) const {
    const Vec2 min = -_pivot * _size, max = min + _size;
    // Half open, so that a point on the edge between two neighbours belongs to one of them only.
    return point.x >= min.x && point.y >= min.y && point.x < max.x && point.y < max.y;
}

Vec2 RectTransform::ScreenToLocal(Vec2 point, const Camera& camera) const {
    const Ray ray = camera.ScreenRay(point);
    // A ray that misses the plane counts at its own start. A rectangle scaled to nothing can give
    // coordinates that are not finite, which ScrollArea checks for.
    const float distance = ray.MeetPlane(Position(), Forward()).value_or(0);
    return Vec2(ToLocal(ray.At(distance)));
}

} // namespace Engine
