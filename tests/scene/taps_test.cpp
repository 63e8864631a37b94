// What a finger on the island hits.
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "engine/input/touch_input.h"
#include "harness/real_game.h"
#include "scene/views/buildings/building_windows.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <glm/geometric.hpp>

using namespace Client;
using namespace Engine;

namespace {

// At so many frames a second
class Taps : public testing::TestWithParam<int> {
protected:
    void SetUp() override {
        _game.Start();
        _game.Give(GameResourceId::SoftCurrency, 1'000'000);
        auto& upgrades = _game.Get<BuildingUpgradeProcessor>();
        for (int i = 0; i < 6; ++i) upgrades.PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
        upgrades.AddUpgrades(BuildingUpgradeType::TransporterUpgrade, _game.Slot("Boats"), 30);
        _game.Slot("Shredder_01").Add<COpened>();
    }
    // Looked up on each call, because the boat moves on; a point kept over some frames is where it
    // was.
    static Vec2 Boat() { return TouchTarget("Boats@0/_clickHandlerInfo").Point(); }
    // Both hit tests have to come back empty, or a tap there would be meant for something else.
    static bool IsFree(Vec2 point) { return TouchInput::HitsAt(point).empty() && Pointer::HitsAt(point).empty(); }

    // Beside the place where the boat has been seen a moment ago: open water by now.
    Vec2 NearItsPlaceInTheEye(float fingers) {
        Vec2 aim;
        // Aims beside the boat, lets 0.3 seconds pass and accepts the aim only if the boat has
        // moved more than a quarter of a finger, about 17 pixels, and nothing lies under the
        // point. Otherwise the next try starts from the boat's new place, and aim is overwritten.
        const auto isUnderWay = [&] {
            const Vec2 seen = Boat();
            aim = seen + Vec2(0, fingers * Finger);
            _game.Run(0.3);
            return glm::distance(seen, Boat()) > Finger / 4 && IsFree(aim);
        };
        _game.RunUntil(isUnderWay, 200);
        return aim;
    }
    bool OpensBoats(Vec2 point) {
        _game.Tap(point);
        _game.Run(1);
        const bool isOpen = _game.Get<ScreenManager>().IsOnTop<ITransportUpgradeScreen>();
        // The answer is already taken, so whatever the tap opened is closed here and the next try
        // starts from the main screen.
        if (!_game.Get<ScreenManager>().IsOnTop<IMainScreen>()) _game.Back();
        _game.Run(1);
        return isOpen;
    }

    static inline const float Finger = 540 / 8.f; // its width in pixels

    RealGame _game{{.FramesPerSecond = GetParam()}};
};

} // namespace

TEST_P(Taps, ReachABoatThatHasMovedOnButNotFromAfarAndNotThroughABuilding) {
    // 0.6 of a finger is 40.5 pixels, tried on both sides of the boat; three fingers are 202.5 and
    // too far.
    EXPECT_TRUE(OpensBoats(NearItsPlaceInTheEye(0.6f)));
    EXPECT_TRUE(OpensBoats(NearItsPlaceInTheEye(-0.6f)));
    EXPECT_FALSE(OpensBoats(NearItsPlaceInTheEye(3)));

    Vec2 aim;
    const auto isBesideIt = [&](std::string_view what) {
        for (const Vec2& side : {Vec2(1, 0), Vec2(-1, 0), Vec2(0, 1), Vec2(0, -1)}) {
            aim = Boat() + side * Finger * 0.8f;
            const auto hits = TouchInput::HitsAt(aim);
            // Exactly one thing may be hit, and it must be the one asked for; with a second hit it
            // would be unclear which of them took the tap.
            if (Pointer::HitsAt(aim).empty() && hits.size() == 1 &&
                hits[0]->Object().FullPath().find(what) != std::string::npos)
                return true;
        }
        return false;
    };
    // aim keeps the point of the check that succeeded, and the tap below uses it.
    _game.RunUntil([&] { return isBesideIt("Sector_01"); }, 200);
    EXPECT_FALSE(OpensBoats(aim)) << "that was meant for the field";
}

TEST_P(Taps, ThatFollowTheOneWhichClosedAWindowDoNotReachTheIsland) {
    const auto place = [] { return TouchTarget("Shredder_01/_root/_openedRoot/_clickHandlerInfo").Point(); };
    const auto tap = [&](Vec2 point) {
        _game.Tap(point);
        _game.Run(0.35);
        return _game.Get<ScreenManager>().IsOnTop<IBuildingUpgradeScreen>();
    };
    _game.Run(1);
    EXPECT_TRUE(tap(place()));
    _game.Run(2);
    // Taken while the window is open, so both taps below land over the building: the first closes
    // the window, and the second follows 0.35 seconds later and must not open it again.
    const Vec2 above = place();
    EXPECT_FALSE(tap(above));
    EXPECT_FALSE(tap(above)) << "late";
    // After this further second taps count again, which shows that they are held back only for a
    // while.
    _game.Run(1);
    EXPECT_TRUE(tap(place()));
}

INSTANTIATE_TEST_SUITE_P(FramesPerSecond, Taps, testing::Values(10, 17, 23, 60, 144));
