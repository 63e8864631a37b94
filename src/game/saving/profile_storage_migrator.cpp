#include "game/saving/profile_storage_migrator.h"

#include "base/log.h"
#include "core/text/strings.h"
#include "data/save/profile_storage.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Client {

namespace {

const std::string CampaignLocationId = "Campaign";

// What stood in the first three missions, in the order in which old saves have it.
constexpr struct {
    const char* Id;
    int FirstMission = 1;
} OldBuildings[] = {{"Planter"}, {"Gatherer"}, {"Sector_01"}, {"Sector_02"}, {"Sector_03"}, {"Sector_04"},
    {"Sector_05"}, {"Transport_Sun"}, {"Conveyor_Sun"}, {"SortingPoint_01"}, {"SortingPoint_02", 2},
    {"Transport_Cubes"}, {"Slot_TransportAfterCubes"}, {"Shredder_01"}, {"Shredder_02"}, {"Shredder_03", 3},
    {"Melting_01"}, {"Melting_02", 2}, {"Melting_03", 3}, {"Transport_Ready"}, {"Warehouse_Ready"}, {"Transport_Trade"},
    {"Trade"}};

// Null where there is no such member, or no object to have one.
Json* Find(Json& object, const char* name) {
    const auto found = object.find(name);
    return found == object.end() || found->is_null() ? nullptr : &*found;
}

// The first object of a list that has the text as that member.
Json* FindEntry(Json* list, const char* name, std::string_view text) {
    if (!list) return nullptr;
    const auto found = std::ranges::find_if(*list, [&](Json& entry) {
        const Json* member = Find(entry, name);
        return member && PlainText(*member) == text;
    });
    return found == list->end() ? nullptr : &*found;
}

// The member of the first segment that has one.
Json* FindInSegments(Json& document, const char* name) {
    if (Json* segments = Find(document, "segments")) {
        for (Json& segment : *segments)
            if (Json* found = Find(segment, name)) return found;
    }
    return nullptr;
}

void SplitResources(Json& finance) {
    if (Find(finance, "locationResources")) return;
    Json* resources = Find(finance, "resources");
    Json campaign = Json::array();
    for (const char* key : {"SoftCurrency", "UpgradeCurrency"})
        if (const Json* amount = FindEntry(resources, "key", key)) campaign.push_back(*amount);
    Json global = Json::array();
    if (const Json* amount = FindEntry(resources, "key", "HardCurrency")) global.push_back(*amount);

    if (!global.empty()) finance["globalResources"] = std::move(global);
    finance["locationResources"] =
        Json::array({Json::object({{"locationId", CampaignLocationId}, {"resources", std::move(campaign)}})});
}

// For saves of a game with a single location: the records name it, and the money becomes its own.
void Migrate_1(Json& document, const TypeRegistry& types) {
    Json* segments = Find(document, "segments");
    if (!segments) return;
    const Type& ofLocation = *types.Find(typeid(ILocationStorageSegment));
    for (Json& segment : *segments) {
        if (Find(segment, "segmentId")) continue;
        if (const Json* missionId = Find(segment, "missionId")) {
            segment["segmentId"] = PlainText(*missionId); // some are numbers
            continue;
        }
        const Json* name = Find(segment, "$type");
        const std::string typeName = name ? PlainText(*name) : "";
        if (typeName.empty()) Log::Error("A record of the save does not say what it is");
        const Type* type = typeName.starts_with('#') ? types.FindShortId(typeName) : types.GetType(typeName);
        if (!type) continue;
        if (type->Is(ofLocation)) segment["segmentId"] = CampaignLocationId;
        if (type->Name() == "PlayerFinanceStorage") SplitResources(segment);
    }
}

// For saves in which buildings go by their position: each gets an id.
void Migrate_2(Json& document) {
    Json* campaign = FindEntry(FindInSegments(document, "locationsList"), "id", CampaignLocationId);
    Json* missionId = campaign ? Find(*campaign, "missionId") : nullptr;
    Json* buildings = FindInSegments(document, "buildings");
    if (!missionId || !buildings) return;

    *missionId = PlainText(*missionId); // some are numbers
    const int mission = Text::ParseNumber<int>(PlainText(*missionId)).value_or(1);
    std::size_t position = 0;
    for (const auto& [id, firstMission] : OldBuildings) {
        if (firstMission > std::max(mission, 1) || position == buildings->size()) continue;
        Json& building = (*buildings)[position++];
        if (!Find(building, "buildingId")) building["buildingId"] = id;
    }
}

} // namespace

std::vector<MigrationStep> ProfileStorageMigrator::Steps(const TypeRegistry& types) {
    return {[&types](Json& document) { Migrate_1(document, types); }, Migrate_2};
}

} // namespace Client
