#pragma once

#include "base/math/color.h"

namespace Client {

// Which sea a mission has.
enum class OceanColor {
    Color0,
    Color3,
    Color5,
    Color10,
    Color11,
    Color14,
    Color16,
    Color17,
    Color18,
    Color20,
    Color21,
    Color22,
    Color23,
    Color25,
};

// The colours of one sea. Shaders know them by these names; those that end in Masked belong to the water near the
// island.
struct OceanColorConfig {
    static constexpr std::string_view Folders = "configs";
    static std::string AddressOf(OceanColor sea); // "OceanColor3Config"

    Color ColorMain, ColorMainMasked;               // the water itself
    Color FadeColor, FadeColorMasked;               // where the ground is near
    Color FoamColor, FoamColorMasked;               // around what stands in it
    Color OnWaterFoamColor, OnWaterFoamColorMasked; // veins of light
    Color OilColor;
};

} // namespace Client
