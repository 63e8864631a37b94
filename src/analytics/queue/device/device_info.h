#pragma once

#include "analytics/ports/phone_port.h"
#include "base/namespace.h"

#include <optional>
#include <string>
#include <vector>

namespace Client {

// What every record tells our server of the device. What is not known is empty.
struct DeviceInfo {
    std::string City;
    std::string ConnectionType; // "wifi", or "carrier" for anything else
    std::string CountryIsoCode;
    std::string DeviceIpv6;
    std::string DeviceLocale;
    std::string DeviceModel;
    std::string DeviceType;
    std::optional<std::string> GoogleAid = ""; // none at all on iOS
    std::string IOSIfa, IOSIfv;
    int Mcc = 0, Mnc = 0;
    std::string OperatorName;
    std::string OriginalDeviceModel;
    std::string OSName, OSVersion;
    std::string WindowsAid;
    std::string AppBuildNumber, AppPackageName, AppVersionName;
    std::vector<std::string> Tags;
};

// `platform` is a name as Device::Platform gives it; "Android" and "iOS" tell more than the others. A tool that runs
// the game passes "Editor", by which the server knows that no player is there.
DeviceInfo CollectDeviceInfo(std::string_view platform, const IPhonePort* phone);

// The first of the device's addresses of that kind, which may be the one that leads to itself; empty when it has none.
enum class IpAddressType { IPv4 = 0, IPv6 = 1 };
std::string GetIP(IpAddressType type);

} // namespace Client
