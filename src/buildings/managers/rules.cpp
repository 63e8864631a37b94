/*
 * Checks the ids and amounts in configured card prices, rewards and chest rules, and reports what
 * is wrong as text. CheckManagerCards hands CheckAllRecords a callback that gets an object with
 * its type and the record it belongs to; FaultOfCardRecord then picks the check for that type.
 * Throughout, an empty string means that there is no fault.
 */
#include "buildings/floor.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/managers_card_chest_conditional.h"
#include "data/definitions/db_context.h"
#include "data/definitions/record_visit.h"
#include "engine/scene/scenes.h"
#include "game/world/mission_definition.h"

namespace Client {

namespace {

std::string FaultOfCards(const IDbContext& configs, const IDbEntity& record, const DbEntityId& id, int amount) {
    // An empty id is not looked up, and ends in the same message as an unknown one.
    const auto* manager = id.IsEmpty() ? nullptr : configs.TryGet<ManagerDefinition>(id);
    if (!manager) return "Needs the id of a manager";
    // This goes for levels as well, since LvlCount comes in as the amount.
    if (amount < 1) return "The amount must be 1 or more";
    const auto* mission = dynamic_cast<const MissionDefinition*>(&record);
    // Only missions are held to a location: a record of another kind may name a manager from
    // anywhere.
    if (!mission || mission->LocationId == manager->LocationId) return "";
    return Text::Format("'{0}' is a manager of another location", id);
}

std::string FaultOfCardRule(const IDbContext& configs, const ManagersCardChestConditional& rule) {
    const DbEntityId& id = rule.UseManagersFromLevel;
    // Three values pass: no id, the word for the current mission, which is not looked up, and the
    // id of a mission that exists.
    if (id.IsEmpty() || id.Id() == rule.CurrentMission || configs.TryGet<MissionDefinition>(id)) return "";
    return Text::Format("useManagersFromLevel: There is no mission '{0}'", id);
}

// Empty for a sound one, and for objects that have nothing to do with cards.
std::string FaultOfCardRecord(
    const IDbContext& configs, const IDbEntity& record, const Type& type, const void* object) {
    // `object` comes without a type, so `type` alone decides what it may be read as. An object of
    // a type not named below falls through to the empty string.
    if (const auto* price = IfExactly<ManagersCardPrice>(type, object))
        return FaultOfCards(configs, record, price->Id, price->Amount);
    if (const auto* cards = IfExactly<ManagersCardReward>(type, object))
        return FaultOfCards(configs, record, cards->Id, cards->Amount);
    if (const auto* levels = IfExactly<ManagersLevelReward>(type, object))
        return FaultOfCards(configs, record, levels->Id, levels->LvlCount);
    if (const auto* rule = IfExactly<ManagersCardChestConditional>(type, object))
        return FaultOfCardRule(configs, *rule);
    return "";
}

} // namespace

void CheckManagerCards(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckAllRecords(
        Engine::Scenes::Types(), configs, faults, [&](const IDbEntity& record, const Type& type, const void* object) {
            return FaultOfCardRecord(configs, record, type, object);
        });
}

} // namespace Client
