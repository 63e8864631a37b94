#pragma once

#include "engine/assets.h"
#include "engine/drawing/shapes/mesh.h"

#include <future>

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

// A solid thing made of simple coloured parts, from content/bodies:
//
//     { "parts": [ { "box": [2, 1.4, 2], "color": "#E8C07A" },
//                  { "cone": [1.6, 0.9], "sides": 4, "at": [0, 1.4, 0], "turn": [0, 45, 0], "color": "#C8553D" } ] }
//
// docs/drawing.md lists the parts. It is put together on a thread of its own: whoever first asks for the result waits
// for that, and its faults are logged then.
class Body {
public:
    static constexpr std::string_view Folders = "bodies";
    explicit Body(const AssetFile& file);

    static void Describe(TypeRegistry& types);

    const Engine::Mesh& Mesh() const { return Finish().Mesh; }

    // What keeps the sun from the ground: all parts but those that are ground themselves.
    const Box& Bulk() const { return Finish().Bulk; }

private:
    struct Built {
        Engine::Mesh Mesh{Triangles()};
        Box Bulk;
        std::vector<std::string> Faults;
    };
    const Built& Finish() const { return _finished ? *_finished : Wait(); }
    const Built& Wait() const;

    std::vector<Asset<Body>> _others; // that it takes in
    std::shared_future<Built> _built;
    mutable const Built* _finished = nullptr;
};

} // namespace Engine
