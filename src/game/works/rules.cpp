/*
 * Checks the tables behind the works and collects every fault as text, without stopping at the
 * first. CheckWorks takes each kind of record by itself: goods, buildings, slot parameters,
 * managers and multipliers. Then it hands each mission to a MissionWorksCheck, which looks at how
 * the records play together. All of them add to the same list, so its order follows the order of
 * the calls.
 */
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/floor.h"
#include "game/works/mission_works_check.h"
#include "game/world/settings/client_config.h"
#include "game/world/settings/global_consts.h"

namespace Client {

namespace {

// Searches for a neighbouring pair whose first level is greater than or equal to the second.
// Levels 1, 5, 9 pass; 1, 5, 5 fail, so no level may occur twice. An empty list or a single step
// passes.
template <class Step> bool StepsAscend(const std::vector<Step>& steps) {
    return std::ranges::adjacent_find(steps, std::greater_equal(), &Step::Level) == steps.end();
}

void CheckGoods(const IDbContext& configs, std::vector<std::string>& faults) {
    // These two are needed by id. A missing one has no record that DescribeFault could name, so
    // the text is put together by hand.
    for (const DbEntityId& id : {GlobalConsts::Unsorted, DbEntityId("Shredded")}) {
        if (!configs.TryGet<ProductionResourceDefinition>(id))
            faults.push_back(Text::Format("ProductionResourceDefinition: The game needs the good '{0}'", id));
    }
    for (const ProductionResourceDefinition* good : configs.All<ProductionResourceDefinition>()) {
        if (good->Weight < 1) faults.push_back(DescribeFault(*good, {}, "Needs a weight of 1 or more"));
        CheckTerm(*good, "resNameTerm", good->ResNameTerm, faults);
        CheckInlineSprite(*good, "defaultIconTerm", good->DefaultIconTerm, faults);
    }
}

void CheckBuilding(const BuildingDefinition& building, std::vector<std::string>& faults) {
    const auto require = [&](bool holds, std::string_view fault) {
        if (!holds) faults.push_back(DescribeFault(building, {}, fault));
    };
    CheckTerm(building, "nameTerm", building.NameTerm, faults);
    CheckTerm(building, "transportTargetTerm", building.TransportTargetTerm, faults);

    const auto& looks = building.VisualSteps;
    require(FindStep(looks, 1) != nullptr, "Its looks must begin at level 1");
    // Only these two types need a body and a template in each look, and a good that they put out.
    const bool isSpawned = building.Type == BuildingType::Production || building.Type == BuildingType::Sector;
    for (const VisualStepDefinition& look : looks) {
        CheckAsset(building, "visualSteps.iconName", Engine::Sprite::Folders, look.IconName, faults);
        CheckAsset(building, "visualSteps.iconBgName", Engine::Sprite::Folders, look.IconBgName, faults);
        if (isSpawned) // the others stand in the scene
            require(!look.BodyName.empty() && !look.ViewTerm.empty(), "Each look needs a bodyName and a viewTerm");
    }
    require(
        StepsAscend(looks) && StepsAscend(building.IncomeConstraintSteps) && StepsAscend(building.TimeConstraintSteps),
        "The levels of its visualSteps, incomeConstraintSteps and timeConstraintSteps must ascend");

    if (isSpawned) require(building.ProdOutResource != nullptr, "Needs a prodResOutType");
    if (building.Type == BuildingType::Production) require(!building.TimeConstraintSteps.empty(), "Needs a time step");
    const auto& counts = building.TransportersCountSteps;
    if (building.IsCarrier() || building.Type == BuildingType::Sector)
        require(!counts.empty() && counts.front().PriceValue == 0,
            "Its transportersCountSteps must begin with a vehicle or trap that is free");
    if (building.Type == BuildingType::Sector) {
        require(!building.ChildTerm.empty(), "Needs a childTerm for its traps");
        // A trap's index is its position plus 1. The skiffs may stay level or rise: 1, 1, 2
        // passes, while 2, 1 fails at the second trap. The first trap has none before it and is
        // measured against 1.
        for (int i = 0; i < std::ssize(counts); ++i) {
            require(counts[i].Index == i + 1, "Its count steps must have the indices 1, 2, 3 …");
            require(counts[i].DependentValue >= (i == 0 ? 1 : counts[i - 1].DependentValue),
                "Each trap needs a skiff, and no fewer than the one before");
        }
    }
}

void CheckSlotParams(const IDbContext& configs, const SlotParamsDefinition& slot, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(slot, {}, text)); };
    // Everything below reads the building, so the check of this slot ends here.
    if (!slot.Building) return fault("Needs a buildingId");
    // Carriers may do without storages, because they can unload straight into the slot that names
    // them.
    if (slot.StorageCount < 1 && !slot.Building->IsCarrier()) fault("Needs a storage");
    const bool isShip = slot.Building->Type == BuildingType::Trade; // its room is that of the order
    if (slot.StorageCount > 0 && slot.StorageMaxCapacity < 1 && !isShip) fault("Its storages need room");

    // The warehouse and the ship fetch nothing: a carrier without storages unloads into whoever names it.
    const bool isDeliveredTo = isShip || slot.Building->Type == BuildingType::Warehouse;
    for (const StorageRef& source : slot.Sources) {
        const auto* owner = configs.TryGet<SlotParamsDefinition>(source.Id);
        // An unknown source counts as one without storages. A slot that fetches then reports that
        // the storage does not exist; a warehouse or ship accepts it here, and CheckLinks asks
        // later whether any of its sources is in the mission.
        const int storages = owner ? owner->StorageCount : 0;
        if (isDeliveredTo && storages > 0)
            fault(Text::Format("{0} has storages of its own, and so brings nothing here", source.Id));
        // Indices start at 0: of an owner with 2 storages, 0 and 1 can be named, 2 and -1 cannot.
        if (!isDeliveredTo && (source.StorageIdx < 0 || source.StorageIdx >= storages))
            fault(Text::Format("There is no storage {0}@{1}", source.Id, source.StorageIdx));
    }
}

void CheckManager(const ManagerDefinition& manager, std::vector<std::string>& faults) {
    CheckTerm(manager, "nameTerm", manager.NameTerm, faults);
    CheckAsset(manager, "iconName", Engine::Sprite::Folders, manager.IconName.Id(), faults);
    if (!manager.Slot || manager.LocationId.IsEmpty())
        faults.push_back(DescribeFault(manager, {}, "Needs a slotId and a locationId"));
    const auto isSound = [](const ManagerLevelDefinition& level) { return level.Price && level.Multiplier >= 1; };
    // all_of is true for an empty list, so missing levels need a test of their own.
    if (manager.Levels.empty() || !std::ranges::all_of(manager.Levels, isSound))
        faults.push_back(DescribeFault(manager, {}, "Needs levels, each with a price and a multiplier"));
}

} // namespace

// Faulty records do not keep the missions from being checked, which is why MissionWorksCheck tests
// again whether its slots are complete.
void CheckWorks(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckGoods(configs, faults);
    for (const auto* building : configs.All<BuildingDefinition>()) CheckBuilding(*building, faults);
    for (const auto* slot : configs.All<SlotParamsDefinition>()) CheckSlotParams(configs, *slot, faults);
    for (const auto* manager : configs.All<ManagerDefinition>()) CheckManager(*manager, faults);
    for (const auto* multiplier : configs.All<SlotMultiplierDefinition>()) {
        // Steps multiply the income of a machine, so a value below 1 would make an upgrade lower
        // it.
        const auto hasValue = [](const BuildingStepDefinition& step) { return step.Value >= 1; };
        if (!FindStep(multiplier->Steps, 1) || !StepsAscend(multiplier->Steps) ||
            !std::ranges::all_of(multiplier->Steps, hasValue))
            faults.push_back(
                DescribeFault(*multiplier, {}, "Its steps must ascend from level 1, each with a value of 1 or more"));
    }

    // The holder stays in scope for the whole loop below, as carriers refers to what it gave out.
    const ClientConfigHolder config;
    const PlayGameConfig& carriers = config.Item().PlayGame;
    // An empty id is allowed and skips the test.
    if (!carriers.TransportCubesSlotId.IsEmpty() &&
        std::ranges::count(carriers.WheelTransportIds, carriers.TransportCubesSlotId) == 0)
        faults.push_back("ClientConfig: playGame: transportCubesSlotId must be one of the wheelTransportIds");
    // Each mission gets a fresh checker but the same list, so a fault in shared numbers can be
    // recognised and added once.
    for (const auto* mission : configs.All<MissionDefinition>())
        MissionWorksCheck(configs, carriers, *mission, faults).Run();
}

} // namespace Client
