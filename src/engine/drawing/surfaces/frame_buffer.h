#pragma once

#include "base/namespace.h"
#include "engine/drawing/surfaces/gl_object.h"

#include <glm/vec2.hpp>

#include <optional>

namespace Engine {

// What frames are drawn into, from the moment it is made. It is not the window's own, so it may be smaller than that,
// and smooth edges can come and go while the game runs.
class FrameBuffer {
public:
    FrameBuffer(glm::ivec2 size, bool isSmooth);

    bool Is(glm::ivec2 size, bool isSmooth) const { return size == _size && isSmooth == _isSmooth; }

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

    glm::ivec2 _size;
    bool _isSmooth;
    std::optional<Sheet> _means; // of the samples: they cannot go straight to another place or format
    Sheet _drawn;
};

} // namespace Engine
