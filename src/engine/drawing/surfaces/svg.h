#pragma once

#include "base/math/vector.h"
#include "engine/drawing/surfaces/picture.h"

#include <string>

namespace Engine {

// A drawing made of shapes, which is sharp at every size.
class Svg {
public:
    // Throws FormatError with the file's name when it holds none.
    explicit Svg(const std::filesystem::path& file);

    Vec2 Size() const { return _size; }     // of its viewBox
    glm::ivec2 PixelsAt(float scale) const; // the size of what Draw gives
    Picture Draw(float scale = 1) const;

private:
    std::filesystem::path _file;
    std::string _text;
    Vec2 _size;
};

} // namespace Engine
