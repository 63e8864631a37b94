/*
 * Plays the real game through its manager windows: the list, the detail window with its hire and
 * upgrade button, the presentation on the island, the purchase windows and the reward screens. A
 * test writes levels, cards and cogs straight into the running game, taps the interface by its
 * object paths, lets game time pass, and compares texts, visibility and model values. The fixture
 * starts the game with the building of the manager Wren bought, while the building of the manager
 * Bram is not, and many cases rest on that difference. Model values change at the press, and the
 * presentation follows over some seconds, so the order of taps, waits and checks matters.
 */
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/contexts/visual_context.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "engine/input/touch_input.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/game_tags.h"
#include "harness/checks/shop_shelf.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "harness/shortcuts/edited_table.h"
#include "scene/camera/camera_move.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/visual_components.h"
#include "screens/dormant/multiplier_container.h"
#include "screens/managers/detail/manager_detail_screen.h"
#include "screens/managers/level_up/manager_level_up_screen.h"
#include "screens/managers/list/managers_list_screen.h"
#include "screens/managers/purchase/resource_purchase_factory.h"
#include "shop/rewards/get_rewards_screen.h"
#include "ui/layout/ui_root_view.h"
#include "ui/locker/screen_locker.h"

#include <gmock/gmock.h>

#include <set>

using namespace Client;
using namespace Engine;
using namespace testing;

namespace {

// The game shared by the tests of the windows, already started, with managers made visible and
// Wren's building bought. Some tests write into the game's definitions, and such a change lasts
// for the rest of that test.
class ManagerWindows : public Test {
protected:
    ManagerWindows() {
        // The edit comes before Start, so that the game begins with it. The cases below count on
        // the three: with 2 cards Wren's bar reads 2/3, and hiring with 4 cards leaves 1.
        EditTable(_game, "ManagerDefinition", [](auto& rows) { rows[0]["levels"][0]["requiredCards"] = 3; }); // Wren
        _game.Start();
        _game.Get<GameTagsModel>().Set(GameTags::Visibility::Managers, true);
        // The building has to be in view before its buy button can be tapped, hence the camera
        // move and the short run ahead of the tap.
        _game.Get<CameraMove>().SetTarget(ByName::One("Shredder_01").Tm().Position());
        _game.Run(0.1);
        _game.Tap("Shredder_01/../_buyButton");
        _game.Run(0.1);
    }

    Entity& Manager(const char* id = "Wren") { return _game.Manager(id); }
    // Looked up afresh at each call. The result is dereferenced unchecked, which holds for Wren,
    // whose building stands on the first island; elsewhere the query may give null.
    Entity& Shredder() { return *GetSlotForManager(_game.Mission(), Manager()); }
    ScreenManager& Screens() { return _game.Get<ScreenManager>(); }
    BigInt Cogs() { return _game.Amount(GameResourceId::UpgradeCurrency); }
    // Levels[n] holds what it takes to go from level n to n + 1, so Price(1) pays for the step
    // from 1 to 2, the 40 cogs that the window shows at level 1. At the top level there is no such
    // entry, and at() throws.
    int Price(int level) { // of Wren's next one
        return static_cast<int>(CostOf(GetManagerDef(Manager())->Levels.at(level).Price).ToInt64());
    }
    void SetCogs(int amount) { _game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, amount); }
    // Writes the state directly and takes no cards or cogs for it, so a test can also use it to
    // change things behind an open window.
    void Set(const char* id, int level, int cards) {
        Manager(id).Set<CManagerLevel>(level);
        Manager(id).Set<CCardCount>(cards);
    }

    // Returns once the task of showing the window has ended, so texts may be read right after it.
    void OpenWren() { _game.RunUntil(Screens().ShowAsync<IManagerDetailScreen>({.ManagerId = DbEntityId("Wren")})); }
    void Upgrade() { _game.TapSoon("ManagerDetailView/../_btUpgrade"); }
    bool IsWrenOnTheIsland() { return _game.IsShown("Shredder_01/../_pViewRoot/../Figure"); }

    // Compares the camera with what LookElsewhere stored. Call that first: _zoom is 0 until then
    // and no camera would match.
    void ExpectNoTraceOfThePresentation() {
        EXPECT_FALSE(_game.IsShown("Manager level-up/_root"));
        EXPECT_FALSE(_game.Get<ScreenLocker>().IsLocked());
        EXPECT_FALSE(Shredder().Has<CManagerNew>());
        EXPECT_TRUE(TouchInput::IsOn());
        EXPECT_TRUE(_game.Find<UICamera>("/UICamera")->IsEnabled());
        EXPECT_EQ(Camera::Main()->Size, _zoom);
        EXPECT_LT(glm::distance(Camera::Main()->Tm().Position(), _place), 0.01f);
        EXPECT_EQ(SortingGroup::OrderOf(ByName::One("Shredder_01")), 0);
    }
    // Points the camera away from the Shredder, where the presentation takes place. Were it
    // already there, a camera that never came back would go unnoticed.
    void LookElsewhere() {
        _game.Get<CameraMove>().SetTarget(ByName::One("Warehouse").Tm().Position());
        _zoom = Camera::Main()->Size;
        _place = Camera::Main()->Tm().Position();
    }

    RealGame _game;
    float _zoom = 0;
    Vec3 _place;
};

// The list is opened once, ahead of the cases, so its cards must follow changes of level and count
// while they are on screen.
TEST_F(ManagerWindows, ACardSaysHowFarItsManagerIs) {
    struct Case {
        const char* Id; // Wren's building is open, Bram's is not
        int Level, Cards;
        const char *Line, *Times, *Bar;
        bool IsMarked;
    };
    _game.RunUntil(Screens().ShowAsync<ManagersListScreen>());
    // The mark needs three things at once: enough cards, a level below the top and an open
    // building. Wren with 3 of 3 has it; Wren at level 5 and Bram with 8 cards do not.
    for (const Case& expected : {Case{"Wren", 0, 2, "Wren Tallow", "x1", "2/3", false},
             {"Wren", 0, 3, "Wren Tallow", "x1", "Cards ready", true},
             {"Wren", 5, 9, "Wren Tallow \n<color=#2F8F83>Level 5", "x12", "Top level", false},
             {"Bram", 0, 3, "Waits for\nthe building", "x1", nullptr, false},
             {"Bram", 1, 8, "Bram Ockley \n<color=#2F8F83>Level 1", "x2", "Cards ready", false}}) {
        SCOPED_TRACE(expected.Line);
        Set(expected.Id, expected.Level, expected.Cards);
        const std::string card = std::string("ManagersListView/../") + expected.Id + "/../";
        EXPECT_EQ(_game.Text(card + "_txtBottom"), expected.Line);
        EXPECT_EQ(_game.Text(card + "_txtMult"), expected.Times);
        // A null Bar stands for a hidden slider, whose text is then not compared.
        EXPECT_EQ(_game.IsShown(card + "_sliderWidget"), expected.Bar != nullptr);
        if (expected.Bar) EXPECT_EQ(_game.Text(card + "_sliderWidget"), expected.Bar);
        EXPECT_EQ(_game.IsShown(card + "Up"), expected.IsMarked);
    }
}

// The window is opened anew for each case, after the state is set. With 7 cards of 8 the bar
// counts, with 9 it says Train, and at level 5 the button and the next multiplier are gone.
TEST_F(ManagerWindows, TheWindowShowsTheCardsAndThePriceOfTheNextLevel) {
    struct Case {
        const char* Id;
        int Level, Cards;
        const char *Times, *Bar, *Button;
        bool IsMarked;
    };
    for (const Case& expected : {Case{"Wren", 0, 2, "<sprite name=soft>x1", "2/3", "Hire", false},
             {"Wren", 0, 3, "<sprite name=soft>x1", "Hire", "Hire", true},
             {"Wren", 1, 7, "<sprite name=soft>x2", "7/8", "<sprite name=cog>40", false},
             {"Wren", 1, 9, "<sprite name=soft>x2", "Train", "<sprite name=cog>40", true},
             {"Wren", 5, 9, "<sprite name=soft>x12", "Top level", nullptr, false},
             {"Bram", 0, 3, "<sprite name=soft>x1", "Hire", "<size=56%>Needs this building:<size=70%>\nBaling press 1",
                 true}}) {
        SCOPED_TRACE(Text::Format("{0} {1} {2}", expected.Id, expected.Level, expected.Cards));
        Set(expected.Id, expected.Level, expected.Cards);
        _game.RunUntil(Screens().ShowAsync<IManagerDetailScreen>({.ManagerId = DbEntityId(expected.Id)}));
        EXPECT_EQ(_game.Text("ManagerDetailView/../_txtBefore"), expected.Times);
        EXPECT_EQ(_game.Text("ManagerDetailView/../Cards/_sliderWidget"), expected.Bar);
        EXPECT_EQ(_game.IsShown("ManagerDetailView/../_upImage"), expected.IsMarked);
        EXPECT_EQ(_game.IsShown("ManagerDetailView/../_txtAfter"), expected.Button != nullptr);
        EXPECT_EQ(_game.IsShown("ManagerDetailView/../_btUpgrade"), expected.Button != nullptr);
        if (expected.Button) EXPECT_EQ(_game.Text("ManagerDetailView/../_btUpgrade"), expected.Button);
        // Depends on the building alone. Wren's button stays interactable with 2 cards of 3, since
        // pressing it then opens the window that says what is missing; Bram's is off even with
        // enough cards.
        EXPECT_EQ(_game.Find<UIButton>("ManagerDetailView/../_btUpgrade")->Interactable(),
            std::string_view(expected.Id) == "Wren");
        // Closed before the next case, which opens the window for its own manager.
        _game.RunUntil(Screens().HideAsync<ManagerDetailScreen>());
    }
}

// Four managers are moved to Bram's building, which makes five with him. The list shows them as
// two groups under the same name, of three and of two.
TEST_F(ManagerWindows, TheListHasRoomForAnyNumberOfManagersOfOneBuilding) {
    // The definitions are changed before the list is shown, because the list is grouped by their
    // Slot.
    for (const char* id : {"Ilka", "Marit", "Joss", "Neva"})
        const_cast<ManagerDefinition*>(GetManagerDef(Manager(id)))->Slot = GetManagerDef(Manager("Bram"))->Slot;
    // A locked manager still has his card and counts among the five, but tapping it opens nothing.
    const_cast<ManagerDefinition*>(GetManagerDef(Manager("Bram")))->Status = ManagerStatus::Lock;
    _game.RunUntil(Screens().ShowAsync<ManagersListScreen>());

    std::vector<std::pair<std::string, std::size_t>> groups;
    // Hidden::Skip leaves out views that are not shown, so the sizes count visible cards. The
    // first label below a group is taken as its heading.
    for (const auto& group : ByName::One("ManagersListView").FindBelow<ManagerGroupView>(Hidden::Skip))
        groups.emplace_back(group->Object().FindBelow<Label>()[0]->Text(),
            group->Object().FindBelow<ManagerItemView>(Hidden::Skip).size());
    // Stops the test here if there are too few groups, since resize would otherwise fill up with
    // empty pairs and blur the message.
    ASSERT_GT(groups.size(), 3u);
    groups.resize(3); // the other buildings' managers follow
    EXPECT_THAT(groups, ElementsAre(Pair("Shredder", 2), Pair("Baling press", 3), Pair("Baling press", 2)));
    // The tutorial's first manager is Wren's click area itself, compared by address.
    EXPECT_EQ(_game.Get<ManagersListScreen>().GetObject(TutorialObject::FirstManager, {}).Get(),
        &ByName::One("ManagersListView/../Wren/_btClick").Tm());

    // The tap on Bram must leave the list on top. Ilka's opens her window, yet her button is off,
    // as the building she was moved to has not been bought.
    _game.TapSoon("ManagersListView/../Bram/_btClick");
    EXPECT_TRUE(Screens().IsOnTop<ManagersListScreen>());
    _game.TapSoon("ManagersListView/../Ilka/_btClick");
    EXPECT_EQ(_game.Text("ManagerDetailView/../Title"), "Ilka Fenn");
    EXPECT_FALSE(_game.Find<UIButton>("ManagerDetailView/../_btUpgrade")->Interactable());
}

TEST_F(ManagerWindows, TheListKeepsThoseWhoAreNoLongerNew) {
    // Removed before the list is built, so the card cannot owe its place to this component.
    Manager().Remove<CIsNew>();
    _game.RunUntil(Screens().ShowAsync<ManagersListScreen>());
    EXPECT_TRUE(_game.IsShown("ManagersListView/../Wren"));
}

// Hiring costs 3 of the 4 cards. Level and count are checked right after the tap, before the
// presentation is waited for: it shows a change that has already been made.
TEST_F(ManagerWindows, HiringTakesCardsAndThePresentationBringsTheManager) {
    Set("Wren", 0, 4);
    LookElsewhere();
    OpenWren();
    Upgrade();
    EXPECT_EQ(Manager().GetValue<CManagerLevel>(), 1);
    EXPECT_EQ(Manager().GetValue<CCardCount>(), 1);

    _game.RunUntil([&] { return _game.IsShown("Manager level-up/_root"); });
    // The figure stays away while the presentation opens and is there by the time the badge
    // appears.
    EXPECT_FALSE(IsWrenOnTheIsland());
    // The building is lifted far above its usual order of 0 for the presentation, and
    // ExpectNoTraceOfThePresentation checks that it is put back.
    EXPECT_GT(SortingGroup::OrderOf(ByName::One("Shredder_01")), 1000);
    _game.RunUntil([&] { return _game.IsShown("_pBadge"); });
    EXPECT_TRUE(IsWrenOnTheIsland());
    EXPECT_EQ(_game.Text("_pBadge"), "x2");

    // Gives the presentation time to end by itself;
    // AWindowThatIsHiddenDuringAHireLeavesTheIslandAsItWas covers the ways it is cut short.
    _game.Run(3);
    ExpectNoTraceOfThePresentation();
    EXPECT_THAT(Camera::Main()->Layers, IsEmpty()); // the window covers the island again
    EXPECT_EQ(_game.Text("ManagerDetailView/../Cards/_sliderWidget"), "1/8");
}

// The second place is filled first, which shows that neither place waits for the other.
TEST_F(ManagerWindows, BothManagersOfABuildingAreHiredFromTheIslandAndStay) {
    std::set<std::string> hired;
    for (const auto& [id, place] : {std::pair("Dorrit", "Second manager"), std::pair("Wren", "Manager")}) {
        SCOPED_TRACE(id);
        // Three cards are enough for either of them to be hired from level 0.
        Set(id, 0, 3);
        _game.LookAt("Shredder_01");
        _game.TapSoon(std::string("Shredder_01/../") + place + "/../_button"); // the bubble
        Upgrade();
        _game.RunUntil([&] { return _game.IsShown("_pBadge"); });
        _game.Picture(std::string("hire-") + id);
        EXPECT_EQ(Manager(id).GetValue<CManagerLevel>(), 1);
        // The window's Close is tapped only after the presentation has had time to end.
        _game.Run(4);
        _game.TapSoon("ManagerDetailView/../Close");
        _game.Run(1);

        hired.insert(id);
        // Both names are checked after each hire. After the first round Dorrit must stand there
        // and Wren must not; after the second both must, so one figure does not replace the other.
        for (const std::string name : {"Dorrit", "Wren"})
            EXPECT_EQ(_game.IsShown("Shredder_01/../Manager - " + name), hired.contains(name)) << name;
    }
    _game.LookAt("Shredder_01");
    _game.Picture("hired-both");
    // Each figure must open the window of its own manager, though the two share a building.
    for (const std::string& id : hired) {
        _game.TapSoon("Shredder_01/../Manager - " + id + "/Figure");
        _game.Run(1);
        EXPECT_THAT(_game.Text("ManagerDetailView/../Title"), StartsWith(id));
        _game.TapSoon("ManagerDetailView/../Close");
        _game.Run(1);
    }
}

// Level 1 without a building gives no figure. Buying the building later must bring it along, with
// no further hire.
TEST_F(ManagerWindows, WhoIsHiredBeforeTheirBuildingIsThereComesWithIt) {
    Set("Bram", 1, 0); // as a reward does
    const std::string bram = "Press_01/../Manager - Bram";
    EXPECT_FALSE(_game.IsShown(bram));
    _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 100'000);
    _game.LookAt("Press_01");
    _game.Run(1);
    _game.TapSoon("Press_01/../_buyButton");
    _game.Run(0.1);
    EXPECT_TRUE(_game.IsShown(bram));
}

// Levels[1] also holds the multiplier of level 2, so going from 1 to 2 counts from x2 to the
// number set here. Five thousand million does not fit in 32 bits.
TEST_F(ManagerWindows, TheBadgeShowsBothMultipliersHoweverLarge) {
    const_cast<ManagerDefinition*>(GetManagerDef(Manager()))->Levels[1].Multiplier = 5'000'000'000;
    Set("Wren", 1, 8);
    // Exactly the price, and exactly the 8 cards, so the upgrade goes through with nothing to
    // spare.
    SetCogs(Price(1));
    OpenWren();
    Upgrade();
    _game.RunUntil([&] { return _game.IsShown("_pBadge"); });
    EXPECT_EQ(_game.Text("_pBadge"), "x2");
    // The badge starts with the old multiplier and has changed to the new one 1.2 seconds later.
    _game.Run(1.2);
    EXPECT_EQ(_game.Text("_pBadge"), "x5000000000");

    // Level 2 must survive this, so it cannot depend on the presentation reaching its end.
    _game.Restart(); // in the middle of it
    EXPECT_EQ(Manager().GetValue<CManagerLevel>(), 2);
}

TEST_F(ManagerWindows, TheCamerasBoundsLetEveryBuildingBeCelebratedInTheMiddle) {
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        // The game already starts on island 1; the others are reached by changing the mission.
        if (island != "1") _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        for (Entity& manager : _game.Mission().AllOf<CManager>()) {
            Entity* building = GetSlotForManager(_game.Mission(), manager);
            // A manager may have no building in the current mission, and then there is nothing to
            // celebrate.
            if (!building) continue;
            building->Add<COpened>();
            CancellationSource window;
            // Started but not waited for. No frame is run before the check below, so the camera
            // must be in place by the time this call returns.
            _game.Get<ManagerLevelUpScreen>().PlayAnimationAsync({building, manager}, window.Token()).Forget();
            const Vec3 place = VisualContext::FirstView<VBuildingSlot>(*building)->RefPoint();
            // The middle of the viewport is (0.5, 0.5). The building may miss it by less than a
            // tenth of the view, which is what the camera's bounds may cost near an edge.
            EXPECT_LT(glm::distance(Vec2(Camera::Main()->WorldToViewport(place)), Vec2(0.5f)), 0.1f)
                << GetManagerDef(manager)->Id.Id() << island;
            // Ends this presentation through the window's token, and the short run lets it wind
            // down before the next one starts.
            window.Cancel();
            _game.Run(0.1);
        }
    }
}

// The window is hidden at three moments of the presentation. The camera's place is stored once, so
// it has to return to the same spot after each of them.
TEST_F(ManagerWindows, AWindowThatIsHiddenDuringAHireLeavesTheIslandAsItWas) {
    LookElsewhere();
    for (const double seconds : {0.1, 0.5, 2.0}) {
        SCOPED_TRACE(seconds);
        // Back to level 0 with exactly the cards for a hire, since the round before has used them
        // up.
        Set("Wren", 0, 3);
        OpenWren();
        Upgrade();
        _game.Run(seconds);
        _game.RunUntil(Screens().HideAsync<ManagerDetailScreen>());
        _game.Run(0.1);
        ExpectNoTraceOfThePresentation();
        // With the window gone the island is drawn again, unlike after a hire where the window
        // stays open and the camera has no layers.
        EXPECT_THAT(Camera::Main()->Layers, ElementsAre(Layer::World));
        EXPECT_TRUE(IsWrenOnTheIsland());
    }
}

// Holding the button and then tapping it again and again must buy the levels that are paid for and
// not one more.
TEST_F(ManagerWindows, WhoeverKeepsPressingGetsTheLevelsThatCardsAndCogsPayFor) {
    struct Case {
        int Cards, Cogs, Level;
    };
    // From level 1 the steps cost 8 and 20 cards. The first case pays for both and keeps 5 cards
    // and 9 cogs; the second is one cog short of the second step, so it stops at level 2 with its
    // 20 cards untouched.
    for (const Case& expected : {Case{8 + 20 + 5, Price(1) + Price(2) + 9, 3}, {8 + 20, Price(1) + Price(2) - 1, 2}}) {
        SCOPED_TRACE(expected.Level);
        Set("Wren", 1, expected.Cards);
        SetCogs(expected.Cogs);
        OpenWren();
        _game.Press("ManagerDetailView/../_btUpgrade"); // and holds it
        _game.Run(5);
        _game.Lift();
        // Sixty rounds of 0.15 seconds, about 9 seconds of tapping. Rounds in which the button
        // cannot be touched, as under another window, only let time pass.
        for (int i = 0; i < 60; ++i) {
            if (_game.CanTouch("ManagerDetailView/../_btUpgrade")) Upgrade();
            _game.Run(0.15);
        }
        int cards = 0, cogs = 0;
        // Adds up what the gained levels cost. For level 3 these are Levels[1] and Levels[2], or 8
        // + 20 cards, which leaves 5 of 33.
        for (int level = 1; level < expected.Level; ++level) {
            cards += GetManagerDef(Manager())->Levels[level].RequiredCards;
            cogs += Price(level);
        }
        EXPECT_EQ(Manager().GetValue<CManagerLevel>(), expected.Level);
        EXPECT_EQ(Manager().GetValue<CCardCount>(), expected.Cards - cards);
        EXPECT_EQ(Cogs(), expected.Cogs - cogs);
        EXPECT_FALSE(Screens().IsOnTop<ManagerDetailScreen>()) << "it says what is missing";
        // Closes the window that says what is missing, then the detail window, so that the next
        // case can open it anew.
        _game.Back();
        _game.Run(1);
        _game.RunUntil(Screens().HideAsync<ManagerDetailScreen>());
    }
}

// Cards and cogs are both short at first, 5 of 8 cards and 25 cogs, and the cards are named first.
// Once there are 8 cards, the cogs are what is left to ask for.
TEST_F(ManagerWindows, WhatIsMissingIsSaidAndNothingIsTaken) {
    Set("Wren", 1, 5);
    SetCogs(Price(1) - 25);
    OpenWren();
    Upgrade();
    EXPECT_EQ(_game.Text("PurchaseManagerView/../_lbDescription"), "You need 3 more cards");
    EXPECT_EQ(_game.Text("PurchaseManagerView/../_txtCardCount"), "3");
    _game.TapSoon("PurchaseManagerView/../Close");

    Set("Wren", 1, 8);
    Upgrade();
    EXPECT_EQ(_game.Text("PurchaseResourceView/../_lbDescription"), "You need <sprite name=cog>25 more");
    // The state changes while the purchase window is open. Closing it must not complete the
    // upgrade that was asked for before, so level, cards and cogs stay as they are set here.
    Set("Wren", 2, 8); // by a reward
    SetCogs(500);
    _game.TapSoon("PurchaseResourceView/../Close");
    _game.Run(1);
    EXPECT_EQ(Manager().GetValue<CManagerLevel>(), 2);
    EXPECT_EQ(Manager().GetValue<CCardCount>(), 8);
    EXPECT_EQ(Cogs(), 500);
}

TEST_F(ManagerWindows, TheButtonsLeadToTheRightShelfOfTheShop) {
    // Presses the button, checks which shelf is in sight and hides the shop again, so the next
    // step starts from the window below.
    const auto expectShelf = [&](const std::string& button, const char* category) {
        _game.TapSoon(button);
        EXPECT_EQ(ShelfInSight(_game), category) << button;
        _game.Run(0.2);
        _game.RunUntil(Screens().HideAsync<BankScreen>());
    };
    _game.RunUntil(Screens().ShowAsync<ManagersListScreen>());
    expectShelf("ManagersListView/../_uiButton", "Chests");
    OpenWren();
    // Cards are missing here, which leads to the chests. With 8 cards set further down, the same
    // press runs short of cogs and leads to the Upgrade shelf.
    Upgrade();
    expectShelf("PurchaseManagerView/../_btBuy", "Chests");
    Set("Wren", 1, 8);
    Upgrade();
    expectShelf("PurchaseResourceView/../_btBuy", "Upgrade");
    EXPECT_TRUE(Screens().IsOnTop<ManagerDetailScreen>());
}

// The factory offers the difference between the price and what the player has, rounded up: 10.5 -
// 4 = 6.5 becomes 7. A price that is already covered gives an empty result.
TEST_F(ManagerWindows, MissingAmountsAreWholeAndOfAnySize) {
    const auto& factory = _game.Get<ResourcePurchaseFactory>();
    const auto cogs = [](double amount) {
        return std::make_shared<GameResourcePrice>(GameResourceId::UpgradeCurrency, amount);
    };
    SetCogs(4);
    EXPECT_FALSE(factory.Create(cogs(4)));
    EXPECT_EQ(factory.Create(cogs(10.5))->Amount, 7);
    // Far beyond what a 32-bit integer holds, so the difference must not pass through one.
    EXPECT_EQ(factory.Create(cogs(1e12))->Amount, BigInt(999'999'999'996));
    EXPECT_THAT(factory.Create(GameResourcePrice::Hard(1e6))->Description, StartsWith("You need <sprite name=pearl>"));
    // A price in cards is refused with an exception, not answered with an empty result, which
    // would read as paid.
    EXPECT_THROW(factory.Create(std::make_shared<ManagersCardPrice>(DbEntityId("Wren"), 3)), NotSupportedError);
}

// The screen opens when the cards are already counted, so the start is worked out backwards: 6 - 4
// gives 2/8. For 4 - 5 it stops at 0/8, and at the top level there is no count at all.
TEST_F(ManagerWindows, ARewardsCardCountsUpFromWhereItStood) {
    struct Case {
        int Level, CardsAfter, Amount;
        const char *Before, *After;
    };
    for (const Case& expected : {Case{1, 6, 4, "2/8", "6/8"}, {1, 11, 10, "1/8", "Cards ready"},
             {1, 4, 5, "0/8", "4/8"}, {5, 3, 3, "Top level", "Top level"}}) {
        Set("Wren", expected.Level, expected.CardsAfter);
        const auto reward = std::make_shared<ManagersCardReward>(DbEntityId("Wren"), expected.Amount);
        _game.RunUntil(Screens().ShowAsync<GetRewardsScreen>({.Reward = reward}));
        EXPECT_EQ(_game.Text("GetRewardsView/../_sliderWidget"), expected.Before);
        _game.Run(1.5);
        EXPECT_EQ(_game.Text("GetRewardsView/../_sliderWidget"), expected.After);
        // True for one case, 5 cards given and 4 held, the one whose start would be below zero.
        EXPECT_EQ(_game.IsShown("GetRewardsView/../_goNew"), expected.Amount > expected.CardsAfter);
        _game.RunUntil(Screens().HideAsync<GetRewardsScreen>());
    }
}

// The three chests hold 1, 2 and 4 cards, and the 7 are added to the 2 at once, before a chest is
// opened. The bars still have to show them one chest at a time.
TEST_F(ManagerWindows, ChestsThatComeTogetherCountOneAfterTheOther) {
    Set("Wren", 1, 2);
    std::vector<RewardPtr> chests;
    for (const int cards : {1, 2, 4}) {
        const auto chest = std::make_shared<ChestReward>(ChestReward::EmptyChest);
        chest->AdditionalRewards = {std::make_shared<ManagersCardReward>(DbEntityId("Wren"), cards)};
        chests.push_back(chest);
    }
    // The task is kept because it ends only after the chests have been opened; the test waits for
    // it at the end.
    const Task<> shown = _game.Get<FinanceProcessor>().ProcessAsync(std::make_shared<PackReward>(chests));
    EXPECT_EQ(Manager().GetValue<CCardCount>(), 9);
    // The bars must go on from the numbers of the moment of granting, 2/8 to 3/8 and so on, and
    // not from the 1 card of level 2 that is set here.
    Set("Wren", 2, 1); // trained before the first one opens

    const std::string bar = "OpenChestView/../_sliderWidget";
    for (const auto& [before, after] : {std::pair("2/8", "3/8"), {"3/8", "5/8"}, {"5/8", "Cards ready"}}) {
        _game.TapSoon("OpenChestView/../_btBegin");
        _game.RunUntil([&] { return _game.IsShown(bar); });
        EXPECT_EQ(_game.Text(bar), before);
        _game.Run(1.5);
        EXPECT_EQ(_game.Text(bar), after);
        _game.TapSoon("OpenChestView/../_btContinue");
    }
    _game.RunUntil(shown);
}

// The same reward is granted twice, one level each time. From 0 to 1 it introduces the manager,
// from 1 to 2 it announces the level.
TEST_F(ManagerWindows, ALevelThatIsGivenIsAnnounced) {
    const auto reward = std::make_shared<ManagersLevelReward>();
    reward->Id = DbEntityId("Wren");
    reward->LvlCount = 1;
    for (const char* title : {"A new face", "Level 2"}) {
        const Task<> grant = _game.Get<FinanceProcessor>().ProcessAsync(RewardPtr(reward));
        _game.Run(2);
        EXPECT_EQ(_game.Text("GetRewardsView/../Title"), title);
        _game.TapSoon("GetRewardsView/../Take");
        // The grant ends after Take has been tapped, so waiting for it earlier would not return.
        _game.RunUntil(grant);
    }
    // Left by the second grant: x2 belongs to level 1 and x3 to level 2.
    EXPECT_EQ(_game.Text("GetRewardsView/../_txtDescEx"),
        R"(<sprite name="soft">x2 <sprite name="arrow"> <sprite name="soft">x3)");
}

// Builds a small layout of its own, two numbers with an arrow between them, and needs none of the
// fixture's preparations.
TEST(MultiplierContainer, HasItsArrowOnlyBetweenTwoNumbers) {
    RealGame game;
    // Added before Start, so that the template can be found by its name afterwards. The names of
    // the children are those that the checks look up.
    game.AddContent("layouts/Multipliers.json", R"({"object": {
        "name": "Multipliers", "rect": {}, "with": [{"type": "MultiplierContainer"}], "children": [
          {"copy": "Text - Number", "name": "_currentMultiplier", "with": [{"type": "MultiplierWidget", "_text": "."}]},
          {"name": "_multiplierArrow", "rect": {}},
          {"copy": "Text - Number", "name": "_nextMultiplier", "with": [{"type": "MultiplierWidget", "_text": "."}]}]}})");
    game.Start();
    const auto container =
        Copy(Assets::Get<Template>("Multipliers"), &game.Get<UIRootView>().MainLayer())->Find<MultiplierContainer>();
    // Updates the container and returns what is visible, in the order current, arrow, next. An
    // empty optional stands for a missing number.
    const auto shown = [&](std::optional<int> current, std::optional<int> next) {
        container->UpdateView(current, next);
        return std::array{
            game.IsShown("_currentMultiplier"), game.IsShown("_multiplierArrow"), game.IsShown("_nextMultiplier")};
    };
    // With one number missing the arrow goes too, whichever side it is.
    EXPECT_THAT(shown(2, {}), ElementsAre(true, false, false));
    EXPECT_THAT(shown({}, 2), ElementsAre(false, false, true));
    EXPECT_THAT(shown(2, 30), ElementsAre(true, true, true));
    EXPECT_EQ(game.Text("_nextMultiplier"), "<sprite name=soft>x30");
}

} // namespace
