/*
 * Runs screens through ScreenManager and checks the events, the stack, the screens' states and the
 * touch lock, above all when a show or hide fails, is cut short or loses its scene. The window
 * animates, so its tests have to let the game run. The bare screens finish at once unless a test
 * gives them a function, which is why their tasks can be asked for a Result directly. The stack's
 * text lists screens from the bottom to the top.
 */
#include "harness/checks/log_lines.h"
#include "ui/sample_screens.h"

#include <gmock/gmock.h>

namespace Samples {

using Lines = std::vector<std::string>;

TEST_F(ScreensTest, AWindowComesAndGoesWithItsAnimationWhileNothingCanBeTouched) {
    Lines events;
    // Notes the stack as it is at the moment of the event, which shows when a screen enters and
    // leaves it.
    const auto note = [&](Event<const UIScreen&>& event, std::string name) {
        return event.Subscribe(
            [&, name](const UIScreen& screen) { events.push_back(name + ToText(screen) + Stack()); });
    };
    const Subscription notes[] = {note(Screens().BeforeScreenShown, "+"), note(Screens().AfterScreenShown, "++"),
        note(Screens().BeforeScreenHidden, "-"), note(Screens().AfterScreenHidden, "--")};
    EXPECT_FALSE(View->IsVisible());

    const auto cargo = std::make_shared<Cargo>(Cargo{"Rope"});
    const Task<> open = Screens().ShowAndWaitAsync<CargoScreen>(cargo);
    Game.Run(0.1);
    EXPECT_GT(View->Window()->LocalScale().x, 0);
    EXPECT_TRUE(Screens().IsAnimationInProgress<CargoScreen>());
    EXPECT_FALSE(Game.CanTouch("Take"));
    Game.Back(); // too early
    Game.Run(0.5);
    EXPECT_EQ(View->Window()->LocalScale(), Vec3(1));
    EXPECT_EQ(Game.Text("CargoView/../_lbTitle"), "Rope");
    Game.Tap("Take");
    EXPECT_EQ(cargo->Taken, 1);

    Game.Tap("CargoView/../Close");
    Game.Run(0.05);
    EXPECT_TRUE(View->IsVisible() && Locker().IsLocked() && Screens().IsAnyAnimInProgress());
    // This wait covers the whole life of the window, including the animation with which it leaves.
    EXPECT_FALSE(open.HasEnded());
    Game.RunUntil(open, 1);
    EXPECT_FALSE(View->IsVisible() || Locker().IsLocked());
    // The screen joins the stack between the two show events and has already left it when
    // BeforeScreenHidden is raised.
    EXPECT_EQ(events, (Lines{"+CargoScreen[stack=]", "++CargoScreen[stack=CargoScreen]", "-CargoScreen[stack=]",
                          "--CargoScreen[stack=]"}));

    View->Take->OnClick.Raise(); // nobody listens any more
    EXPECT_EQ(cargo->Taken, 1);
}

TEST_F(ScreensTest, TheBackKeyClosesTheTopScreenUnlessItIsHeldBack) {
    // With an empty stack the key does nothing. Later a CanGoBack that answers false holds it
    // back, and an unset one lets it through.
    Game.Back();
    Screens().ShowAsync<Deck>().Result();
    Screens().ShowAsync<Hold>().Result();
    Screens().CanGoBack = [] { return false; };
    Game.Back();
    EXPECT_EQ(Stack(), "[stack=Deck,Hold]");
    Screens().CanGoBack = nullptr;
    Game.Back();
    EXPECT_EQ(Stack(), "[stack=Deck]");
}

TEST_F(ScreensTest, AScreenTakesItsRecordOrOneDerivedFromIt) {
    struct Tagged {
        std::string Tag;
    };
    // Cargo is the second base, so its part usually does not begin where the Barrel begins. A
    // pointer handed on without conversion would read Tag in place of Name.
    struct Barrel : Tagged, Cargo {};
    const auto barrel = std::make_shared<Barrel>();
    barrel->Name = "Tar";
    const Task<> open = Screens().ShowAndWaitAsync(typeid(CargoScreen), barrel);
    Game.Run(0.5);
    Screens().ShowAsync<Hold>().Result();
    // Hold is on top but gives no analytics name, so the search goes on to the cargo window below
    // it. An empty name turns into UnknownScreen.
    EXPECT_EQ(ScreenManagerUtils::GetTopFilteredScreenInStack(Screens()), "Tar");
    barrel->Name = "";
    EXPECT_EQ(ScreenManagerUtils::GetTopFilteredScreenInStack(Screens()), "UnknownScreen");
    const Task<> closing = Screens().HideAllScreensAsync();
    Game.RunUntil(open);
    EXPECT_TRUE(View->IsVisible()); // this wait ends when it has left the stack
    Game.RunUntil(closing);

    // A record of the wrong type, a missing record and one for a screen that takes none must all
    // throw and leave the stack empty.
    const auto refuses = [&](const std::type_info& screen, const ScreenArgs& args, const std::string& text) {
        EXPECT_THAT([&] { Screens().ShowAsync(screen, args).Result(); },
            testing::ThrowsMessage<InvalidCastError>(testing::HasSubstr(text)));
    };
    refuses(
        typeid(CargoScreen), std::make_shared<Tagged>(), "Screen CargoScreen must be instance of IUIScreen<Tagged>!");
    refuses(typeid(CargoScreen), {}, "Type CargoScreen must be instance of IUIScreen");
    refuses(typeid(Hold), barrel, "Screen Hold must be instance of IUIScreen<Barrel>!");
    EXPECT_EQ(Stack(), "[stack=]");
}

TEST_F(ScreensTest, WrongCallsChangeNothing) {
    struct Unbound : Bare {};
    LogLines warnings(LogLevel::Warning);
    // A type without a binding logs an error and ends the wait at once instead of throwing.
    Screens().ShowAndWaitAsync<Unbound>().Result();
    EXPECT_EQ(Screens().GetFromStack<Deck>(), nullptr);
    EXPECT_EQ(Game.TakeErrors(),
        (Lines{"Cannot find screen of type 'Unbound'", "Cannot find screen of type 'Deck' in stack!"}));

    for (const std::type_info* type : {&typeid(Deck), &typeid(Hold), &typeid(Mast)})
        Screens().ShowAsync(*type).Result();
    // A screen that is already in the stack cannot be shown again; this one throws.
    EXPECT_THROW(Screens().ShowAsync<Hold>().Result(), Error);
    // Hiding below the top works but warns. The second call finds nothing to hide and warns too,
    // while Deck, hidden with true, gives no warning although Mast lies over it.
    Screens().HideAsync<Hold>().Result();
    Screens().HideAsync<Hold>().Result();
    Screens().HideAsync<Deck>(true).Result();
    EXPECT_EQ(warnings.Lines, (Lines{"Warning hiding 'Hold' - this is not top screen! [stack=Deck,Hold,Mast]",
                                  "Cannot hide 'Hold' - view is not visible! [stack=Deck,Mast]"}));
    EXPECT_EQ(Stack(), "[stack=Mast]");
}

TEST_F(ScreensTest, AFailureReachesTheCallerAndLeavesNoLock) {
    Hold& hold = Game.Get<Hold>();
    CancellationToken shown;
    hold.Show = [&](CancellationToken token) -> Task<> {
        shown = token;
        throw Error("leak");
    };
    EXPECT_THROW(Screens().ShowAsync<Hold>().Result(), Error);
    // A failed show is undone: the state goes back, the token is cancelled so that work tied to it
    // ends, and the screen leaves the stack.
    EXPECT_EQ(hold.State(), ScreenState::Hidden);
    EXPECT_TRUE(shown.IsCancelled());
    EXPECT_EQ(Stack(), "[stack=]");

    hold.Show = nullptr;
    hold.Hide = []() -> Task<> { throw Error("stuck"); };
    Screens().ShowAsync<Hold>().Result();
    EXPECT_THROW(Screens().HideAsync<Hold>().Result(), Error);
    // A failed hide leaves the state at Visible, yet the screen is off the stack and touches are
    // free again.
    EXPECT_EQ(hold.State(), ScreenState::Visible);
    EXPECT_EQ(Stack(), "[stack=]");
    EXPECT_FALSE(Locker().IsLocked());
}

TEST_F(ScreensTest, AWindowWhoseHideFailsGoesAllTheSameAndComesBackWhole) {
    Game.RunUntil(Screens().ShowAsync<CargoScreen>({.Name = "Rope", .IsStuck = true}));
    const Task<> hide = Screens().HideAsync<CargoScreen>();
    // Waits on a condition because running until the task itself would throw its error here.
    Game.RunUntil([&] { return hide.HasEnded(); }, 1);
    EXPECT_THROW(hide.Result(), Error);
    EXPECT_FALSE(View->IsVisible());

    const auto cargo = std::make_shared<Cargo>(Cargo{"Boards"});
    Game.RunUntil(Screens().ShowAsync<CargoScreen>(cargo));
    EXPECT_TRUE(View->IsVisible());
    Game.TapSoon("Take");
    // One tap counts once; a listener left over from the failed hide would make it 2.
    EXPECT_EQ(cargo->Taken, 1);
}

TEST_F(ScreensTest, HidingCutsAShowShortAndTransitionsKeepTheirOrder) {
    Hold& hold = Game.Get<Hold>();
    hold.Show = [](CancellationToken token) { return RealDelay(1000, token); };
    hold.Hide = [] { return RealDelay(0.1f); };
    const Task<> first = Screens().ShowAsync<Hold>();
    // The first show has already called its function, so this change is for the second one. The
    // hide cancels the delay of 1000, which would otherwise far outlast the limit of 1 below.
    hold.Show = nullptr;
    const Task<> hide = Screens().HideAsync<Hold>();
    const Task<> second = Screens().ShowAsync<Hold>();
    Game.RunUntil(WhenAll({first, hide, second}), 1);
    EXPECT_EQ(std::pair(hold.Shows, hold.Hides), std::pair(2, 1));
    EXPECT_EQ(hold.State(), ScreenState::Visible);
    EXPECT_EQ(Stack(), "[stack=Hold]");
}

TEST_F(ScreensTest, AWindowThatIsClosedWhileItComesInHearsNoMoreAndIsAwaitedToItsEnd) {
    const auto cargo = std::make_shared<Cargo>(Cargo{"Rope"});
    const Task<> open = Screens().ShowAndWaitAsync<CargoScreen>(cargo);
    Game.Run(0.1);
    Screens().HideAsync<CargoScreen>().Forget();
    // The hide has only been asked for and the view is still moving, but the screen has stopped
    // listening.
    View->Take->OnClick.Raise();
    EXPECT_EQ(cargo->Taken, 0);
    Game.RunUntil(open, 1);
    EXPECT_FALSE(View->IsVisible());
}

TEST_F(ScreensTest, AShowThatFailsLateLeavesTheNextOneOnTheStack) {
    Hold& hold = Game.Get<Hold>();
    // This show ignores its token, so the hide and the second show have to wait until the promise
    // is settled.
    const Promise<> broken;
    hold.Show = [&](CancellationToken) { return broken.Wait(); };
    const Task<> first = Screens().ShowAsync<Hold>();
    hold.Show = nullptr;
    Screens().HideAsync<Hold>().Forget();
    const Task<> second = Screens().ShowAsync<Hold>();
    // The first show fails with the second already queued; clearing up after it must not take away
    // the second one's place in the stack.
    broken.Fail(std::make_exception_ptr(Error("leak")));
    Game.RunUntil(second, 1);
    EXPECT_THROW(first.Result(), Error);
    EXPECT_EQ(Stack(), "[stack=Hold]");
}

TEST_F(ScreensTest, HidingAllStopsAtTheMarkAndAtAScreenThatComesBack) {
    for (const std::type_info* type : {&typeid(Mast), &typeid(Deck), &typeid(Hold)})
        Screens().ShowAsync(*type).Result();
    // A type_info has to match exactly, while the template form also finds screens derived from
    // the type.
    EXPECT_FALSE(Screens().IsInStack(typeid(Bare)));
    EXPECT_TRUE(Screens().IsInStack<Bare>());
    // The first wait goes by an interface, which Deck satisfies; the second ends once Mast has
    // nothing above it.
    const Task<> gone = Screens().WaitForScreenHiddenAsync<IMainScreen>(),
                 onTop = Screens().WaitForScreenOnTopAsync<Mast>();
    EXPECT_FALSE(gone.HasEnded() || onTop.HasEnded());
    // Hides from the top down to Deck, Deck included, and leaves Mast.
    Screens().HideAllScreensAsync<Deck>().Result();
    EXPECT_EQ(Stack(), "[stack=Mast]");
    Game.RunUntil(WhenAll({gone, onTop}), 1);

    // Shows Mast again whenever a screen has been hidden, so hiding all would go round forever if
    // it did not stop at a screen that comes back.
    const Subscription again =
        Screens().AfterScreenHidden.Subscribe([&](const UIScreen&) { Screens().ShowAsync<Mast>().Forget(); });
    Screens().HideAllScreensAsync().Result();
    EXPECT_EQ(Stack(), "[stack=Mast]");
}

TEST_F(ScreensTest, CancellingEndsTheWaitButNotTheScreen) {
    CancellationSource source;
    const Task<> open = Screens().ShowAndWaitAsync<Hold>(source.Token());
    source.Cancel();
    EXPECT_THROW(Game.RunUntil(open), Cancelled);
    // Cancelling throws out of the wait, but the screen stays open.
    EXPECT_TRUE(Screens().IsOnTop<Hold>());
}

TEST_F(ScreensTest, ScreensEndWithTheirSceneAndSoDoAllWaitsForThem) {
    const Task<> open = Screens().ShowAndWaitAsync<Hold>();
    const Task<> coming = Screens().ShowAndWaitAsync<CargoScreen>({.Name = "Rope"});
    // Taken before the unload, since the screen cannot be fetched once its scene is gone.
    const CancellationToken shown = Game.Get<CargoScreen>().WhileShown();
    Game.Run(0.1);
    Scenes::Unload();
    EXPECT_TRUE(shown.IsCancelled());
    EXPECT_EQ(Stack(), "[stack=]");
    EXPECT_EQ(Screens().GetScreen<Hold>(), nullptr);
    EXPECT_EQ(Game.Get<LazyBinding<ScreenLocker>>().Get(), nullptr);
    // Hold was fully shown, so its wait ends in the normal way. The window was still coming in, so
    // its wait ends as cancelled.
    Game.RunUntil(open, 1);
    EXPECT_THROW(Game.RunUntil(coming, 1), Cancelled);
}

} // namespace Samples
