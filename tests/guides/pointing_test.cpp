/*
 * Checks that arrows, camera flights, input locks and presses lead a player to the right spot and
 * leave nothing locked or pointing afterwards. Typically a press action is begun, the test works
 * out where its button or arrow is on the screen, taps there and asks whether the task has ended.
 * Positions go from the world to the screen through the camera that draws the object, so a tap
 * depends on where the camera stands at that moment. Two tests quit the fixture's game to start it
 * again in their own way, and one runs a game of its own.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/model/children.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/scene/template.h"
#include "framework/helpers/ui_extensions.h"
#include "game/missions/mission_change_controller.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/actions/follow_object_action.h"
#include "guides/actions/input_actions.h"
#include "guides/actions/press_actions.h"
#include "guides/guided_game.h"
#include "guides/pointing/guide_anchors.h"
#include "harness/players/buyer.h"
#include "harness/shipped.h"
#include "hud/settings/settings_screen.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "ui/effects/ui_material_replace.h"

using namespace Client;
using namespace Engine;
using namespace testing;
using enum TutorialObject;
using Side = TutorialArrowSide;

namespace {

class Pointing : public GuidedGame {
protected:
    using GuidedGame::GuidedGame;

    // Uses the camera that belongs to the object, so the same call works for parts of the UI and
    // for things on the island.
    static Vec2 Seen(const std::string& name) {
        const SceneObject& object = ByName::One(name);
        return Vec2(UIExtensions::CameraOf(object).WorldToScreen(object.Tm().Position()));
    }
    // Takes a name or a screen point and taps that point even if a lock or a window covers it,
    // which is how tests show that a tap is held back. The short run lets the press react before
    // the caller looks.
    void TapAt(const TouchTarget& target) { // whatever lies over it
        Game.Tap(target.Point());
        Game.Run(0.15);
    }

    // As a player who sees only the arrow.
    void FollowArrowTo(TutorialObject anchor) {
        SCOPED_TRACE(Enums::Name(anchor));
        const Task<> press = Begin<PressButtonAction>(anchor, Side::Top);
        Game.RunUntil(IsArrowShown, 3);
        // Screen y grows upwards, so this is 8 below the tip: an arrow at the top points down, and
        // the tap should land on the button and not on its very edge.
        Game.Tap(Seen("_arrowRoot") - Vec2(0, 8));
        Game.RunUntil(press, 1);
        // A press may open or close a window; its animation has to be over before the next anchor
        // is looked for or the stack is counted.
        Game.RunUntil(Screens().WaitForAllAnimAsync());
    }
    void BuyShredder() {
        // The popup stands on the island, so the camera has to go there before the arrow can be
        // tapped on the screen.
        Do<FocusOnBuildingObjectAction>(Id("Shredder_01"), 0.2f, false);
        FollowArrowTo(BuyShredderPopup);
        // ASSERT_TRUE leaves only this helper. The calling test is marked as failed but goes on.
        ASSERT_TRUE(Game.Slot("Shredder_01").Has<COpened>());
    }
    // Compares the camera's target with the object's place plus the offset, allowing 0.2 units of
    // error.
    bool IsCameraOn(const std::string& name, Vec3 offset = {}) {
        return Game.Get<CameraMove>().GetDistanceToTarget(ByName::One(name).Tm().Position() + offset) < 0.2f;
    }
};

TEST_F(Pointing, ArrowsLeadIntoAndOutOfEveryWindow) {
    BuyShredder();
    SetCoins(100'000);
    // Each list follows the order in which a player would press. It ends with a closing button, so
    // that only the main screen is left on the stack. Where the slot is nullptr, the first anchor
    // itself opens the window.
    const std::vector<std::pair<const char*, std::vector<TutorialObject>>> visits{
        {"Sector_01", {BuyTrapButton, UpgradeTrapButton, CloseOceanButton}},
        {"Boats", {BuyTransporterButton, UpgradeTransporterButton, CloseTransportButton}},
        {"Shredder_01", {BuildingUpgradeButton, BuildingUpgradeIncomeButton, BuildingUpgradeTimeButton,
                            BuildingManagerButton, CloseManagerUpgradeButton, CloseBuildingButton}},
        {nullptr, {WorkersButton, FirstManager, CloseManagerUpgradeButton, CloseManagersButton}},
        {nullptr, {ManagersListButton, CloseManagersButton, DealsButton, CloseOrdersButton}}};
    for (const auto& [slot, anchors] : visits) {
        if (slot) Do<ExecuteSlotClickAction>(Id(slot));
        for (const TutorialObject anchor : anchors) FollowArrowTo(anchor);
        EXPECT_EQ(Screens().Stack().size(), 1u);
    }
    // Kept out of the list because its window is left open here, so the stack is not back to one.
    Do<ExecuteSlotClickAction>(Id("Warehouse"));
    FollowArrowTo(UpgradeWarehouseButton);
    EXPECT_EQ(Game.Slot("Shredder_01").GetValue<CLevelIncome>(), 3);
    EXPECT_FALSE(IsLocked() || IsArrowShown());
}

TEST_F(Pointing, APressCountsOnlyTapsOnItsButton) {
    BuyShredder();
    SetCoins(100'000);
    Do<ExecuteSlotClickAction>(Id("Shredder_01"));
    // Zero presses are already done when the action starts, so it has to end without a tap;
    // otherwise Do would wait in vain.
    Do<PressButtonAction>(BuildingUpgradeIncomeButton, std::nullopt, std::nullopt, 0);

    const Task<> press = Begin<PressButtonAction>(BuildingUpgradeIncomeButton, std::nullopt, std::nullopt, 2);
    // Neither the closing button nor the neighbouring upgrade is the button asked for, so these
    // taps must neither count nor get through.
    for (int i = 0; i < 20; ++i) { // however long the player goes on with them
        TapAt("BuildingUpgradeView/../Close");
        TapAt("_timeUpgrade/../_btHold");
    }
    TapAt("_incomeUpgrade/../_btHold");
    // One of the two presses is still owed. No side was given, so there must be no arrow either.
    EXPECT_FALSE(press.HasEnded() || IsArrowShown());
    TapAt("_incomeUpgrade/../_btHold");
    EXPECT_TRUE(press.HasEnded());
    EXPECT_EQ(Game.Slot("Shredder_01").GetValue<CLevelIncome>(), 3);
    // The main screen and the shredder's window: none of the twenty taps on Close has closed it.
    EXPECT_EQ(Screens().Stack().size(), 2u);
}

TEST_F(Pointing, BuildingsAndMovingVehiclesArePressedWhereTheyAreSeen) {
    SetFirstTrap();
    BuyShredder();
    for (const std::string id : {"Shredder_01", "Sector_01", "Warehouse", "Boats@0"}) {
        SCOPED_TRACE(id);
        const Task<> press = Begin<PressObjectAction>(id, 1, true);
        const std::string body = id == "Boats@0" ? "Boats@0/_clickHandlerInfo" : id + "/../_clickHandlerInfo";
        const Transform& place = ByName::One(body).Tm();
        const Vec3 before = place.Position();
        // place is a live reference and before a copy, so this waits until the boat is more than 2
        // units from where it was when the press began.
        if (id == "Boats@0") Game.RunUntil([&] { return glm::distance(place.Position(), before) > 2; });
        // Lets a flight of the camera end first, so that it does not compete with the target set
        // next.
        Game.RunUntil([&] { return !Game.Get<CameraMove>().IsMoved(); }, 1); // which may be fetching it
        Game.Get<CameraMove>().SetTarget(place.Position());
        Game.Run(0.1);
        // The arrow has to be there before the tap and gone after it, for standing buildings and
        // for the moving boat alike.
        EXPECT_TRUE(Is3dArrowShown());
        TapAt(body);
        EXPECT_TRUE(press.HasEnded());
        EXPECT_FALSE(Is3dArrowShown());
        EXPECT_EQ(Screens().Stack().size(), 2u);
        // The next round expects two screens again, so this window has to go first.
        Do<CloseViewAction>();
    }
}

TEST_F(Pointing, AFingerThatIsStillDownCannotDragTheTargetAway) {
    Game.Get<CameraZoom>().SetZoom(0);
    Do<FocusOnBuildingObjectAction>(Id("Shredder_01"), 0.f, false);
    Game.Run(0.2);
    // The finger goes down before the action begins, so the drag is already under way when input
    // gets locked.
    Game.Press(Vec2(40, 900));
    const Task<> press = Begin<PressButtonAction>(BuyShredderPopup, Side::Top);
    for (int step = 1; step <= 20; ++step) {
        // Twenty steps of (23, -30) take the finger from (40, 900) to (500, 300), a drag that
        // would carry the island a long way if it still moved the camera.
        Game.Touch.Move(0, Vec2(40, 900) + Vec2(23, -30) * static_cast<float>(step));
        Game.Run(0.02);
    }
    Game.Lift();
    Game.Run(4);
    const Vec2 tip = Seen("_arrowRoot");
    // The screen is 540 by 1170. A tip outside it could not be tapped by a player, so the test
    // stops here.
    ASSERT_TRUE(tip.x > 0 && tip.x < 540 && tip.y > 0 && tip.y < 1170);
    TapAt(tip);
    EXPECT_TRUE(press.HasEnded() && Game.Slot("Shredder_01").Has<COpened>());
}

TEST_F(Pointing, APressGivesUpWhatNobodyCanReach) {
    const auto givesUp = [&](const Task<>& press) {
        Game.RunUntil(press, 4);
        // Exactly one error for each press, and taking it leaves the list ready for the second
        // case.
        EXPECT_THAT(Game.TakeErrors(), ElementsAre(StartsWith("[Tutorial] Nobody can press")));
        EXPECT_FALSE(IsLocked() || IsArrowShown());
    };
    givesUp(Begin<PressButtonAction>(BuyTrapButton, Side::Top)); // its window is closed
    // The button still exists and its screen is open, but it now lies far below the visible area.
    // This is the other way of being out of reach.
    ByName::One("MainView/../Map/Button").Tm().SetLocalPosition({0, -2000, 0});
    givesUp(Begin<PressButtonAction>(MapButton, Side::Top));
}

TEST_F(Pointing, APressTakesItsOpeningBackFromAnotherLock) {
    const Task<> press = Begin<PressButtonAction>(MapButton, std::nullopt);
    auto& locker = Game.Get<ScreenLocker>();
    // The second lock has an opening of its own, for the buy button. Once it is gone, the press
    // that is still waiting must have its own button open again.
    locker.LockScreen(ScreenLockTag("Other"), ByName::One("Shredder_01/../_buyButton"));
    locker.UnlockScreen(ScreenLockTag("Other"));
    Game.Run(0.1);
    TapAt("MainView/../Map/Button");
    EXPECT_TRUE(press.HasEnded());
}

TEST_F(Pointing, EveryBuildingOfEveryIslandIsPressedWhereTheArrowHasItsTip) {
    // SetUp has already started a game; it has to be quit before StartForBuyer can start one in
    // its own way.
    Game.Quit();
    StartForBuyer(Game, 1);
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        const Buyer buyer;
        // A purchase may put further things on sale, so passes are repeated until one buys
        // nothing. std::exchange returns the flag of the last pass and clears it for the next.
        for (bool hasBought = true; std::exchange(hasBought, false); Game.Run(0.05)) {
            for (const Buyer::Purchase& purchase : buyer.OnSale()) {
                if (purchase.What != "opening" && purchase.What != "trap") continue;
                // The price is handed over just before buying, so the loop never depends on what
                // the island earns.
                Game.Give(GameResourceId::SoftCurrency, purchase.Coins);
                purchase.Make();
                hasBought = true;
            }
        }
        Game.Run(2);
        Game.RunUntil(Screens().WaitForAllAnimAsync());
        Game.Get<CameraZoom>().SetZoom(0);
        for (const Entity& building : Game.Mission().AllOf<CBuilding>()) {
            // Only buildings with a production or a sector type are pressed; others are passed
            // over.
            if (!building.Has<CBuildingProdType>() && !building.Has<CBuildingSectorType>()) continue;
            const std::string slot = ToText(GetBuildingSlotDef(building)->SlotId);
            SCOPED_TRACE(island + (": " + slot));
            const Task<> press = Begin<PressObjectAction>(slot, 1, true);
            Game.Run(0.7);
            // The arrow's place may fall outside the screen when seen from this near. The clamp
            // moves it to within 5 of the edge, so (600, 300) becomes (535, 300).
            TapAt(glm::clamp(Seen("TutorialArrow3D"), Vec2(5), Vec2(535, 1165))); // from close up
            // Asserted because a press that is still waiting, or a window too many, would spoil
            // the round of every building after it.
            ASSERT_TRUE(press.HasEnded());
            ASSERT_EQ(Screens().Stack().size(), 2u);
            Do<CloseViewAction>();
        }
    }
}

TEST(IslandArrow, StandsBesideEveryPriceWithItsTipOnThePlot) {
    RealGame game({.Language = "Russian"}); // with the longer names
    StartForBuyer(game, 1);
    const auto seen = [](Vec3 place) { return Vec2(Camera::Main()->WorldToScreen(place)); };
    for (const int number : Shipped::Islands) {
        const DbEntityId island(std::to_string(number));
        // After the start the game is already on island 1, so only the later ones need a change of
        // mission.
        if (number > 1) game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(island));
        for (const Entity& plot : game.Mission().AllOf<CBuildingProdType>()) {
            const DbEntityId slot = GetBuildingSlotDef(plot)->SlotId;
            game.LookAt(slot.Id());
            game.RunUntil(game.Get<GuideRunner>().RunAsync(std::make_shared<Show3dArrowAction>(slot)));
            game.Run(0.7);
            // Corners 0 and 2 lie diagonally opposite each other, which is enough to describe the
            // card as a box on the screen.
            const auto corners = RectTransform::Of(ByName::One(slot.Id() + "/../Price tag/../Card")).WorldCorners();
            const Vec2 low = seen(corners[0]), high = seen(corners[2]);
            // glm::clamp needs low not to exceed high. A card seen mirrored or without width would
            // make the check below worthless.
            ASSERT_GT(high.x, low.x + 50);
            const auto arrow = ByName::One("TutorialArrow3D").FindBelow<MeshRenderer>()[0];
            bool touches = false;
            // Nine steps of 0.1 seconds look at the arrow through most of a second of its
            // movement.
            for (int step = 0; step < 9; ++step) { // it sways
                game.Run(0.1);
                for (const Vertex& vertex : arrow->Mesh()->Mesh().Triangles().Vertices) {
                    const Vec2 place = seen(arrow->Tm().ToWorld(vertex.Position));
                    // A point lies on the card exactly when the clamp leaves it unchanged. For a
                    // card from (100, 100) to (200, 160), (150, 120) stays as it is and touches,
                    // while (220, 120) becomes (200, 120) and does not.
                    touches |= glm::clamp(place, low, high) == place;
                }
            }
            EXPECT_FALSE(touches) << number << ": " << slot.Id();

            game.Give(GameResourceId::SoftCurrency, CostOf(plot.GetValue<CPurchasePrice>()));
            // The origin of the arrow is its tip, so a tap there has to hit the plot and buy it
            // with the coins just given.
            game.Tap(seen(ByName::One("TutorialArrow3D").Tm().Position()));
            game.Run(0.5);
            EXPECT_TRUE(plot.Has<COpened>()) << number << ": " << slot.Id();
        }
    }
}

TEST_F(Pointing, LayoutsNumberTheirAnchorsAndMarkWhereArrowsAim) {
    Game.Quit();
    // Added between Quit and Start, so that the game finds the layout when it loads its content.
    Game.AddContent("layouts/Anchors.json",
        R"({ "object": { "name": "Anchors", "layer": "UI", "rect": { "fill": true }, "children": [
        { "name": "First", "rect": { "size": [200, 200] },
          "with": [{ "type": "TutorialObjectRef", "_id": "Planter", "_forObject": true, "_objectNumber": 1 }] },
        { "name": "Second", "rect": { "size": [200, 200], "pos": [0, 400] },
          "with": [{ "type": "TutorialObjectRef", "_id": "Planter", "_forObject": true, "_objectNumber": 2 }],
          "children": [{ "name": "Aim", "rect": { "pos": [60, 30] }, "with": [{ "type": "TutorialArrowRef" }] }] }] } })");
    Game.Start();
    Copy(Assets::Get<Template>("Anchors"), &ByName::One("_systemLayer").Tm());
    Game.Run(0.1);

    Do<ShowArrowAction>(Planter, Side::Left, 2);
    // Second has a child with a TutorialArrowRef, and the tip goes there although Side::Left was
    // asked for.
    EXPECT_LT(glm::distance(Seen("_arrowRoot"), Seen("Anchors/Second/Aim")), 1);
    EXPECT_EQ(Game.Get<GuideAnchors>().FindObject(Planter, 1)->Object().Name(), "First");
    // Both anchors carry a number, so a search without one finds neither. It accounts for the
    // single error counted next.
    EXPECT_FALSE(Game.Get<GuideAnchors>().FindObject(Planter));
    EXPECT_THAT(Game.TakeErrors(), SizeIs(1));
}

TEST_F(Pointing, LeadsToTheManagerWhoCanBePromoted) {
    BuyShredder();
    // Nobody can be promoted yet, so the action refuses to start and must not leave its lock
    // behind.
    EXPECT_THROW(Do<PressBuildingToUpgradeManagerAction>(), ArgumentError);
    EXPECT_FALSE(IsLocked());

    Entity& wren = *GetManager(Game.Mission(), Id("Wren"));
    // A promotion needs cards and currency, so the manager gets a level and plenty of both.
    wren.Set<CManagerLevel>(1);
    wren.Set<CCardCount>(100);
    Game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 10'000);
    // Looks away from the shredder on purpose, so that the action has to lead the player there.
    Do<FocusOnBuildingObjectAction>(Id("Sector_01"), 0.f, false);
    const Task<> press = Begin<PressBuildingToUpgradeManagerAction>();
    Game.RunUntil(Is3dArrowShown);
    TapAt("Shredder_01/../_clickHandlerInfo");
    EXPECT_TRUE(press.HasEnded() && Game.IsShown("BuildingUpgradeView"));
}

TEST_F(Pointing, TheArrowTouchesTheEdgeOfItsSide) {
    const SceneObject& button = ByName::One("MainView/../Map/Button");
    const auto box = UIExtensions::GetOverlayRectByWorld(RectTransform::Of(button), UIExtensions::CameraOf(button));
    const Vec2 middle = box.Center();
    // The tip belongs in the middle of the chosen edge. y grows upwards, so Top goes with Max.y
    // and Bottom with Min.y.
    for (const auto& [side, tip] :
        {std::pair(Side::Left, Vec2(box.Min.x, middle.y)), {Side::Top, {middle.x, box.Max.y}},
            {Side::Right, {box.Max.x, middle.y}}, {Side::Bottom, {middle.x, box.Min.y}}}) {
        Do<ShowArrowAction>(MapButton, side);
        EXPECT_LT(glm::distance(Seen("_arrowRoot"), tip), 1);
        // Each side has its own view of the arrow. The object two levels above the picture found
        // carries the name of the side, which shows that the right view is in use.
        EXPECT_EQ(ByName::One("_sideView/../Picture").Tm().Parent()->Parent()->Object().Name(), Enums::Name(side));
        // The arrow lies next to its button or over it and must not swallow touches meant for it.
        EXPECT_TRUE(Game.CanTouch(button));
    }
    EXPECT_EQ(Game.Find<Canvas>("TutorialArrowView")->Order(), 100);

    Do<ShowArrowAction>(BuyShredderPopup, Side::Left, 0, TutorialArrowLayer::UnderUI);
    // This anchor has a place of its own for the tip, which wins over the edge of the side. Under
    // the UI the canvas order changes from 100 to -100.
    EXPECT_LT(glm::distance(Seen("_arrowRoot"), Seen("Shredder_01/../_buyButton/Arrow tip")), 1);
    EXPECT_EQ(Game.Find<Canvas>("TutorialArrowView")->Order(), -100);

    Do<Show3dArrowAction>(Id("Shredder_01"));
    EXPECT_TRUE(Is3dArrowShown());
    // One action takes away both kinds of arrow.
    Do<HideArrowAction>();
    EXPECT_FALSE(IsArrowShown() || Is3dArrowShown());
}

TEST_F(Pointing, LockedInputGreysTheButtonsAndTheShredder) {
    const auto isGrey = [&](const char* name) { return Game.Find<UIMaterialReplace>(name)->IsReplaced(); };
    Do<LockInputAction>(true);
    EXPECT_TRUE(IsLocked() && isGrey("MainView/../Map/Button") && isGrey("Shredder_01/../_buyButton"));
    EXPECT_FALSE(Game.IsShown("Shredder_01/../_closedEnoughRoot"));

    // These two make exceptions while the lock stays in force; it is lifted only further below.
    Do<EnableButtonAction>(MapButton);
    Do<EnableBuyBuildingAction>("Shredder_01");
    EXPECT_FALSE(isGrey("MainView/../Map/Button"));
    EXPECT_TRUE(Game.IsShown("Shredder_01/../_closedEnoughRoot"));
    Do<DisableButtonAction>(MapButton);
    EXPECT_TRUE(isGrey("MainView/../Map/Button"));

    EXPECT_FALSE(isGrey("SettingsView/../Close")) << "copies of what is hidden would stay grey for good";
    Do<ShowViewAction>(std::cref(typeid(SettingsScreen)));
    // A view that opens under the lock has to turn grey then, since it was left alone while
    // hidden.
    EXPECT_TRUE(isGrey("SettingsView/../Close"));

    Do<LockInputAction>(false);
    // Unlocking has to undo the grey of the button disabled one by one and of the view that opened
    // later, too.
    EXPECT_FALSE(IsLocked() || isGrey("MainView/../Map/Button") || isGrey("SettingsView/../Close"));
}

TEST_F(Pointing, TheCameraFliesAndFollows) {
    SetFirstTrap();
    Game.Run(2);
    // Gives the camera room beyond its usual bounds, so that they don't stop it short of a target.
    Game.Get<CameraBounds>().SetSlack(100);
    const Task<> flight = Begin<FocusOnBuildingObjectAction>(Id("Shredder_01"), 0.5f, true);
    // Checked before the game runs another frame: the lock is there as soon as the flight begins.
    EXPECT_TRUE(IsLocked());
    Game.RunUntil(flight);
    // With true as the last argument the camera comes to rest at an offset of (-3, 0, -3) from the
    // building.
    EXPECT_TRUE(IsCameraOn("Shredder_01", {-3, 0, -3}));

    Do<FocusOnTransformAction>(Engine::Ref(ByName::One("Warehouse").Tm()), 0.2f);
    EXPECT_TRUE(IsCameraOn("Warehouse"));
    Do<FocusOnGatheringPointAction>(0, 0.2f);
    EXPECT_TRUE(IsCameraOn("Sector_01", {-3.25f, 0, 0.57f}));
    Do<FocusOnTransporterObjectAction>(Id("Carts@0"), 0.2f);
    EXPECT_TRUE(IsCameraOn("Carts@0"));
    Do<FocusOnGathererAction>(0, 0.2f);
    // The gatherer walks about, so it is only checked that the camera is within 5 units of its
    // sector.
    EXPECT_LT(Game.Get<CameraMove>().GetDistanceToTarget(ByName::One("Sector_01").Tm().Position()), 5);

    // Following ends when the object reaches the given state, so both calls rely on the trap
    // bought above, which sets things moving.
    Do<FollowObjectAction>(Id("Gatherer@0"), GathererState::Unloading);
    Do<FollowObjectAction>(Id("Boats@0"), TransporterState::UnloadResources);
    EXPECT_TRUE(IsCameraOn("Boats@0/_clickHandlerInfo"));
    Do<ExecuteTransporterClickAction>(Id("Boats@0"));
    ASSERT_TRUE(Game.IsShown("TransportUpgradeView"));
    EXPECT_FALSE(TouchTarget("TransportUpgradeView").IsAtFirstSight()) << "the player has asked for it";
    EXPECT_FALSE(IsLocked());
}

TEST_F(Pointing, FollowingEndsWhenItsObjectIsGone) {
    const Task<> following = Begin<FollowObjectAction>(Id("Carts@4"), TransporterState::Pause);
    Game.Run(2);
    EXPECT_TRUE(IsLocked());
    // The cart does not reach the state waited for, so it is its destruction that has to end the
    // action and free the input.
    DestroyNow(ByName::One("Carts@4"));
    Game.RunUntil(following, 1);
    EXPECT_FALSE(IsLocked());
}

TEST_F(Pointing, FollowingWaitsForNothingForGood) {
    const Task<> following = Begin<FollowObjectAction>(Id("Boats@0"), TransporterState::Pause);
    // No trap has been bought, so the boat stays where it is and the state never comes. The action
    // has to give up by itself within 6 seconds.
    Game.RunUntil(following, 6);
    EXPECT_FALSE(IsLocked());
}

TEST_F(Pointing, WhatIsMissingIsLoggedAndLocksNothing) {
    // Runs an action that can't find its object. It has to end within a second, log the line,
    // among others perhaps, and leave the input free.
    const auto logs = [&](const Task<>& action, const std::string& line) {
        Game.RunUntil(action, 1);
        EXPECT_THAT(Game.TakeErrors(), Contains(line));
        EXPECT_FALSE(IsLocked()) << line;
    };
    logs(Begin<PressButtonAction>(Planter, Side::Top, 2), "Cannot find tutorial object Planter #2");
    logs(Begin<ShowArrowAction>(Planter, Side::Top), "[Tutorial] Cannot find tutorial object with id=Planter");
    logs(Begin<DisableButtonAction>(Planter), "[Tutorial] Cannot find button object with id=Planter");
    logs(Begin<PressObjectAction>("Moon", 1, true), "Cant find transform for DbEntityId = Moon");
    logs(Begin<PressObjectAction>("Carts@4", 1, true), "Cannot find BoxCollider in object /Works/Harbour/Carts@4");
    logs(Begin<Show3dArrowAction>(Id("Moon")), "No visual entity for entityId Moon");
    logs(Begin<FocusOnBuildingObjectAction>(Id("Moon"), 1.f, false), "No visual entity for entityId Moon");
    logs(Begin<FocusOnGathererAction>(99, 1.f), "Can't find gatherer with number: 99");
    logs(Begin<FocusOnGatheringPointAction>(99, 1.f), "Can't find gathering point with number: 99");
    logs(Begin<ExecuteSlotClickAction>(Id("Moon")), "No component VBuildingSlot for visEntity Moon");

    // Has to end as well when there is nothing to close; if it waited for a window, Do would not
    // return.
    Do<CloseViewAction>(); // no window is open
    Do<FollowObjectAction>(Id("Moon"), GathererState::Idle);
    EXPECT_THROW(Do<PressObjectAction>("", 1, true), ArgumentError);
    EXPECT_FALSE(IsLocked());
}

// The parameter picks how the pending actions end: true restarts the mission, false cancels their
// token.
class WaysOut : public Pointing, public WithParamInterface<bool> {};

TEST_P(WaysOut, LeaveNoLockAndNoArrow) {
    Entity& wren = *GetManager(Game.Mission(), Id("Wren"));
    wren.Set<CManagerLevel>(1);
    wren.Set<CCardCount>(100);
    Game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 10'000);
    // Comes before the actions, because their locks would keep the purchase from being tapped.
    BuyShredder();

    // Five actions pending together share the lock and the arrows, so each has to give back its
    // own part. The flight takes 100 seconds and is sure to be under way when the end comes.
    std::vector<Task<>> actions{Begin<PressButtonAction>(MapButton, Side::Top),
        Begin<PressObjectAction>("Warehouse", 1, true),
        Begin<FollowObjectAction>(Id("Boats@0"), TransporterState::Pause), Begin<PressBuildingToUpgradeManagerAction>(),
        Begin<FocusOnBuildingObjectAction>(Id("Warehouse"), 100.f, false)};
    Game.Run(0.1);
    // Without this the checks at the end would also pass if nothing had ever been locked or shown.
    ASSERT_TRUE(IsLocked() && IsArrowShown() && Is3dArrowShown());

    if (GetParam())
        Game.RunUntil(Game.Get<MissionChangeController>().RestartGameAsync());
    else
        Wanted.Cancel();
    Game.Run(0.5);
    // Both ways have to reach the awaiting code as Cancelled and not as a normal end, or a guide
    // would go on to its next step.
    for (const Task<>& action : actions) EXPECT_THROW(action.Result(), Cancelled);
    EXPECT_FALSE(IsLocked() || IsArrowShown() || Is3dArrowShown());
    EXPECT_TRUE(Game.CanTouch("MainView/../Map/Button"));
}

INSTANTIATE_TEST_SUITE_P(
    Guides, WaysOut, Bool(), [](const auto& way) { return way.param ? "MissionChange" : "Cancel"; });

} // namespace
