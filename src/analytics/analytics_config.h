#pragma once

#include <cstdint>
#include <string>

// The sections of the game's configuration file that say where reports go. Of the keys, only those for Android
// count. Keys and addresses are empty in the repository.
namespace Client {

// The outside service that measures how the game is played: levels, tutorial steps, what is earned and spent.
struct MetricsConfig {
    std::string Android_AppKey, Android_SecretKey;
    std::string iOS_AppKey, iOS_SecretKey;
};

// The outside service that tells how players came to the game.
struct AttributionConfig {
    std::string Android_DevKey;
    std::string iOS_DevKey, iOS_AppId;
};

// Our own server, which gets events in batches.
struct HvAnalyticsConfig {
    std::string ApiUri; // its path is "/events"
    std::string ApiKeyAndroid, ApiKeyIOS, ApiKeyDebug;

    // A batch leaves when so many events have gathered, or so long after the last one.
    std::uint32_t MaxEventsCountToSend = 10;
    std::uint32_t SendEventsTimeoutInSec = 600;

    bool RegisterAppPause = true; // a pause of the game is an event too
    bool UsePrettyLogger = false;
};

} // namespace Client
