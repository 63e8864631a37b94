/*
 * Plays the islands in a running game and checks what the camera would show: places are projected
 * to screen points, pictures are averaged pixel by pixel, and drawing groups are counted. The
 * fixture starts a game before the test body, and its helpers give coins and buy through
 * BuildingUpgradeProcessor instead of tapping. Run and RunUntil then let the game follow before
 * objects are looked up by their scene paths. The last test spoils content files and looks for the
 * faults in what CheckMissionScenes reports.
 */
#include "base/files/files.h"
#include "buildings/dormant/more_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/storage_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/places/place_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/contexts/visual_context.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "game/missions/mission_change_controller.h"
#include "game/works/mission_slot_definition.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "scene/floor.h"

#include <glm/common.hpp>
#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::Contains;
using testing::HasSubstr;

namespace {

class IslandScenes : public testing::Test {
protected:
    IslandScenes() { _game.Start(); }

    // Gives exactly the price of the next child before each purchase, so the coins held before do
    // not matter. The loop ends when GetChildToBuy returns null, which means that each purchase
    // has to go through, or the same child would be offered again.
    void BuyAll(ChildType type, Entity& building) {
        while (const Entity* child = GetChildToBuy(type, building)) {
            _game.Give(GameResourceId::SoftCurrency, CostOf(child->GetValue<CPurchasePrice>()));
            Upgrades().PurchaseCheapestChild(type, building);
        }
    }
    void BuildEverything() {
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
        for (Entity& building : _game.Mission().AllOf<CBuilding>()) {
            Upgrades().OpenBuilding(building);
            const BuildingDefinition& kind = *GetBuildingSlotDef(building)->Building();
            if (kind.Type == BuildingType::Production)
                Upgrades().AddUpgrades(BuildingUpgradeType::Income, building, 50);
            if (kind.Type == BuildingType::Sector) BuyAll(ChildType::GPoint, building);
            if (kind.IsCarrier()) BuyAll(ChildType::Transporter, building);
        }
    }

    // All stroll in front of their machine, and none behind its plate.
    void ExpectManagersInView() {
        // Counts the points looked at, so that a lack of shown ways fails the test instead of
        // passing it with nothing compared.
        int steps = 0;
        for (const Entity& building : _game.Mission().AllOf<CBuildingProdType>()) {
            const std::string slot = GetBuildingSlotDef(building)->SlotId.Id();
            const auto corners = RectTransform::Of(ByName::One(slot + "/../Plate/Face/Room")).WorldCorners();
            const Vec2 low(Camera::Main()->WorldToScreen(corners[0])), high(Camera::Main()->WorldToScreen(corners[2]));
            for (const SceneObject* way : ByName::All(slot + "/../Way", Hidden::Skip)) {
                for (const Ref<Transform>& step : way->Tm().Children()) {
                    const Vec2 feet(Camera::Main()->WorldToScreen(step->Position()));
                    // clamp gives a point back unchanged just when it lies in the rectangle, edges
                    // included. With low (100, 200) and high (180, 260), feet at (90, 230) become
                    // (100, 230) and pass, while (120, 230) stay as they are and fail.
                    EXPECT_NE(glm::clamp(feet, low, high), feet) << step->Object().FullPath();
                    ++steps;
                }
            }
        }
        EXPECT_GT(steps, 0);
    }

    // However high a machine has grown, it ends below the plate of the next one.
    void ExpectPlatesClearOfMachines() {
        std::vector<std::string> slots;
        for (const Entity& building : _game.Mission().AllOf<CBuildingProdType>())
            slots.push_back(GetBuildingSlotDef(building)->SlotId.Id());
        for (const std::string& plate : slots) {
            for (const std::string& slot : slots) {
                if (slot == plate) continue;
                for (const auto& look : ByName::One(slot + "/../Machine").FindBelow<MeshRenderer>(Hidden::Skip))
                    ExpectBelowPlate(*look, slot, plate);
            }
        }
    }
    // Goes through the vertices of one mesh and keeps the one that rises highest above the lower
    // edge of the plate, so the message can say which point to move and by how much.
    void ExpectBelowPlate(const MeshRenderer& look, const std::string& slot, const std::string& plate) {
        const auto onScreen = [](Vec3 place) { return Vec2(Camera::Main()->WorldToScreen(place)); };
        const auto corners = RectTransform::Of(ByName::One(plate + "/../Plate/../_progressBar")).WorldCorners();
        const Vec2 low = onScreen(corners[0]), high = onScreen(corners[2]);
        // Stays at -1 when no vertex falls on the plate. A vertex on it has a height of 0 or more,
        // so even one that just touches the lower edge fails the check.
        float tooHigh = -1;
        // Kept in the coordinates of the mesh, not of the world, since the message names a point
        // to change in the body.
        Vec3 where;
        for (const Vertex& corner : look.Mesh()->Mesh().Triangles().Vertices) {
            const Vec3 place = look.Tm().ToWorld(corner.Position);
            const Vec2 seen = onScreen(place);
            // Turns a screen distance into world units by dividing it by what one unit straight up
            // measures at this spot. A vertex 30 pixels above the edge, where a unit takes 60, is
            // 0.5 too high.
            const float height = (seen.y - low.y) / (onScreen(place + Vec3(0, 1, 0)).y - seen.y);
            if (glm::clamp(seen, low, high) != seen || height <= tooHigh) continue;
            tooHigh = height;
            where = corner.Position;
        }
        EXPECT_LT(tooHigh, 0) << Text::Format(
            "The {0} of {1} reaches into the plate of {2}. In the body '{3}', bring what is at [{4:0.00}, {5:0.00}, "
            "{6:0.00}] down by {7:0.00}, or forward",
            look.Object().Name(), slot, plate, look.Mesh().Address(), where.x, where.y, where.z, tooHigh);
    }

    BuildingUpgradeProcessor& Upgrades() { return _game.Get<BuildingUpgradeProcessor>(); }

    RealGame _game;
};

} // namespace

TEST_F(IslandScenes, OilGoesWhereATrapIsSetAndStaysAway) {
    const auto patches = [] { return ByName::All("Sector_01/_patches/Drift patch", Hidden::Skip).size(); };
    EXPECT_EQ(patches(), 6u);
    Upgrades().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    _game.Run(0.5);
    EXPECT_EQ(patches(), 6u); // it is still shrinking
    _game.Run(10);
    EXPECT_EQ(patches(), 5u);
    _game.Restart();
    EXPECT_EQ(patches(), 5u);

    EXPECT_FALSE(_game.IsShown("Sector_01/_seaFloor"));
    _game.Give(GameResourceId::SoftCurrency, 100'000);
    // With the one bought above these make six traps, as many as there were patches at the start.
    for (int i = 0; i < 5; ++i) Upgrades().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    _game.RunUntil([&] { return _game.IsShown("Sector_01/_seaFloor"); }, 10);
    const Transform& shoal = ByName::One("Sector_01/_seaFloor/Shoal").Tm();
    const Vec3 ahead = shoal.Forward();
    _game.Run(7);
    // For directions of length 1 this is the cosine of the angle between them: below 0.2 means a
    // turn of more than about 78 degrees.
    EXPECT_LT(glm::dot(shoal.Forward(), ahead), 0.2f) << "it swims in a ring";
}

TEST_F(IslandScenes, TheSeaGrowsLightWithEachCleanFieldAndNoJunkFloatsThere) {
    // Returns the mean of channel 1 over the whole picture. The captured letter moves on with each
    // call, so the pictures are named sea-a, sea-b and so on, and do not overwrite one another.
    auto light = [this, name = 'a']() mutable {
        const Picture picture = _game.Picture(std::string("sea-") + name++);
        double sum = 0;
        for (int y = 0; y < picture.Size().y; ++y)
            for (int x = 0; x < picture.Size().x; ++x) sum += picture.At(x, y)[1];
        return sum / picture.Size().x / picture.Size().y;
    };
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
    _game.LookAt("Sector_01");
    // The first of three measurements that must rise by more than 10 from one to the next: an
    // average of 60 here asks for over 70 after the first sector.
    const double found = light();
    BuyAll(ChildType::GPoint, _game.Slot("Sector_01"));
    _game.Run(30);
    const double half = light();
    EXPECT_GT(half, found + 10);
    Upgrades().OpenBuilding(_game.Slot("Sector_02"));
    BuyAll(ChildType::GPoint, _game.Slot("Sector_02"));
    _game.Run(30);
    const double clean = light();
    EXPECT_GT(clean, half + 10);
    for (const char* dirt : {"Prop - Bottle", "Prop - Can", "Prop - Plank", "Prop - Tyre", "Trap - Sector/_puddle"})
        _game.RunUntil([&] { return !_game.IsShown(dirt); }, 120); // the skiffs take the last of it along

    _game.Restart();
    _game.LookAt("Sector_01");
    EXPECT_NEAR(light(), clean, 10);
    _game.Run(10);
    EXPECT_FALSE(_game.IsShown("Trap - Sector/_puddle"));
}

TEST_F(IslandScenes, ASectorCallsWhileAFasterCatchCanBePaidFor) {
    Entity& sector = _game.Slot("Sector_01");
    // Sets the purse to an exact amount instead of adding to it, so the checks can stand on both
    // sides of the price: if it is 50, a purse of 49 must stay silent and 50 must call.
    const auto callsWith = [&](const BigInt& coins) {
        _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, coins);
        return _game.IsShown("Sector_01/../_canUpgradeParent");
    };
    const BigInt price = CostOf(sector.GetValue<CBuildingTimeUpgradePrice>());
    EXPECT_FALSE(callsWith(price - 1)) << "though its income level costs nothing";
    EXPECT_TRUE(callsWith(price)) << "for its first trap, too";
    Upgrades().PurchaseCheapestChild(ChildType::GPoint, sector); // free
    EXPECT_TRUE(callsWith(price));
    _game.LookAt("Sector_01");
    _game.Picture("island-sector-calls");
}

TEST_F(IslandScenes, ALongPhoneStartsWithBothLinesOfPlotsAndTheirBubblesInView) {
    const Camera& camera = _game.Get<Camera>();
    // Size is half the height of the view, so this is its full width in world units. A Size of 12
    // with an aspect of 0.5 would give 12, too narrow for this test.
    EXPECT_GT(2 * camera.Size * camera.Aspect(), 12.7);
    _game.Give(GameResourceId::SoftCurrency, 1'000'000);
    for (const char* plot : {"Shredder_01", "Press_01"}) Upgrades().OpenBuilding(_game.Slot(plot));
    for (Entity& manager : _game.Mission().AllOf<CManager>()) manager.Set<CCardCount>(99);
    _game.Run(1);
    for (const char* bubble : {"Shredder_01/../Manager/../_button", "Press_01/../Manager/../_button"})
        EXPECT_TRUE(_game.CanTouch(bubble)) << bubble;
}

TEST_F(IslandScenes, TwoBoatsAtOnePlaceLieSideBySide) {
    _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 1'000'000);
    Entity& boats = _game.Slot("Boats");
    Upgrades().PurchaseCheapestChild(ChildType::Transporter, boats);
    std::vector<Ref<Transform>> views;
    for (Entity& boat : _game.Mission().AllOf<CSunBoat, COpened>()) {
        // Both boats get the same logical place, so a distance between them can come only from
        // their views.
        boat.Set<CMovableLogicPosition>(Vec3(-10, 0, -10));
        views.push_back(VisualContext::FirstView<VMovableTransform>(boat));
    }
    ASSERT_EQ(views.size(), 2u);
    _game.Run(3);
    EXPECT_NEAR(glm::distance(views[0]->Position(), views[1]->Position()), 1.15, 0.15);
}

TEST(Voyage, BeginsAndEndsOutOfThePictureHoweverFarItReaches) {
    RealGame game({.Screen = {540, 960}}); // the shortest phone sees the most to both sides
    game.Start();
    for (const int island : Shipped::Islands) {
        if (island > 1) {
            const DbEntityId mission(std::to_string(island));
            game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(mission));
        }
        game.Get<CameraZoom>().SetZoom(100); // as far as it goes
        for (const char* end : {"Offing", "Away"}) {
            const Vec3 place = ByName::One(std::string("Voyage/Way/") + end).Tm().Position();
            game.Get<CameraMove>().SetTarget(place); // as near as it may come
            const float fromMiddle = std::abs(Camera::Main()->WorldToScreen(place).x - 270);
            // 960 / (2 * Size) is the number of pixels to a world unit. With a Size of 18 a unit
            // takes 26.7 pixels and half the ship 74.7, so the place must lie more than 344.7
            // pixels from the middle of the screen.
            const float halfShip = 2.8f * 960 / (2 * Camera::Main()->Size);
            EXPECT_GT(fromMiddle, 270 + halfShip) << end << " of island " << island;
        }
    }
}

TEST_F(IslandScenes, FullyBuiltEachRunsAndIsDrawnInFewCalls) {
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        SCOPED_TRACE(island);
        if (island != "1") _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        _game.Run(2);
        BuildEverything();
        _game.Run(120);
        EXPECT_FALSE(GetStorage(_game.Mission(), DbEntityId("Warehouse@0"))->GetValue<CStoredResources>().empty());
        for (const float forward : {-4.f, 8.f, 20.f}) {
            // Dividing by the root of 2 makes forward the true distance along the diagonal: 8
            // becomes (5.66, 0, 5.66).
            _game.Get<CameraMove>().SetTarget(Vec3(forward, 0, forward) / std::sqrt(2.f));
            _game.Get<CameraZoom>().SetZoom(100); // as far as it goes
            _game.Run(0.1);
            Renderer::UpdateAll();
            std::size_t calls = 0;
            // The groups of the cameras are added up, so the limit holds for the whole picture and
            // not for one camera.
            for (Sight sight; const Ref<Camera>& camera : Camera::InDrawingOrder()) {
                sight.Take(*camera);
                calls += sight.Groups().size();
            }
            EXPECT_LT(calls, 150u);
            if (forward == 8) _game.Picture("island-" + island + "-built");
        }
        for (Entity& manager : _game.Mission().AllOf<CManager>()) manager.Set<CManagerLevel>(1);
        const Entity* newest = nullptr; // on the last plot before the carts
        // Keeps the last one the query returns. The lines after it rely on at least one production
        // building on the island.
        for (const Entity& building : _game.Mission().AllOf<CBuildingProdType>()) newest = &building;
        _game.LookAt(GetBuildingSlotDef(*newest)->SlotId.Id());
        _game.RunUntil([&] { return newest->GetValue<CProductionState>() == ProductionState::Cycle; }, 240);
        _game.Run(1);
        _game.Picture("island-" + island + "-newest");
        ExpectManagersInView();
        ExpectPlatesClearOfMachines();
    }
}

TEST_F(IslandScenes, TheRulesFindWhatASceneLacks) {
    // A row names a file, a text that is in it, what to put in its place, and a part of the fault
    // this must cause. Some of these parts stop within a number, such as 'runs 1.', so the exact
    // measure does not matter.
    const struct {
        const char *File, *Sound, *Spoiled, *Fault;
    } cases[] = {
        {"scenes/Works_2.json", R"(_logicId": "Foundry_01")", R"(_logicId": "Press_01")",
            "'2': sceneName: Foundry_01: Needs exactly one object of the type Building"},
        {"templates/slots/Slot.json", R"("_autobind": false)", R"("_autobind": true)",
            "Boats: Must not have _autobind"},
        {"templates/slots/Harbour.json", R"(_logicId": "Carts@4")", R"(_logicId": "Carts@5")",
            "Carts@4: Needs exactly one"},
        {"templates/slots/Slot - Right.json", "-1.13", "-2.13",
            "Press_01@0: Its stop is on no point of the graph 'carts': it lies at ["},
        {"scenes/Works_2.json", R"("Moulding_01", "at": [-3.39, 0, 19)", R"("Moulding_01", "at": [-3.39, 0, 21)",
            "Moulding_01: Does not stand by Melting_01@0, from which it takes: move it by [0.00, 0.00, -2.0"},
        {"templates/buildings/Building - Rope.json", "Crew - Left", "Crew - Right",
            "Rope_01: 'Building - Rope' has the crew for the other side of the lane"},
        {"scenes/Works_1.json", R"("bend 1", "at": [0)", R"("bend 1", "at": [-3)",
            "Melting_01: The way from 'shredder' to 'bend 1' of the graph 'carts' runs 1."},
        {"templates/slots/Manager place.json", R"({ "type": "ManagerSlotEcsComponent" }, )", "",
            "Shredder_01: Needs places for 2 managers"},
        {"templates/people/Gull.json", R"(_interactionId": "Gull")", R"(_interactionId": "Tern")",
            "has no interaction for 'Tern'"},
        {"scenes/Works_3.json", R"("_name": "boats")", R"("_name": "ships")", "Boats: There is no graph 'boats'"},
        {"templates/slots/Slot - Sector.json", R"({ "at": [-1.95, 0, -0.2], "turn": [0, 90, 0] },)", "",
            "Needs places for 4 skiffs"},
        {"bodies/islands/lane-3.json", R"("at": [0.45, 0.001, 20.62])", R"("at": [0.45, 0, 20.62])",
            "Lane: Lies at one height with a colour of Lane near ["},
        {"templates/vehicles/Vehicle - Crate.json", R"({ "at": [-0.16, 0, 0.16] },)", "",
            "Needs anchors for 4 units, and has 3"},
        {"templates/slots/Bay.json", R"({ "repeat": [)", R"({}, { "repeat": [)", "Warehouse@0: Needs anchors for "},
        {"templates/vehicles/Warehouse yard.json", R"("_weightPerLine": )", R"("_weightPerLine": 1)",
            "Warehouse: Its storageMaxCapacity is "},
    };
    TestContent content;
    content.Borrow();
    // The spoiled texts are gathered first and checked together in one pass. Works_2.json comes up
    // twice, so both of its changes have to be in place at once for both faults to be found.
    for (const auto& [file, sound, spoiled, _] : cases) {
        std::string text = Files::ReadText(ContentFolder() / file).value();
        // Without this text find would return npos and replace would throw; the assertion shows
        // the missing text instead.
        ASSERT_THAT(text, HasSubstr(sound));
        content.Add(file, text.replace(text.find(sound), std::string_view(sound).size(), spoiled));
    }
    const auto& configs = _game.Get<const IDbContext>();
    // The definition is shared and const, so the cast is what lets the test raise the last step to
    // 4. With one anchor taken from the crate above, 3 are left for 4 units, which gives the
    // expected fault.
    auto& belt = const_cast<SlotMultiplierDefinition&>(*configs.Get<SlotMultiplierDefinition>(DbEntityId("Belt")));
    belt.Steps.back().Value = 4; // as many units as a crate has anchors
    std::vector<std::string> faults;
    CheckMissionScenes(configs, faults);
    for (const auto& [file, sound, spoiled, fault] : cases) EXPECT_THAT(faults, Contains(HasSubstr(fault)));
}
