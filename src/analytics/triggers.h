#pragma once

#include "base/namespace.h"

#include <string>

// What features tell those who make reports of it. A feature asks for all that are bound, which may be none:
//
//     for (IMissionTrigger* trigger : _missionTriggers) trigger->OnMissionStarted(number);
namespace Client {

class IMissionTrigger {
public:
    virtual ~IMissionTrigger() = default;

    virtual void OnMissionStarted(int missionNumber) = 0; // whenever it is loaded
    virtual void OnMissionEnded(int missionNumber) = 0;   // the player moves on within its location
    virtual void ClearEventData() = 0;                    // the location of a timed event is left for good
};

class IVideoTrigger {
public:
    virtual ~IVideoTrigger() = default;

    virtual void OnVideoClicked(const std::string& placementId) = 0; // the window of a bonus for a video opens
    virtual void OnBonusShown(const std::string& placementId) = 0;   // such a bonus is on offer
};

class IManagerHiredTrigger {
public:
    virtual ~IManagerHiredTrigger() = default;

    virtual void Trigger(const std::string& buildingId) = 0;
};

} // namespace Client
