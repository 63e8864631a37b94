/*
 * Shows items by where the player is: each filter compares one value of the system context with
 * its own field.
 */
#include "economy/catalogue/filters/place_filters.h"

#include "ecs/contexts/system_context.h"

namespace Client {

// With MissionNumber 5, missions 5 and 6 pass and 4 does not. The other filters here need an exact
// match.
bool FromLevelViewFilter::CanDisplay(const ViewFilterCtx& ctx) const {
    return ctx.SystemContext.GetValue<CCurrentMissionNumber>() >= MissionNumber;
}

bool OnLevelViewFilter::CanDisplay(const ViewFilterCtx& ctx) const {
    return ctx.SystemContext.GetValue<CCurrentMissionNumber>() == MissionNumber;
}

bool OnLocationViewFilter::CanDisplay(const ViewFilterCtx& ctx) const {
    return ctx.SystemContext.GetValue<CCurrentLocationId>() == LocationId;
}

bool LocationTypeViewFilter::CanDisplay(const ViewFilterCtx& ctx) const {
    return ctx.SystemContext.GetValue<CCurrentLocationType>() == LocationType;
}

} // namespace Client
