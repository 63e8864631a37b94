#pragma once

#include <string>

namespace Client {

// The section "ads" of the client's settings.
struct AdsConfig {
    // What a video service knows the game and its rewarded videos by. Only those for Android are read.
    std::string Android_AppKey, iOS_AppKey;
    std::string Android_AdUnitId, iOS_AdUnitId;

    bool UseEditorAds = false; // for developers: a panel with two buttons stands in for every video
};

} // namespace Client
