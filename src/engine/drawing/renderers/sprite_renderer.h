#pragma once

#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/surfaces/sprite.h"

namespace Engine {

// Shows a sprite in the scene, upright around its object.
class SpriteRenderer : public Renderer {
public:
    static void Describe(TypeRegistry& types);

    const Asset<Engine::Sprite>& Sprite() const { return _sprite; }
    void SetSprite(Asset<Engine::Sprite> sprite);

    Vec2 Size() const { return _size; } // width and height in units; a negative one mirrors it
    void SetSize(Vec2 size);

    Box Bounds() const override;

private:
    std::string_view UsualShader() const override { return "flat"; }
    void Show(Style style) override;
    void Put() override;

    Asset<Engine::Sprite> _sprite;
    Vec2 _size{1};
    Color _color{1, 1, 1, 1};
};

} // namespace Engine
