/*
 * Tests whether the slots of one mission form a working line, and adds a text to a shared list for
 * each rule that is broken. Run first makes sure that the slots are complete, then looks at the
 * mission as a whole, then at each slot: its numbers, the rules of its building type and its links
 * to other slots. A broken rule does not stop the later ones, unless they would read something
 * that is not there. Both Require overloads hand back their condition, so that a dependent test
 * can be nested in it.
 */
#include "game/works/mission_works_check.h"

#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/client_config.h"
#include "game/world/settings/global_consts.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

namespace {

constexpr float SteepestPrices = 1.6f; // beyond that a held button has emptied the purse before the player lets go

// An IResourcePrice that costs 0 is as free as a FreePrice. A null price passes both casts as
// null, so such a slot counts as free only if it is open at the start.
bool OpensForFree(const MissionSlotDefinition& slot) {
    const IPrice* price = slot.InitialValue->PriceToOpen.get();
    const auto* amount = dynamic_cast<const IResourcePrice*>(price);
    return slot.Params->OpenedAtStart || dynamic_cast<const FreePrice*>(price) || (amount && amount->Cost() == 0);
}

// Whichever storage of the source it is; the overload below asks for one storage index as well.
bool TakesFrom(const MissionSlotDefinition& slot, const DbEntityId& sourceId) {
    return std::ranges::count(slot.Params->Sources, sourceId, &StorageRef::Id) > 0;
}

bool TakesFrom(const MissionSlotDefinition& slot, const DbEntityId& sourceId, int storage) {
    return std::ranges::any_of(slot.Params->Sources,
        [&](const StorageRef& source) { return source.Id == sourceId && source.StorageIdx == storage; });
}

} // namespace

void MissionWorksCheck::Run() {
    // The checks below follow Params, Building, Multiplier and InitialValue without testing them
    // for null, so an incomplete mission ends here.
    if (!CheckComplete()) return;
    CheckPlan();
    for (const Slot& slot : _mission.Slots) {
        // Find returns the first slot with the id. For a second slot with the same id that is
        // another address, so the fault is reported on the repeated one.
        Require(slot, Find(slot.SlotId) == &slot, "Stands twice");
        Require(slot, slot.LevelMultiplier > 0, "Needs a levelMultiplier");
        // GetOpeningPrice gives null for a missing price and for kinds it cannot scale. A slot
        // that is open at the start needs none.
        Require(slot, slot.Params->OpenedAtStart || GetOpeningPrice(slot),
            "Needs a priceToOpen in a resource, or a free one");
        CheckNumbers(slot);
        switch (slot.Building()->Type) {
        case BuildingType::Sector: CheckSector(slot); break;
        case BuildingType::Transport:
        case BuildingType::Conveyor: CheckCarrier(slot); break;
        case BuildingType::Production: CheckProduction(slot); break;
        case BuildingType::Warehouse: CheckWarehouse(slot); break;
        // CheckPlan has already looked at the trade slot; only its links are left.
        case BuildingType::Trade: break;
        }
        CheckLinks(slot);
    }
}

// Goes through all slots before it answers, so one run names every incomplete slot.
bool MissionWorksCheck::CheckComplete() {
    for (const Slot& slot : _mission.Slots)
        Require(slot, slot.IsComplete(), "Needs a slotId with a building, a multiplierId and an initialValueId");
    return _mission.HasCompleteSlots();
}

void MissionWorksCheck::CheckPlan() {
    const std::vector<const Slot*> ships = SlotsOf(BuildingType::Trade);
    // The size is compared first: with exactly one ship the slots cannot be empty, and back() may
    // be called.
    if (Require(ships.size() == 1 && ships[0] == &_mission.Slots.back(), "Needs one trade slot, as the last"))
        Require(*ships[0], ships[0]->Params->Sources.size() == 1, "Needs exactly one source");
    Require(SlotsOf(BuildingType::Warehouse).size() == 1, "Needs exactly one warehouse");

    // The projection turns each slot into its building, and IsCarrier is asked of that, so this
    // finds the first carrier in mission order. The test against end() has to come before the
    // iterator is read.
    const auto carrier = std::ranges::find_if(_mission.Slots, &BuildingDefinition::IsCarrier, &Slot::Building);
    Require(carrier != _mission.Slots.end() && carrier->SlotId == _carriers.BoatsSlotId,
        "The boats must come before all other carriers");

    const std::vector<const Slot*> sectors = SlotsOf(BuildingType::Sector); // each opens after the one before it
    Require(!sectors.empty() && sectors[0]->Params->OpenedAtStart, "Needs a first sector that is open at the start");
    const std::vector<const Slot*> machines = SlotsOf(BuildingType::Production);
    Require(!machines.empty() && OpensForFree(*machines[0]), "Needs a first Production slot that is free");
    // Only the mission with index 0 has to contain this building.
    if (_mission.Index == 0) {
        const DbEntityId& first = GlobalConsts::FirstBuilding;
        Require(Find(first), Text::Format("The first mission needs {0}", first));
    }
}

void MissionWorksCheck::CheckNumbers(const Slot& slot) {
    const SlotInitialValuesDefinition& numbers = *slot.InitialValue;
    const auto require = [&](bool holds, std::string_view fault) {
        // The text names the shared numbers and not the mission, so it is the same for each
        // mission that uses them and AddOnce can drop the repeats.
        if (!holds) AddOnce(_faults, DescribeFault(numbers, {}, fault)); // several missions may share them
    };
    // A factor of 1.6 makes each level 60 % dearer and is the highest allowed. With a first price
    // of 0 every level costs 0, so a factor below 1 does no harm there: 0.9 passes with price 0
    // but fails with price 50, while 2 fails with both.
    const auto isSoundGrowth = [](double firstPrice, float factor) {
        return factor <= SteepestPrices && (factor >= 1 || firstPrice == 0);
    };
    require(isSoundGrowth(numbers.FirstUpgradePrice, numbers.PriceUpgradeMult) &&
                isSoundGrowth(numbers.FirstTimeUpgradePrice, numbers.TimeUpgradePriceMultiplier),
        "With its priceUpgradeMult and timeUpgradePriceMultiplier a level must be up to 60 % dearer than the one "
        "before it, and never cheaper");

    const BuildingType type = slot.Building()->Type;
    // Sectors, machines and carriers all compute income or speed from these two. The growth of a
    // warehouse is tested in CheckWarehouse.
    if (type != BuildingType::Trade && type != BuildingType::Warehouse)
        require(numbers.StartValue != 0 && numbers.UpgradeFactor != 0, "Needs a startValue and an upgradeFactor");
    // These are the types that work in timed cycles; see GetProdCycleDuration.
    if (type == BuildingType::Sector || type == BuildingType::Production)
        require(numbers.StartProdTime != 0 && numbers.ProdTimeDecrFactor != 0,
            "Needs a startProdTime and a prodTimeDecrFactor");
}

// The next building of a line may stay closed for long, so only a carrier counts as a way out of a building.
void MissionWorksCheck::CheckLinks(const Slot& slot) {
    // One source within the mission is enough; the others may be missing. Sectors are left out, as
    // they stand at the start of the line.
    const auto feeds = [&](const Slot& other) { return TakesFrom(slot, other.SlotId); };
    if (slot.Building()->Type != BuildingType::Sector)
        Require(slot, std::ranges::any_of(_mission.Slots, feeds), "None of its sources is in this mission");

    // Looks the other way: who takes from this slot. One of the two must be a carrier, so a
    // machine that feeds only the next machine fails, while a carrier is content with any taker.
    // The trade slot is the end of the line and needs none.
    const auto empties = [&](const Slot& other) {
        return TakesFrom(other, slot.SlotId) && (other.Building()->IsCarrier() || slot.Building()->IsCarrier());
    };
    if (slot.Building()->Type != BuildingType::Trade)
        Require(slot, std::ranges::any_of(_mission.Slots, empties), "Nothing in this mission takes its goods away");
}

// One button buys an income level and a time level together, and shows the price of the latter.
void MissionWorksCheck::CheckSector(const Slot& slot) {
    CheckAsset(_mission, "slots.slotInfoIcon", Engine::Sprite::Folders, slot.SlotInfoIcon, _faults);
    // GetBuildingUpgradePrice multiplies this number, so 0 makes the income part free at every
    // level and the shown time price is the whole price.
    Require(slot, slot.InitialValue->FirstUpgradePrice == 0, "The firstUpgradePrice of a sector must be 0");
    // The two levels rise together, so with unequal caps one would reach its end before the other.
    Require(slot, slot.MaxUpgradedIncomeLevel == slot.MaxUpgradedTimeLevel, "Both caps of a sector must be equal");
    CheckTerm(_mission, "slotInfoTitle", slot.SlotInfoTitle, _faults);
}

void MissionWorksCheck::CheckCarrier(const Slot& slot) {
    CheckInlineSprite(_mission, "slots.slotInfoIcon", slot.SlotInfoIcon, _faults);
    const auto isFed = [&](const Slot* ship) { return TakesFrom(*ship, slot.SlotId); };
    // A carrier is the gantry if a trade slot names it as a source; no id or type marks it.
    const bool isGantry = std::ranges::any_of(SlotsOf(BuildingType::Trade), isFed);
    const bool kinds[] = {slot.SlotId == _carriers.BoatsSlotId, IndexOf(_carriers.WheelTransportIds, slot.SlotId) >= 0,
        slot.Building()->Type == BuildingType::Conveyor, isGantry};
    // Counts how many of the four descriptions fit. A conveyor whose id is also among the
    // WheelTransportIds gives 2, a carrier that fits nowhere gives 0, and both fail.
    Require(slot, std::ranges::count(kinds, true) == 1, "Must be exactly one of boats, carts, belt and gantry");
    if (isGantry) CheckGantry(slot);

    // The cap is a number of vehicles, each with its own count step: with 4 steps a cap from 1 to
    // 4 passes, 0 or 5 does not.
    const int cap = slot.MaxUpgradedIncomeLevel;
    Require(slot, cap >= 1 && cap <= std::ssize(slot.Building()->TransportersCountSteps),
        "Needs a count step for each of its maxUpgradedIncomeLevel vehicles");
}

// An order may ask for any unit in the warehouse, and waits until it has it.
void MissionWorksCheck::CheckGantry(const Slot& slot) {
    for (const Slot* warehouse : SlotsOf(BuildingType::Warehouse)) {
        // Each bay needs a StorageRef of its own. With a StorageCount of 3 the gantry has to name
        // bays 0, 1 and 2.
        for (int bay = 0; bay < warehouse->Params->StorageCount; ++bay) {
            Require(slot, TakesFrom(slot, warehouse->SlotId, bay),
                Text::Format("Must take from {0}@{1}", warehouse->SlotId, bay));
        }
    }
}

void MissionWorksCheck::CheckProduction(const Slot& slot) {
    const std::vector<StorageRef>& sources = slot.Params->Sources;
    // The nested test reads sources[0], so it runs only if there is exactly one source.
    if (Require(slot, sources.size() == 1, "Needs exactly one source")) {
        const auto takesIt = [&](const Slot* other) { return TakesFrom(*other, sources[0].Id, sources[0].StorageIdx); };
        // The slot itself is among those counted, so 1 means that no other machine shares the
        // storage. Carriers are not counted.
        Require(slot, std::ranges::count_if(SlotsOf(BuildingType::Production), takesIt) == 1,
            "Another building takes from the same storage");
    }

    const auto& steps = slot.Multiplier->Steps;
    // Income stops growing at the last step, so levels beyond it would be bought for nothing, and
    // a step above the cap would never be reached.
    Require(slot, !steps.empty() && steps.back().Level == slot.MaxUpgradedIncomeLevel,
        "Its last multiplier step must be at maxUpgradedIncomeLevel");

    // A gate of 0 means that there is none, and then no manager is needed.
    if (const int gate = GetHighestManagerGate(slot); gate > 0) {
        const ManagerDefinition* manager = slot.AutomationManager();
        // Gates look at the slot's first manager, so that one has to be the automation manager.
        // The null test also protects front(): without managers AutomationManager returns null.
        if (Require(slot, manager && manager == slot.Managers().front(), "Needs a first manager of its automationType"))
            Require(slot, manager->MaxLevel() >= gate, "A gate asks for a level that its manager does not have");
    }
}

void MissionWorksCheck::CheckWarehouse(const Slot& slot) {
    const int start = GetWarehouseCapacity(slot, 1);
    // Only a warehouse that grows has a meaningful last level, so the step test is nested here.
    if (Require(slot, slot.InitialValue->UpgradeFactor >= 1, "Must grow by 1 or more")) {
        const int last = GetWarehouseMaxLevel(slot);
        const auto& steps = slot.Multiplier->Steps;
        // GetWarehouseMaxLevel returns the smaller of the full level and the last step's level. If
        // it is full at level 20, a last step at 15 gives 15 and passes; one at 25 gives 20 and
        // fails.
        Require(slot, !steps.empty() && steps.back().Level == last,
            Text::Format("Its last multiplier step must be at level {0}, where it has its full size, or before", last));
    }
    for (const GlobalConstsDefinition* consts : _configs.All<GlobalConstsDefinition>()) {
        // The size at level 1 has to do, before any upgrade: with a cube weight of 2 and orders of
        // at least 10, that is room for 20.
        Require(slot, start > 0 && start >= consts->DefaultCubeWeight * consts->MinResourcesForOrder,
            "Needs room for the smallest order");
    }
}

// Points into the mission's own slots, or is null if the id is not there.
const MissionSlotDefinition* MissionWorksCheck::Find(const DbEntityId& slotId) const {
    const auto found = std::ranges::find(_mission.Slots, slotId, &Slot::SlotId);
    return found == _mission.Slots.end() ? nullptr : &*found;
}

// Keeps the mission's order, on which CheckPlan relies when it takes the first element. Every slot
// must have its Params and Building.
std::vector<const MissionSlotDefinition*> MissionWorksCheck::SlotsOf(BuildingType type) const {
    std::vector<const Slot*> slots;
    for (const Slot& slot : _mission.Slots) {
        if (slot.Building()->Type == type) slots.push_back(&slot);
    }
    return slots;
}

// Returns the condition unchanged, so callers can guard a further test with it.
bool MissionWorksCheck::Require(bool holds, std::string_view fault) {
    if (!holds) _faults.push_back(DescribeFault(_mission, {}, fault));
    return holds;
}

bool MissionWorksCheck::Require(const Slot& slot, bool holds, std::string_view fault) {
    return Require(holds, Text::Format("{0}: {1}", slot.SlotId, fault));
}

} // namespace Client
