#pragma once

#include "engine/scene/transform.h"

#include <array>

namespace Engine {

class Camera;

// The place of an object on a canvas: a rectangle that holds on to its parent's by two anchors.
//
// The anchors are shares of the parent's size, from its lower left corner. Where they fall together, the rectangle is
// as large as `SizeDelta` and stands at `AnchoredPosition` from them; where they lie apart, it stretches between them,
// and SizeDelta is what it has more. Its own middle, for turning and scaling, is the pivot.
class RectTransform : public Transform {
public:
    using Transform::Transform;

    static RectTransform& Of(const SceneObject& object); // throws InvalidOperationError when it has none

    Vec2 AnchorMin() const { return _anchorMin; }
    Vec2 AnchorMax() const { return _anchorMax; }
    Vec2 Pivot() const { return _pivot; }
    Vec2 AnchoredPosition() const { return _anchoredPosition; }
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    void SetSizeDelta(Vec2 size);
    void SetAnchoredPosition(Vec2 position);

    // Fills the parent, but for a margin.
    void Fill(float margin = 0);

    Vec2 Size() const { return _size; }
    void SetSize(Vec2 size); // whatever the anchors are

    // Lower left, upper left, upper right, lower right.
    std::array<Vec2, 4> LocalCorners() const;
    std::array<Vec3, 4> WorldCorners() const;

    // From the lower edges up to, but not on, the upper ones.
    bool Contains(Vec2 localPoint) const;

    // Where a point of the screen lies in the plane of the rectangle.
    Vec2 ScreenToLocal(Vec2 point, const Camera& camera) const;

    void CopyPlace(const Transform& other) override;

private:
    void OnPlaced() override;
    void OnParentChanged() override { Arrange(); }
    void OnChildrenChanged() override;
    void Arrange();
    Vec2 AnchorPoint() const;
    const RectTransform* ParentRect() const;

    Vec2 _anchorMin{0.5f}, _anchorMax{0.5f}, _pivot{0.5f};
    Vec2 _sizeDelta{100}, _anchoredPosition;
    Vec2 _size{100};
    bool _isArranging = false;

    friend class Layout;
    int _layouts = 0; // how many layouts this rectangle has
    bool _hasNewContent = false;
};

} // namespace Engine
