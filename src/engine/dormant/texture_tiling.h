#pragma once

#include "engine/drawing/renderers/renderer.h"

namespace Engine {

// Repeats the texture of a surface so that it is everywhere equally large, however far the surface stretches.
class TextureTiling : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override {
        const Ref<Renderer> renderer = Object().Find<Renderer>();
        const Vec2 repeats = Vec2(renderer->Bounds().Size()) / _textureSize;
        renderer->OwnMaterial().SetTexturePlace("_MainTex", repeats, {});
    }

    Vec2 _textureSize{1}; // of the world, for one texture
};

} // namespace Engine
