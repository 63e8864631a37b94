#pragma once

#include "engine/gl_object.h"
#include "engine/picture.h"

#include <span>

namespace Engine {

// A picture or a table of numbers that shaders read. (0, 0) is its upper left corner, (1, 1) the lower right one.
class Texture {
public:
    enum class Kind {
        Image,   // drawn at any size
        Pattern, // drawn at about its own size, and goes on outside 0 to 1
    };
    explicit Texture(const Picture& picture, Kind kind = Kind::Image);

    // One number for each point, row by row.
    Texture(glm::ivec2 size, std::span<const float> values);

    unsigned Id() const { return _texture.Id(); }

private:
    GlObject _texture;
};

} // namespace Engine
