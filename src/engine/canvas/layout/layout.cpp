/*
 * Gathers the rectangles whose content has changed, then sizes them and places their children in
 * UpdateAll. Arranging changes sizes, which reports further rectangles through ContentChanged, so
 * rounds follow until none is left or the limit is reached. Within a rectangle, Fit goes first and
 * asks the group beside it for its ContentSize; the group then arranges the children in the size
 * that results.
 */
#include "engine/canvas/layout/layout.h"

#include "base/log.h"
#include "engine/canvas/graphics/graphic.h"
#include "engine/scene/behaviour_type.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

namespace {

constexpr float Endless = std::numeric_limits<float>::infinity();

// Waiting for UpdateAll. The flag _hasNewContent keeps a rectangle from standing here twice.
std::vector<Ref<RectTransform>> changed;

int Depth(const RectTransform& rect) {
    int depth = 0;
    for (const Transform* above = rect.Parent(); above; above = above->Parent()) ++depth;
    return depth;
}

} // namespace

void Layout::Describe(TypeRegistry& types) {
    BehaviourType<Layout>(types, "Engine.Layout");
    BehaviourType<LayoutGroup, Layout>(types, "Engine.LayoutGroup");
    BehaviourType<Line, LayoutGroup>(types, "Engine.Line")
        .Field("gap", &Line::_gap)
        .Field("pad", &Line::_pad)
        .Field("align", &Line::_align)
        .Field("reverse", &Line::_reverse);
    BehaviourType<Row, Line>(types, "Engine.Row");
    BehaviourType<Column, Line>(types, "Engine.Column");
    BehaviourType<Grow>(types, "Engine.Grow").Field("share", &Grow::_share);
    BehaviourType<Grid, LayoutGroup>(types, "Engine.Grid")
        .Field("cell", &Grid::_cell)
        .Field("gap", &Grid::_gap)
        .Field("columns", &Grid::_columns);
    BehaviourType<Fit, Layout>(types, "Engine.Fit").Field("width", &Fit::_width).Field("height", &Fit::_height);
}

// When to arrange what

void Layout::OnEnable() {
    // Counted, so that ContentChanged can pass over rectangles without an enabled layout.
    ++Rect()._layouts;
    ContentChanged(Tm());
}

void Layout::OnDisable() { --Rect()._layouts; }

void Layout::ContentChanged(Transform& place) {
    auto* rect = dynamic_cast<RectTransform*>(&place);
    // The order matters: the flag may only be set on a rectangle that is then listed. Set on one
    // without layouts, it would turn away every later change once a layout is enabled.
    if (!rect || rect->_layouts == 0 || std::exchange(rect->_hasNewContent, true)) return;
    changed.emplace_back(*rect);
}

// What is arranged may change the size of what it stands in, and of what stands in it. So this goes on until all fits,
// from the inside to the outside.
void Layout::UpdateAll() {
    constexpr int most = 20; // rounds; rectangles that depend on each other would never end
    for (int round = 0; round < most && !changed.empty(); ++round) {
        // Taken out first, as rebuilding adds to the list; what is added waits for the next round.
        std::vector<Ref<RectTransform>> now = std::exchange(changed, {});
        std::erase_if(now, [](const Ref<RectTransform>& rect) { return !rect; });
        // The deepest first, so that a parent measures children that already have their new size.
        std::ranges::sort(now, std::greater(), [](const Ref<RectTransform>& rect) { return Depth(*rect); });
        for (const Ref<RectTransform>& rect : now) {
            if (!rect) continue;
            // Cleared before the rebuild, so that a change during it can list the rectangle again.
            rect->_hasNewContent = false;
            RebuildLayout(*rect);
        }
    }

    // Or they would be arranged again and again in every frame.
    for (const Ref<RectTransform>& rect : std::exchange(changed, {})) {
        if (!rect) continue;
        rect->_hasNewContent = false;
        Log::Error(
            "{0} never comes to rest: its size and what stands in it depend on each other", rect->Object().FullPath());
    }
}

void RebuildLayout(RectTransform& rect) {
    // First its size, then what stands in it
    const Ref<Layout> layouts[] = {rect.Object().Find<Fit>(), rect.Object().Find<LayoutGroup>()};
    for (const Ref<Layout>& layout : layouts)
        if (layout && layout->IsEnabled()) layout->Arrange();
}

// Groups

std::vector<RectTransform*> LayoutGroup::Children() const {
    std::vector<RectTransform*> children;
    for (int i = 0; i < Tm().ChildCount(); ++i) {
        auto* child = dynamic_cast<RectTransform*>(&Tm().Child(i));
        if (child && child->Object().IsActiveSelf()) children.push_back(child);
    }
    return children;
}

void LayoutGroup::Put(RectTransform& child, Vec2 corner) const {
    // From the parent's pivot to the child's. In a parent 200 wide, a child of 50 at corner 0
    // stands at -100 + 25 = -75, with both pivots in the middle.
    const Vec2 place = corner - Rect().Pivot() * Rect().Size() + child.Pivot() * child.Size();
    child.SetLocalPosition({place, child.LocalPosition().z});
}

std::vector<RectTransform*> Line::Ascending() const {
    std::vector<RectTransform*> children = Children();
    // Children of a row already ascend, while a column begins at the top and so has its last child
    // lowest. Reversing a column therefore keeps the list as it is.
    if (_reverse != (Axis() == 1)) std::ranges::reverse(children);
    return children;
}

static float ShareOf(const RectTransform& child) {
    const Ref<Grow> grow = child.Object().Find<Grow>();
    return grow ? grow->Share() : 0;
}

// Children that grow add no length of their own, though their gaps count. Those stretched across
// are left out of the width across, since it comes from this rectangle itself. Lengths of 50 and
// 30 with a gap of 10 and a pad of 5 take 100.
Vec2 Line::ContentSize(float) const {
    const int along = Axis(), across = 1 - along;
    Vec2 size;
    const std::vector<RectTransform*> children = Children();
    for (const RectTransform* child : children) {
        if (ShareOf(*child) == 0) size[along] += child->Size()[along];
        const bool stretches = child->AnchorMin()[across] != child->AnchorMax()[across];
        if (!stretches) size[across] = std::max(size[across], child->Size()[across]);
    }
    if (!children.empty()) size[along] += _gap * static_cast<float>(children.size() - 1);
    return size + 2 * _pad;
}

void Line::Arrange() {
    const int along = Axis(), across = 1 - along;
    const std::vector<RectTransform*> children = Ascending();
    const Vec2 room = Rect().Size() - 2 * _pad;

    float shares = 0;
    for (const RectTransform* child : children) shares += ShareOf(*child);
    // ContentSize includes the padding that the room has already lost, so it is taken off again.
    float left = room[along] - (ContentSize(room.x)[along] - 2 * _pad);
    // With 120 left, shares of 1 and 2 get 40 and 80. A single share of 0.5 gets only 60, and the
    // alignment distributes the rest. Without room to spare they shrink to 0.
    const float each = std::max(left, 0.f) / std::max(shares, 1.f);
    for (RectTransform* child : children) {
        const float share = ShareOf(*child);
        if (share == 0) continue;
        Vec2 size = child->Size();
        size[along] = each * share;
        left -= size[along];
        child->SetSize(size);
    }

    Vec2 corner;
    // After the growing, since only what is still left shifts the line. It is negative when the
    // children are too long; centred, they then stick out equally at both ends.
    corner[along] = _pad + left * _align.Share[along];
    for (RectTransform* child : children) {
        corner[across] = _pad + (room - child->Size())[across] * _align.Share[across];
        Put(*child, corner);
        corner[along] += child->Size()[along] + _gap;
    }
}

int Grid::ColumnsIn(float width) const {
    if (_columns > 0) return _columns;
    // The last column needs no gap, so one is added to the width: 320 holds three cells of 100
    // with gaps of 10, as 330 / 110 is 3.
    const float fitting = std::floor((width + _gap) / std::max(_cell.x + _gap, 1.f));
    // The limit by children also makes the endless width from Fit a finite number before the cast.
    return static_cast<int>(std::clamp(fitting, 1.f, std::max(static_cast<float>(Tm().ChildCount()), 1.f)));
}

Vec2 Grid::ContentSize(float width) const {
    const int count = static_cast<int>(Children().size());
    if (count == 0) return {};
    // Rounds up: 7 children in 3 columns take 3 rows.
    const int columns = ColumnsIn(width), rows = (count + columns - 1) / columns;
    return Vec2(std::min(columns, count), rows) * (_cell + _gap) - _gap;
}

void Grid::Arrange() {
    const Vec2 size = Rect().Size();
    const int columns = ColumnsIn(size.x);
    const int count = static_cast<int>(Children().size());
    int index = 0;
    for (RectTransform* child : Children()) {
        const int row = index / columns;
        // With 7 children in 3 columns the last row has 2 vacant cells, so its child moves right
        // by one. A single row stays at the left.
        const int vacant = row > 0 ? std::max((row + 1) * columns - count, 0) : 0; // a short last row is centred
        const Vec2 place(static_cast<float>(index % columns) + static_cast<float>(vacant) / 2, row + 1);
        child->SetSize(_cell);
        // Rows count from the top but corners from the bottom, so the first row's lower edge is
        // the height less one cell.
        Put(*child, {place.x * (_cell.x + _gap), size.y + _gap - place.y * (_cell.y + _gap)});
        ++index;
    }
}

// Sizes

void Fit::Arrange() {
    const Ref<LayoutGroup> group = Object().Find<LayoutGroup>();
    const Ref<Graphic> graphic = Object().Find<Graphic>();
    if (!group && !graphic) return;
    const auto content = [&](float width) { return group ? group->ContentSize(width) : graphic->ContentSize(width); };
    // Whole units, or a text might find its own width too small by a hair.
    Vec2 size = Rect().Size();
    // The width comes first, measured without a limit, because the height of a text or grid
    // depends on it.
    if (_width) size.x = std::ceil(content(Endless).x);
    if (_height) size.y = std::ceil(content(size.x).y);
    Rect().SetSize(size);
}

} // namespace Engine
