#pragma once

#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/shapes/body.h"

#include <compare>
#include <map>
#include <string>
#include <vector>

namespace Engine {

// Bodies on a grid over the ground: tufts, stones, bushes. Each stands in the middle of its cell, or up to `_scatter`
// cells beside it, so that no rows are seen. A file draws the grid with letters, as seen from above; the last row
// begins at the object's origin.
//
//     { "type": "TileMap", "_cellSize": [0.5, 0.5], "_tiles": { "t": "tuft", "o": "stone" }, "_rows": ["t.o", ".tt"] }
class TileMap : public Renderer {
public:
    static void Describe(TypeRegistry& types);

    struct Cell {
        int X = 0, Z = 0; // along the object's own axes
        auto operator<=>(const Cell&) const = default;
    };

    // Points are those of the world.
    Vec2 CellSize() const { return _cellSize; }
    Cell CellAt(Vec3 point) const;
    Vec3 CornerOf(Cell cell) const; // the one towards the origin of the axes

    Asset<Body> TileAt(Cell cell) const;
    void SetTile(Cell cell, Asset<Body> tile); // none clears the cell

    Box Bounds() const override;

private:
    void OnCreate() override;
    void Show(Style style) override;
    void Put() override;
    glm::mat4 PlaceOf(Cell cell) const;

    Vec2 _cellSize{1};
    float _scatter = 0;
    std::map<std::string, Asset<Body>> _tiles; // by letter; any other leaves its cell empty
    std::vector<std::string> _rows;

    std::map<Cell, Asset<Body>> _cells;
};

} // namespace Engine
