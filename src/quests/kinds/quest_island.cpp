/*
 * Checks from the definitions whether a quest's target can be reached on its island. The slot
 * checks look for the slot, its kind and its highest number; the count checks add up what the
 * slots offer. Where managers matter, the cards that quests are sure to pay are summed over the
 * location's islands up to this one, then turned into levels and held against the gates of the
 * machines. For the quest's own island the list given to the constructor stands in for the
 * island's full list of quests.
 */
#include "quests/kinds/quest_island.h"

#include "buildings/managers/manager_cards.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"

#include <algorithm>
#include <set>

namespace Client {

namespace {

bool IsMachine(const BuildingDefinition& building) { return building.Type == BuildingType::Production; }
bool IsCarrier(const BuildingDefinition& building) { return building.IsCarrier(); }

// Packs are searched to any depth: 5 cards beside an inner pack with 3 more of the same manager
// make 8. Cards of other managers, other kinds of reward and a null reward count as 0.
int SureCardsIn(const RewardPtr& reward, const DbEntityId& managerId) {
    if (const auto* cards = dynamic_cast<const ManagersCardReward*>(reward.get()))
        return cards->Id == managerId ? cards->Amount : 0;
    int sum = 0;
    if (const auto* pack = dynamic_cast<const PackReward*>(reward.get())) {
        for (const RewardPtr& part : pack->Rewards) sum += SureCardsIn(part, managerId);
    }
    return sum;
}

// Cards are used up level by level, and the first level that they don't cover ends it. With levels
// that need 1, 2 and 4, 5 cards pay for two levels; the 2 left over are dropped. Cogs is the sum
// of the prices of the levels reached.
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

} // namespace

int CardsForLevel(const ManagerDefinition& manager, int level) {
    int cards = 0;
    // The cap keeps the index within the levels: where they need 1, 2 and 4 cards, level 2 takes
    // 3, and any level from 3 on takes 7.
    for (int i = 0; i < std::min(level, manager.MaxLevel()); ++i) cards += manager.Levels[i].RequiredCards;
    return cards;
}

// The pointer leads into the mission's own list, so it lasts no longer than that. Null means that
// no slot matched.
const MissionSlotDefinition* QuestIsland::FindSlot(const SlotFilter& isWanted) const {
    const auto found = std::ranges::find_if(_mission.Slots, isWanted);
    return found != _mission.Slots.end() ? &*found : nullptr;
}

// Slots

std::string QuestIsland::FaultOfSlot(
    const DbEntityId& slotId, bool isOfThatKind(const BuildingDefinition&), SlotNumber most) const {
    const auto* slot = FindSlot([&](const auto& it) { return it.SlotId == slotId; });
    if (!slot) return Text::Format("The mission has no slot '{0}'", slotId);
    if (!isOfThatKind(*slot->Building())) return Text::Format("'{0}' is the wrong kind of slot for this task", slotId);
    // The target is read only if there is a number to compare with, as a quest without a target
    // has none to dereference. Reaching the number exactly is no fault.
    return most && *_quest.FindTarget() > slot->*most
               ? Text::Format("'{0}' does not get beyond {1}: MissionDefinition '{2}' sells no more", slotId,
                     slot->*most, _mission.Id)
               : "";
}

std::string QuestIsland::FaultOfMachine(const DbEntityId& slotId) const {
    // The null leaves out the comparison, so this also works for a quest without a target.
    return FaultOfSlot(slotId, IsMachine, nullptr);
}

std::string QuestIsland::FaultOfLevel(const DbEntityId& machineId, BuildingUpgradeType type) const {
    const SlotNumber most = type == BuildingUpgradeType::Time ? &MissionSlotDefinition::MaxUpgradedTimeLevel
                                                              : &MissionSlotDefinition::MaxUpgradedIncomeLevel;
    // This has to come first: once it passes, the slot is known to exist, and the result of
    // FindSlot below can be dereferenced.
    if (std::string fault = FaultOfSlot(machineId, IsMachine, most); !fault.empty()) return fault;
    const auto gate = FindClosedGate(*FindSlot([&](const auto& it) { return it.SlotId == machineId; }), type);
    // The level of the gate itself can still be reached. With a closed gate at 25, a target of 25
    // passes and 26 is a fault.
    return gate && *_quest.FindTarget() > gate->Level ? gate->Fault : "";
}

std::string QuestIsland::FaultOfCarrier(const DbEntityId& slotId, SlotNumber most) const {
    return FaultOfSlot(slotId, IsCarrier, most);
}

std::string QuestIsland::FaultOfGoods(const DbEntityId& buildingId) const {
    // The id is that of the building, not of the slot as in the checks above.
    const auto makesThem = [&](const auto& it) { return IsMachine(*it.Building()) && it.Building()->Id == buildingId; };
    return FindSlot(makesThem) ? "" : Text::Format("The mission has no production building '{0}'", buildingId);
}

// Counts

std::string QuestIsland::FaultOfCount(const BigInt& most) const {
    // The quest must have a target here, since it is read without a test.
    return *_quest.FindTarget() > most ? Text::Format("Here the count ends at {0}", most) : "";
}

std::string QuestIsland::FaultOfSum(BuildingType type, int (*numberIn)(const MissionSlotDefinition& slot)) const {
    int sum = 0;
    for (const MissionSlotDefinition& slot : _mission.Slots)
        if (slot.Building()->Type == type) sum += numberIn(slot);
    return FaultOfCount(sum);
}

std::string QuestIsland::FaultOfAllMachines() const {
    int sum = 0;
    std::string gates;
    for (const MissionSlotDefinition& slot : _mission.Slots) {
        if (!IsMachine(*slot.Building())) continue;
        const auto gate = FindClosedGate(slot, BuildingUpgradeType::Income);
        // A closed gate caps what its machine adds. With maxima of 50 and 40 and the first one's
        // gate closed at 25, the sum is 65. The gates' texts are used only if the target lies
        // above that sum.
        sum += gate ? std::min(gate->Level, slot.MaxUpgradedIncomeLevel) : slot.MaxUpgradedIncomeLevel;
        if (gate) gates += ". " + gate->Fault;
    }
    const std::string fault = FaultOfCount(sum);
    return fault.empty() ? "" : fault + gates;
}

// Managers

std::optional<QuestIsland::ClosedGate> QuestIsland::FindClosedGate(
    const MissionSlotDefinition& machine, BuildingUpgradeType type) const {
    if (machine.Managers().empty()) return {};
    // Only the first manager of the slot is considered, and a machine without managers has no
    // closed gate.
    const ManagerDefinition& manager = *machine.Managers().front();
    const int brought = SureCardsSoFar(manager.Id);
    const auto find = [&](const auto& gates) -> std::optional<ClosedGate> {
        for (const auto& gate : gates) {
            // ConstraintValue is a level of the manager, here turned into the cards for all levels
            // up to it. If those need 1, 2 and 4, a gate that asks for level 3 needs 7, so 5 cards
            // leave it closed. The steps are taken in their given order, and the first that falls
            // short is the answer.
            const int needed = CardsForLevel(manager, gate.ConstraintValue);
            if (needed <= brought) continue;
            return ClosedGate{gate.Level,
                Text::Format("'{0}' does not get beyond {1}: its gate there needs {2} cards of '{3}', and the quests "
                             "that can be done first bring {4}",
                    machine.SlotId, gate.Level, needed, manager.Id, brought)};
        }
        return {};
    };
    const BuildingDefinition& building = *machine.Building();
    return type == BuildingUpgradeType::Time ? find(building.TimeConstraintSteps)
                                             : find(building.IncomeConstraintSteps);
}

std::vector<const MissionDefinition*> QuestIsland::IslandsSoFar() const {
    std::vector<const MissionDefinition*> islands;
    // The order is whatever the configs give. Callers only add up or fill sets, so they must not
    // come to rely on it.
    for (const MissionDefinition* island : _configs.All<MissionDefinition>())
        if (island->LocationId == _mission.LocationId && island->Index <= _mission.Index) islands.push_back(island);
    return islands;
}

int QuestIsland::SureCards(const Quests& quests, const DbEntityId& managerId) {
    int sum = 0;
    for (const MissionTaskDefinition* quest : quests) sum += SureCardsIn(quest->Reward, managerId);
    return sum;
}

int QuestIsland::SureCardsSoFar(const DbEntityId& managerId) const {
    int cards = 0;
    for (const MissionDefinition* island : IslandsSoFar())
        cards += SureCards(island == &_mission ? _others : island->Quests, managerId);
    return cards;
}

std::string QuestIsland::FaultOfManager(const DbEntityId& managerId) const {
    const auto* manager = managerId.IsEmpty() ? nullptr : _configs.TryGet<ManagerDefinition>(managerId);
    if (!manager || !FindSlot([&](const auto& it) { return it.SlotId == manager->SlotId; }))
        return Text::Format("The mission has no manager '{0}'", managerId);

    // Cards for 3 levels allow 2 rises, so a target of 3 is a fault.
    const int most = TrainingFor(*manager, SureCardsSoFar(managerId)).Levels - 1; // the first is the hire
    return *_quest.FindTarget() > most ? Text::Format("'{0}' is sure to rise only {1} times", managerId, most) : "";
}

Training QuestIsland::TrainingOfNewcomers() const {
    std::set<const ManagerDefinition*> known, newcomers;
    for (const MissionDefinition* island : IslandsSoFar()) {
        // Two sets are needed because an earlier island may come after this one in the list. Only
        // when all have been read is it certain who is new. A manager with several slots is still
        // counted once.
        std::set<const ManagerDefinition*>& met = island == &_mission ? newcomers : known;
        for (const MissionSlotDefinition& slot : island->Slots)
            if (slot.Params) met.insert(slot.Managers().begin(), slot.Managers().end());
    }
    Training sum;
    for (const ManagerDefinition* manager : newcomers) {
        if (known.contains(manager)) continue;
        // Cards from this island's given quests are enough here, since a newcomer has no slot on
        // the earlier ones.
        const Training own = TrainingFor(*manager, SureCards(_others, manager->Id));
        sum.Levels += own.Levels;
        sum.Cogs += own.Cogs;
    }
    return sum;
}

} // namespace Client
