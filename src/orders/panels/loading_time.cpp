/*
 * Estimates the loading time by playing through the gantry's trips without changing the world. It
 * first notes for each bay the weight of matching goods and the length of a trip, then takes loads
 * from these notes until the ordered weight is reached. If a needed entity or the view is missing,
 * the result is 0.
 */
#include "orders/panels/loading_time.h"

#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "scene/views/vehicles/transport_trade_anim_view.h"
#include "scene/views/visual_components.h"

#include <algorithm>

namespace Client {

// Each trip takes what it can from the bay that has most of such goods.
double CalcLoadingTime(GameContext& game, const Units& goods) {
    constexpr double reaction = 0.2; // frames in which the gantry turns, arrives and hands over
    const Entity* carrier = game.AllOf<CBuilding, CBuildingTradeSourceTransport>().First();
    const Entity* gantry = carrier ? carrier->GetValue<CChildTransporters>().First() : nullptr;
    const Entity* hold = gantry ? gantry->GetValue<CSourcesOutput>().First() : nullptr;
    if (!hold) return 0;
    const auto view = VisualContext::FirstOrDefaultView<VTransportTradeAnimView>(*gantry);
    if (!view) return 0;

    struct Bay {
        int Weight; // of such goods
        double TripSeconds;
    };
    std::vector<Bay> bays;
    for (const Entity& bay : gantry->GetValue<CSourcesInput>()) {
        Units stock = bay.GetValue<CStoredResources>();
        // Keeps all units of an ordered kind, even more than were ordered; the missing weight
        // limits the loads later.
        std::erase_if(stock, [&](const auto* unit) { return std::ranges::find(goods, unit) == goods.end(); });
        const double trip = view->TripSeconds(bay.GetValue<CParkingInPos>(), hold->GetValue<CParkingOutPos>());
        bays.push_back({CalcTotalWeight(stock), trip + reaction});
    }
    double seconds = 0;
    // With 50 to bring, bays of 40 and 20 and a capacity of 30, the first trip takes 30 and leaves
    // 10 there. The second takes 20 from the other bay, so two trips are counted.
    for (int missing = CalcTotalWeight(goods); missing > 0 && !bays.empty();) {
        const auto bay = std::ranges::max_element(bays, {}, &Bay::Weight);
        const int load = std::min({missing, bay->Weight, gantry->GetValue<CWeightCapacity>()});
        // Ends the loop when the bays have run out or the gantry can carry nothing; it would never
        // finish otherwise. The time then covers only what could be brought.
        if (load <= 0) break;
        missing -= load;
        bay->Weight -= load;
        seconds += bay->TripSeconds;
    }
    return seconds;
}

} // namespace Client
