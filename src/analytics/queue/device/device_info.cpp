/*
 * Fills the device description in two steps: the common part first, then the additions for the
 * platform name and, where there is one, the phone port.
 */
#include "analytics/queue/device/device_info.h"

#include "data/updates/version_service.h"
#include "engine/device/device.h"

namespace Client {

namespace {

// Fields that are not set here, such as City and Tags, keep the defaults of DeviceInfo.
DeviceInfo BaseDeviceInfo() {
    using Engine::Device;
    DeviceInfo info;
    info.ConnectionType = Device::IsInLocalNetwork() ? "wifi" : "carrier";
    info.CountryIsoCode = Device::RegionCode();
    info.DeviceIpv6 = GetIP(IpAddressType::IPv6);
    info.DeviceLocale = Device::Locale();
    info.DeviceModel = info.OriginalDeviceModel = Device::Model();
    info.DeviceType = Device::Type();
    info.OSName = info.OSVersion = Device::OperatingSystem();
    info.AppPackageName = Engine::Product::PackageId;
    info.AppVersionName = VersionService::VersionString();
    return info;
}

void AddMobileNetwork(DeviceInfo& info, const IPhonePort& phone) {
    info.Mcc = phone.Mcc();
    info.Mnc = phone.Mnc();
    info.OperatorName = phone.OperatorName();
}

} // namespace

DeviceInfo CollectDeviceInfo(std::string_view platform, const IPhonePort* phone) {
    DeviceInfo info = BaseDeviceInfo();
    if (platform == "Android") {
        info.AppBuildNumber = std::to_string(VersionService::VersionCode());
        if (phone) AddMobileNetwork(info, *phone);
    } else if (platform == "iOS") {
        // Without a value DeviceToJson leaves google_aid out altogether, whereas the default empty
        // text would be written as a member.
        info.GoogleAid.reset();
        if (phone) {
            AddMobileNetwork(info, *phone);
            info.IOSIfa = phone->AdvertisingId();
            info.IOSIfv = phone->VendorId();
        } else {
            info.OperatorName = "SOME TEST INFO";
        }
    } else if (platform == "Editor") {
        info.GoogleAid = info.OperatorName = "Editor";
    }
    return info;
}

std::string GetIP(IpAddressType type) {
    for (const std::string& address : Engine::Device::NetworkAddresses()) {
        const bool isSix = address.find(':') != std::string::npos;
        if (isSix == (type == IpAddressType::IPv6)) return address;
    }
    return "";
}

} // namespace Client
