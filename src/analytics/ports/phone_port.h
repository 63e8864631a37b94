#pragma once

#include <optional>
#include <string>

namespace Client {

struct GeoPosition {
    float Longitude = 0, Latitude = 0;
};

// What only a phone knows of itself. What it does not tell is 0 or an empty text.
class IPhonePort {
public:
    virtual ~IPhonePort() = default;

    // The mobile network: the codes of its country and of itself, and who runs it
    virtual int Mcc() const = 0;
    virtual int Mnc() const = 0;
    virtual std::string OperatorName() const = 0;

    // Asked for on iOS only
    virtual std::string AdvertisingId() const = 0;
    virtual std::string VendorId() const = 0;

    // Nothing unless the location service runs. Asking never starts it.
    virtual std::optional<GeoPosition> LastPosition() const = 0;
};

} // namespace Client
