#pragma once

#include "core/values/db_entity_id.h"

namespace Client {

// The numbers that tune the whole game; all times are seconds.
//
//     const float speed = configs.Unique<GlobalConstsDefinition>()->WorkersSpeed;
struct GlobalConstsDefinition : IDbEntity {
    GlobalConstsDefinition() { Id = DbEntityId::Single(); }

    // The works
    float MinCycleDuration = 0;
    float MinCycleSectorDuration = 0;
    float SailingTime = 0;        // of the trade ship
    float WorkersSpeed = 0;       // of skiffs
    float DefaultCubeWeight = 0;  // of one unit, where room is shown as a number of them
    int MinResourcesForOrder = 0; // units in stock

    // Being away
    float OfflineMinTimeSec = 0;          // from then on it earns, and a new play session begins
    float StandardOfflineIdleTimeSec = 0; // the most that counts
    float OfferOfflineIdleTimeSec = 0;    // the same for those who have bought the offer
    DbEntityId OfflineIncomeOfferId;
    float WelcomeBackAdsMultiplier = 0;      // for a video
    float HardMultiplier = 0, HardPrice = 0; // for pearls

    // Offers, bonuses and events
    float WaitAdsTimeout = 0;            // how long the start of a mission waits for a video to be ready
    float TimeAfterBuildBuilding = 0;    // from the last building to the offers that follow it
    std::string MaxProductionBonusChest; // at the top of the ladder
    float EventPopupTimeoutSec = 0;      // until the start of an event is shown

    // The quests' helper
    float QHelperTutorialTimeoutSec = 0;
    float QHelperFocusTimeSec = 0;

    // The table may have these, and they change nothing.
    float IntervalToNextOfferAfterSkip = 0, IntervalToNextOfferAfterGetEvent = 0;
    float ManagerUpgradePriceDiscount = 0, OrdersMultiplier = 0;
    float WagonLoadTime = 0, WagonUnLoadTime = 0, WagonTripDuration = 0, BoatLoadTime = 0, PrecycleDuration = 0;
};

inline std::string ToText(const GlobalConstsDefinition&) { return "[GlobalConsts]"; }

} // namespace Client
