/*
 * Shows a sprite as one drawable on a flat square around the object's origin, which _size scales
 * along the object's own axes.
 */
#include "engine/drawing/renderers/sprite_renderer.h"

#include "engine/scene/behaviour_type.h"

#include <glm/ext/matrix_transform.hpp>

namespace Engine {

void SpriteRenderer::Describe(TypeRegistry& types) {
    BehaviourType<SpriteRenderer, Renderer>(types, "Engine.SpriteRenderer")
        .Field("_sprite", &SpriteRenderer::_sprite)
        .Field("_size", &SpriteRenderer::_size)
        .Field("_color", &SpriteRenderer::_color);
}

void SpriteRenderer::SetSprite(Asset<Engine::Sprite> sprite) {
    if (_sprite == sprite) return;
    _sprite = std::move(sprite);
    Refresh();
}

void SpriteRenderer::SetSize(Vec2 size) {
    _size = size;
    // The size goes only into the matrix and the bounds, so a new Put() will do, without a new
    // Show().
    OnMoved();
}

Box SpriteRenderer::Bounds() const {
    // A size of 2 by 1 reaches from -1 to 1 across and from -0.5 to 0.5 upwards, before the
    // object's own matrix.
    return Box{Vec3(-0.5f, -0.5f, 0), Vec3(0.5f, 0.5f, 0)}.In(glm::scale(Tm().ToWorldMatrix(), Vec3(_size, 1)));
}

void SpriteRenderer::Show(Style style) {
    if (!_sprite) return;
    style.Picture = &_sprite->Picture();
    _things.emplace_back().Show(style, Tm());
}

void SpriteRenderer::Put() {
    // Empty when there was no sprite at Show(), so _sprite is not touched below.
    if (_things.empty()) return;
    const glm::mat4 place = glm::scale(Tm().ToWorldMatrix(), Vec3(_size, 1));
    _things[0].Put({glm::mat4x3(place), _sprite->Part(), _color.ToBytes()}, Bounds());
}

} // namespace Engine
