/*
 * Checks the wagons that show vehicles: which way the figure faces, which look and clip it has,
 * and how goods fly to and from it. The fixture adds rig, looks and templates as content, starts
 * the game and copies one wagon. The tests then either call the views directly or change
 * components of the logic and let WagonStateVisualSystem pass them on. Shown sums up the visible
 * figure in one string, so that steps are easy to compare.
 */
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "buildings/model/transporter_components.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "scene/dormant/wagons/wagon_fx.h"
#include "scene/dormant/wagons/wagon_state_visual_system.h"
#include "scene/dormant/wagons/wagon_views.h"

#include <gtest/gtest.h>

using namespace Client;
using namespace Engine;

namespace {

class Wagons : public testing::Test {
protected:
    Wagons() {
        _game.AddContent("rigs/wagon.json", R"({"parts": {"body": {}},
            "clips": {"idle": {"seconds": 1, "loop": true}, "roll": {"seconds": 1, "loop": true}}})");
        // The three looks have the same content and differ only in name, so Shown tells them apart
        // by the identity of the asset.
        for (const std::string look : {"empty", "full", "gold"})
            _game.AddContent("looks/wagon-" + look + ".json", R"({"parts": {"body": {"body": "spark"}}})");
        _game.AddContent("templates/Wagon side.json", R"({"object": {"children": [
            {"name": "Plain", "with": [{"type": "Figure", "_rig": "wagon"}, {"type": "ClipPlayer"}]},
            {"name": "Gold", "with": [{"type": "Figure", "_rig": "wagon"}, {"type": "ClipPlayer"}]},
            {"name": "Glow", "with": [{"type": "ParticleSystem", "_body": "spark"}]},
            {"name": "Shine", "with": [{"type": "ParticleSystem", "_body": "spark"}]}]}})");
        _game.AddContent(
            "templates/Wagon stream.json", R"({"object": {"with": [{"type": "WagonFxObject", "_height": 2}],
            "children": [{"name": "_start"}, {"name": "_end", "at": [4, 0, 0]},
                {"name": "_movableObject", "with": [{"type": "SpriteRenderer", "_sprite": "soft"}]}]}})");
        _game.AddContent("templates/Wagon dock.json", R"({"object": {"with": [{"type": "SceneEcsEntity"},
            {"type": "ParticleSystem", "_body": "spark", "_playsAtOnce": false, "_loops": true},
            {"type": "WagonStateEcsView", "_vfx": "."}]}})");
        std::string sides, objects;
        // Builds both halves of the wagon from the same names. The doubled braces come out of
        // Text::Format as single ones. The sides get their commas in front, so the first has none;
        // the objects keep their trailing commas, because the two streams follow in the list.
        for (const std::string name : {"RightDown", "RightUp", "LeftUp", "LeftDown"}) {
            sides += Text::Format(R"({1}{{"root": "{0}", "animationStandard": "{0}/Plain", "animationGold": "{0}/Gold",
                "idleAnimation": "idle", "moveAnimation": "roll", "resourceFxRef": "{0}",
                "particleGlowStandart": "{0}/Glow", "particleGlowGold": "{0}/Shine"}})",
                name, sides.empty() ? "" : ",");
            objects += R"({"copy": "Wagon side", "name": ")" + name + "\"},";
        }
        _game.AddContent("templates/Wagon.json",
            R"({"object": {"name": "Wagon", "with": [
            {"type": "SceneEcsEntity"}, {"type": "SortingGroup"}, {"type": "WagonFxEcsComponent"},
            {"type": "WagonViewEcsComponent", "_emptySkin": "wagon-empty", "_fullSkin": "wagon-full",
             "_goldDefaultSkin": "wagon-gold", "_initialDirection": "RightUp", "_refOverlay": ".", "_sortingGroup": ".",
             "_pDirections": [)" +
                sides + R"(]}], "children": [)" + objects +
                R"({"copy": "Wagon stream", "name": "_loadFx"}, {"copy": "Wagon stream", "name": "_unloadFx"}]}})");
        _game.Start();
        _wagon = Copy(Assets::Get<Template>("Wagon"), nullptr)->Find<WagonViewEcsComponent>();
        _game.Run(0.1);
    }

    // The one figure that is shown: "RightUp full roll"
    std::string Shown() {
        const auto figures = _wagon->Object().FindBelow<Figure>(Hidden::Skip);
        // Any number but one gives a text such as "2 figures", which fails the comparison with a
        // readable reason.
        if (figures.size() != 1) return std::to_string(figures.size()) + " figures";
        std::string look;
        for (const std::string name : {"empty", "full", "gold"})
            if (&*figures[0]->Look() == &*Assets::Get<Look>("wagon-" + name)) look = name;
        return figures[0]->Tm().Parent()->Object().Name() + " " + look + " " +
               figures[0]->Object().Find<ClipPlayer>()->Clip();
    }
    // Moves the wagon by an offset and runs a single frame. An empty offset just lets the frame
    // pass.
    void Drive(Vec2 by) {
        _wagon->SetPosition(_wagon->Tm().Position() + Vec3(by, 0));
        _game.Frames().Run();
    }

    RealGame _game;
    Ref<WagonViewEcsComponent> _wagon;
};

TEST_F(Wagons, FaceTheDiagonalThatTheyDriveAndShowTheirLoad) {
    EXPECT_EQ(Shown(), "RightUp empty idle");
    Drive({-1, 1});
    EXPECT_EQ(Shown(), "RightUp empty idle"); // it is only put there

    _wagon->SetMovingState(true);
    // A turn shows one frame late, so the check after these moves still reflects the second one.
    // That the sideways move {1, 0} is no diagonal and keeps LeftUp shows at the check after that.
    Drive({-1, 1});
    Drive({-1, 1});
    Drive({1, 0});
    EXPECT_EQ(Shown(), "LeftUp empty roll");
    EXPECT_EQ(_wagon->RefResFx()->Object().Name(), "LeftUp");

    _wagon->SetLoaded(true);
    Drive({1, -1});
    EXPECT_EQ(Shown(), "LeftUp full roll"); // the turn shows a frame later
    Drive({1, -1});
    EXPECT_EQ(Shown(), "RightDown full roll");

    _wagon->SetMovingState(false);
    // The wagon stands still from here on, so the later turn to LeftDown comes from the unloading
    // state and not from a move.
    _wagon->SetUnloadingState(true);
    Drive({});
    EXPECT_EQ(Shown(), "RightDown full idle");
    _wagon->SetLoaded(false);
    Drive({});
    EXPECT_EQ(Shown(), "LeftDown empty idle");
}

TEST_F(Wagons, AndTheWarehouseFollowTheVehicles) {
    auto& game = _game.Mission();
    Entity& warehouse = *game.AllOf<CBuildingWarehouseType>().First();
    Entity& vehicle = *game.AllOf<CTransporter, CTransporterState>().ToList().back(); // the warehouse hears of it last
    const auto dock = Copy(Assets::Get<Template>("Wagon dock"), nullptr);
    auto& binder = _game.Get<VisualEcsBinder>();
    binder.ConvertToEntity(*_wagon->Object().Find<SceneEcsEntity>(), ScopeBindType::Mission, &vehicle);
    binder.ConvertToEntity(*dock->Find<SceneEcsEntity>(), ScopeBindType::Mission, &warehouse);
    WagonStateVisualSystem system(game);
    // The false state is in place just while the system executes; the real one is back before
    // Drive runs a frame, so the mission does not act on it.
    const auto tell = [&](TransporterState state) { // behind the back of the vehicle's own logic
        const TransporterState real = std::exchange(vehicle.Get<CTransporterState>()->Value, state);
        system.Execute();
        vehicle.Get<CTransporterState>()->Value = real;
        Drive({});
    };

    tell(TransporterState::MovingToLoad);
    EXPECT_EQ(Shown(), "RightUp empty roll");
    // The raised income is set on the warehouse, not on the vehicle, and still gives the wagon its
    // gold look.
    warehouse.Set<CProductionIncrease>(2);
    tell(TransporterState::UnloadResources);
    EXPECT_EQ(Shown(), "LeftDown gold idle");
    EXPECT_TRUE(dock->Find<ParticleSystem>()->IsEmitting());
    tell(TransporterState::Idle);
    EXPECT_FALSE(dock->Find<ParticleSystem>()->IsEmitting());
}

TEST_F(Wagons, ThrowGoodsUntilTheyAreStopped) {
    WagonFxEcsComponent& fx = *_wagon->Object().Find<WagonFxEcsComponent>();
    const auto flying = [&] { return _wagon->Object().FindBelow<SpriteRenderer>(Hidden::Skip); };
    const auto pearl = Assets::Get<Sprite>("pearl");
    fx.PlayUnload({pearl}, {8, 0});
    // A second good starts before the first has landed. After 0.75 seconds the first has covered
    // three quarters of the way, 0.75 * 8 = 6, so a flight lasts about a second; it is above 1 on
    // an arc whose _height is 2.
    _game.Run(0.75);
    ASSERT_EQ(flying().size(), 2u);
    EXPECT_NEAR(flying()[0]->Tm().Position().x, 6, 0.3);
    EXPECT_GT(flying()[0]->Tm().Position().y, 1);
    EXPECT_EQ(&*flying()[0]->Sprite(), &*pearl);

    // Playing again drops what is in the air and starts with one flight. An empty list of sprites
    // leaves the template's own, soft.
    fx.PlayUnload({}, {8, 0}); // anew
    ASSERT_EQ(flying().size(), 1u);
    EXPECT_EQ(&*flying()[0]->Sprite(), &*Assets::Get<Sprite>("soft"));
    // Stop lets the good in the air land first: the effect still plays after 0.9 seconds and has
    // ended after 1.1.
    fx.Stop();
    _game.Run(0.9);
    EXPECT_TRUE(fx.IsPlayingUnload());
    _game.Run(0.2);
    EXPECT_FALSE(fx.IsPlayingUnload());
    EXPECT_TRUE(flying().empty());

    fx.PlayLoad(pearl, {-3, 0});
    // Deactivating the object ends the effect at once, without waiting for a landing.
    _wagon->Object().SetActive(false);
    EXPECT_FALSE(fx.IsPlayingLoad());
}

} // namespace
