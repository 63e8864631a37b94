#pragma once

#include "base/namespace.h"
#include "engine/drawing/surfaces/gl_object.h"

#include <glm/vec2.hpp>

#include <optional>

namespace Engine {

// What frames are drawn into, from the moment it is made. It is not the window's own, so it may be smaller than that,
// and smooth edges can come and go while the game runs.
//
// Only solid things need several samples for each pixel. Pictures and writing bring their soft edges along, and cost a
// third without.
class FrameBuffer {
public:
    FrameBuffer(glm::ivec2 size, bool isSmooth);
    FrameBuffer(const FrameBuffer&) = delete;
    ~FrameBuffer();

    static FrameBuffer& InUse() { return *_inUse; } // the one that was made last

    bool Is(glm::ivec2 size, bool isSmooth) const { return size == _size && isSmooth == _smooth.has_value(); }

    // Begins a frame, which the caller has to clear. One with solid things has their samples and a depth, until it is
    // told that there are no further ones.
    void Begin(bool hasSolids);
    void EndSolids();

    // Puts what has been drawn into the window, with its lower left corner there.
    void CopyToWindow(glm::ivec2 corner) const;

    // For drawing into it again.
    void Select() const;

private:
    struct Sheet {
        Sheet(glm::ivec2 size, int samples, bool hasDepth);
        GlObject Frame, Colors;
        std::optional<GlObject> Depth;
    };

    void CopySamples() const;

    static inline FrameBuffer* _inUse = nullptr;

    glm::ivec2 _size;
    Sheet _plain; // samples cannot go straight to another place or format, so they come here first
    std::optional<Sheet> _smooth;
    bool _isOnSmooth;
};

} // namespace Engine
