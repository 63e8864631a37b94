#pragma once

#include "engine/canvas/graphics/graphic.h"
#include "engine/drawing/surfaces/sprite.h"

namespace Engine {

// Shows a sprite in its rectangle; without one it is a plain area.
class Image : public Graphic {
public:
    static void Describe(TypeRegistry& types);

    enum class Types {
        Simple, // as large as the rectangle
        Sliced, // for cards and buttons: the corners keep their size, and what stretches are the sprite's middle lines
        Tiled,  // again and again, in its own size
        Filled, // only a part of it, from the left or from below
    };
    Types Type() const { return _type; }

    const Asset<Engine::Sprite>& Sprite() const { return _sprite; }
    void SetSprite(Asset<Engine::Sprite> sprite) { Set(_sprite, std::move(sprite)); }

    float FillAmount() const { return _fillAmount; } // the part that is seen, from 0 to 1
    void SetFillAmount(float amount) { Set(_fillAmount, glm::clamp(amount, 0.f, 1.f)); }

    Vec2 ContentSize(float width) const override;

private:
    void Build(GraphicMesh& mesh) override;

    Asset<Engine::Sprite> _sprite;
    Types _type = Types::Simple;
    float _fillAmount = 1;
    bool _fillsUpwards = false;
};

// Shows a texture.
class RawImage : public Graphic {
public:
    static void Describe(TypeRegistry& types);

    std::shared_ptr<const Engine::Texture> Texture() const { return _file ? _file : _texture; }
    void SetTexture(std::shared_ptr<const Engine::Texture> texture);

    // What of it fills the rectangle: the upper left corner and the size. Outside of 0 to 1 patterns go on.
    Vec4 Part() const { return _part; }
    void SetPart(Vec4 part) { Set(_part, part); }

private:
    void Build(GraphicMesh& mesh) override;

    Asset<Engine::Texture> _file;
    std::shared_ptr<const Engine::Texture> _texture; // in its place
    Vec4 _part = {0, 0, 1, 1};
};

} // namespace Engine
