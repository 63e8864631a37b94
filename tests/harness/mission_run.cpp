/*
 * Finds entities of the loaded mission by their text ids and changes its purse and stores
 * directly, without a tap. The lookups end in one shared check, which turns a null result into an
 * exception that names the id, so a mistyped id fails at the lookup.
 */
#include "harness/mission_run.h"

#include "buildings/dormant/more_queries.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/child_components.h"
#include "buildings/model/transporter_components.h"
#include "economy/finance/finance_model.h"
#include "framework/assets/game_configs.h"
#include "orders/trade_order_definition.h"

using namespace Client;

static Entity& Existing(Entity* entity, const std::string& id) {
    if (!entity) throw KeyNotFoundError("The island has no " + id);
    return *entity;
}

Entity& MissionRun::Slot(const std::string& id) { return Existing(GetSlot(Mission(), DbEntityId(id)), id); }

Entity& MissionRun::Storage(const std::string& id) { return Existing(GetStorage(Mission(), DbEntityId(id)), id); }

Entity& MissionRun::Manager(const std::string& id) { return Existing(GetManager(Mission(), DbEntityId(id)), id); }

Entity& MissionRun::Vehicle(const std::string& id) {
    // Compared as text with the child's own id, such as "Boats@0", so the number behind the @ has
    // to be given too.
    for (Entity& vehicle : Mission().AllOf<CTransporter>()) {
        if (vehicle.GetValue<CChildId>().Id() == id) return vehicle;
    }
    return Existing(nullptr, id);
}

BigInt MissionRun::Amount(const GameResourceId& resource) { return Get<FinanceModel>().Get(resource); }

void MissionRun::Give(const GameResourceId& resource, const BigInt& amount) {
    Get<FinanceModel>().Change(resource, amount);
}

void MissionRun::Stock(const std::string& storage, const std::string& good, int units) {
    const auto stock = Storage(storage).Change<CStoredResources>();
    // One entry per unit: 3 units put the same definition at the end three times.
    stock->Value.insert(
        stock->Value.end(), units, Get<GameConfigs>().Get<ProductionResourceDefinition>(DbEntityId(good)));
}

double MissionRun::OrderPause() {
    return Get<GameConfigs>().Get<TradeOrderDefinition>(DbEntityId("manual"))->CooldownSec;
}
