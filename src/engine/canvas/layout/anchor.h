#pragma once

#include "base/math/vector.h"
#include "core/json/json_forms.h"

namespace Engine {

// A point of a rectangle by its name: "center", "top", "bottom-left".
struct Anchor {
    Vec2 Share{0.5f}; // of the size, from the lower left corner

    bool operator==(const Anchor&) const = default;

    friend void WriteJson(JsonWriter& json, const Anchor& anchor);
    friend void ReadJson(const Json& json, Anchor& anchor);
};

} // namespace Engine
