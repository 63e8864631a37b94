#include "quests/rules.h"

#include "buildings/managers/manager_cards.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/works/slot_formulas.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "quests/tasks/quest_factory.h"
#include "quests/tasks/task_definitions.h"

#include <algorithm>
#include <functional>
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

// How far a count can come on an island, for those that have an end there.
std::optional<int> MostThereIs(const IQuestTaskDefinition& task, const MissionDefinition& mission) {
    const auto sum = [&](BuildingType type, const std::function<int(const MissionSlotDefinition& slot)>& numberIn) {
        int total = 0;
        for (const MissionSlotDefinition& slot : mission.Slots)
            if (slot.Params && slot.Building() && slot.Building()->Type == type) total += numberIn(slot);
        return total;
    };
    const auto one = [](const MissionSlotDefinition&) { return 1; };
    const auto traps = [](const MissionSlotDefinition& slot) {
        return static_cast<int>(slot.Building()->TransportersCountSteps.size());
    };
    const auto levels = [](const MissionSlotDefinition& slot) { return slot.MaxUpgradedIncomeLevel; };

    const std::type_info& kind = typeid(task);
    if (kind == typeid(OpenSectorsTaskDefinition)) return sum(BuildingType::Sector, one);
    if (kind == typeid(OpenTrapsTaskDefinition)) return sum(BuildingType::Sector, traps);
    if (kind == typeid(UpgradeTrapsTaskDefinition)) return sum(BuildingType::Sector, levels);
    if (kind == typeid(UpgradeAllBuildingsTaskDefinition)) return sum(BuildingType::Production, levels);
    if (kind == typeid(UpgradeWarehouseCapacityTaskDefinition))
        return sum(BuildingType::Warehouse, GetWarehouseMaxLevel);
    if (kind == typeid(OpenFreeChestTaskDefinition)) return 1; // the next takes an hour
    return {};
}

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

// What a manager learns for so many cards.
struct Training {
    int Levels = 0;
    BigInt Cogs;
};

Training TrainingFor(const ManagerDefinition& manager, int cards) {
    Training training;
    for (const ManagerLevelDefinition& level : manager.Levels) {
        if (cards < level.RequiredCards) break;
        cards -= level.RequiredCards;
        ++training.Levels;
        training.Cogs += CostOf(level.Price);
    }
    return training;
}

std::string FaultOfManagerTask(const MissionTaskDefinition& quest, const UpgradeManagerTaskDefinition& task,
    const MissionDefinition& mission, const IDbContext& configs) {
    const auto* manager = task.ManagerId.IsEmpty() ? nullptr : configs.TryGet<ManagerDefinition>(task.ManagerId);
    if (!manager || !FindSoundSlot(mission, [&](const auto& it) { return it.SlotId == manager->SlotId; }))
        return Text::Format("The mission has no manager '{0}'", task.ManagerId);

    int cards = -SureCardsIn(quest.Reward, manager->Id);
    for (const MissionDefinition* other : configs.All<MissionDefinition>())
        if (other->LocationId == mission.LocationId && other->Index <= mission.Index)
            cards += SureCardsOf(other->Quests, manager->Id);
    const int most = TrainingFor(*manager, cards).Levels - 1;
    return task.TargetValue > most ? Text::Format("'{0}' is sure to rise only {1} times", manager->Id, most) : "";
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
    const BigInt* target = quest.FindTarget();
    if (target && *target < 1) return "The target must be 1 or more";
    if (const auto most = MostThereIs(*task, *mission); most && *target > *most)
        return Text::Format("Here the count ends at {0}", *most);

    if (const BigInt sail = CostOf(mission->NextMissionPrice);
        sail > 0 && dynamic_cast<const EarnedActivityTaskDefinition*>(task) && *target != sail)
        return Text::Format("The target must be a full sail, which takes {0} here", sail);

    if (const auto* ofSlot = dynamic_cast<const ISlotTaskDefinition*>(task)) return FaultOfSlotTask(*ofSlot, *mission);
    if (const auto* ofManager = dynamic_cast<const UpgradeManagerTaskDefinition*>(task))
        return FaultOfManagerTask(quest, *ofManager, *mission, configs);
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

// Managers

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

// Of the managers who are new on an island. All others may have nothing left to learn.
Training SureTraining(
    const std::vector<const ManagerDefinition*>& newcomers, const std::vector<const MissionTaskDefinition*>& quests) {
    Training sum;
    for (const ManagerDefinition* manager : newcomers) {
        const Training own = TrainingFor(*manager, SureCardsOf(quests, manager->Id));
        sum.Levels += own.Levels;
        sum.Cogs += own.Cogs;
    }
    return sum;
}

std::string FaultOfTraining(const IQuestTaskDefinition& task, const Training& sure) {
    if (const auto* levels = dynamic_cast<const UpgradeAllManagersTaskDefinition*>(&task)) {
        if (levels->TargetValue > sure.Levels)
            return Text::Format("The other quests' cards bring new managers {0} levels", sure.Levels);
    } else if (const auto* cogs = dynamic_cast<const SpentUpgradeTaskDefinition*>(&task)) {
        if (cogs->TargetValue > sure.Cogs)
            return Text::Format("With the other quests' cards new managers take {0} cogs", sure.Cogs);
    }
    return "";
}

void CheckTraining(const LocationDefinition& location, std::vector<std::string>& faults) {
    std::set<const ManagerDefinition*> met;
    for (const MissionDefinition* mission : location.Missions) {
        std::vector<const ManagerDefinition*> newcomers;
        for (const MissionSlotDefinition& slot : mission->Slots) {
            if (!slot.Params) continue;
            for (const ManagerDefinition* manager : slot.Managers())
                if (met.insert(manager).second) newcomers.push_back(manager);
        }
        for (const MissionTaskDefinition* quest : mission->Quests) {
            if (!quest->Task) continue;
            auto others = mission->Quests;
            std::erase(others, quest);
            if (const std::string fault = FaultOfTraining(*quest->Task, SureTraining(newcomers, others));
                !fault.empty())
                faults.push_back(DescribeFault(*quest, {}, fault));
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
        CheckTraining(*location, faults);
    }
}

} // namespace Client
