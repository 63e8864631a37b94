#pragma once

#include "engine/canvas/layout/anchor.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"

#include <vector>

namespace Engine {

// Arranges rectangles by what stands in them. Layout files have short forms for these behaviours:
//
//     { "name": "_card", "rect": { "size": [1200, 0] }, "column": { "gap": 24, "pad": 40 }, "fit": { "height": true },
//       "children": […] }
//
// Whatever has changed is arranged anew at the end of the frame.
class Layout : public Behaviour {
public:
    static void Describe(TypeRegistry& types); // all that stand in this header

    // What stands in a rectangle has another size, or there is more or less of it.
    static void ContentChanged(Transform& place);

    static void UpdateAll(); // once a frame

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnRectChanged() override { ContentChanged(Tm()); }

    RectTransform& Rect() const { return RectTransform::Of(Object()); }

private:
    friend void RebuildLayout(RectTransform& rect);
    virtual void Arrange() = 0;
};

// Arranges a rectangle at once, for those who cannot wait: its own size, and the places of what stands right in it.
// Whoever needs more than that begins with the children.
void RebuildLayout(RectTransform& rect);

// The base of those that put the children into their places. Children that are switched off take no room.
class LayoutGroup : public Layout {
public:
    virtual Vec2 ContentSize(float width) const = 0; // what all of them take, where there is so much width

protected:
    std::vector<RectTransform*> Children() const;
    void Put(RectTransform& child, Vec2 corner) const; // its lower left one, from that of this rectangle
};

// The children one after another, by their sizes.
class Line : public LayoutGroup {
public:
    Vec2 ContentSize(float width) const override;

private:
    friend class Layout;
    virtual int Axis() const = 0;
    void Arrange() override;
    std::vector<RectTransform*> Ascending() const; // by their places along the axis

    float _gap = 0; // between two of them
    float _pad = 0; // around them all
    Anchor _align;  // where they stand in the room that is left
    bool _reverse = false;
};

class Row : public Line { // from left to right
    int Axis() const override { return 0; }
};
class Column : public Line { // from top to bottom
    int Axis() const override { return 1; }
};

// On a child of a row or column: takes a share of the room that the others leave, whatever its own size is.
class Grow : public Behaviour {
public:
    float Share() const { return _share; } // all of the room goes to those that grow if their shares reach 1

private:
    friend class Layout;
    float _share = 0;
};

// The children in cells of equal size, row by row from the upper left.
class Grid : public LayoutGroup {
public:
    Vec2 ContentSize(float width) const override;

private:
    friend class Layout;
    void Arrange() override;
    int ColumnsIn(float width) const;

    Vec2 _cell{100};
    float _gap = 0;
    int _columns = 0; // 0: as many as there is room for
};

// Makes the rectangle as large as its row, column, grid, text or picture.
class Fit : public Layout {
private:
    friend class Layout;
    void Arrange() override;

    bool _width = false, _height = false;
};

} // namespace Engine
