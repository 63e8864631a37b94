/*
 * Checks the quest definitions and adds a line to the list of faults for whatever breaks a rule,
 * without stopping at the first one. CheckQuests goes over quest types, then missions, then
 * locations. Within a mission each quest is first judged as if all the others were done, and then
 * the order is played through to see whether the player could get stuck. The cards that quests pay
 * are the link between these checks: they decide whether a quest can be done, and whether the
 * manager of a new building can be raised far enough.
 */
#include "buildings/managers/manager_cards.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/resources/resource_definition.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/works/building_levels_reward.h"
#include "game/world/location_definition.h"
#include "game/world/settings/client_config.h"
#include "quests/floor.h"
#include "quests/kinds/quest_island.h"
#include "quests/kinds/quest_task.h"

#include <algorithm>
#include <ranges>
#include <set>

namespace Client {

namespace {

// Whether no window tells of it when it stands alone. A pack shows whatever it holds.
bool IsPaidInSilence(const IReward& reward, const IDbContext& configs) {
    // A resource is silent only if its definition is found and has no notice. An empty or unknown
    // id is not reported as silent.
    if (const auto* amount = dynamic_cast<const IResourceReward*>(&reward)) {
        const auto* resource =
            amount->Id.IsEmpty() ? nullptr : configs.TryGet<ResourceDefinition>(amount->Id.ToDbEntity());
        return resource && !resource->HasNotice;
    }
    return dynamic_cast<const ManagersCardReward*>(&reward) || dynamic_cast<const BuildingLevelsReward*>(&reward) ||
           dynamic_cast<const EmptyReward*>(&reward);
}

// Empty for one that can be done with the cards that these others pay.
std::string FaultOfQuest(const MissionTaskDefinition& quest, const MissionDefinition& mission,
    const IDbContext& configs, const QuestIsland::Quests& others) {
    const std::string prefix = mission.Id.Id() + "-";
    const std::string& id = quest.Id.Id();
    // At least two digits must follow the prefix, and nothing else: for a mission "M1" the ids
    // "M1-01" and "M1-012" pass, while "M1-1" and "M1-0a" do not.
    if (!id.starts_with(prefix) || id.size() < prefix.size() + 2 ||
        id.find_first_not_of("0123456789", prefix.size()) != id.npos)
        return Text::Format("The id must be like '{0}01'", prefix);
    const IQuestTaskDefinition* task = quest.Task.get();
    // Must stand before the checks below, which dereference the reward and the task.
    if (!task || !task->QuestType || !quest.Reward) return "Needs a task with a quest type, and a reward";
    if (IsPaidInSilence(*quest.Reward, configs)) return "No window tells of its reward: put it into a PackReward";
    const BigInt* target = quest.FindTarget();
    // A quest without a target passes, but a target of 0 would be reached before anything is done.
    if (target && *target < 1) return "The target must be 1 or more";
    return FindQuestFault(*task, QuestIsland(quest, mission, configs, others));
}

void CheckEachQuest(const MissionDefinition& mission, const IDbContext& configs, std::vector<std::string>& faults) {
    for (const MissionTaskDefinition* quest : mission.Quests) {
        QuestIsland::Quests others = mission.Quests;
        // A quest must not count on the cards of its own reward, since that is paid only after it
        // is done.
        std::erase(others, quest);
        if (const std::string fault = FaultOfQuest(*quest, mission, configs, others); !fault.empty())
            faults.push_back(DescribeFault(*quest, {}, fault));
        else if (const DbEntityId subject = quest->Task->Subject();
            !subject.IsEmpty() && !quest->Task->QuestType->CreateTitleDifferently)
            CheckTerm(*quest, "task", NameInTitleTerm(subject), faults);
    }
}

// One that waits for cards lets the others pass. But where all on show wait for those behind them, these never show.
void CheckNoneIsHidden(const MissionDefinition& mission, const IDbContext& configs, std::vector<std::string>& faults) {
    // Plays the mission through: of the quests on show, the first that can be done with the cards
    // of those already done is moved over, and the next moves up. With three on show, if the first
    // two wait and the third can be done, the fourth appears. If all three wait, the mission is
    // stuck.
    QuestIsland::Quests open = mission.Quests, done;
    const auto faultOf = [&](const auto* quest) { return FaultOfQuest(*quest, mission, configs, done); };
    while (!open.empty()) {
        const auto shown = open | std::views::take(PlayGameConfig::MaxVisibleQuestsTotal);
        // An empty fault means that the quest can be done, so this looks for the first one without
        // a fault.
        const auto next = std::ranges::find(shown, std::string(), faultOf);
        if (next == shown.end()) {
            faults.push_back(
                DescribeFault(*open[0], {}, "Waits for cards, like all that show with it. " + faultOf(open[0])));
            return;
        }
        // Copied before the erase, which moves the other elements over this place.
        done.push_back(*next);
        open.erase(next);
    }
}

// The set merges equal levels of both lists and sorts them. Income gates at 10 and 25 with a time
// gate at 10 give 10 and 25, so the cards for level 25 are needed. A single level is taken as it
// is, and a building without gates needs no cards.
int CardsForFirstTwoGates(const BuildingDefinition& building, const ManagerDefinition& manager) {
    std::set<int> levels;
    for (const IncomeStepDefinition& gate : building.IncomeConstraintSteps) levels.insert(gate.ConstraintValue);
    for (const TimeStepDefinition& gate : building.TimeConstraintSteps) levels.insert(gate.ConstraintValue);
    return levels.empty() ? 0 : CardsForLevel(manager, *std::next(levels.begin(), levels.size() > 1));
}

void CheckCardsOfNewManagers(const LocationDefinition& location, std::vector<std::string>& faults) {
    std::set<DbEntityId> slotsMet;
    for (const MissionDefinition* mission : location.Missions) {
        if (!mission->HasCompleteSlots()) return; // so nobody knows who is new on the later ones
        for (const MissionSlotDefinition& slot : mission->Slots) {
            // A slot counts as new only on the first mission that has it with a manager. One
            // without managers is passed over before it is noted, so a later mission can still be
            // the first.
            if (slot.Managers().empty() || !slotsMet.insert(slot.SlotId).second) continue;
            const ManagerDefinition& manager = *slot.Managers().front();
            // All quests of this mission count together, wherever they stand in its order.
            const int brought = QuestIsland::SureCards(mission->Quests, manager.Id);
            if (const int needed = CardsForFirstTwoGates(*slot.Building(), manager); brought < needed) {
                faults.push_back(DescribeFault(*mission, {},
                    Text::Format("Its quests bring {0} cards of '{1}', and the first two gates take {2}", brought,
                        manager.Id, needed)));
            }
        }
    }
}

// Whatever the amounts, what a reward brings: a resource, somebody or their cards, a chest.
void AddGains(const RewardPtr& reward, std::set<std::string>& gains) {
    // The kinds are tested one by one, and a pack is opened down to its parts. As a set has no
    // duplicates, a pack with two sums of the same resource equals a single sum of it.
    if (const auto* resource = dynamic_cast<const IResourceReward*>(reward.get())) gains.insert(resource->Id.Id());
    if (const auto* cards = dynamic_cast<const ManagersCardReward*>(reward.get())) gains.insert(cards->Id.Id());
    if (const auto* levels = dynamic_cast<const ManagersLevelReward*>(reward.get())) gains.insert(levels->Id.Id());
    if (const auto* chest = dynamic_cast<const ChestReward*>(reward.get())) gains.insert(chest->ChestId.Id());
    if (const auto* pack = dynamic_cast<const PackReward*>(reward.get()))
        for (const RewardPtr& part : pack->Rewards) AddGains(part, gains);
}

// An island's quests are worth looking forward to.
void CheckRewardsOfQuests(const MissionDefinition& mission, std::vector<std::string>& faults) {
    std::set<std::string> last;
    int alike = 0;
    for (const MissionTaskDefinition* quest : mission.Quests) {
        std::set<std::string> gains;
        AddGains(quest->Reward, gains);
        // Three quests in a row that pay only coins count 1, 2, 3, and the third is reported. A
        // fourth makes 4 and is not reported again. Any other reward in between starts again at 1.
        alike = gains == last ? alike + 1 : 1;
        if (alike == 3) faults.push_back(DescribeFault(*quest, {}, "Pays the same as the two before it"));
        last = std::move(gains);
    }
}

} // namespace

void CheckQuests(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const QuestTypeDefinition* type : configs.All<QuestTypeDefinition>()) {
        CheckTerm(*type, "titleTerm", type->TitleTerm, faults);
        CheckAsset(*type, "icon", Engine::Sprite::Folders, type->Icon, faults);
    }
    for (const MissionTaskDefinition* quest : configs.All<MissionTaskDefinition>())
        if (quest->MissionId.IsEmpty()) faults.push_back(DescribeFault(*quest, {}, "Needs a mission"));
    for (const MissionDefinition* mission : configs.All<MissionDefinition>()) {
        if (!mission->HasCompleteSlots()) continue; // the rules of the works say so
        if (std::ssize(mission->Quests) < mission->QuestsToNextLevel)
            faults.push_back(DescribeFault(*mission, {}, "Has fewer quests than its questsToNextLevel"));
        // Taken after the check of the number of quests, so that fault does not hold back
        // CheckNoneIsHidden. A fault of a single quest does, because that quest could never be
        // done and would be reported a second time as waiting for cards.
        const std::size_t before = faults.size();
        CheckEachQuest(*mission, configs, faults);
        if (faults.size() == before) CheckNoneIsHidden(*mission, configs, faults);
        CheckRewardsOfQuests(*mission, faults);
    }
    for (const LocationDefinition* location : configs.All<LocationDefinition>())
        CheckCardsOfNewManagers(*location, faults);
}

} // namespace Client
