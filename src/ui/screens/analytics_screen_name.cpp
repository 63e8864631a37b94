/*
 * Walks from the end of the stack, which is the top, down to the first screen with a name. Screens
 * without the interface, or with an empty name, are passed over.
 */
#include "ui/screens/analytics_screen_name.h"

#include "ui/screens/screen_manager.h"

namespace Vantor {

std::string ScreenManagerUtils::GetTopFilteredScreenInStack(const ScreenManager& screens) {
    for (auto screen = screens.Stack().rbegin(); screen != screens.Stack().rend(); ++screen) {
        const auto* named = dynamic_cast<const IAnalyticsScreenName*>(*screen);
        if (named && !named->ScreenName().empty()) return named->ScreenName();
    }
    return UnknownScreen;
}

} // namespace Vantor
