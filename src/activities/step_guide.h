#pragma once

#include "activities/wind_adviser.h"

namespace Client {

// Leads the player to where a step is sold, for windows on the floors below the guides.
class IStepGuide {
public:
    virtual ~IStepGuide() = default;
    virtual void LeadTo(const WindStep& step) = 0;
};

} // namespace Client
