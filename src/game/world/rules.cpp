/*
 * Checks the tables of the world and the settings of the build, and appends a text to one shared
 * list for whatever breaks a rule. CheckWorld leads: first the locations with their missions, then
 * the filters of the bank items, then the core scenes and the global constants. A fault does not
 * end the run, so one pass can report many; only an empty table of locations cuts its own part
 * short.
 */
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/filters/place_filters.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/assets.h"
#include "engine/drawing/surfaces/sprite.h"
#include "framework/flow/scene_loader.h"
#include "game/floor.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/client_config.h"
#include "game/world/settings/global_consts.h"
#include "game/world/settings/global_consts_definition.h"
#include "game/world/skin_definition.h"

namespace Client {

namespace {

// isLast is meant within the mission's own location, so the last stage of an event is held to the
// same rule as the last island of the campaign.
void CheckMission(const MissionDefinition& mission, bool isLast, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text) { faults.push_back(DescribeFault(mission, {}, text)); };
    if (!mission.CompleteReward) fault("Needs a completeReward");
    // The cast gives null for a missing price as well as for one of another kind, so the test for
    // missions before the last needs only one null check.
    const auto* price = dynamic_cast<const IResourcePrice*>(mission.NextMissionPrice.get());
    if (isLast && mission.NextMissionPrice) fault("The last mission has no nextMissionPrice");
    if (!isLast && (!price || price->Id != GameResourceId::ActivityCurrency))
        fault("Needs a nextMissionPrice in ActivityCurrency");

    CheckTerm(mission, "titleTerm", mission.TitleTerm, faults);
    CheckAsset(mission, "iconName", Engine::Sprite::Folders, mission.IconName, faults);
    for (const std::string& icon : mission.NewFarmIconName)
        CheckAsset(mission, "newFarmIconName", Engine::Sprite::Folders, icon, faults);
    // AddressOf gives the address of Color3 for a value outside the enum, so in that case it is
    // the asset of Color3 that is looked for.
    CheckAsset(
        mission, "oceanColor", OceanColorConfig::Folders, OceanColorConfig::AddressOf(mission.OceanColor), faults);
    // The name may belong to a set of scenes or to a single one. Only when no set has it must
    // there be a scene of that name.
    if (!Engine::Assets::Has<MultiScene>(mission.SceneName))
        CheckAsset(mission, "sceneName", "scenes", mission.SceneName, faults);
}

// Saves, the map and the reports all go by the numbers of the campaign's missions.
void CheckCampaign(const LocationDefinition& first, std::vector<std::string>& faults) {
    if (first.Id != GlobalConsts::Campaign || first.LocationType != LocationType::Campaign)
        faults.push_back(DescribeFault(first, {}, "The first location must be 'Campaign', and of that type"));
    // Three counts have to agree. The third mission has Index 2, number 3 and the Id '3'. If two
    // missions of an event stood before the campaign in the table, its first mission would have
    // Index 2, and 2 + 1 is not 1.
    for (const MissionDefinition* mission : first.Missions) {
        const int number = first.GetMissionNumber(mission->Id);
        if (mission->Index + 1 != number || mission->Id != std::to_string(number))
            faults.push_back(
                DescribeFault(*mission, {}, "The campaign's missions must come first, as '1', '2', '3' …"));
    }
}

// The catalogue stands below the locations, and cannot look them up itself.
void CheckLocationsOfItems(const IDbContext& configs, std::vector<std::string>& faults) {
    // An item without such filters passes. One with several gets a fault for each filter that
    // names no known location.
    for (const BankItemDefinition* item : configs.All<BankItemDefinition>()) {
        for (const auto* filter : item->GetAll<OnLocationViewFilter>())
            if (filter->LocationId.IsEmpty() || !configs.TryGet<LocationDefinition>(filter->LocationId))
                faults.push_back(DescribeFault(*item, {}, "A filter needs the locationId of a LocationDefinition"));
    }
}

void CheckLocations(const IDbContext& configs, std::vector<std::string>& faults) {
    const auto locations = configs.All<LocationDefinition>();
    // Has to leave here, because the next line dereferences the first location.
    if (locations.IsEmpty()) return faults.push_back("LocationDefinition: The table needs the campaign");
    CheckCampaign(**locations.begin(), faults);
    for (const LocationDefinition* location : locations) {
        if (location->SkinId.IsEmpty()) faults.push_back(DescribeFault(*location, {}, "Needs a skinId"));
        if (location->ChestId.IsEmpty()) faults.push_back(DescribeFault(*location, {}, "Needs a chestId"));
        if (location->Missions.empty()) faults.push_back(DescribeFault(*location, {}, "Needs a mission"));
        // back() is only reached when the row has a mission, so an empty row gets just the fault
        // above.
        for (const MissionDefinition* mission : location->Missions)
            CheckMission(*mission, mission == location->Missions.back(), faults);
    }
    // Goes through the whole table of missions, and so also meets those that no location lists.
    for (const MissionDefinition* mission : configs.All<MissionDefinition>()) {
        if (mission->LocationId.IsEmpty()) faults.push_back(DescribeFault(*mission, {}, "Needs a locationId"));
    }
}

void CheckCoreScenes(const CoreConfig& config, std::vector<std::string>& faults) {
    // Both names must be among the addresses of the scenes; unlike a mission's SceneName, a set of
    // scenes does not do.
    for (const std::string& name : {config.EmptySceneName, config.UISceneName}) {
        if (std::ranges::count(Engine::Assets::Addresses("scenes"), name) == 0)
            faults.push_back(Text::Format("ClientConfig: core: There is no scene '{0}'", name));
    }
}

} // namespace

void CheckWorld(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckLocations(configs, faults);
    CheckLocationsOfItems(configs, faults);
    // The temporary holder lives until the call returns, which keeps the reference to Core valid
    // for the check.
    CheckCoreScenes(ClientConfigHolder().Item().Core, faults);
    for (const GlobalConstsDefinition* consts : configs.All<GlobalConstsDefinition>()) {
        // The first entry spells out std::pair, which gives the braces after it their type. The
        // members of the definition start at 0, so a constant that the table never set is caught
        // here.
        for (const auto& [member, number] : {std::pair("offlineMinTimeSec", consts->OfflineMinTimeSec),
                 {"workersSpeed", consts->WorkersSpeed}, {"welcomeBackAdsMultiplier", consts->WelcomeBackAdsMultiplier},
                 {"hardMultiplier", consts->HardMultiplier}})
            if (number == 0) faults.push_back(DescribeFault(*consts, {}, Text::Format("{0} must be above 0", member)));
        if (consts->MaxProductionBonusChest.empty())
            faults.push_back(DescribeFault(*consts, {}, "Needs a maxProductionBonusChest"));
    }
}

} // namespace Client
