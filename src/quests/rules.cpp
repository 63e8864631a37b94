#include "quests/rules.h"

#include "buildings/managers/manager_cards.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "quests/tasks/quest_factory.h"
#include "quests/tasks/task_definitions.h"

#include <algorithm>
#include <set>

namespace Client {

namespace {

// Slots with a broken reference are reported by the rules of the works.
const MissionSlotDefinition* FindSoundSlot(const MissionDefinition& mission, const auto& isWanted) {
    for (const MissionSlotDefinition& slot : mission.Slots) {
        if (slot.Params && slot.Building() && isWanted(slot)) return &slot;
    }
    return nullptr;
}

bool IsProductionSlot(const MissionSlotDefinition& slot) { return slot.Building()->Type == BuildingType::Production; }

std::string FaultOfSlotTask(const ISlotTaskDefinition& task, const MissionDefinition& mission) {
    const auto* slot = FindSoundSlot(mission, [&](const auto& it) { return it.SlotId == task.Id; });
    if (!slot) return Text::Format("The mission has no slot '{0}'", task.Id);

    const bool buysVehicles = typeid(task) == typeid(OpenVehiclesTaskDefinition);
    const bool raisesVehicles = typeid(task) == typeid(UpgradeVehicleTaskDefinition);
    if (buysVehicles || raisesVehicles ? !slot->Building()->IsCarrier() : !IsProductionSlot(*slot))
        return Text::Format("'{0}' is the wrong kind of slot for this task", task.Id);
    if (raisesVehicles) return ""; // they have no last level

    const bool isTime = typeid(task) == typeid(UpgradeBuildingTimeTaskDefinition);
    const int most = isTime ? slot->MaxUpgradedTimeLevel : slot->MaxUpgradedIncomeLevel;
    return task.TargetValue > most ? Text::Format("'{0}' does not get beyond {1} here", task.Id, most) : "";
}

std::string FaultOfManagerTask(
    const UpgradeManagerTaskDefinition& task, const MissionDefinition& mission, const IDbContext& configs) {
    const auto* manager = task.ManagerId.IsEmpty() ? nullptr : configs.TryGet<ManagerDefinition>(task.ManagerId);
    if (!manager || !FindSoundSlot(mission, [&](const auto& it) { return it.SlotId == manager->SlotId; }))
        return Text::Format("The mission has no manager '{0}'", task.ManagerId);
    const int most = manager->MaxLevel() - 1;
    return task.TargetValue > most ? Text::Format("'{0}' can rise only {1} times", manager->Id, most) : "";
}

// Empty for a sound one.
std::string FaultOfQuest(const MissionTaskDefinition& quest, const IDbContext& configs) {
    const auto* mission = quest.MissionId.IsEmpty() ? nullptr : configs.TryGet<MissionDefinition>(quest.MissionId);
    if (!mission) return "Needs a mission";
    const std::string prefix = mission->Id.Id() + "-";
    const std::string& id = quest.Id.Id();
    if (!id.starts_with(prefix) || id.size() < prefix.size() + 2 ||
        id.find_first_not_of("0123456789", prefix.size()) != id.npos)
        return Text::Format("The id must be like '{0}01'", prefix);
    const IQuestTaskDefinition* task = quest.Task.get();
    if (!task || !task->QuestType || !quest.Reward) return "Needs a task with a quest type, and a reward";
    if (!HasQuestTask(*task)) return "No task in quest_factory.cpp runs this kind";
    if (const BigInt* target = quest.FindTarget(); target && *target < 1) return "The target must be 1 or more";

    if (const auto* ofSlot = dynamic_cast<const ISlotTaskDefinition*>(task)) return FaultOfSlotTask(*ofSlot, *mission);
    if (const auto* ofManager = dynamic_cast<const UpgradeManagerTaskDefinition*>(task))
        return FaultOfManagerTask(*ofManager, *mission, configs);
    const auto needsProduction = [&](const DbEntityId& named, const auto& idOf) {
        const auto isIt = [&](const auto& slot) { return IsProductionSlot(slot) && idOf(slot) == named; };
        return FindSoundSlot(*mission, isIt) ? "" : Text::Format("The mission has no production building '{0}'", named);
    };
    if (const auto* opening = dynamic_cast<const OpenBuildingTaskDefinition*>(task))
        return needsProduction(opening->Id, [](const auto& slot) { return slot.SlotId; });
    if (const auto* goods = dynamic_cast<const EarnedPerBuildingsTaskDefinition*>(task))
        return needsProduction(goods->Id, [](const auto& slot) { return slot.Building()->Id; });
    return "";
}

// What its title names, or nothing.
const DbEntityId* NamedInTitle(const IQuestTaskDefinition& task) {
    if (const auto* ofSlot = dynamic_cast<const ISlotTaskDefinition*>(&task)) return &ofSlot->Id;
    if (const auto* opening = dynamic_cast<const OpenBuildingTaskDefinition*>(&task)) return &opening->Id;
    const auto* ofManager = dynamic_cast<const UpgradeManagerTaskDefinition*>(&task);
    return ofManager ? &ofManager->ManagerId : nullptr;
}

// Cards

int SureCardsIn(const RewardPtr& reward, const DbEntityId& managerId) {
    if (const auto* cards = dynamic_cast<const ManagersCardReward*>(reward.get()))
        return cards->Id == managerId ? cards->Amount : 0;
    int sum = 0;
    if (const auto* pack = dynamic_cast<const PackReward*>(reward.get())) {
        for (const RewardPtr& part : pack->Rewards) sum += SureCardsIn(part, managerId);
    }
    return sum;
}

int SureCardsOf(const std::vector<const MissionTaskDefinition*>& quests, const DbEntityId& managerId) {
    int sum = 0;
    for (const MissionTaskDefinition* quest : quests) sum += SureCardsIn(quest->Reward, managerId);
    return sum;
}

int CardsForFirstTwoGates(const BuildingDefinition& building, const ManagerDefinition& manager) {
    std::set<int> gates;
    for (const IncomeStepDefinition& gate : building.IncomeConstraintSteps)
        if (gate.ConstraintType == IncomeUpgradeConstraintType::ManagerLvl) gates.insert(gate.ConstraintValue);
    for (const TimeStepDefinition& gate : building.TimeConstraintSteps)
        if (gate.ConstraintType == TimeUpgradeConstraintType::ManagerLvl) gates.insert(gate.ConstraintValue);
    if (gates.empty()) return 0;

    const int level = *std::next(gates.begin(), gates.size() > 1);
    int cards = 0;
    for (int i = 0; i < std::min(level, manager.MaxLevel()); ++i) cards += manager.Levels[i].RequiredCards;
    return cards;
}

void CheckCardsOfNewManagers(const LocationDefinition& location, std::vector<std::string>& faults) {
    std::set<DbEntityId> slotsMet;
    for (const MissionDefinition* mission : location.Missions) {
        for (const MissionSlotDefinition& slot : mission->Slots) {
            if (!slot.Params || !slot.Building() || slot.Managers().empty() || !slotsMet.insert(slot.SlotId).second)
                continue;
            const ManagerDefinition& manager = *slot.Managers().front();
            const int brought = SureCardsOf(mission->Quests, manager.Id);
            if (const int needed = CardsForFirstTwoGates(*slot.Building(), manager); brought < needed) {
                faults.push_back(DescribeFault(*mission, {},
                    Text::Format("Its quests bring {0} cards of '{1}', and the first two gates take {2}", brought,
                        manager.Id, needed)));
            }
        }
    }
}

int LevelForCards(const ManagerDefinition& manager, int cards) {
    int level = 0;
    for (; level < manager.MaxLevel() && cards >= manager.Levels[level].RequiredCards; ++level)
        cards -= manager.Levels[level].RequiredCards;
    return level;
}

// Managers keep their levels from island to island, and such a quest counts only those that they gain on its own.
void CheckLevelsOfAllManagers(
    const LocationDefinition& location, const IDbContext& configs, std::vector<std::string>& faults) {
    std::vector<const MissionTaskDefinition*> earlier;
    const auto levelsFrom = [&](const std::vector<const MissionTaskDefinition*>& quests) {
        int levels = 0;
        for (const ManagerDefinition* manager : configs.All<ManagerDefinition>())
            levels += LevelForCards(*manager, SureCardsOf(quests, manager->Id));
        return levels;
    };
    for (const MissionDefinition* mission : location.Missions) {
        const int brought = levelsFrom(earlier);
        earlier.insert(earlier.end(), mission->Quests.begin(), mission->Quests.end());
        for (const MissionTaskDefinition* quest : mission->Quests) {
            if (!dynamic_cast<const UpgradeAllManagersTaskDefinition*>(quest->Task.get())) continue;
            auto others = earlier;
            std::erase(others, quest);
            if (const int sure = levelsFrom(others) - brought; *quest->FindTarget() > sure)
                faults.push_back(
                    DescribeFault(*quest, {}, Text::Format("The other quests' cards make {0} levels", sure)));
        }
    }
}

} // namespace

void CheckQuests(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const QuestTypeDefinition* type : configs.All<QuestTypeDefinition>()) {
        CheckTerm(*type, "titleTerm", type->TitleTerm, faults);
        CheckAsset(*type, "icon", Engine::Sprite::Folders, type->Icon, faults);
    }
    for (const MissionTaskDefinition* quest : configs.All<MissionTaskDefinition>()) {
        if (const std::string fault = FaultOfQuest(*quest, configs); !fault.empty())
            faults.push_back(DescribeFault(*quest, {}, fault));
        else if (const DbEntityId* named = NamedInTitle(*quest->Task))
            CheckTerm(*quest, "task", NameInTitleTerm(*named), faults);
    }
    for (const MissionDefinition* mission : configs.All<MissionDefinition>()) {
        if (std::ssize(mission->Quests) < mission->QuestsToNextLevel)
            faults.push_back(DescribeFault(*mission, {}, "Has fewer quests than its questsToNextLevel"));
    }
    for (const LocationDefinition* location : configs.All<LocationDefinition>()) {
        CheckCardsOfNewManagers(*location, faults);
        CheckLevelsOfAllManagers(*location, configs, faults);
    }
}

} // namespace Client
