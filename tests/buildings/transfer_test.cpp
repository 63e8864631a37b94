/*
 * Tests how units move between two holders, one batch at a time. A batch is chosen by weight, room
 * and order; its units then move one after another, each taking time by its weight, until the
 * vehicle loses its CWaitForTransfer. The holders are bare entities made in a started game, so
 * that no building interferes with their stock. A test calls Begin, may change the stock while the
 * transfer runs, and calls Finish before it looks at the result.
 */
#include "buildings/model/transporter_components.h"
#include "buildings/storage/transfer_controller.h"
#include "ecs/components/timer.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::ElementsAre;

namespace {

class TransferTest : public testing::Test {
protected:
    TransferTest() {
        // The index of each definition is its weight, which lets Weighing pick units by weight.
        // Only 0 to 4 are there.
        for (int weight = 0; weight < std::ssize(_goods); ++weight) _goods[weight].Weight = weight;
        Game.Start();
    }

    Units Weighing(const std::vector<int>& weights) const {
        Units units;
        for (const int weight : weights) units.push_back(&_goods[weight]);
        return units;
    }
    static std::vector<int> Weights(const Units& units) {
        std::vector<int> weights;
        for (const auto* unit : units) weights.push_back(unit->Weight);
        return weights;
    }
    static std::vector<int> Load(const Entity& holder) { return Weights(holder.GetValue<CStoredResources>()); }

    template <class Kind> Entity& Holder(int capacity, const std::vector<int>& weights = {}) {
        Entity& holder = Game.Mission().CreateEntity();
        holder.Add<Kind>();
        holder.Set<CWeightCapacity>(capacity);
        holder.Set<CStoredResources>(Weighing(weights));
        return holder;
    }
    // The order lies on an entity of its own, while the vehicle carries the mark that Finish waits
    // to see removed.
    void Begin(Entity& vehicle, const CTransferParams& params) {
        Game.Mission().CreateEntity().Add<CTransferParams>() = params;
        vehicle.Add<CWaitForTransfer>();
    }
    void Finish(const Entity& vehicle) {
        Game.RunUntil([&] { return !vehicle.Has<CWaitForTransfer>(); });
    }

    // Units are pointers into this array, so it stands before Game and is destroyed after it.
    ProductionResourceDefinition _goods[5];
    WorksGame Game;
};

TEST_F(TransferTest, ABatchIsTheLightestUnitsThatFit) {
    struct Case {
        std::vector<int> Source, Load;
        int Capacity;
        std::optional<int> MaxWeight;
        std::optional<std::vector<int>> Order;
        std::vector<int> Batch;
    };
    // In the first case 1 and 2 make 3, and the next unit of 3 would pass the 5. In the second a
    // load of 3 leaves room for 2, which 1 fits but 1 and 2 do not. The fifth vehicle is over its
    // capacity already. In the sixth the order wants two of weight 2, but the stock has one.
    const Case cases[] = {{{4, 2, 3, 1}, {}, 5, {}, {}, {1, 2}}, {{4, 2, 3, 1}, {3}, 5, {}, {}, {1}},
        {{1, 1, 1}, {}, 5, 2, {}, {1, 1}}, {{3, 4}, {}, 2, {}, {}, {}}, {{1}, {4}, 2, {}, {}, {}},
        {{1, 1, 2}, {}, 9, {}, {{2, 1, 2}}, {1, 2}}, {{1, 1}, {}, 9, {}, {{2}}, {}},
        {{1}, {}, 9, {}, std::vector<int>(), {}}};
    for (const Case& each : cases) {
        SCOPED_TRACE(&each - cases);
        const Entity& source = Holder<CStorage>(99, each.Source);
        Entity& vehicle = Holder<CTransporter>(each.Capacity, each.Load);
        if (each.Order) vehicle.Set<COrderList>(Weighing(*each.Order));
        EXPECT_EQ(Weights(TransferController::GetTransferResList(vehicle, source, each.MaxWeight)), each.Batch);
        EXPECT_EQ(TransferController::HasResToTransfer(vehicle, source), !each.Batch.empty());
    }
}

TEST_F(TransferTest, EachUnitTakesTheTimeOfItsWeightTheHeaviestFirst) {
    Entity& storage = Holder<CStorage>(9, {1, 2});
    Entity& vehicle = Holder<CTransporter>(9);
    Begin(vehicle, {.FromEntity = storage, .ToEntity = vehicle, .WeightPerSec = 4, .NoUpdateTransferList = true});
    // At 4 a second the unit of 2 takes 0.5 seconds and that of 1 takes 0.25, together the 0.75 of
    // the timer. So nothing has moved at 0.45, and the heavier unit has at 0.55.
    Game.Run(0.45);
    EXPECT_THAT(Load(vehicle), ElementsAre());
    EXPECT_EQ(vehicle.GetExisting<CTimer>().Max, 0.75f);
    Game.Run(0.1);
    EXPECT_THAT(Load(vehicle), ElementsAre(2));

    storage.Change<CStoredResources>()->Value.push_back(&_goods[3]); // too late for its only batch
    Finish(vehicle);
    EXPECT_THAT(Load(vehicle), ElementsAre(2, 1));
    EXPECT_FALSE(vehicle.Has<CTimer>());
    EXPECT_TRUE(Game.Mission().AllOf<CTransferParams>().IsEmpty());
}

TEST_F(TransferTest, AnOrderIsStruckOffAndGoesWhenItIsComplete) {
    Entity& vehicle = Holder<CTransporter>(9);
    vehicle.Set<COrderList>(Weighing({1, 2, 2}));
    // The first stock gives a 2 and a 1 and leaves one 2 on the order; the second gives that 2,
    // and its 3 stays behind. GetValue yields an empty list once the order is gone.
    for (const auto& [stock, left] : {std::pair<std::vector<int>, std::vector<int>>{{1, 1, 2}, {2}}, {{2, 3}, {}}}) {
        Begin(vehicle, {.FromEntity = Holder<CStorage>(9, stock), .ToEntity = vehicle, .OrderListEntityRef = vehicle});
        Game.Frames().Run();
        EXPECT_FALSE(vehicle.Has<CWaitForTransfer>());
        EXPECT_EQ(Weights(vehicle.GetValue<COrderList>()), left);
    }
    EXPECT_FALSE(vehicle.Has<COrderList>());
    EXPECT_THAT(Load(vehicle), ElementsAre(2, 1, 2));
}

TEST_F(TransferTest, EndsWhenSomebodyElseTakesTheUnitsOrTheRoom) {
    Entity& storage = Holder<CStorage>(3, {1, 1, 1});
    Entity& first = Holder<CTransporter>(9);
    Begin(first, {.FromEntity = storage, .ToEntity = first, .WeightPerSec = 4});
    Game.Frames().Run();
    // Three units were in the batch, but two vanish before they are loaded. The transfer must end
    // with the one that is left.
    storage.Set<CStoredResources>(Weighing({1}));
    Finish(first);
    EXPECT_THAT(Load(first), ElementsAre(1));

    Entity& second = Holder<CTransporter>(9, {1, 1, 1});
    Begin(first, {.FromEntity = first, .ToEntity = storage, .WeightPerSec = 4});
    Begin(second, {.FromEntity = second, .ToEntity = storage, .WeightPerSec = 4});
    // Four units press into three places, so one vehicle keeps a unit. Which one is left open.
    Finish(second);
    EXPECT_THAT(Load(storage), ElementsAre(1, 1, 1));
    EXPECT_EQ(Load(first).size() + Load(second).size(), 1);
}

TEST_F(TransferTest, WaitsForUnitsWhereItIsToldTo) {
    Entity& storage = Holder<CStorage>(9);
    Entity& vehicle = Holder<CTransporter>(9);
    Begin(vehicle, {.FromEntity = storage, .ToEntity = vehicle, .WaitForResource = true});
    // An empty source must not end the transfer in this second, or the unit put there afterwards
    // would never be loaded.
    Game.Run(1);
    storage.Set<CStoredResources>(Weighing({4}));
    Finish(vehicle);
    EXPECT_THAT(Load(vehicle), ElementsAre(4));
}

} // namespace
