/*
 * Checks that what crews show agrees with what the production logic does, in a whole game. The
 * first tests copy single templates or run the content check on altered animators. The rest open a
 * real shredder and drive it through Run, which rewrites its input and output stores before each
 * frame, and RunInto, which goes on until a given state. They then compare the production state,
 * the count of earned products and what is visible.
 */
#include "animation/floor.h"
#include "animation/timeline_anim_ecs_component.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/storage_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "ecs/components/timer.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/motion/spline.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::Contains;
using testing::StartsWith;

namespace {

TEST(Crews, TheShipSailsEachWayWithinTheLogicsFiveSeconds) {
    RealGame game;
    game.Start();
    const Ref<SceneObject> voyage = Copy(Assets::Get<Template>("Voyage"));
    const auto hub = voyage->Find<TimelineAnimEcsComponent>();
    const auto ship = [&] { return voyage->Tm().Child("Ship")->LocalPosition().z; };
    const auto place = [&](const std::string& name) { return voyage->Tm().Child("Way/" + name)->LocalPosition().z; };
    game.Run(1);
    EXPECT_EQ(ship(), place("Dock"));

    hub->BeginProduction(5, 5);
    game.Run(2.15);
    // Roughly halfway in time is roughly halfway in place; with the 2.85 seconds that follow, the
    // voyage has had its full 5.
    EXPECT_NEAR(ship(), (place("Dock") + place("Away")) / 2, 0.3);
    game.Run(2.85);
    EXPECT_NEAR(ship(), place("Away"), 0.01);
    hub->BeginPostCycleBeforeUnload();
    // No frame runs between the call and this check, so the ship must be put at the offing by the
    // call itself. The way home then has five seconds of its own.
    EXPECT_NEAR(ship(), place("Offing"), 0.01);
    hub->BeginPrecycleBeforeLoad();
    game.Run(5);
    EXPECT_NEAR(ship(), place("Dock"), 0.01);
}

TEST(Crews, AManagerStrollsBackAndForth) {
    RealGame game;
    game.Start();
    const Ref<SceneObject> manager = Copy(Assets::Get<Template>("Manager - Wren"));
    manager->Find<TimelineBase>()->Enter();
    const Transform& figure = *manager->Tm().Child("Figure");
    // Waits for z above 0.3, then below -0.3, then above 0.3 again, so a single walk to one side
    // is not enough.
    for (const float side : {1, -1, 1}) game.RunUntil([&] { return figure.LocalPosition().z * side > 0.3f; });
}

TEST(Crews, TheContentCheckFindsMissingGesturesAndSlowHands) {
    // Builds a fresh game for each gesture, because the altered animator has to be in the content
    // before Start. The same JSON serves as both "load" and "unload", and the check gets a
    // callback that advances one frame.
    const auto faultsWith = [](const std::string& gesture) {
        RealGame game;
        game.AddContent("animators/worker.json",
            R"({"states": {"idle": {"seconds": 1}, "load": )" + gesture + R"(, "unload": )" + gesture + "}}");
        game.Start();
        std::vector<std::string> faults;
        CheckCrews(game.Get<IDbContext>(), [&] { game.Frames().Run(); }, faults);
        return faults;
    };
    // A gesture without named points never sends "Load". The second gesture has both points but is
    // slow, so there the machine is kept waiting.
    EXPECT_THAT(faultsWith(R"({"seconds": 0.3})"),
        Contains("Building - Press: _preCycleAfterLoad ends without the event 'Load'"));
    EXPECT_THAT(faultsWith(R"({"seconds": 0.8, "with": [{"type": "AnimatorCustomEvents",
                    "_eventTriggers": [{"_triggerId": "Load"}, {"_triggerId": "Unload"}]}]})"),
        Contains(StartsWith("Building - Press: the machine waits 2.")));
}

// The shredder of the real game, with stores that no belt fills and no cart empties.
class CrewAtWork : public testing::Test {
protected:
    CrewAtWork() {
        _game.Start();
        _game.Get<BuildingUpgradeProcessor>().OpenBuilding(Shredder());
    }

    // Looked up anew on each call, so tests hold no entity of their own across a Restart.
    Entity& Shredder() { return _game.Slot("Shredder_01"); }
    ProductionState State() { return Shredder().GetValue<CProductionState>(); }
    auto Products() { return Shredder().GetValue<CEarnedProduction>(); }
    void AddLevels(BuildingUpgradeType type, int count) {
        _game.Get<BuildingUpgradeProcessor>().AddUpgrades(type, Shredder(), count);
    }

    // Plays frames until their time covers the seconds: 0 plays none, 0.01 plays one at 60 a
    // second. Before each frame the input is set to _unitsLeft units and the output to full or
    // empty, so deliveries and earlier products have no influence. The building must be open, as
    // its stores are dereferenced.
    void Run(double seconds) {
        Entity& input = *Shredder().GetValue<CSourcesInput>().First();
        Entity& output = *Shredder().GetValue<CChildStorages>().First();
        const ProductionResourceDefinition* good = Shredder().GetValue<COutResource>();
        for (int frame = 0; frame * _frameSec < seconds; ++frame) {
            input.Set<CStoredResources>(Units(_unitsLeft, good));
            output.Set<CStoredResources>(Units(_isFull ? output.GetValue<CWeightCapacity>() : 0, good));
            _game.Frames().Run(1, _frameSec);
            // Follows the store only downwards: a unit taken in this frame is not put back before
            // the next, and extra ones do not count as supply.
            _unitsLeft = std::min(_unitsLeft, input.GetValue<CStoredResources>().size());
        }
    }
    // Plays one frame at a time, at most 900, which is 15 seconds at 60 a second, and none if the
    // state is already right. A failed ASSERT leaves only this helper, and the calling test goes
    // on.
    void RunInto(ProductionState state) {
        for (int frame = 0; frame < 900 && State() != state; ++frame) Run(0.01);
        ASSERT_EQ(State(), state);
    }

    RealGame _game;
    std::size_t _unitsLeft = 0;
    bool _isFull = false;
    double _frameSec = 1 / 60.0;
};

TEST_F(CrewAtWork, FeedsTheMachineBeforeItsProductComesOutAndNeverJumps) {
    const Ref<SplineWalker> workers[] = {
        _game.Find<SplineWalker>("Shredder_01/../Feeder"), _game.Find<SplineWalker>("Shredder_01/../Packer")};
    const SceneObject& unit = workers[0]->Tm().Child("hands/Input")->Object();
    const SceneObject& product = workers[0]->Tm().Parent()->Child("Outlet/Product")->Object();
    _unitsLeft = 1000;
    Run(2); // a new building sways
    for (const double frameSec : {1 / 60.0, 0.1}) {
        _frameSec = frameSec;
        for (const float cycle : {12, 4, 2}) {
            Shredder().Set<CCycleProdDurationScaled>(cycle);
            RunInto(ProductionState::Idle);
            std::string seen;
            // Leaves room for two products with half a cycle to spare: a cycle of 4 seconds is
            // watched for 12.5.
            for (double time = 0; time < 2.5 * (cycle + 1); time += frameSec) {
                const Vec3 places[] = {workers[0]->Tm().Position(), workers[1]->Tm().Position()};
                const bool wasHeld = unit.IsActive(), wasOut = product.IsActive();
                // Half a frame's time still plays exactly one whole frame, so the places and flags
                // read above are those of the frame before.
                Run(frameSec / 2);
                if (unit.IsActive() != wasHeld) seen += wasHeld ? "fed " : "taken ";
                if (product.IsActive() != wasOut) seen += wasOut ? "stored " : "out ";
                // A worker may not move further in a frame than his speed allows, with five
                // percent to spare: at 0.1 seconds the limit is 0.105 times his speed. A jump to a
                // new place would exceed it.
                for (const int i : {0, 1})
                    EXPECT_LE(
                        glm::distance(places[i], workers[i]->Tm().Position()), workers[i]->Speed * frameSec * 1.05);
            }
            // Matched by its beginning, since the short cycles may already have started a third
            // round.
            EXPECT_THAT(seen, StartsWith("taken fed out stored taken fed out stored ")) << cycle << " s, " << frameSec;
        }
    }
}

TEST_F(CrewAtWork, MakesOneProductOfEachUnitWhateverComesBetween) {
    using enum ProductionState;
    // Declared as std::function, because the four interruptions need one common type to stand in
    // the same list below.
    const std::function<void()> restart = [&] {
        _game.Restart(); // the works go on behind the loading screen
        // The works may have taken the unit meanwhile. Without reading the store again, the next
        // Run would put that unit back and a second product would come of it.
        _unitsLeft = Shredder().GetValue<CSourcesInput>().First()->GetValue<CStoredResources>().size();
    };
    const std::function<void()> newLook = [&] { AddLevels(BuildingUpgradeType::Income, 24); };
    const std::function<void()> quicker = [&] { AddLevels(BuildingUpgradeType::Time, 10); };
    const std::function<void()> cutShort = [&] { Shredder().Remove<CTimer>(); };
    int units = 0;
    // Each row names the state to wait for, the seconds to run on within it, and the interruption
    // that then strikes.
    for (const auto& [state, seconds, interrupt] :
        {std::tuple(Precycle, 0.0, restart), {Precycle, 0.07, restart}, // the unit is in his hands
            {Cycle, 0.2, restart}, {Cycle, 1, restart}, {PostCycle, 0.0, restart},
            {PostCycle, 0.07, restart}, // the product is paid
            {Cycle, 0.2, newLook}, {PostCycle, 0.07, newLook}, {Cycle, 0.1, quicker}, {Cycle, 0.1, cutShort}}) {
        _unitsLeft = 1;
        RunInto(state);
        Run(seconds);
        interrupt();
        RunInto(Idle);
        EXPECT_EQ(_unitsLeft, 0u);
        // One unit went in, so exactly one product must come out: neither lost nor paid twice. The
        // count grows over the rows and reaches 10 after the last.
        EXPECT_EQ(Products(), ++units);
    }
    Run(10);
    EXPECT_EQ(Products(), units);
}

TEST_F(CrewAtWork, KeepsTheMachineWaitingForGesturesAlone) {
    constexpr double gestures = 0.3; // seconds a cycle
    // The steps add up on the same building: the shorter duration of the last one comes on top of
    // the 20 levels before it.
    for (const auto& quicken :
        std::initializer_list<std::function<void()>>{[] {}, [&] { AddLevels(BuildingUpgradeType::Time, 20); },
            [&] { Shredder().Set<CProductionDurationDecrease>(0.5f); }}) {
        quicken();
        _unitsLeft = 1000;
        Run(15); // with which the pace has changed
        const auto before = Products();
        Run(300);
        const double cycle = Shredder().GetValue<CCycleProdDurationScaled>() + gestures;
        // Allows each product its cycle and 0.3 seconds of gestures. With a cycle of 4.7 seconds
        // that makes at least 300 / 5 = 60 products.
        EXPECT_GE(BigInt(Products() - before).ToDouble(), std::floor(300 / cycle));
    }
}

TEST_F(CrewAtWork, AMachineThatGivesOutItsProductDoesNotBeginAnew) {
    _unitsLeft = 1;
    RunInto(ProductionState::Cycle);
    Run(1);
    Shredder().Change<CTimer>()->Current = 0.8f;
    _game.Restart();
    _game.RunUntil([&] { return _game.IsShown("Shredder_01/../Outlet/Product"); });
    // The logic is still in its cycle while the product is already out, so the state alone must
    // not switch the machine's effects on again after a restart.
    EXPECT_EQ(State(), ProductionState::Cycle);
    EXPECT_FALSE(_game.Find<ParticleSystem>("Shredder_01/../Machine/Effects")->IsEmitting());
}

TEST_F(CrewAtWork, ThePackerHoldsHisProductUntilThereIsRoom) {
    const float cycle = Shredder().GetValue<CCycleProdDurationScaled>();
    _unitsLeft = 2;
    _isFull = true;
    Run(cycle + 4);
    _game.Restart();
    Run(3);
    EXPECT_TRUE(_game.IsShown("Shredder_01/../Outlet/Product"));
    EXPECT_EQ(Products(), 0);
    // The second unit stays in the store as long as the first product blocks the outlet, and the
    // product on show is not yet counted.
    EXPECT_EQ(_unitsLeft, 1u);

    _isFull = false;
    Run(1);
    EXPECT_FALSE(_game.IsShown("Shredder_01/../Outlet/Product"));
    // Time for the second unit to go through; with the product that was held back, this makes two.
    Run(cycle + 2);
    EXPECT_EQ(Products(), 2);
}

} // namespace
