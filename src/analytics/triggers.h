#pragma once

#include "base/log.h"

#include <string>
#include <vector>

// What features tell those who make reports of it. A feature asks for all that are bound, which may be none:
//
//     TellAll(_missionTriggers, &IMissionTrigger::OnMissionStarted, number);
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

// No feature tells these two.
class IBuildingUpgradedTrigger {
public:
    virtual ~IBuildingUpgradedTrigger() = default;

    virtual void Trigger(const std::string& buildingId, int upgradeStep) = 0;
};

struct AnalyticsDialogueData {
    std::string Id;
    bool HasSkipped = false;
};

class IAnalyticsDialogueTrigger {
public:
    virtual ~IAnalyticsDialogueTrigger() = default;

    virtual void Trigger(const AnalyticsDialogueData& dialogue) = 0;
};

// A report is never worth the game: a trigger that fails is logged, and the others and the caller go on.
template <class ITrigger, class... Parameters>
void TellAll(const std::vector<ITrigger*>& triggers, void (ITrigger::*tell)(Parameters...), const auto&... arguments) {
    for (ITrigger* trigger : triggers) {
        try {
            (trigger->*tell)(arguments...);
        } catch (...) {
            Log::Exception("Making a report");
        }
    }
}

} // namespace Client
