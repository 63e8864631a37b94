#pragma once

#include "activities/wind_adviser.h"

namespace Client {

// Leads the player to where something can be done, for windows on the floors below the guides.
class IStepGuide {
public:
    virtual ~IStepGuide() = default;
    virtual void LeadTo(const StepPlace& place) = 0;
};

} // namespace Client
