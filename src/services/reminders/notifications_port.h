#pragma once

#include "base/time/date_time.h"

#include <string>

namespace Client {

// A phone's service for notifications. This build has none; one that has binds it in the project.
class INotificationsPort {
public:
    // A kind of notifications that the player can switch off in the system's settings.
    struct Channel {
        std::string Id, Name, Description;
        int Importance = 0;
        bool BypassesDoNotDisturb = false, HasBadge = false, HasLights = false, Vibrates = false;
        int LockScreenVisibility = 0;
    };

    struct Message {
        std::string Title, Text;
        std::string SmallIcon, LargeIcon;
        DateTime Time; // by the device's own clock
        bool IsBigText = false;
    };

    virtual ~INotificationsPort() = default;

    virtual void RegisterChannel(const Channel& channel) = 0;
    virtual int Send(const Message& message, const std::string& channelId) = 0; // gives its id

    // Whether they still wait or are shown already
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
};

} // namespace Client
