/*
 * Plays the whole game and checks that the signs over the buildings can be read when the view
 * rests, and that they stay, hide or come back at the right time around drags, panels, windows and
 * tutorial speech. The Signs tests run once for each phone and mostly ask SignFaults for
 * complaints. The ASign tests start a game of their own and compare a sign's live transform with a
 * value copied while it was at rest, or with a fixed one. A local scale of zero counts as hidden,
 * so a size to compare with has to be taken while the sign is shown.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "game/missions/mission_change_controller.h"
#include "guides/pointing/tutorial_arrow.h"
#include "guides/tooltips/tutorial_tooltip_screen.h"
#include "harness/checks/sign_faults.h"
#include "harness/shortcuts/edited_table.h"
#include "harness/tour.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "ui/screens/screen_manager.h"

#include <glm/common.hpp>
#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::IsEmpty;

namespace {

// googletest builds the fixture anew for each test and phone, so what one stage opens carries on
// to the next stage of the same test but not into another test.
class Signs : public testing::TestWithParam<TourPhone> {
protected:
    // The width is fixed and the height halved: a phone 1920 high gives a screen of 540 by 960.
    Signs() : _game({.Screen = {540, GetParam().Height / 2}, .Language = GetParam().Language}) { _game.Start(); }

    // So many machines at work, with more to say than they ever have at once.
    void Build(std::size_t machines) {
        // Fetched on each call, because the mission changes between calls and the entities have to
        // be those of the current island.
        GameContext& works = _game.Mission();
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
        for (Entity& sector : works.AllOf<CBuildingSectorType>())
            _game.Get<BuildingUpgradeProcessor>().OpenBuilding(sector);
        for (Entity& building : works.AllOf<CBuildingProdType>()) {
            // The count is compared before it drops. With 2, the first two machines are opened and
            // the third finds 0 and ends the loop; the counter wraps round then, but nobody reads
            // it again. A later call starts from the first machine once more.
            if (machines-- == 0) break;
            _game.Get<BuildingUpgradeProcessor>().OpenBuilding(building);
            building.Set<CExtraProductionIncreaseMultiplier>(3);
        }
        for (Entity& manager : _game.Mission().AllOf<CManager>()) manager.Set<CCardCount>(5000);
    }

    // A second at each place, at the pace of another machine.
    void RestEverywhere(const std::string& stage) {
        constexpr int framesPerSecond[] = {10, 17, 23, 60, 144};
        int place = 0;
        for (const int rate : framesPerSecond) {
            // The places are -4, 2, 8, 14 and 20 along the diagonal. Dividing by the root of two
            // makes that number the distance from the origin: 8 becomes about (5.66, 0, 5.66).
            const float forward = 6.f * place - 4;
            _game.Get<CameraMove>().SetTarget(Vec3(forward, 0, forward) / std::sqrt(2.f));
            // The zoom goes 13, 14, 15, 13, 14, so that place and zoom do not simply grow
            // together.
            _game.Get<CameraZoom>().SetZoom(13.f + static_cast<float>(place % 3));
            // As many frames as the rate, each 1/rate long, make one second at any pace. The 1.0
            // matters: in whole numbers the step would be 0.
            _game.Frames().Run(rate, 1.0 / rate);
            EXPECT_THAT(SignFaults(), IsEmpty()) << stage << place;
            ++place;
        }
    }

    // Works as "no limit" as long as an island has fewer machines than this, since Build also
    // stops when they run out.
    static constexpr std::size_t All = 99;
    RealGame _game;
};

TEST_P(Signs, AreReadAsAWholeOnArrivalAndWhereverTheViewRests) {
    for (const int island : Shipped::Islands) {
        const std::string name = "signs-" + std::to_string(island) + "-" + GetParam().Name() + "-";
        // Start has to leave the game on island 1, for only higher numbers cause a change. Frames
        // run until the change is complete, so the arrival is judged on the new island.
        if (island > 1)
            _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(std::to_string(island))));
        _game.Run(1);
        EXPECT_THAT(SignFaults(), IsEmpty()) << name << "arrival";
        _game.Picture(name + "arrival");
        RestEverywhere(name + "closed-");
        Build(2);
        RestEverywhere(name + "begun-");
        _game.Picture(name + "begun");
        // Comes on top of the two machines already at work, so the three stages only ever add to
        // the island.
        Build(All);
        RestEverywhere(name + "built-");
        _game.Picture(name + "built");
    }
}

// The quest lies over its usual place there.
TEST_P(Signs, TheLastPriceOfTheFirstIslandIsSeenFromTheStartAndFromItsNeighbours) {
    Build(3);
    const Transform& tag = ByName::One("Foundry_01/../Price tag/_container").Tm();
    const auto expectPrice = [&](const std::string& from) {
        // The second lets the signs settle after whatever the caller did last; the picture is
        // taken before the check, so a failure leaves one to look at.
        _game.Run(1);
        _game.Picture("signs-last-price-" + GetParam().Name() + "-" + from);
        EXPECT_NE(tag.LocalScale(), Vec3(0)) << from;
    };
    expectPrice("start");
    for (const char* neighbour : {"Press_01", "Carts", "Warehouse"}) {
        // Opening a neighbour's window and going back leaves the view where that visit brought it,
        // and the price is then judged from there.
        _game.Get<BuildingsClickController>().InfoClick(_game.Slot(neighbour));
        _game.Run(1);
        _game.Back();
        _game.Run(1);
        expectPrice(neighbour);
    }
}

// The printed form of a phone becomes part of the test's name, so it has to be unique and hold
// nothing but letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Phones, Signs, testing::ValuesIn(TourPhone::All()), testing::PrintToStringParamName());

TEST(ASign, KeepsStillDuringADragThenGoesAndIsBackBeforeTheFingerLifts) {
    RealGame game;
    game.Start();
    game.Run(1);
    const Transform& tag = ByName::One("Press_01/../Price tag/_container").Tm();
    // These are copies from the sign at rest, while tag goes on following the live object.
    const Vec3 size = tag.LocalScale(), place = tag.LocalPosition();
    const Vec2 middle = Vec2(App::ScreenSize) / 2.f, under = middle + Vec2(0, 250);

    // Three seconds in 60 steps. Step 0 presses at the middle and step 59 mixes with 59/59 = 1, so
    // the finger ends exactly at the lower point. Checking after every step also catches a sign
    // that jumps and returns.
    for (int step = 0; step < 60; ++step) {
        step == 0 ? game.Press(middle) : game.Touch.Move(0, glm::mix(middle, under, static_cast<float>(step) / 59));
        game.Run(0.05);
        ASSERT_EQ(tag.LocalScale(), size);
        ASSERT_EQ(tag.LocalPosition(), place);
    }
    game.Picture("signs-dragged");
    game.Lift();
    game.Run(1);
    EXPECT_EQ(tag.LocalScale(), Vec3(0));
    game.Picture("signs-dropped");

    // The finger is still down after this drag, so the check below proves that the sign returns
    // before the lift.
    game.Drag(under, middle);
    game.Run(0.5);
    EXPECT_EQ(tag.LocalScale(), size);
    game.Lift();
}

TEST(ASign, TakesTheTapsAlongWhenItGivesWayToAPanel) {
    RealGame game({.Screen = {540, 960}});
    game.Start();
    game.Get<BuildingUpgradeProcessor>().OpenBuilding(game.Slot("Shredder_01"));
    game.LookAt("Shredder_01");
    const Transform& plate = ByName::One("Shredder_01/../Plate/Face").Tm();
    const Transform& middle = ByName::One("CameraTarget").Tm();
    // Counts from where the camera target is now, not from a fixed start, so repeated calls add
    // up.
    const auto goOn = [&](float by) { game.Get<CameraMove>().SetTarget(middle.Position() + Vec3(by, 0, by)); };
    goOn(-10);
    game.RunUntil([&] {
        goOn(-0.2f);
        game.Run(0.5);
        // The big first move brings the view near; then steps of 0.2 with half a second each let
        // the plate react before it is measured. Sinking by more than 0.1 counts as giving way.
        return plate.LocalPosition().y < -0.1f;
    });
    // The point is worked out from the plate's place after it has moved. Had the touch area stayed
    // behind, this tap would miss it.
    game.Tap(Vec2(Camera::Main()->WorldToScreen(plate.Position())));
    game.RunUntil([&] { return game.IsShown("BuildingUpgradeView"); });
}

TEST(ASign, KeepsStillWhileAWindowComesAndGoes) {
    RealGame game;
    game.Start();
    game.Run(1);
    const Transform& tag = ByName::One("Press_01/../Price tag/_container").Tm();
    const Vec3 size = tag.LocalScale();
    const auto watch = [&] {
        for (int step = 0; step < 40; ++step) {
            game.Run(0.025);
            // A failed ASSERT leaves only this lambda, not the test, so the window is still closed
            // and watched a second time.
            ASSERT_EQ(tag.LocalScale(), size) << step;
        }
    };
    game.TapSoon("MainView/../Orders/Button");
    watch();
    game.Back();
    watch();
}

// The camera slides back into its bounds for most of a second.
TEST(ASign, IsBackAsSoonAsAWindowHasGoneThatItGaveWayTo) {
    RealGame game({.Screen = {540, 960}});
    // The table is edited before Start, so that the game begins with the changed row.
    EditTable(game, "InteractableObjectsDefinition", [](auto& rows) {
        for (auto& row : rows)
            if (row["id"] == "Gull") row["interactions"][0]["triggerValue"] = "5";
    });
    game.Start();
    game.Get<BuildingUpgradeProcessor>().OpenBuilding(game.Slot("Shredder_01"));
    game.RunUntil([&] { return game.IsShown("Gull/../_pbRoot"); });
    const Transform& bubble = ByName::One("Gull/../_pbRoot").Tm();
    for (const int rate : {10, 17, 23, 60, 144}) {
        game.Frames().PerSecond = rate;
        game.Get<BuildingsClickController>().InfoClick(game.Slot("Shredder_01"));
        game.Run(1.5);
        EXPECT_NE(bubble.LocalPosition(), Vec3(0)) << "else this tries nothing";
        game.Back();
        // The half second below counts from the end of the screen animations, not from the call to
        // Back, whose length in frames differs with the rate.
        game.RunUntil([&] { return !game.Get<ScreenManager>().IsAnyAnimInProgress(); });
        game.Run(0.5);
        // Compared exactly: the bubble has to arrive at its resting place, not just come near it.
        EXPECT_EQ(bubble.LocalPosition(), Vec3(0)) << rate;
        EXPECT_EQ(bubble.LocalScale(), Vec3(1)) << rate;
    }
}

TEST(ASign, IsAwayUntilNobodyHasSpokenForAMomentUnlessAnArrowPointsAtIt) {
    RealGame game;
    game.Start();
    game.Run(1);
    const Transform& tag = ByName::One("Melting_01/../Price tag/_container").Tm();
    const Vec3 size = tag.LocalScale();
    auto& screens = game.Get<ScreenManager>();
    const auto speak = [&] {
        // Nobody waits for this task; the second that follows gives the screen time to appear.
        screens.ShowAsync<TutorialTooltipScreen>({.Terms = {"Tutorial/Wind"}}).Forget();
        game.Run(1);
    };
    speak();
    EXPECT_EQ(tag.LocalScale(), Vec3(0));
    game.RunUntil(screens.HideAsync<TutorialTooltipScreen>());
    // Only 0.3 seconds after the speech has gone the tag must still be away, so that it does not
    // flicker between two sentences.
    game.Run(0.3);
    EXPECT_EQ(tag.LocalScale(), Vec3(0));

    speak();
    auto& arrow = game.Get<TutorialArrow>();
    arrow.Show(ByName::One("Melting_01/../Price tag/../_buyButton").Tm(), TutorialArrowSide::Right,
        TutorialArrowLayer::OverUI);
    // No frame runs between showing the arrow and this check, so the tag has to return within the
    // call itself, although the tooltip is still up.
    EXPECT_EQ(tag.LocalScale(), size);
    game.Run(1);
    EXPECT_EQ(tag.LocalScale(), size);
    arrow.Hide();
    game.RunUntil(screens.HideAsync<TutorialTooltipScreen>());
    // Well past the 0.3 seconds above, so the pause after speech is over and the tag has to stand
    // there without the arrow's help.
    game.Run(2);
    EXPECT_EQ(tag.LocalScale(), size);
}

} // namespace
