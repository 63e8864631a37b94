#pragma once

#include "base/namespace.h"

#include <glm/vec2.hpp>

#include <array>
#include <cstdint>
#include <filesystem>
#include <vector>

namespace Engine {

// Pixels in memory, row by row from the top.
class Picture {
public:
    using Pixel = std::array<std::uint8_t, 4>; // red, green, blue, alpha; Color reads and writes these

    explicit Picture(glm::ivec2 size) : _size(size), _pixels(std::size_t(size.x) * size.y) {}

    // What has been drawn so far in this frame.
    static Picture OfFrame(glm::ivec2 size);

    glm::ivec2 Size() const { return _size; }
    Pixel& At(int x, int y) { return _pixels[std::size_t(y) * _size.x + x]; }
    const Pixel& At(int x, int y) const { return _pixels[std::size_t(y) * _size.x + x]; }
    const std::vector<Pixel>& Pixels() const { return _pixels; }

    void SavePng(const std::filesystem::path& file) const;

private:
    glm::ivec2 _size;
    std::vector<Pixel> _pixels;
};

} // namespace Engine
