#pragma once

#include "economy/catalogue/filters/view_filter.h"
#include "framework/state/location_components.h"

// Filters that show an item only in certain places. None of them forbids a purchase.
namespace Client {

// From that mission of a location on.
struct FromLevelViewFilter : IViewFilter {
    int MissionNumber = 0;
    bool CanDisplay(const ViewFilterCtx& ctx) const override;
};

// In just that mission.
struct OnLevelViewFilter : IViewFilter {
    int MissionNumber = 0;
    bool CanDisplay(const ViewFilterCtx& ctx) const override;
};

struct OnLocationViewFilter : IViewFilter {
    DbEntityId LocationId;
    bool CanDisplay(const ViewFilterCtx& ctx) const override;
};

struct LocationTypeViewFilter : IViewFilter {
    Vantor::LocationType LocationType = LocationType::None;
    bool CanDisplay(const ViewFilterCtx& ctx) const override;
};

// Anywhere but in the shop itself.
struct HideInBankViewFilter : IViewFilter {
    bool CanDisplay(const ViewFilterCtx& ctx) const override { return !ctx.InBankWindow.value(); }
};

} // namespace Client
