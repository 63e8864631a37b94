#pragma once

#include "base/math/color.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/surfaces/frame_buffer.h"

#include <glm/mat4x4.hpp>

#include <cstdint>
#include <map>
#include <span>
#include <vector>

namespace Engine {

// Most of an island stands still. Its solid things at rest are drawn once and kept with their depth, and every frame
// begins with a copy of that. Only parts of it are drawn again: the strips that come into view where the camera has
// moved on, and the places where something has come to rest or left. This says when, and which things they are.
class Backdrop {
public:
    struct View {
        glm::mat4 ToClipSpace{0};
        glm::ivec2 Size{0}; // in pixels
        Color Background;

        bool operator==(const View&) const = default;
    };

    enum class Use {
        None,  // the view has changed in more than its place, or nothing rests
        Renew, // nothing that was kept is of use
        Copy,  // begin with what was kept
    };
    // Once for each frame. `solids` are those things in `sight` that may cover each other.
    Use Plan(const View& view, const Sight& sight, std::span<const Sight::Group> solids);

    // Then these parts are to be drawn, with the things that it holds, and kept.
    const std::vector<PixelArea>& Parts() const { return _parts; }
    bool Holds(const Sight::Group& group) const;

    // How far the camera has gone since the last frame, in pixels to the right and up.
    glm::ivec2 Way() const { return _way; }

    void Forget() { _held.clear(); } // when what was kept is gone or would look different

private:
    using Versions = std::vector<std::uint64_t>; // sorted

    bool Follow(const View& view);
    void AddPlaces(const std::vector<Box>& boxes);
    bool IsMostlyNew() const;

    View _view;
    glm::ivec2 _way{0};
    std::vector<PixelArea> _parts;
    std::map<std::uint64_t, std::vector<Box>> _held; // those things in view that have been kept, and where they stand
    Versions _beside; // those at rest beside it: they can be held as soon as the camera finds them
    int _age = 0;     // frames since others were added
};

} // namespace Engine
