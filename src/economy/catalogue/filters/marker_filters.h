#pragma once

#include "economy/catalogue/filters/view_filter.h"

#include <vector>

// Filters that agree to everything. Others look for them: `item->Has<ShowInOfferPanelViewFilter>()`
namespace Client {

struct AlwaysDisplayViewFilter : IViewFilter {};
struct ShowInOfferPanelViewFilter : IViewFilter {};     // it has a button in the side panel
struct ShowAfterAllBuildingViewFilter : IViewFilter {}; // it is offered when the island's last building stands
struct ResetAfterEventViewFilter : IViewFilter {};      // in the next timed event it is as new

// It offers a level of a manager.
struct SpecialManagerLevelOfferViewFilter : IViewFilter {
    SpecialManagerLevelOfferViewFilter() = default;
    explicit SpecialManagerLevelOfferViewFilter(const std::vector<int>& levels)
        : MinMission(levels.at(0)), MaxMission(levels.back()) {}

    int MinMission = 0, MaxMission = 0;
};

} // namespace Client
