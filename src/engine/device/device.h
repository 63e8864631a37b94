#pragma once

#include "base/namespace.h"

#include <string>
#include <vector>

namespace Engine {

// What this program is called. Its version is the VersionService's.
struct Product {
    static constexpr const char* Name = "Driftmill";
    static constexpr const char* PackageId = "game.driftmill";
};

// What the game runs on, for reports and for mails to the support. What the system does not tell is an empty text.
struct Device {
    static std::string Model();
    static std::string Type() { return "Desktop"; }
    static std::string Platform();        // "Linux"
    static std::string OperatingSystem(); // with its version

    // As the player has set them in the system
    static std::string Language();   // "de"
    static std::string RegionCode(); // "AT"
    static std::string RegionName(); // "Austria": always in English
    static std::string Locale();     // "de-AT"

    static bool IsInLocalNetwork();                     // by cable or a wireless one
    static std::vector<std::string> NetworkAddresses(); // its own, of both kinds, in the order of the system
};

} // namespace Engine
