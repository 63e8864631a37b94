/*
 * Decides twice a second which stores carry a mark and what a tap on it opens. FindPiles first
 * brings the set of piled-up stores up to date, and MarkPiles then looks for a slow part behind
 * each, reading that set through FindPile and FindsNoRoom. The set lasts from one look to the
 * next, while the choice of marks is made afresh each time.
 */
#include "scene/views/stores/pile_marks.h"

#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/standstill.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "scene/views/stores/stored_res.h"
#include "scene/views/visual_components.h"

#include <algorithm>
#include <map>

namespace Client {

PileMarkVisualSystem::PileMarkVisualSystem(
    GameContext& game, VisualContext& visuals, const FinanceModel& wallet, BuildingsClickController& clicks)
    : _game(game),
      _waiting(game.AllOf<CBottleneck>()),
      _carriers(game.AllOf<CBuildingTransportType, CChildTransporters, CBuildingUpgradePrice>()),
      _stores(visuals.AllOf<VStoredResView>()),
      _wallet(wallet),
      _clicks(clicks) {}

void PileMarkVisualSystem::Execute() {
    if (!_look.HasPassed()) return;
    FindPiles();
    MarkPiles();
}

void PileMarkVisualSystem::FindPiles() {
    for (const Entity& view : _stores) {
        const EntityWeakRef store = view.GetValue<VLogicERef>();
        if (!store) continue;
        // With a capacity of 100 a pile is struck off at a weight of 24 but not at 25. Between
        // that and half full a store keeps its former standing, so its mark does not flicker as
        // goods come and go.
        if (IsHalfFull(*store))
            _piles.insert(store.Get());
        else if (CalcTotalWeight(store->GetValue<CStoredResources>()) * 4 < store->GetValue<CWeightCapacity>())
            _piles.erase(store.Get());
    }
}

// Of those that the bottleneck takes from.
const Entity* PileMarkVisualSystem::FindPile(const Entity& bottleneck) const {
    // A vehicle has its own list of sources; without one, the bottleneck's own list counts. The
    // first pile in that list is taken, and null means there is none.
    const Entity* vehicle = bottleneck.GetValue<CChildTransporters>().First();
    const EntityList& stores = (vehicle ? *vehicle : bottleneck).GetValue<CSourcesInput>();
    const auto pile = std::ranges::find_if(stores, [this](const Entity& store) { return _piles.contains(&store); });
    return pile == stores.end() ? nullptr : &*pile;
}

// Then whatever it brought would only lie there.
bool PileMarkVisualSystem::FindsNoRoom(const Entity& carrier) const {
    // Without a vehicle the answer is no. A vehicle with an empty list of outputs counts as
    // finding no room, since all_of holds for an empty range.
    const Entity* vehicle = carrier.GetValue<CChildTransporters>().First();
    return vehicle && std::ranges::all_of(vehicle->GetValue<CSourcesOutput>(),
                          [this](const Entity& store) { return _piles.contains(&store); });
}

void PileMarkVisualSystem::MarkPiles() {
    std::map<const Entity*, Entity*> piles; // with the bottleneck behind each
    for (const Entity& machine : _waiting) {
        const EntityWeakRef bottleneck = machine.GetValue<CBottleneck>();
        // emplace keeps the first entry for a store. As the waiting machines are handled before
        // the carriers, what holds up a machine wins over a carrier that is merely cheap to
        // improve.
        if (bottleneck && IsShortOfGoods(machine)) piles.emplace(FindPile(*bottleneck), bottleneck);
    }
    for (Entity& carrier : _carriers) {
        const bool fillsWarehouse = carrier.Has<CBuildingTransportReady>(); // what it leaves is marked at the machines
        if (!fillsWarehouse && CostsATrifle(carrier) && !FindsNoRoom(carrier) && LetsGoodsPileUp(_game, carrier))
            piles.emplace(FindPile(carrier), &carrier);
    }
    // FindPile may have returned null, and that key could otherwise match a view below whose store
    // is gone.
    piles.erase(nullptr); // where nothing piles up
    // Every view is written to, with null where there is no pile, which is how old marks
    // disappear.
    for (const Entity& store : _stores) {
        const auto pile = piles.find(store.GetValue<VLogicERef>().Get());
        if (const Engine::Ref<StoredResEcsComponent> view = store.GetValue<VStoredResView>())
            view->MarkPile(
                pile == piles.end() ? nullptr : ClickFor(*pile->second, _clicks, &BuildingsClickController::InfoClick));
    }
}

// Takes the cheaper of the next level and the next vehicle, or the level alone if no vehicle is to
// be had. A price of 200 is a trifle from 10000 coins on, as 200 * 50 = 10000.
bool PileMarkVisualSystem::CostsATrifle(const Entity& carrier) const {
    constexpr int partOfThePurse = 50;
    const Entity* vehicle = GetChildToBuy(ChildType::Transporter, carrier);
    const BigInt level = CostOf(carrier.GetValue<CBuildingUpgradePrice>());
    const BigInt price = vehicle ? std::min(level, CostOf(vehicle->GetValue<CPurchasePrice>())) : level;
    return price * partOfThePurse <= _wallet.Get(GameResourceId::SoftCurrency);
}

} // namespace Client
