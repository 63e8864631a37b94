/*
 * Follows the works from outside and compares their goods and coins with books of its own. Open
 * notes the present state of traps and buildings and subscribes to rewards; BookFrame then turns
 * each difference from the frame before into units and coins, and rewards arrive in between
 * through the event. BookFrame has to run after every frame, since a trap emptied and filled again
 * between two calls would go unnoticed. Check counts what is really there and compares, and Close
 * must come before the mission goes away. The two free functions need no books and look only at
 * the present state.
 */
#include "buildings/works_audit.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/transport/transport_controller.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/scene/scenes.h"
#include "orders/logic/order_queries.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Client;

namespace {

template <class T> T& Service() { return Engine::Scenes::Services()->Get<T>(); }

const std::string& ProductOf(const Entity& building) {
    return GetBuildingSlotDef(building)->Building()->ProdOutResource->Id.Id();
}

// The first input storage leads to the building that feeds this one. If that is no production
// building, the product of the first sector found stands for all sectors, so they have to yield
// the same one.
const std::string& InputOf(GameContext& game, const Entity& building) {
    const Entity& feeder = *building.GetValue<CSourcesInput>().First()->GetValue<COwner>();
    return ProductOf(feeder.Has<CBuildingProdType>() ? feeder : *game.AllOf<CBuildingSectorType>().First());
}

// From the hand-over at its input until the one at its output.
bool HasAUnitInside(const Entity& building) {
    // The transfer mark has a different meaning on each side of the cycle. In Precycle the unit is
    // inside only once the transfer is completed, in PostCycle only until then; during Cycle it is
    // inside either way.
    const ProductionState state = building.GetValue<CProductionState>();
    return state == ProductionState::Cycle ||
           state == (building.Has<CResTransferCompleted>() ? ProductionState::Precycle : ProductionState::PostCycle);
}

// Returns the live list of the ship's first storage, not a copy, so it changes as the game loads.
const Units& Aboard(GameContext& game) {
    return GetTradeBuilding(game)->GetValue<CChildStorages>().First()->GetValue<CStoredResources>();
}

void AddUnits(std::map<std::string, int>& goods, const Units& units) {
    for (const ProductionResourceDefinition* unit : units) ++goods[unit->Id.Id()];
}

std::string NamesOf(const Units& units) {
    std::string names;
    for (const ProductionResourceDefinition* unit : units) names += " " + unit->Id.Id();
    return names;
}

} // namespace

void ExpectSoundStorages(GameContext& game) {
    // Collects the storage that each vehicle is heading for, one entry per vehicle, to be held
    // against the reservations below.
    std::vector<const Entity*> loading, unloading;
    for (const Entity& vehicle : game.AllOf<CTransporter>()) {
        EXPECT_GE(CalcFreeWeight(vehicle), 0) << vehicle.GetValue<CChildId>().Id();
        const Entity* target = TransportController::GetTarget(vehicle);
        if (!target) continue;
        const EntityList& inputs = vehicle.GetValue<CSourcesInput>();
        const bool isBelt = vehicle.Has<CConveyorTransporter>(); // keeps all its inputs while it loads
        // A target among the vehicle's own inputs means that it goes to load, any other that it
        // goes to unload. An unloading belt is left out, so it must not leave a reservation for
        // unloading behind.
        if (!inputs.Contains(*target)) {
            if (!isBelt) unloading.push_back(target);
        } else if (isBelt) {
            for (const Entity& input : inputs) loading.push_back(&input);
        } else {
            loading.push_back(target);
        }
    }
    for (const Entity& storage : game.AllOf<CStorage>()) {
        const std::string& id = storage.GetValue<CChildId>().Id();
        EXPECT_GE(CalcFreeWeight(storage), 0) << id;
        // The flag counts as 0 or 1. A reservation without a vehicle gives 0 against 1, and two
        // vehicles for one storage give 2, which fails with or without the flag.
        EXPECT_EQ(std::ranges::count(loading, &storage), storage.Has<CReservedForLoad>()) << id;
        EXPECT_EQ(std::ranges::count(unloading, &storage), storage.Has<CReservedForUnload>()) << id;
    }
}

std::vector<std::string> ListPossessions() {
    GameContext& game = Service<GameContext>();
    std::vector<std::string> lines;
    const auto list = [&](const char* format, const auto&... values) {
        lines.push_back(Text::Format(format, values...));
    };
    for (const GameResourceId& id : {GameResourceId::SoftCurrency, GameResourceId::HardCurrency,
             GameResourceId::UpgradeCurrency, GameResourceId::ActivityCurrency})
        list("{0}: {1}", id, Service<FinanceModel>().Get(id));
    for (const Entity& it : game.AllOf<CBuilding, COpened>()) {
        list("{0}: levels {1} {2} {3} {4}, {5} cycles", GetBuildingSlotDef(it)->SlotId, it.GetValue<CLevelIncome>(),
            it.GetValue<CLevelTime>(), it.GetValue<CLevelWarehouseCapacity>(), it.GetValue<CLevelTransporterUpgrade>(),
            it.GetValue<CEarnedProduction>());
    }
    for (const Entity& it : game.AllOf<CGPoint, COpened>()) {
        // The first of a sector is free, and from the second island on a start sets it.
        if (it.GetValue<CChildIndex>() > 0) list("Trap {0}", it.GetValue<CChildId>());
    }
    for (const Entity& it : game.AllOf<CTransporter, COpened>()) list("Vehicle {0}", it.GetValue<CChildId>());
    for (const Entity& it : game.AllOf<CStoredResources>())
        list("{0} holds{1}", it.GetValue<CChildId>(), NamesOf(it.GetValue<CStoredResources>()));
    for (const Entity& it : game.AllOf<CManager>())
        list("{0}: level {1}, {2} cards", GetManagerDef(it)->Id, it.GetValue<CManagerLevel>(),
            it.GetValue<CCardCount>());
    for (const Entity& it : game.AllOf<CTradeOrder>()) {
        if (IsOrderActive(it) && !it.Has<CRequestOrderProcessReward>())
            list("Order for{0}", NamesOf(it.GetValue<COrderResourcesCount>()));
    }
    // Sorted, so that lists from before and after a restart can be compared whatever order the
    // entities are found in.
    std::ranges::sort(lines);
    return lines;
}

// The books

void WorksAudit::Open() {
    // Fetched again at each opening, because the context of the earlier mission was dropped by
    // Close.
    _game = &Service<GameContext>();
    _rewards = Service<FinanceProcessor>().RewardGranted.Subscribe(
        [this](const IReward& reward, auto&&...) { BookReward(reward); });
    // Overwrites the state of all traps and buildings present, so cycles finished before this
    // point are not booked again. Entries of earlier entities may stay, as the maps use the
    // addresses only as keys.
    for (const Entity& trap : _game->AllOf<CGPoint>()) _isTrapFull[&trap] = trap.Has<CGPointFull>();
    for (const Entity& building : _game->AllOf<CBuildingProdType>())
        _cycles[&building] = building.GetValue<CEarnedProduction>().ToInt64();
}

// The one thing that a save does not keep is the load of a skiff, which has paid at the trap.
void WorksAudit::Close() {
    // The unit was booked when it left the trap, so it is taken out of the goods again, while its
    // coins stay booked.
    for (const Entity& skiff : _game->AllOf<CGathererFull>()) --_goods[ProductOf(*skiff.GetValue<COwner>())];
    // Ends before the context is let go, because BookReward reads the ship through it.
    _rewards.End();
    _game = nullptr;
}

void WorksAudit::BookFrame() {
    BookLoads();
    BookCycles();
    BookOrders();
}

void WorksAudit::Check() const {
    Goods booked = _goods;
    // The books keep a good whose count has returned to 0, but the count of the works has no entry
    // for it. Without this, {a: 0, b: 2} would differ from {b: 2}.
    std::erase_if(booked, [](const auto& good) { return good.second == 0; });
    EXPECT_EQ(CountGoods(), booked);
    EXPECT_EQ(ToText(Service<FinanceModel>().Get(GameResourceId::SoftCurrency)), ToText(_coins)) << "Coins";
    ExpectSoundStorages(*_game);
}

void WorksAudit::BookLoads() {
    for (const Entity& trap : _game->AllOf<CGPoint, COpened>()) {
        // The exchange stores the new state and hands back the old one. Only the step from full to
        // empty books a unit and its coins; filling up books nothing.
        const bool isFull = trap.Has<CGPointFull>(), wasFull = std::exchange(_isTrapFull[&trap], isFull);
        if (isFull || !wasFull) continue;
        const Entity& sector = *trap.GetValue<COwner>();
        ++_goods[ProductOf(sector)];
        _coins += sector.GetValue<CIncomePerIteration>();
    }
}

void WorksAudit::BookCycles() {
    for (const Entity& building : _game->AllOf<CBuildingProdType>()) {
        // The reference moves the stored count along until it meets the building's own. If 3 are
        // booked and the building is at 5, the loop runs twice, so several cycles finished in one
        // frame are all booked.
        for (std::int64_t& booked = _cycles[&building]; booked < building.GetValue<CEarnedProduction>().ToInt64();
            ++booked) {
            --_goods[InputOf(*_game, building)];
            ++_goods[ProductOf(building)];
            _coins += building.GetValue<CIncomePerIteration>();
        }
    }
}

void WorksAudit::BookOrders() {
    const Units& aboard = Aboard(*_game);
    // A hold that had units a frame ago and is empty now means that the ship has left. What it
    // carried is known only from the copy, so this has to come before the copy is renewed below.
    if (aboard.empty() && !_aboard.empty()) {
        for (const auto& [good, units] : _aboard) {
            _shipped[good] += units;
            _goods[good] -= units;
        }
        EXPECT_EQ(_shipped, _ordered) << "The ship has left without what was ordered";
    }
    // The copy is renewed when the number of units changes, which also clears it after a
    // departure.
    if (std::exchange(_unitsAboard, aboard.size()) != aboard.size()) AddUnits(_aboard = {}, aboard);

    // An order is new only if none was collecting a frame ago. By then all earlier ones must have
    // paid, and as the count rises inside the loop, two orders starting in the same frame fail as
    // well.
    const bool wasCollecting = std::exchange(_isCollecting, false);
    for (const Entity& order : _game->AllOf<CTradeOrder>()) {
        if (order.GetValue<CTradeOrderState>() != TradeOrderState::Collecting) continue;
        _isCollecting = true;
        if (wasCollecting) continue;
        EXPECT_EQ(_paid, _begun) << "An order has gone without paying";
        ++_begun;
        AddUnits(_ordered, order.GetValue<COrderResourcesCount>());
    }
}

// All that an order pays comes out of one chest, and no other chests come here.
void WorksAudit::BookReward(const IReward& reward) {
    const auto* amount = dynamic_cast<const IResourceReward*>(&reward);
    if (amount && amount->Id == GameResourceId::SoftCurrency) _coins += amount->Gain();
    // Coins are booked for each reward of that currency, but only the chest counts as the payment
    // of an order.
    if (!dynamic_cast<const ChestReward*>(&reward)) return;

    EXPECT_EQ(++_paid, _begun) << "An order pays twice";
    // The ship may still be in port when the order pays, so its load is added to what has left:
    // with 4 units shipped earlier and 3 aboard, 7 must have been ordered.
    Goods delivered = _shipped;
    AddUnits(delivered, Aboard(*_game));
    EXPECT_EQ(delivered, _ordered) << "An order pays without its goods";
}

WorksAudit::Goods WorksAudit::CountGoods() const {
    Goods goods;
    for (const Entity& holder : _game->AllOf<CStoredResources>()) AddUnits(goods, holder.GetValue<CStoredResources>());
    for (const Entity& skiff : _game->AllOf<CGathererFull>()) ++goods[ProductOf(*skiff.GetValue<COwner>())];
    for (const Entity& building : _game->AllOf<CBuildingProdType>()) {
        // Counted as the input even late in the cycle, because BookCycles turns it into the
        // product only when the building's count of cycles rises.
        if (HasAUnitInside(building)) ++goods[InputOf(*_game, building)];
    }
    return goods;
}
