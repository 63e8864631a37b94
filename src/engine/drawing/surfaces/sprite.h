#pragma once

#include "engine/assets.h"
#include "engine/drawing/surfaces/texture.h"

#include <map>
#include <string>

namespace Engine {

// The sprites of one folder below content/sprites, drawn side by side in one texture as large as the screen needs them.
// Loading does not wait for the drawing, and a game that is not seen does without.
class SpriteAtlas {
public:
    static constexpr std::string_view Folders = "atlases";
    explicit SpriteAtlas(const AssetFile& folder);

    struct Piece {
        Vec2 Size; // as the sprite's file has it
        Vec4 Part; // of the texture: the upper left corner and the size, from 0 to 1
    };
    const std::map<std::string, Piece>& Pieces() const { return _pieces; } // by the sprites' names
    const Texture& Picture() const { return *_picture; }
    Vec2 Pixel() const { return _pixel; } // its size as a share of the texture

private:
    std::map<std::string, Piece> _pieces;
    std::optional<Texture> _picture;
    Vec2 _pixel;
};

// A small picture: an icon, a face, a sign. It keeps its whole atlas loaded.
class Sprite {
public:
    static constexpr std::string_view Folders = "sprites";
    explicit Sprite(const AssetFile& file);

    Vec2 Size() const { return _piece->Size; } // in units of a canvas, which is 1440 of them wide
    Vec4 Part() const { return _piece->Part; }
    Vec2 Pixel() const { return _atlas->Pixel(); }
    const Texture& Picture() const { return _atlas->Picture(); }

private:
    Asset<SpriteAtlas> _atlas;
    const SpriteAtlas::Piece* _piece;
};

} // namespace Engine
