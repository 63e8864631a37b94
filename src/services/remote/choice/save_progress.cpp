/*
 * Reads campaign progress and resource amounts straight from the segments of a save. SegmentOf
 * finds a segment by its type and GetCampaign finds the campaign's location; both give null for
 * what is absent, which the public functions turn into mission 1 or an amount of 0. The pointers
 * they return lead into the save, so they are valid only while it lives and is unchanged.
 */
#include "services/remote/choice/save_progress.h"

#include "data/definitions/db_context.h"
#include "economy/finance/finance_storage.h"
#include "economy/finance/resources/resource_definition.h"
#include "game/world/core_storage.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "quests/quest_storage.h"

#include <algorithm>

namespace Client {

namespace {

// The first match in the save's order wins. dynamic_cast gives null for a segment of another type,
// so isWanted sees only records of type T.
template <class T> const T* SegmentOf(const ProfileStorage& save, const auto& isWanted) {
    for (const auto& segment : save.Segments)
        if (const auto* record = dynamic_cast<const T*>(segment.get()); record && isWanted(*record)) return record;
    return nullptr;
}

template <class T> const T* SegmentOf(const ProfileStorage& save) {
    return SegmentOf<T>(save, [](const T&) { return true; });
}

// Looks up the definition of each location until it meets the campaign, so an unknown id throws
// when it stands before the campaign and goes unnoticed after it.
const LocationStorage* GetCampaign(const ProfileStorage& save, const IDbContext& configs) {
    const auto* core = SegmentOf<CoreStorage>(save);
    if (!core) return nullptr;
    for (const LocationStorage& location : core->Locations)
        if (configs.Get<LocationDefinition>(location.Id)->LocationType == LocationType::Campaign) return &location;
    return nullptr;
}

double SavedAmountOf(const SavedAmounts& amounts, const GameResourceId& id) {
    const auto found = std::ranges::find(amounts, id, &SavedAmounts::value_type::Key);
    return found == amounts.end() ? 0 : found->Value.ToDouble();
}

} // namespace

int GetCampaignMissionNumber(const ProfileStorage& save, const IDbContext& configs) {
    const LocationStorage* campaign = GetCampaign(save, configs);
    // Index counts from 0, so the first mission gives 1, the same as a save without a campaign.
    return campaign ? configs.Get<MissionDefinition>(campaign->MissionId)->Index + 1 : 1;
}

int GetCampaignQuestCount(const ProfileStorage& save, const IDbContext& configs) {
    const LocationStorage* campaign = GetCampaign(save, configs);
    // Quest segments are told apart by mission id. Without a campaign none is accepted, and the
    // count is 0.
    const auto* quests = SegmentOf<QuestStorage>(
        save, [&](const QuestStorage& record) { return campaign && record.SegmentId == campaign->MissionId; });
    if (!quests) return 0;
    return static_cast<int>(std::ranges::count_if(quests->QuestItemsList, [](const QuestItemStorage& quest) {
        return quest.Status == QuestTaskStatus::Completed || quest.Status == QuestTaskStatus::Finished;
    }));
}

double GetResource(const ProfileStorage& save, const IDbContext& configs, const GameResourceId& id) {
    const auto* finance = SegmentOf<PlayerFinanceStorage>(save);
    if (!finance) return 0;
    // Global amounts are read without looking for a campaign. The others need the entry of the
    // campaign's location, and give 0 when either is absent.
    if (configs.Get<ResourceDefinition>(DbEntityId(id.Id()))->StorageType == ResourceStorageType::Global)
        return SavedAmountOf(finance->GlobalResources, id);

    const LocationStorage* campaign = GetCampaign(save, configs);
    for (const LocationResourcesStorage& location : finance->LocationResources)
        if (campaign && location.LocationId == campaign->Id) return SavedAmountOf(location.Resources, id);
    return 0;
}

} // namespace Client
