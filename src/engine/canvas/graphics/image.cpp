#include "engine/canvas/graphics/image.h"

#include "engine/scene/behaviour_type.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Engine {

void Image::Describe(TypeRegistry& types) {
    BehaviourType<Image, Graphic>(types, "Engine.Image")
        .Field("_sprite", &Image::_sprite)
        .Field("_type", &Image::_type)
        .Field("_fillAmount", &Image::_fillAmount)
        .Field("_fillsUpwards", &Image::_fillsUpwards);
}

void RawImage::Describe(TypeRegistry& types) {
    BehaviourType<RawImage, Graphic>(types, "Engine.RawImage")
        .Field("_texture", &RawImage::_file)
        .Field("_part", &RawImage::_part);
}

Vec2 Image::ContentSize(float width) const { return _sprite ? _sprite->Size() : Graphic::ContentSize(width); }

void Image::Build(GraphicMesh& mesh) {
    const Vec2 size = Rect().Size(), start = -Rect().Pivot() * size, end = start + size;
    const auto color = Color().ToBytes();
    Vec2 own = size, map, mapSize, pixel; // of the sprite, from its lower left corner
    if (_sprite) {
        mesh.Picture = {std::shared_ptr<const Engine::Sprite>(_sprite), &_sprite->Picture()};
        const Vec4 part = _sprite->Part();
        own = _sprite->Size();
        map = {part.x, part.y + part.w};
        mapSize = {part.z, -part.w};
        pixel = _sprite->Pixel();
    }

    switch (_type) {
    case Types::Simple: return mesh.AddGrid(std::array{start, end}, std::array{map, map + mapSize}, color, pixel);
    case Types::Filled: {
        const Vec2 seen = _fillsUpwards ? Vec2(1, _fillAmount) : Vec2(_fillAmount, 1);
        if (_fillAmount > 0)
            mesh.AddGrid(std::array{start, start + seen * size}, std::array{map, map + seen * mapSize}, color, pixel);
        return;
    }
    case Types::Sliced: {
        const Vec2 half = own * std::min({1.f, size.x / own.x, size.y / own.y}) * 0.5f, middle = map + mapSize * 0.5f;
        return mesh.AddGrid(std::array{start, start + half, end - half, end},
            std::array{map, middle, middle, map + mapSize}, color, pixel);
    }
    case Types::Tiled:
        constexpr float most = 50; // in each direction
        own = glm::max(own, size / most);
        for (float y = start.y; y < end.y; y += own.y) {
            for (float x = start.x; x < end.x; x += own.x) {
                const Vec2 corner(x, y), seen = glm::min((end - corner) / own, Vec2(1));
                mesh.AddGrid(std::array{corner, corner + seen * own}, std::array{map, map + seen * mapSize}, color);
            }
        }
    }
}

void RawImage::SetTexture(std::shared_ptr<const Engine::Texture> texture) {
    _file = {};
    Set(_texture, std::move(texture));
}

void RawImage::Build(GraphicMesh& mesh) {
    const Vec2 size = Rect().Size(), start = -Rect().Pivot() * size;
    const Vec2 map(_part.x, _part.y + _part.w), mapSize(_part.z, -_part.w);
    mesh.Picture = Texture();
    mesh.AddGrid(std::array{start, start + size}, std::array{map, map + mapSize}, Color().ToBytes());
}

} // namespace Engine
