#pragma once

#include "analytics/parameters.h"

namespace Client {

class AnalyticsTimerListener;
class CoreModel;

// Where the player is and since when: the parameters that most events carry. Before the profile is loaded, when an
// update may already grant something, it is level 0 of the location "none".
class Whereabouts {
public:
    Whereabouts(const CoreModel& core, const AnalyticsTimerListener& timer) : _core(core), _timer(timer) {}

    LevelParameter Level() const;
    LevelNameParameter LevelName() const;
    LocationParam Location() const;
    DaysParameter Days() const;

private:
    const CoreModel& _core;
    const AnalyticsTimerListener& _timer;
};

} // namespace Client
