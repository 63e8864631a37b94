/*
 * Finds the address of the settings of a sea.
 */
#include "game/world/settings/ocean_color_config.h"

#include "core/types/enums.h"

namespace Client {

std::string OceanColorConfig::AddressOf(OceanColor sea) {
    // A number outside the enum falls back to Color3; Color5 gives "OceanColor5Config".
    const bool isKnown = Enums::Of<OceanColor>.Find(static_cast<long long>(sea)) != nullptr;
    return "Ocean" + Enums::Name(isKnown ? sea : OceanColor::Color3) + "Config";
}

} // namespace Client
