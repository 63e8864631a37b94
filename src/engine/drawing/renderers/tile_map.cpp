/*
 * Turns rows of letters into a map from cells to bodies and draws one thing for each filled cell.
 * OnCreate fills the map through SetTile, which also takes later changes. Show adds the things in
 * the map's order and Put places them in that same order, so the two must match one to one. Put
 * and Bounds both take their places from PlaceOf, so the bounds fit what is drawn.
 */
#include "engine/drawing/renderers/tile_map.h"

#include "base/math/random.h"
#include "engine/scene/behaviour_type.h"

#include <glm/ext/matrix_transform.hpp>

#include <cmath>

namespace Engine {

void TileMap::Describe(TypeRegistry& types) {
    BehaviourType<TileMap, Renderer>(types, "Engine.TileMap")
        .Field("_cellSize", &TileMap::_cellSize)
        .Field("_scatter", &TileMap::_scatter)
        .Field("_tiles", &TileMap::_tiles)
        .Field("_rows", &TileMap::_rows);
}

void TileMap::OnCreate() {
    // Rows count down to 0: of two rows, the first gets z = 1 and the last z = 0.
    int z = static_cast<int>(_rows.size());
    for (const std::string& row : _rows) {
        --z;
        for (int x = 0; x < std::ssize(row); ++x) {
            if (const auto tile = _tiles.find(row.substr(x, 1)); tile != _tiles.end()) SetTile({x, z}, tile->second);
        }
    }
}

TileMap::Cell TileMap::CellAt(Vec3 point) const {
    const Vec3 own = Tm().ToLocal(point);
    // Rounds down first, since a bare cast goes towards 0: with cells 0.5 wide, -0.2 gives -0.4
    // and so cell -1, not 0.
    return {static_cast<int>(std::floor(own.x / _cellSize.x)), static_cast<int>(std::floor(own.z / _cellSize.y))};
}

Vec3 TileMap::CornerOf(Cell cell) const {
    return Tm().ToWorld(Vec3(cell.X, 0, cell.Z) * Vec3(_cellSize.x, 0, _cellSize.y));
}

Asset<Body> TileMap::TileAt(Cell cell) const {
    const auto found = _cells.find(cell);
    return found == _cells.end() ? Asset<Body>() : found->second;
}

void TileMap::SetTile(Cell cell, Asset<Body> tile) {
    _things.clear(); // they point at the bodies
    if (tile)
        _cells[cell] = std::move(tile);
    else
        _cells.erase(cell);
    Refresh();
}

glm::mat4 TileMap::PlaceOf(Cell cell) const {
    Vec3 middle = Vec3(cell.X, 0, cell.Z) + 0.5f;
    if (_scatter > 0) {
        Random chance(cell.X + 1000 * cell.Z); // the same in every frame
        middle += Vec3(chance.Float(-_scatter, _scatter), 0, chance.Float(-_scatter, _scatter));
    }
    // The 0 also takes away the half that was added to the height.
    return glm::translate(Tm().ToWorldMatrix(), middle * Vec3(_cellSize.x, 0, _cellSize.y));
}

Box TileMap::Bounds() const {
    Box box;
    for (const auto& [cell, tile] : _cells) box.Add(tile->Mesh().Bounds().In(PlaceOf(cell)));
    return box;
}

void TileMap::Show(Style style) {
    for (const auto& [cell, tile] : _cells) {
        style.Shape = &tile->Mesh();
        _things.emplace_back().Show(style, Tm());
    }
}

void TileMap::Put() {
    auto thing = _things.begin();
    for (const auto& [cell, tile] : _cells) {
        const glm::mat4 place = PlaceOf(cell);
        thing++->Put({glm::mat4x3(place)}, tile->Mesh().Bounds().In(place));
    }
}

} // namespace Engine
