#pragma once

#include "base/math/color.h"
#include "engine/drawing/drawable.h"

#include <glm/mat4x4.hpp>

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

// Most of an island stands still, and most of the time so does the camera. The solid things that rest are then drawn
// once and kept with their depth, and every frame begins with a copy of that. This says when, and which they are.
class Backdrop {
public:
    struct View {
        glm::mat4 ToClipSpace{0};
        Color Background;

        bool operator==(const View&) const = default;
    };

    enum class Use {
        None,  // the camera moves: nothing could be used again
        Renew, // draw what it holds, and keep that
        Copy,  // begin with what was kept
    };
    Use Plan(const View& view, std::span<const Sight::Group> solids); // once for each frame

    bool Holds(const Sight::Group& group) const;

    void Forget() { _held.clear(); } // when what was kept is gone or would look different

private:
    View _view;
    std::vector<std::uint64_t> _held; // the versions of its groups, sorted
    int _age = 0;                     // frames
};

} // namespace Engine
