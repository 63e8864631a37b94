#pragma once

#include "engine/assets.h"
#include "engine/drawing/surfaces/gl_object.h"
#include "engine/drawing/surfaces/svg.h"

#include <functional>
#include <future>
#include <optional>
#include <vector>

namespace Engine {

// A picture or a table of numbers that shaders read. (0, 0) is its upper left corner, (1, 1) the lower right one. It
// moves into the graphics card's memory when it is used first.
//
// Those below content/textures are patterns for surfaces.
class Texture {
public:
    enum class Kind {
        Image,   // drawn at any size
        Pattern, // drawn at about its own size, and goes on outside 0 to 1
    };
    explicit Texture(Picture picture, Kind kind = Kind::Image);

    // An image that takes long to draw: on a thread of its own from now on, or else at its first use.
    Texture(std::function<Picture()> draw, std::launch when);

    // Takes a piece of the next such image to the graphics card, so that its first use need not wait for all of it.
    static void MoveAhead();

    static constexpr std::string_view Folders = "textures";
    explicit Texture(const AssetFile& file) : Texture(Svg(file.Path).Draw(), Kind::Pattern) {}

    // One number for each point, row by row.
    Texture(glm::ivec2 size, std::vector<float> values);

    virtual ~Texture() = default;
    virtual unsigned Id() const;

protected:
    explicit Texture(std::function<GlObject()> load) : _load(std::move(load)) {}

private:
    mutable std::function<GlObject()> _load; // as long as it waits for its first use
    mutable std::optional<GlObject> _texture;
};

// A texture of one byte for each point, in rows that somebody else keeps and goes on filling.
class GrowingTexture : public Texture {
public:
    GrowingTexture(glm::ivec2 size, const std::uint8_t* points);

    void Changed(int firstRow, int endRow);

    unsigned Id() const override;

private:
    glm::ivec2 _size;
    const std::uint8_t* _points;
    mutable int _firstChanged = 0, _endChanged = 0; // rows
};

} // namespace Engine
