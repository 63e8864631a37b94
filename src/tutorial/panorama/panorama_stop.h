#pragma once

#include "base/math/vector.h"

#include <optional>
#include <string>

namespace Client {

// A place on the way of the camera, and what is written over it.
struct PanoramaStop {
    std::optional<Vec2> Place; // [right, forward], as the island's scenes measure; without one it stays where it is
    float Width = 0;           // what is seen of the island across; 0: as much as on arrival
    float Seconds = 1;         // to get there; 0 cuts to it
    float Rest = 0;            // seconds to stay
    std::string TitleTerm;     // without one, the last writing stays
    std::string TextTerm;
};

} // namespace Client
