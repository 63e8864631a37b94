#pragma once

#include "engine/assets.h"
#include "engine/drawing/shapes/mesh.h"

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

// A solid thing made of simple coloured parts, from content/bodies:
//
//     { "parts": [ { "box": [2, 1.4, 2], "color": "#E8C07A" },
//                  { "cone": [1.6, 0.9], "sides": 4, "at": [0, 1.4, 0], "turn": [0, 45, 0], "color": "#C8553D" } ] }
//
// docs/drawing.md lists the parts.
class Body {
public:
    static constexpr std::string_view Folders = "bodies";
    explicit Body(const AssetFile& file);

    static void Describe(TypeRegistry& types);

    const Engine::Mesh& Mesh() const { return _mesh; }

    // What keeps the sun from the ground: all parts but those that are ground themselves.
    const Box& Bulk() const { return _bulk; }

private:
    Engine::Mesh _mesh{Triangles()};
    Box _bulk;
};

} // namespace Engine
