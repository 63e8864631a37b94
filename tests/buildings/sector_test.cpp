/*
 * Checks how the traps of a sector, its skiffs and its storage work together, from an opened trap
 * that fishes to a unit that lies in the storage. The fixture edits the tables before the game
 * starts, and the tests then let time pass by frames, by seconds or until a condition holds. Most
 * of them close the first boat, so that the storage keeps what the skiffs bring and its size
 * counts the loads. The test of broken-off starts uses the real game instead, because it has to
 * end launches at chosen frames.
 */
#include "buildings/model/buildings_storage.h"
#include "buildings/model/children.h"
#include "buildings/production/missing_links.h"
#include "buildings/sectors/gathering_points.h"
#include "data/save/player_profile_service.h"
#include "harness/real_game.h"
#include "harness/shortcuts/edited_table.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::ElementsAre;

namespace {

class SectorTest : public testing::Test {
protected:
    // Those that the tests reckon with, whatever the game's own are.
    SectorTest() {
        // With twelve seconds to a catch, a trap is still fishing at 11.9, and a run of two or
        // five seconds ends before any trap is full by itself.
        EditRow(Game, "SlotInitialValuesDefinition", "NearSector", {{"startProdTime", 12}});
        EditRow(Game, "SlotParamsDefinition", "Sector_01", {{"storageMaxCapacity", 12}});
    }

    Entity& Trap(int index, const std::string& sector = "Sector_01") {
        return *Game.Slot(sector).GetValue<CSectorGPoints>()[index];
    }
    Entity& Skiff(int index) { return *Game.Slot("Sector_01").GetValue<CSectorWorkers>()[index]; }
    // Skiffs are there before they are hired; hiring one adds COpened to it, and that is what is
    // counted.
    int HiredSkiffs() {
        return static_cast<int>(
            std::ranges::count_if(Game.Slot("Sector_01").GetValue<CSectorWorkers>(), &Entity::Has<COpened>));
    }
    Units& Waste() { return Game.Storage("Sector_01@0").GetExisting<CStoredResources>().Value; }

    // This starts the game, so it has to come before any use of Trap or Skiff. What needs other
    // tables or another island must be set earlier still.
    void StartWithoutBoats(int traps) {
        Game.Start();
        Game.Vehicle("Boats@0").Remove<COpened>();
        for (int i = 0; i < traps; ++i) Trap(i).Add<COpened>();
    }

    WorksGame Game;
};

TEST_F(SectorTest, ALoadPaysAtTheTrapAndArrivesLater) {
    StartWithoutBoats(1);
    const BigInt coins = Game.Coins();
    Game.Run(11.9);
    EXPECT_EQ(Trap(0).GetValue<CGPointState>(), GPointState::Fishing);

    // The coins come as soon as the skiff is full, while the storage is still empty, so a load is
    // paid before it is delivered and not again on arrival.
    Game.RunUntil([&] { return Skiff(0).Has<CGathererFull>(); }, 5);
    EXPECT_EQ(Game.Coins() - coins, Game.Slot("Sector_01").GetValue<CIncomePerIteration>());
    EXPECT_GT(Game.Coins(), coins);
    EXPECT_EQ(Skiff(0).GetValue<CMovableLogicPosition>().z, Trap(0).GetValue<CParkingInPos>().z);
    EXPECT_TRUE(Waste().empty());

    Game.RunUntil([&] { return Waste().size() == 1; }, 5);
    EXPECT_EQ(Skiff(0).GetValue<CMovableLogicPosition>(), Game.Storage("Sector_01@0").GetValue<CParkingOutPos>());
}

TEST_F(SectorTest, TrapsHireSkiffs) {
    StartWithoutBoats(0);
    std::vector<int> hired;
    for (int i = 0; i < 6; ++i) {
        Trap(i).Add<COpened>();
        Game.Frames().Run();
        hired.push_back(HiredSkiffs());
    }
    // The first trap brings one skiff and every second trap another: n / 2 + 1 in whole numbers,
    // so three traps have 2 and six have 4.
    EXPECT_THAT(hired, ElementsAre(1, 2, 2, 3, 3, 4));
}

TEST_F(SectorTest, SkiffsWaitAtSpotsOfTheirOwnUntilThereIsRoom) {
    StartWithoutBoats(6);
    const BigInt coins = Game.Coins();
    Game.Run(120);
    const Entity& sector = Game.Slot("Sector_01");
    EXPECT_EQ(Waste().size(), 12);
    // Twelve loads fill the storage and each of the four skiffs holds one more that is paid
    // already, which makes sixteen incomes.
    EXPECT_EQ(Game.Coins() - coins, sector.GetValue<CIncomePerIteration>() * BigInt(12 + 4));
    for (const SectorSpot& spot : sector.GetValue<CSectorUnloadRefPointList>()) EXPECT_EQ(spot->WorkersNum, 1);
    for (const SectorSpot& spot : sector.GetValue<CSectorDockRefPointsList>()) EXPECT_EQ(spot->WorkersNum, 0);

    // The queue is copied, since the sector's own list may change once skiffs leave it. Cutting
    // the stock to 10 makes room for two, so places 0 and 1 move on and 2 and 3 still wait.
    const EntityList queue = sector.GetValue<CSectorGatherersUnloadingList>();
    Game.Storage("Sector_01@0").Change<CStoredResources>()->Value.resize(10);
    Game.Frames().Run();
    for (int i = 0; i < 4; ++i) EXPECT_EQ(queue[i]->Has<CWorkerInQueue>(), i >= 2);
    Game.Run(20);
    EXPECT_EQ(Waste().size(), 12);
    EXPECT_EQ(Game.Storage("Sector_01@0").GetValue<CTransferDeltaWeight>(), 0);
}

TEST_F(SectorTest, AWaitingSkiffLiesAsItsSpotIsTurned) {
    StartWithoutBoats(1);
    Game.Slot("Sector_01").GetValue<CSectorDockRefPointsList>().front()->Transform->SetHeading(70);
    Game.RunUntil([&] { return Waste().size() == 1; });
    Game.Run(3);
    EXPECT_NEAR(Skiff(0).GetValue<CMovableTargetRotY>(), 70, 0.01f);
}

TEST_F(SectorTest, SkiffsDoWithoutSpotsAndThatIsSaidOnce) {
    StartWithoutBoats(1);
    Entity& sector = Game.Slot("Sector_01");
    sector.Remove<CSectorDockRefPointsList>();
    sector.Remove<CSectorUnloadRefPointList>();
    ReportMissingLinks(sector);
    Game.RunUntil([&] { return Waste().size() == 2; });
    // Two loads arrive without any spots, and a second report during that time would make this
    // list too long.
    EXPECT_THAT(Game.TakeErrors(), ElementsAre(testing::HasSubstr("no target transform")));
}

TEST_F(SectorTest, TheLastSkiffToDockTakesTheNextTrapOfItsRound) {
    StartWithoutBoats(6);
    Game.Run(2);
    Skiff(3).Set<CLastVisitedGPointIndex>(2);
    Skiff(2).Set<CLastVisitedGPointIndex>(5);
    // All three traps fill in one frame, and the skiffs choose from the highest index down. Skiff
    // 3 was last at 2 and goes on to 4; skiff 2 was at 5 and wraps round to 1; skiff 1 gets trap
    // 2, and nothing is left for skiff 0.
    for (const int index : {1, 2, 4}) GPointStateController::EndFishing(Trap(index));
    Game.Frames().Run();
    EXPECT_EQ(Skiff(3).GetValue<CLastTargetEntity>(), &Trap(4));
    EXPECT_EQ(Skiff(2).GetValue<CLastTargetEntity>(), &Trap(1));
    EXPECT_EQ(Skiff(1).GetValue<CLastTargetEntity>(), &Trap(2));
    EXPECT_TRUE(Skiff(0).Has<CWorkerInQueue>());
}

TEST_F(SectorTest, ASkiffThatFindsNoWayTriesAgain) {
    StartWithoutBoats(1);
    Game.Run(5);
    Skiff(0).Set<CMovableParentGraphName>("lost");
    Game.Run(20);
    EXPECT_THAT(Game.TakeErrors(), ElementsAre(testing::HasSubstr("no way on the graph 'lost'")));
    Skiff(0).Set<CMovableParentGraphName>("skiffs");
    Game.RunUntil([&] { return Waste().size() == 1; }, 10);
}

TEST_F(SectorTest, TrapsKeepTheirCatchOverARestart) {
    StartWithoutBoats(0);
    Game.Quit();
    Game.BeforeLoading = [](Container& project) {
        using enum GPointState;
        // A trap saved while it was being emptied comes back full, as no skiff resumes that work.
        // The indexes 99 and -1 belong to no trap and must be passed over without harm to the
        // rest.
        project.Get<PlayerProfileService>().GetRaw<BuildingsStorage>()->Buildings.at(0).GatheringPoints = {
            {0, true, Full, CTimerStorage()}, {1, true, Gathering, CTimerStorage{0.5f, 1, true}},
            {2, true, Fishing, CTimerStorage{1, 12, true}}, {99, true}, {-1, true}};
    };
    Game.Start();
    Game.Frames().Run();
    EXPECT_TRUE(Trap(0).Has<CGPointFull>());
    EXPECT_TRUE(Trap(1).Has<CGPointFull>());
    EXPECT_GT(Trap(2).GetExisting<CTimer>().Current, 11);
    EXPECT_FALSE(Trap(3).Has<COpened>());
    EXPECT_TRUE(Trap(3).Has<CPurchasePrice>());
    EXPECT_EQ(HiredSkiffs(), 2);
}

// The start saves, too, before the works have run for the first time.
TEST(Traps, ThatAreFullStaySoWhicheverFrameOfAStartIsTheLast) {
    RealGame game;
    game.Start();
    // The list is looked up at each call, because the entities of one launch are gone in the next.
    const auto traps = [&] { return game.Slot("Sector_01").GetValue<CSectorGPoints>(); };
    for (Entity& trap : traps()) {
        trap.Add<COpened>();
        GPointStateController::EndFishing(trap);
    }
    const auto isAtWork = [](const Entity& skiff) {
        return skiff.GetValue<CGathererState>() == GathererState::Gathering;
    };
    game.RunUntil([&] { return std::ranges::any_of(game.Slot("Sector_01").GetValue<CSectorWorkers>(), isAtWork); });
    game.Quit();

    bool isPlaying = false;
    // Each launch lives one frame longer than the one before, counted from when the traps exist,
    // and goes on from whatever the last one saved. A catch lost at any of these frames would
    // therefore still be missing at the end.
    for (int frames = 0; !isPlaying; ++frames) {
        game.Launch();
        game.RunUntil([&] { return game.Mission().AllOf<CGPoint>().Count() > 0; });
        game.Frames().Run(frames);
        isPlaying = game.HasStarted();
        game.Die();
    }
    game.Start();
    for (const Entity& trap : traps()) EXPECT_TRUE(trap.Has<CGPointFull>()) << trap.GetValue<CChildId>().Id();
}

TEST_F(SectorTest, LaterIslandsBeginWithATrapInEachOpenSector) {
    Game.Island = 2;
    Game.Start();
    EXPECT_TRUE(Trap(0).Has<COpened>());
    EXPECT_FALSE(Trap(1).Has<COpened>());
    EXPECT_FALSE(Trap(0, "Sector_02").Has<COpened>());
    // Global indexes run on from one sector to the next, so the first trap here follows 0 to 5.
    EXPECT_EQ(Trap(0, "Sector_02").GetValue<CGPointGlobalIndex>(), 6);
    EXPECT_EQ(HiredSkiffs(), 1);
}

} // namespace
