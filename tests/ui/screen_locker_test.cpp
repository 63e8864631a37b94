/*
 * Checks how ScreenLocker blocks touches under tags, how unlockers lift the block, and how a focus
 * leaves a single target open to clicks. The fixture shows the cargo window and counts clicks on
 * the open area, while the tests tap at plain points, so whatever lies on top gets the touch.
 * Targets can be buttons of the window or things on the island, which pass the click on to a
 * button elsewhere.
 */
#include "ui/buttons/ui_button.h"
#include "ui/input/manual_click.h"
#include "ui/sample_screens.h"
#include "ui/tutorial/tutorial_redirect.h"

namespace Samples {

namespace {

const ScreenLockTag First("first"), Second("second");

struct Bell : Behaviour, IManualClick {
    void DoClick() override { ++Clicks; }
    int Clicks = 0;
};

struct BellRope : Behaviour, ITutorialRedirect {
    Ref<SceneObject> GetTutorialButton() const override { return Target; }
    Ref<SceneObject> Target;
};

class LockerTest : public ScreensTest {
protected:
    LockerTest() {
        // Has to be added here, because the base SetUp starts the game.
        Game.AddContent("templates/Belfry.json",
            R"({"object": {"name": "Belfry", "at": [1, 0, 0], "with": [{"type": "BoxCollider"}]}})");
    }
    void SetUp() override {
        // Comes first, since it starts the game and sets View.
        ScreensTest::SetUp();
        Game.RunUntil(View->ShowAsync());
        _areaClick = Locker().LockAreaClick.Subscribe([this] { ++AreaClicks; });
    }
    void TapAt(const TouchTarget& target) { Game.Tap(target.Point()); } // whatever lies over it

    int AreaClicks = 0;

private:
    Subscription _areaClick;
};

} // namespace

TEST_F(LockerTest, TagsHoldItAndUnlockersLiftIt) {
    int changes = 0;
    const Subscription changed = Locker().LockChanged.Subscribe([&] { ++changes; });
    for (const ScreenLockTag& tag : {First, First, Second}) Locker().LockScreen(tag);
    // One unlock frees First although it was locked twice, so tags do not count up; Second still
    // holds the lock.
    Locker().UnlockScreen(First);
    EXPECT_TRUE(Locker().IsLocked());
    // An unlocker outweighs the locks of other tags too, here that of Second.
    Locker().AddUnlocker(First);
    EXPECT_FALSE(Locker().IsLocked());
    Locker().RemoveUnlocker(First);
    EXPECT_TRUE(Locker().IsLocked());
    Locker().UnlockScreen(Second);
    EXPECT_FALSE(Locker().IsLocked());

    Locker().AddUnlocker(First);
    // Clears the locks but not the unlocker, so the lock that follows has no effect.
    Locker().UnlockAll();
    Locker().LockScreen(Second);
    EXPECT_FALSE(Locker().IsLocked());
    // Ten calls and ten events, even where IsLocked stays the same.
    EXPECT_EQ(changes, 10);
}

TEST_F(LockerTest, NoTouchSlipsThroughBetweenTwoLocks) {
    Locker().LockScreen(First);
    EXPECT_FALSE(Game.CanTouch("Take"));
    Locker().UnlockScreen(First);
    // A lock that has ended blocks touches a little longer, so one that follows soon leaves no
    // gap.
    Game.Run(0.07);
    EXPECT_FALSE(Game.CanTouch("Take"));
    Locker().LockScreen(Second);
    // Long enough for the first lock's delay to run out, which must not open the second.
    Game.Run(0.5);
    EXPECT_FALSE(Game.CanTouch("Take"));
    Locker().UnlockScreen(Second);
    Game.Run(0.15);
    EXPECT_TRUE(Game.CanTouch("Take"));
}

TEST_F(LockerTest, TheFocusLeavesOneButtonWhichClicksOnce) {
    int takes = 0, closes = 0;
    const Subscription take = Game.Find<UIButton>("Take")->Click.Subscribe([&] { ++takes; });
    const Subscription close = View->CloseClick().Subscribe([&] { ++closes; });
    Locker().LockScreen(First, View->Take->Object());
    EXPECT_LT(glm::distance(TouchTarget("_redirect").Point(), TouchTarget("Take").Point()), 0.5f);
    EXPECT_NEAR(RectTransform::Of(ByName::One("_redirect")).Size().x, 300, 1);
    TapAt("CargoView/../Close");
    TapAt("Take");
    // The tap on Close falls outside the focus and reaches neither the window nor the area.
    EXPECT_EQ(std::tuple(takes, closes, AreaClicks), std::tuple(1, 0, 1));

    // Another target, and a listener that ends the lock from within the click
    Locker().LockScreen(Second, ByName::One("CargoView/../Close"));
    const Subscription done = Locker().LockAreaClick.Subscribe([&] { Locker().UnlockScreen(Second); });
    Game.Run(0.2);
    TapAt("Take");
    TapAt("CargoView/../Close");
    TapAt("CargoView/../Close");
    // The newer target replaced Take, and the second tap on Close found the focus gone. First
    // still holds the lock.
    EXPECT_EQ(std::tuple(takes, closes, AreaClicks), std::tuple(1, 1, 2));
    EXPECT_TRUE(Locker().IsLocked());
}

TEST_F(LockerTest, TheFocusFindsThingsOnTheIslandAndTheirButtonsElsewhere) {
    // Hidden so that the window does not lie over the island.
    Game.RunUntil(View->HideAsync());
    const Ref<SceneObject> belfry = Copy(Assets::Get<Template>("Belfry"));
    const Ref<Bell> bell = NewObject("Bell")->Add<Bell>();
    belfry->Add<BellRope>()->Target = bell->Object();
    Locker().LockScreen(First, *belfry);
    TapAt(belfry);
    // 150 above the belfry is outside the focus and must not ring the bell.
    TapAt(TouchTarget(belfry).Point() + Vec2(0, 150));
    EXPECT_EQ(std::pair(bell->Clicks, AreaClicks), std::pair(1, 1));

    // Without a collider or a button there is nothing to open, and the old focus on the belfry
    // goes as well.
    Locker().LockScreen(First, *NewObject("Fog"));
    EXPECT_EQ(Game.TakeErrors(), (std::vector<std::string>{"Cannot find BoxCollider in object /Fog",
                                     "[UI] Cannot find redirect buttons for /Fog!"}));
    TapAt(belfry);
    EXPECT_EQ(bell->Clicks, 1);
}

} // namespace Samples
