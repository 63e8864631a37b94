#pragma once

#include "base/event.h"

#include <string>

namespace Client {

struct AdsPortError {
    std::string Message;
    int Code = 0;
    std::string CodeName;
};

// What the game needs of whoever has the videos: the Interlude, or a video service on a phone. Nothing here throws. The
// events come on the main thread, later or from within the call that causes them.
class IAdsPort {
public:
    virtual ~IAdsPort() = default;

    virtual void SetKey(const std::string& key) = 0;
    virtual void Initialize() = 0;

    virtual void Load(const std::string& adUnitId) = 0;
    virtual bool IsReady(const std::string& adUnitId) const = 0; // cheap
    virtual void Show(const std::string& adUnitId) = 0;

    // A load ends in one of these.
    Event<> Loaded;
    Event<const AdsPortError&> LoadFailed;

    // A show ends in one of these.
    Event<> Hidden;
    Event<const AdsPortError&> DisplayFailed;

    // Before it is hidden
    Event<> Displayed; // it counts as shown: the player gets what it pays for, even if it is closed early
    Event<> Clicked;
    Event<> ReceivedReward; // it has been watched to its end
};

} // namespace Client
