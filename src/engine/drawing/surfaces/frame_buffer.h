#pragma once

#include "base/namespace.h"
#include "engine/drawing/surfaces/gl_object.h"

#include <glm/vec2.hpp>

#include <optional>

namespace Engine {

struct PixelArea {
    glm::ivec2 Corner; // the lower left one
    glm::ivec2 Size;
};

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

    static FrameBuffer& InUse(); // the one that was made last

    // Begins a frame, which the caller has to clear. One with solid things has their samples and a depth, until it is
    // told that there are no further ones.
    void Begin(bool hasSolids);
    void EndSolids();

    // Colours and depth of a frame with solid things can be put aside, for later ones to begin with. That takes OpenGL
    // ES 3.2.
    bool CanKeep() const { return _canKeep; }
    bool HasKept() const { return _hasKept; }
    void Keep(const PixelArea& part);
    void Restore(glm::ivec2 way); // as seen so far to the right and up; what has come into view has to be drawn

    // Does ahead what would hold up the first frames with solid things. What has been drawn stays as it is.
    void PrepareForSolids();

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

    const Sheet& WithDepth() const { return _smooth ? *_smooth : _plain; }
    void MakeRoomToKeep();
    enum class Kept { Take, Give };
    void CopyKept(Kept direction, const PixelArea& part) const;
    void CopySamples() const;

    static inline FrameBuffer* _inUse = nullptr;

    glm::ivec2 _size;
    Sheet _plain; // samples cannot go straight to another place or format, so they come here first
    std::optional<Sheet> _smooth, _kept;
    std::optional<Sheet> _trial; // one point, for the first copy of samples
    glm::ivec2 _keptCorner{0};   // where the picture's lower left one lies; it goes on at the opposite edges
    bool _isOnSmooth, _canKeep, _hasKept = false;
};

} // namespace Engine
