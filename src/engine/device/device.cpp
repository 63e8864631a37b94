/*
 * Answers questions about the machine and the player's settings by asking the system anew at each
 * call; nothing is kept. Language, region and locale rest on the first locale that SDL reports,
 * model and system name on a line of a system file. What cannot be read ends as an empty text or
 * list, not as an error.
 */
#include "engine/device/device.h"

#include "base/text/text.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <langinfo.h>
#include <netdb.h>
#include <netinet/in.h>
#include <sys/utsname.h>

#include <algorithm>
#include <clocale>
#include <fstream>

namespace Engine {

namespace {

// The rest of the first line that begins so.
std::string LineOf(const char* file, std::string_view start = "") {
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);)
        if (line.starts_with(start)) return std::string(Text::Trim(line.substr(start.size())));
    return "";
}

std::string OfPreferredLocale(const char* SDL_Locale::* part) {
    SDL_Locale* const locales = SDL_GetPreferredLocales();
    // "C" stands for a system without a chosen language and counts as none.
    const bool isChosen = locales && locales->language && locales->language != std::string_view("C");
    const std::string text = isChosen && locales->*part ? locales->*part : "";
    // Only now, as the strings that the locales point to go with them; `text` is a copy.
    SDL_free(locales);
    return text;
}

} // namespace

std::string Device::Model() { return LineOf("/sys/class/dmi/id/product_name"); }

std::string Device::Platform() { return SDL_GetPlatform(); }

std::string Device::OperatingSystem() {
    // PRETTY_NAME="Some Linux 1" becomes Some Linux 1, and the kernel's release follows after a
    // blank. Without that line only the release is left, and Trim below takes the blank away.
    const std::string name = Text::Replace(LineOf("/etc/os-release", "PRETTY_NAME="), "\"", "");
    utsname kernel{};
    uname(&kernel);
    return std::string(Text::Trim(name + " " + kernel.release));
}

std::string Device::Language() { return OfPreferredLocale(&SDL_Locale::language); }

std::string Device::RegionCode() { return OfPreferredLocale(&SDL_Locale::country); }

std::string Device::RegionName() {
    const locale_t locale = RegionCode().empty() ? nullptr : newlocale(LC_IDENTIFICATION_MASK, "", nullptr);
    if (!locale) return "";
    const std::string name = nl_langinfo_l(_NL_IDENTIFICATION_TERRITORY, locale);
    freelocale(locale);
    return name;
}

std::string Device::Locale() {
    const std::string region = RegionCode();
    return region.empty() ? Language() : Language() + "-" + region;
}

// By the addresses that others can reach.
bool Device::IsInLocalNetwork() {
    const auto leadsOut = [](const std::string& address) {
        return !address.starts_with("127.") && address != "::1" && !address.starts_with("fe80:");
    };
    return std::ranges::any_of(NetworkAddresses(), leadsOut);
}

std::vector<std::string> Device::NetworkAddresses() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return {};
    std::vector<std::string> addresses;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        if (!one->ifa_addr) continue;
        // Entries that are neither IPv4 nor IPv6, such as hardware addresses, make getnameinfo
        // fail and are left out. With NI_NUMERICHOST it looks up no names.
        const socklen_t size = one->ifa_addr->sa_family == AF_INET ? sizeof(sockaddr_in) : sizeof(sockaddr_in6);
        char text[NI_MAXHOST];
        if (getnameinfo(one->ifa_addr, size, text, sizeof text, nullptr, 0, NI_NUMERICHOST) == 0)
            addresses.emplace_back(text);
    }
    freeifaddrs(all);
    return addresses;
}

} // namespace Engine
