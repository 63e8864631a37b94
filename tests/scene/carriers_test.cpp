/*
 * Plays the real game and checks that stores, cranes, skiffs, crates and the gantry show the goods
 * that their entities hold. A test starts the game, changes components such as CStoredResources or
 * COrderList, lets time pass and reads the scene back as letters, counts or positions. Put joins
 * these steps for one storage: Goods turns letters into units, and Shown turns the view back into
 * letters. The pause matters, because views follow their entities while frames run. Where a test
 * edits a carrier's load, it does so before Start.
 */
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "ecs/components/timer.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/drawing/renderers/particle_system.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/works/slot_formulas.h"
#include "game/world/game_tags.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "harness/shortcuts/edited_table.h"
#include "scene/views/stores/stored_res.h"
#include "scene/views/stores/warehouse_storages_view.h"
#include "scene/views/vehicles/conveyor_anim_view.h"
#include "scene/views/vehicles/transport_trade_anim_view.h"
#include "scene/views/visual_components.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Carriers : public testing::Test {
protected:
    BuildingUpgradeProcessor& Upgrades() { return _game.Get<BuildingUpgradeProcessor>(); }
    Entity& Gantry() { return *_game.Slot("Gantry").GetValue<CChildTransporters>().First(); }

    // Waits for the task of the change to end, then runs on for 2 so that the new island can
    // settle. Fetch entities and views after this call, since those found earlier belong to the
    // island that was left.
    void GoTo(const std::string& island) {
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        _game.Run(2);
    }
    // Works on the buildings of the current mission, so it has to follow GoTo. The money comes
    // first because the purchases in the loop need it.
    void BuildEverything() {
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
        for (Entity& building : _game.Mission().AllOf<CBuilding>()) {
            building.Add<COpened>();
            if (building.Has<CBuildingProdType>()) building.Add<CAutomation>();
            // The check for a sector stands in the loop's condition, so other buildings make no
            // purchase and a sector tries four.
            for (int i = 0; i < 4 && building.Has<CBuildingSectorType>(); ++i)
                Upgrades().PurchaseCheapestChild(ChildType::GPoint, building);
        }
    }

    // Replaces the steps of the row with a single one at level 1: SetLoad("Gantry", 6) lets the
    // gantry carry 6 units a trip.
    void SetLoad(const char* carriers, int units) {
        EditRow(_game, "SlotMultiplierDefinition", carriers, {{"steps", {{{"level", 1}, {"value", units}}}}});
    }

    // A letter for each unit: F is flakes, B a bale.
    Units Goods(std::string_view letters) {
        // A letter other than F becomes a bale, and the order is kept: "FFB" gives Shredded,
        // Shredded, Bales.
        Units units;
        for (const char letter : letters)
            units.push_back(_game.Get<IDbContext>().Get<ProductionResourceDefinition>(
                DbEntityId(letter == 'F' ? "Shredded" : "Bales")));
        return units;
    }
    // The same of a view, anchor by anchor, with a dot for a gap.
    static std::string Shown(const Entity& holder) {
        // Takes the first letter of the name of the first object under an anchor, so renaming a
        // unit's prefab changes the strings that the tests expect.
        std::string letters;
        for (const Ref<Transform>& anchor : VisualContext::FirstView<VStoredResView>(holder)->ResRefs())
            letters += anchor->ChildCount() == 0 ? '.' : anchor->Child(0).Object().Name()[0];
        // Gaps at the end are cut, those in between stay: "F.B.." becomes "F.B". If there are only
        // dots, the search returns npos, npos + 1 wraps to 0, and the whole string is erased.
        return letters.erase(letters.find_last_not_of('.') + 1);
    }
    // Replaces the whole content of the storage, it does not add to it. The 0.6 gives the view
    // time to bring in, move and remove units before it is read.
    std::string Put(const std::string& storage, std::string_view letters) {
        _game.Storage(storage).Set<CStoredResources>(Goods(letters));
        _game.Run(0.6);
        return Shown(_game.Storage(storage));
    }
    // Leaves hidden objects out, so a unit that went back to the pool does not count.
    static std::size_t Count(std::string_view name) { return ByName::All(name, Hidden::Skip).size(); }

    RealGame _game;
};

// Those of stores and vehicles that can be seen, and those in hands, on hooks and in skiffs.
std::vector<Ref<MeshRenderer>> UnitsInSight() {
    std::vector<Ref<MeshRenderer>> units = Scenes::FindAll<MeshRenderer>();
    std::erase_if(units, [](const Ref<MeshRenderer>& unit) {
        // A unit below 0.7 of its size is left out, so one that is still very small does not yet
        // count as seen.
        return !unit->IsActive() || !unit->Mesh().Address().starts_with("unit-") || unit->Tm().LocalScale().x < 0.7f;
    });
    return units;
}

} // namespace

// Two things are checked in 1200 frames on an island: a view shows as many units as its holder
// has, and a unit is seen close to where some unit was shortly before. Places are compared, not
// objects, so goods may pass from a vehicle to a store as another renderer.
TEST_F(Carriers, OnEveryIslandAllShowWhatTheyHoldAndNoUnitPops) {
    _game.Start();
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        SCOPED_TRACE(island);
        // The game starts on the first island, so there is nothing to change to.
        if (island != "1") GoTo(island);
        BuildEverything();
        _game.RunUntil([&] { return !Shown(_game.Storage("Warehouse@0")).empty(); }, 200);

        // A ring of three frames: frame 7 overwrites slot 1, which held frame 4, after it was
        // compared with frames 4, 5 and 6. A unit may thus be missing for two frames without
        // failing.
        std::vector<std::vector<Vec3>> before(3); // where units were in the last frames
        for (int frame = 0; frame < 1200; ++frame) {
            _game.Frames().Run();
            for (const Entity& holder : _game.Mission().AllOf<CStoredResources>()) {
                if (!VisualContext::FirstOrDefaultView<VStoredResView>(holder)) continue;
                const std::string shown = Shown(holder);
                // Dots are anchors without a unit, so "F.B" counts as 3 - 1 = 2.
                ASSERT_EQ(shown.size() - std::ranges::count(shown, '.'), holder.GetValue<CStoredResources>().size());
            }
            std::vector<Vec3> now;
            for (const Ref<MeshRenderer>& unit : UnitsInSight()) {
                // Must come before the checks: isNear measures from now.back(), the unit just
                // added. It also comes before the continue, so that skipped units still count as
                // places for later frames.
                now.push_back(unit->Tm().Position());
                const auto isNear = [&](Vec3 place) { return glm::distance(place, now.back()) < 0.45f; };
                const auto wasNear = [&](const auto& places) { return std::ranges::any_of(places, isNear); };
                const std::string& name = unit->Object().Name();
                // In the first three frames the ring is not full yet, so there is too little to
                // compare with.
                if (frame < 3 || name == "Product" || name == "_bag") continue; // these are made where they appear
                EXPECT_TRUE(std::ranges::any_of(before, wasNear)) << unit->Object().FullPath() << " " << frame;
            }
            before[frame % before.size()] = now;
        }
    }
}

TEST_F(Carriers, APalletLosesItsLastUnitAndABayClosesItsRanks) {
    _game.Start();
    EXPECT_EQ(Put("SortingPoint_01@0", "FFB"), "FFB");
    // The units keep their anchors here, and the flake that goes is the last of its kind, so the
    // second place stays empty.
    EXPECT_EQ(Put("SortingPoint_01@0", "FB"), "F.B");
    EXPECT_EQ(Put("SortingPoint_01@0", "BB"), "B.B") << "as many as before, but others";
    EXPECT_EQ(Put("SortingPoint_01@0", std::string(19, 'F')), std::string(18, 'F')) << "heaped up by a bonus";
    // With room for 19 and 18 anchors the extra unit is no longer a heap but an error. The view
    // then keeps what it showed, which is why the next line expects the old flakes although bales
    // were put in.
    _game.Storage("SortingPoint_01@0").Set<CWeightCapacity>(19);
    EXPECT_EQ(Put("SortingPoint_01@0", std::string(19, 'B')), std::string(18, 'F')) << "too few anchors for its room";
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("length 19 to view with only 18 refs")));
    // This store and the shredder are emptied again because the count at the end covers the whole
    // scene and expects just the one flake of the warehouse.
    Put("SortingPoint_01@0", "");
    EXPECT_EQ(Put("Shredder_01@0", std::string(40, 'F')), std::string(18, 'F')) << "the top of a heap";
    Put("Shredder_01@0", "");

    EXPECT_EQ(Put("Warehouse@0", "FFFBBBB"), "FFFBBBB");
    // Unlike the pallet, the bay moves its bales up, so no dot is left where two flakes went.
    EXPECT_EQ(Put("Warehouse@0", "FBBBB"), "FBBBB");
    for (const SceneObject* bale : ByName::All("Warehouse@0/../Bales", Hidden::Skip))
        EXPECT_EQ(bale->Tm().LocalPosition(), Vec3());
    EXPECT_EQ(Count("Flakes"), 1u) << "the others are back in the pool";
}

TEST_F(Carriers, AUnitThatACraneHasLiftedGoesFirstOrComesBack) {
    _game.Start();
    Put("SortingPoint_01@0", "FF");
    const auto store = VisualContext::FirstView<VStoredResView>(_game.Storage("SortingPoint_01@0"));
    // The storage still holds two units, so the lifted one is hidden for a time of 1 and then
    // shown again.
    store->LiftTopUnit({}, 1);
    EXPECT_EQ(Count("Flakes"), 1u);
    _game.Run(1.5);
    EXPECT_EQ(Count("Flakes"), 2u);

    // The three calls of Put take 1.8 of the 5, so the unit cannot return by itself meanwhile. It
    // stood on the second anchor, and when the store drops from three to two, that place becomes
    // the gap: "F.F". Without the lift the last flake would have gone.
    store->LiftTopUnit({}, 5);
    Put("SortingPoint_01@0", "FFF");
    EXPECT_EQ(Put("SortingPoint_01@0", "FF"), "F.F");
    EXPECT_EQ(Put("SortingPoint_01@0", "FFF"), "FFF");
    EXPECT_EQ(Count("Flakes"), 3u);
}

TEST_F(Carriers, ATrapFillsAndASkiffThrowsItsBagOnTheRaft) {
    _game.Start();
    EXPECT_FALSE(_game.IsShown("_trap") || _game.IsShown("Skiff") || _game.IsShown("_stanchion"));
    EXPECT_TRUE(_game.IsShown("Raft"));
    Upgrades().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    // Half a cycle has passed, so the heap should have half its size.
    _game.Run(_game.Slot("Sector_01").GetValue<CCycleProdDurationScaled>() / 2);
    EXPECT_EQ(Count("Skiff"), 1u);
    const Transform& heap = ByName::One("_garbage").Tm();
    EXPECT_NEAR(heap.LocalScale().x, 0.5f, 0.05f);

    const auto glints = _game.Find<ParticleSystem>("_flashes");
    _game.RunUntil([&] { return glints->IsEmitting(); });
    EXPECT_NEAR(heap.LocalScale().x, 1, 0.01f);
    _game.RunUntil([&] { return _game.IsShown("_bag"); });
    EXPECT_FALSE(glints->IsEmitting());
    EXPECT_LT(heap.LocalScale().x, 0.01f);

    const Transform& bone = ByName::One("_bagBone").Tm();
    // Read as soon as the bag appears, before the throw swings the bone, to have the place that it
    // must return to exactly.
    const Vec3 rest = bone.LocalPosition();
    _game.RunUntil([&] { return bone.LocalPosition().y > rest.y + 0.3f; });
    _game.Run(0.15);
    EXPECT_FALSE(_game.IsShown("_bag"));
    EXPECT_EQ(bone.LocalPosition(), rest);
    EXPECT_EQ(Shown(_game.Storage("Sector_01@0")), "U");

    GoTo("3");
    EXPECT_EQ(Count("Raft"), 1u);
    EXPECT_EQ(Count("_stanchion"), 2u);
}

TEST_F(Carriers, ATrapFromTheSaveIsAsFullAsItsTimeSays) {
    _game.Start();
    Upgrades().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    _game.Run(4);
    _game.Restart();
    // Fetched after the restart, for the entity of the first run is gone. Heap and timer are read
    // at the same moment, so it does not matter how long the restart took: 4 of 16 past would mean
    // a scale of 0.25.
    const CTimer* timer = _game.Slot("Sector_01").GetValue<CSectorGPoints>().First()->Get<CTimer>();
    ASSERT_TRUE(timer);
    EXPECT_NEAR(ByName::One("_garbage").Tm().LocalScale().x, timer->TimePast() / timer->Max, 0.05f);
}

TEST_F(Carriers, TheGantryBringsEachBoxToTheShipInItsColour) {
    SetLoad("Gantry", 6);
    _game.Start();
    // Of the 24 flakes ordered only 12 are there. At 6 a trip that makes two trips and two boxes,
    // and the bales must stay because nobody ordered them.
    Put("Warehouse@0", "BB" + std::string(12, 'F'));
    _game.Storage("Trade@0").Set<CWeightCapacity>(24);
    Gantry().Set<COrderList>(Goods(std::string(24, 'F')));
    for (const std::size_t boxes : {1u, 2u}) {
        _game.RunUntil([&] { return _game.IsShown("_resView"); });
        const auto box = _game.Find<Renderer>("_resView");
        EXPECT_LT(glm::distance(box->Tm().Position(), ByName::One("Warehouse@0").Tm().Position()), 0.7f);
        _game.RunUntil([&] { return !box->IsActive(); });
        const auto cargo = ByName::All("Cargo", Hidden::Skip);
        ASSERT_EQ(cargo.size(), boxes);
        // The newest box on the ship must have the material that the carried one had.
        EXPECT_EQ(cargo.back()->Find<Renderer>()->SharedMaterial(), box->SharedMaterial());
    }
    _game.Run(2);
    EXPECT_EQ(Gantry().GetValue<CTransporterState>(), TransporterState::Idle);
    EXPECT_EQ(Shown(_game.Storage("Warehouse@0")), "BB");

    const auto stack = VisualContext::FirstView<VStoredResVisualState>(_game.Storage("Trade@0"));
    // The stack grew by one box a trip, so an update without a delivery adds none. After the
    // restart there are no trips to go by, and the same goods are shown by how full the ship is.
    stack->UpdateView(Goods(std::string(12, 'F')), 24);
    EXPECT_EQ(Count("Cargo"), 2u) << "nothing has come";
    _game.Restart();
    EXPECT_EQ(Count("Cargo"), 8u) << "it is half full";
}

TEST_F(Carriers, TheGantryIsAsMuchFasterAsItsLevelSays) {
    _game.Start();
    const auto framesOfATrip = [&] {
        Put("Warehouse@0", "F");
        _game.Storage("Trade@0").Set<CWeightCapacity>(24);
        // Two are ordered but one is in store, so the gantry makes a single trip and the frames of
        // one box are counted.
        Gantry().Set<COrderList>(Goods("FF"));
        _game.RunUntil([&] { return _game.IsShown("_resView"); });
        float frames = 0;
        // The limit ends the loop if the box never disappears.
        for (; _game.IsShown("_resView") && frames < 1000; ++frames) _game.Frames().Run();
        return frames;
    };
    // The speed is read after the first trip and before the upgrade, since declarations in one
    // line are evaluated from left to right.
    const float atFirst = framesOfATrip(), firstSpeed = Gantry().GetValue<CMovableSpeed>();
    Upgrades().AddUpgrades(BuildingUpgradeType::TransporterUpgrade, _game.Slot("Gantry"), 20);
    const float later = framesOfATrip();
    // Frames and speed are inverse: at twice the speed 200 frames become 100, and both ratios are
    // 2.
    EXPECT_NEAR(atFirst / later, Gantry().GetValue<CMovableSpeed>() / firstSpeed, 0.2f);
}

TEST_F(Carriers, ACrateUnloadsBesideTheStoreThatItHasChosenAtTheEnd) {
    SetLoad("Belt", 2);
    _game.Start();
    _game.Storage("SortingPoint_01@0").Add<COpened>();
    Put("SortingPoint_01@0", "FF");
    Put("Boats@0", "FF");
    // Opened after the goods were put at the boats and time has passed. Opened earlier, it could
    // be chosen at the start, and the change of mind would not be tested.
    _game.Storage("SortingPoint_01@1").Add<COpened>(); // the emptier one, now that the crate is under way

    const Entity& crate = *_game.Slot("SortingPoint_01").GetValue<CChildTransporters>().First();
    // The crate carries 2, so with one left it is halfway through unloading and still beside its
    // store.
    _game.RunUntil([&] { return crate.GetValue<CStoredResources>().size() == 1; });
    _game.Picture("crate-unloading");
    const auto store = VisualContext::FirstView<VStoredResView>(_game.Storage("SortingPoint_01@1"));
    EXPECT_EQ(Shown(_game.Storage("SortingPoint_01@1")), "F");
    EXPECT_LT(
        glm::distance(VisualContext::FirstView<VStoredResView>(crate)->Tm().Position(), store->Tm().Position()), 1.8f);
}

TEST_F(Carriers, ACraneFindsTheUnitThatComesInTheSameFrame) {
    _game.Start();
    GoTo("3");
    const auto cranes = VisualContext::FirstView<VConveyorAnimView>(_game.Slot("SortingPoint_02"));
    cranes->OpenCrane(true);
    // The order matters: the crane is told to load while the store is empty, and the flake is set
    // before another frame runs.
    cranes->LoadResource(1, VisualContext::FirstView<VStoredResView>(_game.Storage("Warehouse@0")));
    Put("Warehouse@0", "F");
    _game.Run(0.6);
    EXPECT_EQ(Count("Flakes"), 0u) << "nobody has lifted it";
}

TEST_F(Carriers, ThePlayerMayQuitWhileCranesAndGantryMove) {
    _game.Start();
    GoTo("3");
    Put("Warehouse@0", "F");
    const auto goods = VisualContext::FirstView<VStoredResView>(_game.Storage("Warehouse@0"));
    const auto cranes = VisualContext::FirstView<VConveyorAnimView>(_game.Slot("SortingPoint_02"));
    cranes->OpenCrane(true);
    cranes->LoadResource(4, goods);
    cranes->UnloadResource(4, 0, goods);
    VisualContext::FirstView<VTransportTradeAnimView>(Gantry())->MoveTo({50, 0, 0});
    // Short against the moves just begun, so that Quit comes in the middle of them.
    _game.Run(0.2);
    _game.Quit();
    // Without arguments ElementsAre matches an empty list, so a single error fails the test.
    EXPECT_THAT(_game.TakeErrors(), ElementsAre());
}

TEST_F(Carriers, TheGantryReportsOnlyTheEndOfItsLastMove) {
    _game.Start();
    const auto view = VisualContext::FirstView<VTransportTradeAnimView>(Gantry());
    const Transform& body = ByName::One("_bodyTr").Tm();
    const Vec3 start = body.LocalPosition();
    view->MoveTo(view->Tm().ToWorld({-2, 0, 0}));
    _game.Run(0.2);
    // Replaces the first move while it is under way. Had that one reported its end, the wait below
    // would stop at once, far from 2.13. The target lies beyond the rails, so the body halts at
    // their end.
    view->MoveTo(view->Tm().ToWorld({50, 0, 0}));
    _game.RunUntil([&] { return Gantry().Has<CMovablePathCompleted>(); });
    EXPECT_NEAR(body.LocalPosition().x, 2.13f, 0.001f) << "the end of its rails";

    // Removed so that the check below sees a new report. Hiding the view in the middle of a move
    // has to report its end at once, or whoever waits for it would wait on.
    Gantry().Remove<CMovablePathCompleted>();
    view->MoveToIdle();
    view->Object().SetActive(false);
    EXPECT_TRUE(Gantry().Has<CMovablePathCompleted>());
    view->Object().SetActive(true);
    EXPECT_EQ(body.LocalPosition(), start);
}

// The third island sells the most room.
TEST_F(Carriers, GoodsStandOnOpenFloorAtEveryLevelOfTheWarehouse) {
    _game.Start();
    GoTo("3");
    Entity& warehouse = _game.Slot("Warehouse");
    const int last = GetWarehouseMaxLevel(*GetBuildingSlotDef(warehouse));
    for (int level = 1; level <= last; ++level) {
        if (level > 1) Upgrades().AddUpgrades(BuildingUpgradeType::WarehouseCapacity, warehouse, 1);
        // Gives the upgrade time to reach the bays before their capacity is read.
        _game.Run(0.3);
        // Filled to the limit, so that an open place without goods is a mistake and not mere lack
        // of goods.
        for (Entity& bay : warehouse.GetValue<CChildStorages>())
            bay.Set<CStoredResources>(Goods(std::string(bay.GetValue<CWeightCapacity>(), 'F')));
        _game.Run(0.1);
        for (const std::string bay : {"0", "1", "2", "3"}) {
            const auto closed = _game.Find<SpriteRenderer>("Bay " + bay + "/_closedLines");
            for (const Ref<Transform>& place : _game.Find<StoredResEcsComponent>("Warehouse@" + bay)->ResRefs()) {
                const float fromMiddle = std::abs(closed->Tm().ToLocal(place->Position()).x);
                // The marking is centred on its own origin: with a width of 6 it covers -3 to 3,
                // so a place at 2.5 is closed and one at 3.5 is open.
                const bool isClosed = closed->IsActive() && fromMiddle < closed->Size().x / 2;
                // Checks both ways: no goods under the marking, and no empty place outside it.
                ASSERT_EQ(place->ChildCount() == 0, isClosed) << "level " << level << ", bay " << bay;
            }
        }
    }
}

TEST_F(Carriers, TheWarehouseMarksWhatIsClosedAndWhatCanBeBought) {
    _game.Start();
    const int lines = _game.Find<WarehouseBayLines>("Bay 0")->Count();
    const int room = _game.Find<WarehouseStoragesViewEcsComponent>("Warehouse yard")->Room() / (4 * lines); // of a line
    const auto dividers = ByName::One("Bay 0/_dividerRefs").Tm().Children();
    const float width = glm::distance(dividers[0]->Position(), dividers[1]->Position());
    // Gives the number of lines that a marking covers in the four bays, as its width divided by
    // that of one line. Rounding takes away float errors, and a hidden marking counts as 0.
    const auto marked = [&](const std::string& marking) {
        _game.Run(0.3);
        std::vector<int> counts;
        for (const char bay : {'0', '1', '2', '3'}) {
            const auto sprite = _game.Find<SpriteRenderer>(std::string("Bay ") + bay + "/" + marking);
            counts.push_back(sprite->IsActive() ? static_cast<int>(std::lround(sprite->Size().x / width)) : 0);
        }
        return counts;
    };
    Entity& warehouse = _game.Slot("Warehouse");
    auto& numbers = const_cast<SlotInitialValuesDefinition&>(*GetBuildingSlotDef(warehouse)->InitialValue);
    // Level 1 opens 2 lines and a further level adds lines - 4, so level 2 has lines - 2 open and
    // 2 closed in the first bay. A bay needs at least 6 lines, or the last expectation would be
    // negative.
    numbers.StartValue = static_cast<float>(2 * room), numbers.UpgradeFactor = static_cast<float>((lines - 4) * room);
    numbers.FirstUpgradePrice = 150, numbers.PriceUpgradeMult = 1.8f;
    warehouse.Set<CLevelWarehouseCapacity>(1);
    _game.Get<GameTagsModel>().Set(GameTags::TutorialCompleted, false);
    _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 1);
    EXPECT_THAT(marked("_closedLines"), ElementsAre(lines - 2, lines, lines, lines));
    // Two lines are open already: if a line held 10, then 100 / 10 - 2 = 8 would be marked.
    EXPECT_THAT(marked("_canBeOpenedLines"), ElementsAre(100 / room - 2, 0, 0, 0)) << "for a new player, up to 100";

    Upgrades().AddUpgrades(BuildingUpgradeType::WarehouseCapacity, warehouse, 1);
    EXPECT_THAT(marked("_closedLines"), ElementsAre(2, lines, lines, lines));
    EXPECT_THAT(marked("_canBeOpenedLines"), ElementsAre(0, 0, 0, 0));
    // The second upgrade costs 150 * 1.8 = 270 and the third 486, so 300 pays for one. Its lines -
    // 4 lines fill the 2 left in the first bay, and lines - 6 go to the next.
    _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 300); // for one level, which costs 270
    EXPECT_THAT(marked("_canBeOpenedLines"), ElementsAre(2, lines - 6, 0, 0));
}
