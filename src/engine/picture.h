#pragma once

#include "base/namespace.h"

#include <cstdint>
#include <filesystem>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

// Pixels in memory: four bytes each (red, green, blue, alpha), row by row from the top.
class Picture {
public:
    explicit Picture(glm::ivec2 size) : _size(size), _pixels(4uz * size.x * size.y) {}

    // What has been drawn so far in this frame.
    static Picture OfFrame(glm::ivec2 size);

    glm::ivec2 Size() const { return _size; }
    const std::uint8_t* At(int x, int y) const;

    void SavePng(const std::filesystem::path& file) const;

private:
    glm::ivec2 _size;
    std::vector<std::uint8_t> _pixels;
};

} // namespace Engine
