#pragma once

#include "engine/canvas/graphics/graphic.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/shapes/outline.h"

#include <memory>
#include <vector>

namespace Engine {

class Camera;
class Canvas;

// What a canvas shows: its graphics in drawing order, joined into as few meshes as can be. Those of the same material
// and textures share one, unless something else lies between them. While nothing changes nothing is done; a graphic
// that has changed or moved is written into its old place if it still fits there.
class CanvasPicture {
public:
    explicit CanvasPicture(const Canvas& canvas);

    // There are other graphics, or in another order.
    void SetChanged() { _hasChanged = true; }

    void Update();

    // Adds the graphics at a point of the screen that take input, the topmost first.
    void AddHits(Vec2 point, const Camera& camera, std::vector<Ref<Graphic>>& hits);

private:
    struct Clip { // an area outside of which nothing is seen
        const RectTransform* Rect;
        int Outer; // the one around it; -1 for none
        Outline Shape;
    };
    struct Group { // graphics that are drawn together
        const Material* Surface = nullptr;
        std::shared_ptr<const Texture> Picture, Letters; // null as long as none of them needs one
        Box Room;
        const Transform* First = nullptr;
        Mesh Shape{{}};
        Drawable Thing;
    };
    struct Piece { // what a graphic has in its group
        Engine::Graphic* Graphic;
        const RectTransform* Rect;
        int Clip;
        bool BeginsAnew; // something that is no graphic lies between it and the ones before

        CanvasPicture::Group* Group = nullptr;   // null: nothing of it is seen
        Outline::Part Seen = Outline::Part::All; // inside of its clip area
        glm::mat4 Place{1};                      // in the canvas
        Box Bounds = {};                         // to which it keeps in its own space
        Box Room = {};                           // to which it keeps in the canvas
        bool IsRestless = false;                 // it has left its room before, and gets some to spare
        bool Grows = false;                      // like the filling of a bar: it gets all the room of its parent
        std::size_t FirstVertex = 0, VertexRoom = 0, FirstIndex = 0, IndexRoom = 0;
    };

    void Collect();
    void CollectFrom(const RectTransform& rect, int clip);
    bool IsClippedAt(Vec2 point, const Camera& camera, int clip) const;

    void Join();
    void Add(Piece& piece);
    Group& GroupFor(const Piece& piece, const Box& room);
    static void Write(const Piece& piece);
    bool Move(Piece& piece) const;
    static bool Renew(Piece& piece);
    void Show();

    const Canvas& _canvas;
    const RectTransform& _rect;
    bool _hasChanged = true;
    bool _beginsAnew = false;
    int _order = 0;
    std::vector<Piece> _pieces;
    std::vector<Clip> _clips;
    std::vector<std::unique_ptr<Group>> _groups;
    std::size_t _groupCount = 0; // in use
    std::size_t _firstOpen = 0;  // which may still take further graphics
};

} // namespace Engine
