/*
 * Turns the tree below a canvas into a flat list of graphics in drawing order, then joins their
 * meshes into groups that are drawn together. An update takes the cheapest way that still gives
 * the right picture: it collects and joins anew after a change in the tree, rewrites single
 * graphics in their old place while they fit, and falls back to joining everything as soon as one
 * does not. All joined corners are in the space of the canvas, so moving the whole canvas only
 * needs another matrix. Touches are answered from the same list, read backwards.
 */
#include "engine/canvas/canvas_picture.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/graphics/clip_area.h"
#include "engine/drawing/renderers/renderer.h"

#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <ranges>

namespace Engine {

namespace {

bool IsWithin(const Box& box, const Box& room) {
    return glm::all(glm::greaterThanEqual(box.Min, room.Min)) && glm::all(glm::lessThanEqual(box.Max, room.Max));
}

// With a scale of 0 along some axis the matrix has no inverse, so this is asked before places are
// worked out or points are taken into the rectangle.
bool HasShrunkToNothing(const RectTransform& rect) { return glm::determinant(glm::mat3(rect.ToWorldMatrix())) == 0; }

// Neither straight nor by quarter turns.
bool IsTilted(const glm::mat4& place) {
    // This is where the graphic's x axis points in the canvas. Straight or turned by 90 degrees,
    // one of the two parts is about 0; at 30 degrees they are 0.87 and 0.5, which counts as
    // tilted.
    const Vec2 x = glm::abs(Vec2(place[0]));
    return std::min(x.x, x.y) > 0.0001f * std::max(x.x, x.y);
}

// Takes a graphic's corners from their own space to another.
auto Mover(const GraphicMesh& mesh, const glm::mat4& place) {
    // The rim widens the outer corners of pictures in their own space, before they are moved, and
    // takes the texture coordinates along so that the picture is not stretched. Graphics that are
    // not tilted get the default border instead.
    return [x = Vec3(place[0]), y = Vec3(place[1]), z = Vec3(place[2]), start = Vec3(place[3]),
               size = glm::length(Vec3(place[1])),
               rim = IsTilted(place) ? mesh.Rim : GraphicMesh::Border()](Vertex vertex) {
        Vec3 at = vertex.Position;
        if (vertex.Normal.x == float(CornerPart::Picture)) {
            const Vec2 outwards(vertex.Normal.y, vertex.Normal.z);
            at += Vec3(outwards * rim.Size, 0);
            vertex.Uv += outwards * rim.Map;
        }
        vertex.Position = x * at.x + y * at.y + z * at.z + start;
        vertex.Normal.y *= size; // the height of the writing
        return vertex;
    };
}

// A mesh that needs no texture gets along with whichever one the group has.
bool IsSame(const std::shared_ptr<const Texture>& own, const std::shared_ptr<const Texture>& needed) {
    return !needed || own == needed;
}

} // namespace

CanvasPicture::CanvasPicture(const Canvas& canvas) : _canvas(canvas), _rect(canvas.Rect()) {}

void CanvasPicture::Update() {
    if (std::exchange(_hasChanged, false)) {
        Collect();
        return Join();
    }
    // Move comes before Renew, since Renew writes the corners with the place that Move has just
    // worked out. A graphic that has only moved is therefore written again too. The first one that
    // fails ends the loop, as Join goes through all of them anyway.
    bool hasMoved = false; // perhaps with the whole canvas
    for (Piece& piece : _pieces) {
        const Graphic& graphic = *piece.Graphic;
        if (graphic._isBuilt && !graphic._hasMoved) continue;
        hasMoved = hasMoved || graphic._hasMoved;
        if ((graphic._hasMoved && !Move(piece)) || !Renew(piece)) return Join();
    }
    if (hasMoved || _order != _canvas.Order()) Show();
}

// What there is

void CanvasPicture::Collect() {
    // New pieces start without groups and forget what was learned about their room, such as being
    // restless or growing.
    _pieces.clear();
    _clips.clear();
    _beginsAnew = false;
    CollectFrom(_rect, -1);
}

void CanvasPicture::CollectFrom(const RectTransform& rect, int clip) {
    const SceneObject& object = rect.Object();
    if (!object.IsActive()) return;
    const Ref<Canvas> canvas = object.Find<Canvas>();
    if (canvas && canvas.Get() != &_canvas) {
        // The inner canvas has a picture of its own, so its whole branch is left out here. What
        // follows must not join a group from before it, or it would be drawn beneath the inner
        // canvas.
        _beginsAnew = true;
        return;
    }
    if (const Ref<ClipArea> area = object.Find<ClipArea>(); area && area->IsActive()) {
        // An outer area is always entered before the ones inside it, so its index is lower. Join
        // relies on this when it builds the shapes in a single pass.
        _clips.push_back({&rect, clip, {}});
        clip = static_cast<int>(_clips.size()) - 1;
    }
    if (const Ref<Graphic> graphic = object.Find<Graphic>(); graphic && graphic->IsActive())
        _pieces.push_back({graphic.Get(), &rect, clip, std::exchange(_beginsAnew, false)});
    // This comes after the object's own graphic, so the break applies to its children and to what
    // follows them.
    if (object.Find<Renderer>()) _beginsAnew = true;
    for (int i = 0; i < rect.ChildCount(); ++i) {
        // A child without a rectangle is passed over together with everything below it.
        if (const auto* child = dynamic_cast<const RectTransform*>(&rect.Child(i))) CollectFrom(*child, clip);
    }
}

void CanvasPicture::AddHits(Vec2 point, const Camera& camera, std::vector<Ref<Graphic>>& hits) {
    // The mark stays set, so the next Update still collects and joins.
    if (_hasChanged) Collect(); // the meshes can wait
    for (const Piece& piece : _pieces | std::views::reverse) {
        if (!piece.Graphic->TakesInput() || HasShrunkToNothing(*piece.Rect)) continue;
        if (piece.Rect->Contains(piece.Rect->ScreenToLocal(point, camera)) && !IsClippedAt(point, camera, piece.Clip))
            hits.emplace_back(*piece.Graphic);
    }
}

bool CanvasPicture::IsClippedAt(Vec2 point, const Camera& camera, int clip) const {
    // A point has to lie in every area on the way outwards; missing one of them is enough to be
    // clipped.
    for (; clip >= 0; clip = _clips[clip].Outer) {
        const RectTransform& rect = *_clips[clip].Rect;
        if (!rect.Contains(rect.ScreenToLocal(point, camera))) return true;
    }
    return false;
}

// All of it

// What a growing graphic may come to fill. The gloss of a progress bar fills the bar, which itself grows.
static const RectTransform& FrameOf(const RectTransform& rect) {
    const auto* frame = dynamic_cast<const RectTransform*>(rect.Parent());
    if (!frame) return rect;
    // A parent of the same size grows along with its child and gives no limit. A gloss of 200 x 20
    // in a filling of 200 x 20 in a bar of 600 x 20 gets the bar.
    return frame->Size() == rect.Size() ? FrameOf(*frame) : *frame;
}

void CanvasPicture::Join() {
    _groupCount = _firstOpen = 0;
    for (Piece& piece : _pieces) piece.Group = nullptr;
    // A canvas without extent has no inverse matrix. It keeps no groups, and nothing is drawn.
    if (!HasShrunkToNothing(_rect)) {
        const glm::mat4 fromWorld = glm::inverse(_rect.ToWorldMatrix());
        for (Clip& clip : _clips) {
            std::array<Vec3, 4> corners = clip.Rect->WorldCorners();
            for (Vec3& corner : corners) corner = Vec3(fromWorld * Vec4(corner, 1));
            // Starts from the finished shape of the area around it, so each shape already holds
            // all the limits further out.
            clip.Shape = clip.Outer < 0 ? Outline() : _clips[clip.Outer].Shape;
            clip.Shape.Add(corners);
        }
        for (Piece& piece : _pieces) {
            piece.Place = fromWorld * piece.Rect->ToWorldMatrix();
            Add(piece);
        }
    }
    // Groups are reused from one join to the next; those beyond the count are left over from a
    // fuller picture and go away here.
    _groups.resize(_groupCount);
    Show();
}

void CanvasPicture::Add(Piece& piece) {
    Graphic& graphic = *piece.Graphic;
    if (!graphic._isBuilt) graphic.BuildAnew();
    graphic._hasMoved = false;
    // Closes all groups so far. It happens before the early returns, so that even a graphic with
    // nothing to draw passes the break on to those after it.
    if (piece.BeginsAnew) _firstOpen = _groupCount;

    const GraphicMesh& mesh = graphic._mesh;
    piece.Seen = Outline::Part::All;
    if (mesh.Indices.empty()) return;
    // The rectangle in its own space, where the pivot is at 0: a size of 200 x 100 with a pivot in
    // the middle goes from -100, -50 to 100, 50.
    const Vec2 size = piece.Rect->Size(), corner = -piece.Rect->Pivot() * size;
    const Box area{{corner, 0}, {corner + size, 0}};
    // Compares with the bounds of earlier joins, so it has to come before the new area is added to
    // them.
    piece.Grows = piece.Grows || (piece.IsRestless && !IsWithin(area, piece.Bounds));
    piece.Bounds.Add(area);
    piece.Bounds.Add(graphic._bounds);
    const Box room = piece.Bounds.In(piece.Place);
    if (piece.Clip >= 0) piece.Seen = _clips[piece.Clip].Shape.Holds(room);
    if (piece.Seen == Outline::Part::None) return;

    constexpr float spare = 0.15f; // of its size: enough for a button that throbs
    // A restless graphic 100 wide gets 15 more on either side, and can move or swell within these
    // 130 without another join.
    const Vec3 margin = piece.IsRestless ? Vec3(spare * Vec2(room.Size()), 0.01f) : Vec3();
    piece.Room = {room.Min - margin, room.Max + margin};
    if (piece.Grows && piece.Rect != &_rect) {
        const RectTransform& frame = FrameOf(*piece.Rect);
        const Vec2 first = -frame.Pivot() * frame.Size();
        const glm::mat4 place = glm::inverse(_rect.ToWorldMatrix()) * frame.ToWorldMatrix();
        piece.Room.Add(Box{{first, -0.01f}, {first + frame.Size(), 0.01f}}.In(place));
    }
    piece.Group = &GroupFor(piece, piece.Room);
    Triangles& all = piece.Group->Shape.Change();
    piece.FirstVertex = all.Vertices.size();
    piece.FirstIndex = all.Indices.size();
    // Only a graphic that is seen whole gets a reserved stretch of the buffers, which Renew can
    // write into later. The room never shrinks here, so what Renew has asked for is kept.
    if (piece.Seen == Outline::Part::All) {
        piece.VertexRoom = std::max(piece.VertexRoom, mesh.Vertices.size());
        piece.IndexRoom = std::max(piece.IndexRoom, mesh.Indices.size());
        all.Vertices.resize(piece.FirstVertex + piece.VertexRoom);
        all.Indices.resize(piece.FirstIndex + piece.IndexRoom);
        return Write(piece);
    }
    Triangles own = mesh;
    std::ranges::transform(own.Vertices, own.Vertices.begin(), Mover(mesh, piece.Place));
    // The clip shape is in the space of the canvas, so the corners are moved there before they are
    // cut. The result is appended without spare room, as its number of corners changes with the
    // cut.
    own = _clips[piece.Clip].Shape.Cut(own);
    all.Vertices.insert(all.Vertices.end(), own.Vertices.begin(), own.Vertices.end());
    for (const std::uint32_t index : own.Indices) all.Indices.push_back(index + piece.FirstVertex);
}

// The last one of its kind, if nothing that came later lies below the graphic; else a new one.
CanvasPicture::Group& CanvasPicture::GroupFor(const Piece& piece, const Box& room) {
    const GraphicMesh& mesh = piece.Graphic->_mesh;
    const Material* surface = &piece.Graphic->Surface();
    // Picture and letters are separate places, so an image and a text can share a group. An empty
    // place takes the first texture that is needed.
    const auto suits = [&](const Group& group) {
        return group.Surface == surface && (!group.Picture || IsSame(group.Picture, mesh.Picture)) &&
               (!group.Letters || IsSame(group.Letters, mesh.Letters));
    };
    // Goes back from the newest group and passes those that neither suit nor overlap. With groups
    // A, B and C, a graphic that suits A joins it if it is clear of B and C; if it overlaps B the
    // search ends there and a new group is added, so that it stays above B.
    std::size_t index = _groupCount;
    while (index > _firstOpen && !suits(*_groups[index - 1]) && !Overlap(_groups[index - 1]->Room, room)) --index;
    if (index == _firstOpen || !suits(*_groups[index - 1])) {
        index = ++_groupCount;
        if (index > _groups.size()) _groups.push_back(std::make_unique<Group>());
        Group& added = *_groups[index - 1];
        added.Surface = surface;
        added.First = piece.Rect;
        added.Room = {};
        added.Picture.reset();
        added.Letters.reset();
        added.Shape.Change().Vertices.clear(); // they keep their memory
        added.Shape.Change().Indices.clear();
    }
    Group& group = *_groups[index - 1];
    group.Room.Add(room);
    if (!group.Picture) group.Picture = mesh.Picture;
    if (!group.Letters) group.Letters = mesh.Letters;
    return group;
}

// Single graphics

void CanvasPicture::Write(const Piece& piece) {
    const GraphicMesh& mesh = piece.Graphic->_mesh;
    Triangles& all = piece.Group->Shape.Change();
    std::ranges::transform(mesh.Vertices, all.Vertices.begin() + piece.FirstVertex, Mover(mesh, piece.Place));
    const auto first = static_cast<std::uint32_t>(piece.FirstVertex);
    const auto index = all.Indices.begin() + piece.FirstIndex;
    const auto end = std::ranges::transform(mesh.Indices, index, [&](std::uint32_t own) { return first + own; }).out;
    // With 12 indices in a room for 18, the last 6 all name the first corner. This also wipes out
    // what a larger mesh has left there.
    std::fill(end, index + piece.IndexRoom, first); // triangles without an area
}

// False when it may now cover others than before, or be cut otherwise.
bool CanvasPicture::Move(Piece& piece) const {
    // The cut depends on the place, so a clipped graphic cannot simply be shifted.
    if (piece.Clip >= 0 || HasShrunkToNothing(_rect)) return false;
    piece.Graphic->_hasMoved = false;
    piece.Place = glm::inverse(_rect.ToWorldMatrix()) * piece.Rect->ToWorldMatrix();
    if (!piece.Group) return true; // there is nothing to see of it
    const bool stays = IsWithin(piece.Bounds.In(piece.Place), piece.Room);
    // Remembered for the next join, which then grants the spare margin.
    piece.IsRestless = piece.IsRestless || !stays;
    // Another material also arrives here, because SetMaterial marks the graphic as moved.
    return stays && piece.Group->Surface == &piece.Graphic->Surface();
}

// False when it does not fit into its old place.
bool CanvasPicture::Renew(Piece& piece) {
    Graphic& graphic = *piece.Graphic;
    if (!graphic._isBuilt) graphic.BuildAnew();
    const GraphicMesh& mesh = graphic._mesh;
    // Nothing was drawn and nothing is to be drawn now.
    if (!piece.Group && mesh.Indices.empty()) return true;
    if (!IsWithin(graphic._bounds, piece.Bounds)) {
        piece.Grows = true;
        piece.Bounds.Add(graphic._bounds);
        if (piece.Clip >= 0 || !IsWithin(piece.Bounds.In(piece.Place), piece.Room)) return false;
    }
    // One that is cut at the edge must be cut again, while one wholly outside has nothing to
    // write.
    if (piece.Seen != Outline::Part::All) return piece.Seen == Outline::Part::None;
    if (!piece.Group) return false;
    if (!IsSame(piece.Group->Picture, mesh.Picture) || !IsSame(piece.Group->Letters, mesh.Letters)) return false;
    if (mesh.Vertices.size() > piece.VertexRoom || mesh.Indices.size() > piece.IndexRoom) {
        // If 40 corners no longer fit, the join that follows reserves 60.
        piece.VertexRoom = mesh.Vertices.size() * 3 / 2; // it may go on growing
        piece.IndexRoom = mesh.Indices.size() * 3 / 2;
        return false;
    }
    Write(piece);
    return true;
}

void CanvasPicture::Show() {
    _order = _canvas.Order();
    if (_groups.empty()) return;
    const glm::mat4& world = _rect.ToWorldMatrix();
    // Inner canvases are drawn on the layer of the outermost one.
    const Layer layer = TopmostCanvas(_canvas.Object())->Object().Layer();
    Box room;
    for (const auto& group : _groups) room.Add(group->Room);
    for (const auto& group : _groups) {
        group->Thing.Show({.Order = _order,
                              .Queue = group->Surface->Queue(),
                              .Surface = group->Surface,
                              .Picture = group->Picture.get(),
                              .Letters = group->Letters.get(),
                              .Shape = &group->Shape,
                              .Layer = layer,
                              .HasBack = true},
            *group->First);
        // All have the same room, and with it the same distance from the camera: their order is that of the tree.
        group->Thing.Put({glm::mat4x3(world)}, room.In(world));
    }
}

} // namespace Engine
