#pragma once

#include "base/event.h"

namespace Client {

class AnalyticsManager;
class QuestsController;
class Whereabouts;

// Reports every step in the life of the mission's quests.
class AnalyticsQuestListener {
public:
    AnalyticsQuestListener(const AnalyticsManager& analytics, const Whereabouts& now, QuestsController& quests);

private:
    Subscription _statusChanged;
};

} // namespace Client
