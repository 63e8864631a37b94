#pragma once

#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/shapes/mesh.h"

#include <future>
#include <optional>

namespace Engine {

// The sea: light over the shallows and deep blue far out, with a slow swell, glints of the sun, and foam along all that
// rises from it. Its surface lies at the object's height.
class Water : public Renderer {
public:
    static void Describe(TypeRegistry& types);

    Box Bounds() const override;

private:
    struct Sea { // what takes long to make
        Triangles Open, Shallow;
        std::shared_ptr<const Texture> Shore, Pattern;
    };

    void OnStart() override;
    void BeginSea();
    void Check() const;
    std::string_view UsualShader() const override { return "water"; }
    void Show(Style style) override;
    void Put() override;
    std::vector<Triangles> FindLand() const;

    Vec2 _from, _to;        // the part of the ground that it covers, x and z
    Ref<SceneObject> _land; // all bodies on and below it stand in the water or border on it; they stay where they are

    std::future<Sea> _sea;               // until it is shown
    std::optional<Mesh> _open, _shallow; // the surface; only where it runs up the beach it is seen through
};

} // namespace Engine
