#pragma once

#include "base/namespace.h"

#include <string>

namespace Vantor {

class ScreenManager;

// A screen that reports can name as the place where something was bought or received.
class IAnalyticsScreenName {
public:
    virtual ~IAnalyticsScreenName() = default;
    virtual std::string ScreenName() const = 0; // empty when it has none at the moment
};

namespace ScreenManagerUtils {

inline constexpr auto UnknownScreen = "UnknownScreen";

// The name of the topmost open screen that has one.
std::string GetTopFilteredScreenInStack(const ScreenManager& screens);

} // namespace ScreenManagerUtils
} // namespace Vantor
