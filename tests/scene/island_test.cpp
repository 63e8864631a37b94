/*
 * Drives plots, machines and windows mostly by finger: the tests tap, drag and pinch at scene
 * paths, let a little time run, and then check components, what is shown, and the count of sparks.
 * The fixture leaves starting to the tests, since one has to add bindings before it. SetCoins,
 * Open and AddLevels run the game for a moment, so that the views can follow before the next
 * check. Restart serves to tell what is remembered from what belongs to a passing moment.
 */
#include "base/services/container.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/app.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/text/texts.h"
#include "game/missions/mission_change_controller.h"
#include "harness/real_game.h"
#include "hud/settings/settings_screen.h"
#include "quests/screens/quests_journal_screen.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "scene/floor.h"
#include "scene/views/buildings/building_windows.h"
#include "scene/views/buildings/buildings_view_factory.h"
#include "scene/views/buildings/opening/buy_popup_view.h"
#include "scene/views/buildings/opening/opened_view_object.h"
#include "scene/views/buildings/workers_skin_randomization.h"
#include "scene/views/visual_components.h"
#include "ui/buttons/ui_button.h"
#include "ui/dialog/show_dialog.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/screen_manager.h"

#include <gmock/gmock.h>

#include <set>

using namespace Client;
using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Stands for the window of a mark, and covers nothing.
template <class Mark> struct BareWindow : UIScreenOf<UpgradeArgs>, Mark {
    using UIScreenOf<UpgradeArgs>::Arguments;
    Task<> ShowAsync() override { return {}; }
    Task<> HideAsync() override { return {}; }
};

class Island : public testing::Test {
protected:
    void SetCoins(const BigInt& amount) {
        _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, amount);
        _game.Run(0.1);
    }
    // Buys by finger, so the camera goes to the plot first to bring the button into view. The
    // caller has to see to the coins and conditions; a purchase that is refused is not reported
    // here.
    void Open(const std::string& slot) {
        _game.LookAt(slot);
        _game.Tap(slot + "/../_buyButton");
        _game.Run(0.1);
    }
    void AddLevels(const std::string& slot, int count) {
        _game.Get<BuildingUpgradeProcessor>().AddUpgrades(BuildingUpgradeType::Income, _game.Slot(slot), count);
        _game.Run(0.2);
    }
    bool CanBuy(const std::string& slot) { return _game.Find<UIButton>(slot + "/../_buyButton")->Interactable(); }
    void ExpectPriceOnlyWhenAsked(const std::string& slot) {
        const std::string button = slot + "/../_buyButton";
        EXPECT_FALSE(_game.IsShown(button)) << slot;
        _game.LookAt(slot);
        _game.Tap(slot + "/../_clickHandlerOpen");
        // The tag must outlast a change of the purse, so one coin is added while the price is
        // open.
        SetCoins(_game.Coins() + 1);
        EXPECT_TRUE(_game.IsShown(button)) << slot;
        EXPECT_FALSE(CanBuy(slot));
        EXPECT_FALSE(_game.Slot(slot).Has<COpened>());

        // Moving the view ends the asking, so the price goes again. Drag leaves the finger down,
        // hence the Lift.
        _game.Drag({270, 900}, {270, 700});
        _game.Lift();
        EXPECT_FALSE(_game.IsShown(button)) << slot;
    }
    int Sparks(const std::string& name) { return _game.Find<ParticleSystem>(name)->Count(); }

    // For what the real tables do not have.
    BuildingDefinition& Kind(const std::string& slot) {
        // The definition is shared, so a change reaches whatever slot points to the same one. It
        // needs a running game, as the slot is looked up by its entity.
        return const_cast<BuildingDefinition&>(*GetBuildingSlotDef(_game.Slot(slot))->Building());
    }

    RealGame _game;
};

TEST_F(Island, APlotShowsItsPriceAndIsBoughtByATap) {
    _game.Start();
    _game.LookAt("Press_01");
    _game.Picture("island-closed");
    const BigInt press = CostOf(_game.Slot("Press_01").GetValue<CPurchasePrice>());
    const BigInt melting = CostOf(_game.Slot("Melting_01").GetValue<CPurchasePrice>());
    EXPECT_EQ(_game.Text("Shredder_01/../_txCost"), "FREE");
    EXPECT_THAT(_game.Text("Press_01/../_txCost"), HasSubstr(Text::Format("{0}", press)));
    EXPECT_FALSE(CanBuy("Press_01"));
    _game.Tap("Press_01/../_buyButton");
    EXPECT_FALSE(_game.Slot("Press_01").Has<COpened>());

    // Enough for both, so the purse cannot be what holds Melting_01 back. Once the press is paid,
    // exactly the price of Melting_01 must be left: with prices of 300 and 500, a purse of 800
    // falls to 500.
    SetCoins(press + melting);
    EXPECT_TRUE(CanBuy("Press_01"));
    EXPECT_TRUE(_game.IsShown("Press_01/../_closedEnoughRoot"));
    EXPECT_FALSE(CanBuy("Melting_01")) << "the shredder that feeds it is closed";

    Open("Press_01");
    EXPECT_EQ(_game.Coins(), melting);
    EXPECT_TRUE(_game.IsShown("Press_01/../Machine"));
    EXPECT_FALSE(_game.IsShown("Press_01/../_buyButton"));
    EXPECT_GT(Sparks("Press_01/../_openParticles"), 0);
    _game.Run(0.35);
    _game.Picture("island-opening");

    _game.LookAt("Shredder_01");
    _game.Tap("Shredder_01/../_clickHandlerOpen");
    _game.Run(2);
    EXPECT_TRUE(CanBuy("Melting_01"));
    _game.Picture("island-open");

    _game.Restart();
    EXPECT_TRUE(_game.IsShown("Press_01/../Machine"));
    EXPECT_EQ(Sparks("Press_01/../_openParticles"), 0);
}

TEST_F(Island, PriceTagsFollowTheLanguageAndHaveRoomForIt) {
    _game.Start();
    Texts::SetLanguage("Russian");
    _game.Run(0.1);
    EXPECT_EQ(_game.Text("Shredder_01/../_txCost"), Texts::Find("Finance/Free"));
    _game.LookAt("Press_01");

    const auto name = _game.Find<Label>("Press_01/../Card/Name");
    name->SetText(*Texts::Find("Building/Workshop")); // the longest
    _game.Run(0.1);
    EXPECT_LT(name->Size().x, RectTransform::Of(ByName::One("Press_01/../Card")).Size().x);
    _game.Picture("island-closed-russian");
}

TEST_F(Island, TheNextSectorCanBeBoughtOnceTheLastHasAllItsTraps) {
    _game.Start();
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
    // So much that a sector which cannot be bought is held back by the missing traps and not by
    // the price.
    SetCoins(100'000'000);
    EXPECT_TRUE(_game.IsShown("Sector_02/../_buyButton"));
    ExpectPriceOnlyWhenAsked("Sector_03");
    EXPECT_FALSE(CanBuy("Sector_02"));
    _game.LookAt("Sector_02");
    _game.Picture("island-sector-without-traps");

    // Ends when Sector_01 has no trap left to buy, so the coins set above have to cover them all.
    while (GetChildToBuy(ChildType::GPoint, _game.Slot("Sector_01")))
        _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    _game.LookAt("Sector_02");
    _game.Picture("island-next-sector");
    const auto isPointedAt = [&](const std::string& slot) {
        return bool(_game.Find<BuyPopupViewEcsComponent>(slot)->GetObject(TutorialObject::BuySectorPopup, {}));
    };
    EXPECT_TRUE(isPointedAt("Sector_02"));
    EXPECT_FALSE(isPointedAt("Press_01"));
    // The tap lands on a part of the sector in the scene, not on the price button, and must buy it
    // all the same.
    _game.Tap(TouchTarget("Sector_02/_stanchion").Point());
    _game.Run(0.1);
    EXPECT_TRUE(_game.Slot("Sector_02").Has<COpened>());
    EXPECT_TRUE(_game.IsShown("Sector_03/../_buyButton"));
    EXPECT_FALSE(CanBuy("Sector_03"));

    _game.LookAt("Foundry_01");
    _game.Picture("island-3-closed");
}

TEST_F(Island, TheContentCheckNamesWhatATemplateLacks) {
    _game.Start();
    // Three definitions are spoiled but four faults come out, because the template given to
    // Press_01 lacks two components. ElementsAre also fixes their order and allows no further
    // fault.
    Kind("Shredder_01").VisualSteps[1].BodyName = "Look_9";
    Kind("Press_01").VisualSteps[0].ViewTerm = "Building - Sector";
    Kind("Sector_01").ChildTerm = "Trap - Lost";
    std::vector<std::string> faults;
    CheckWorksTemplates(_game.Get<IDbContext>(), faults);
    EXPECT_THAT(
        faults, ElementsAre(HasSubstr("Trap - Lost"), HasSubstr("has no body 'Look_9'"),
                    HasSubstr("has no TimelineAnimEcsComponent"), HasSubstr("has no GradePerformEcsComponent")));
}

TEST_F(Island, TheTutorialHoldsBackTheLookOfAPlotThatCanBeBought) {
    _game.Start();
    const auto plot = _game.Find<OpenedViewObject>("Shredder_01");
    // Shredder_01 is free, so it could be bought from the start, and the running tutorial is what
    // keeps that look from showing.
    plot->SetTutorialRunning(true);
    SetCoins(10);
    EXPECT_FALSE(_game.IsShown("Shredder_01/../_closedEnoughRoot"));
    plot->SetTutorialRunning(false);
    EXPECT_TRUE(_game.IsShown("Shredder_01/../_closedEnoughRoot"));
    EXPECT_FALSE(_game.IsShown("Shredder_01/../_closedNotEnoughRoot"));
}

TEST_F(Island, OfTwoPlotsOfAKindTheDearerShowsItsPriceOnlyWhenAsked) {
    _game.Start();
    auto& melting = const_cast<SlotParamsDefinition&>(*GetBuildingSlotDef(_game.Slot("Melting_01"))->Params);
    // Both plots now point to the same definition, which makes them two of a kind.
    melting.Building = &Kind("Press_01");
    Open("Shredder_01");
    EXPECT_TRUE(_game.IsShown("Press_01/../_buyButton"));
    ExpectPriceOnlyWhenAsked("Melting_01");
}

TEST_F(Island, ABuildingAnswersItsLevels) {
    _game.Start();
    Open("Shredder_01");
    EXPECT_FALSE(_game.IsShown("Shredder_01/../_canUpgradeParent"));
    SetCoins(CostOf(_game.Slot("Shredder_01").GetValue<CBuildingUpgradePrice>()));
    EXPECT_TRUE(_game.IsShown("Shredder_01/../_canUpgradeParent"));

    // Eight levels still keep the first look, and the one added further down brings the second, so
    // the change is checked on both sides of its limit.
    AddLevels("Shredder_01", 8);
    EXPECT_GT(Sparks("Shredder_01/../_upgIncomeVFX"), 0);
    EXPECT_FALSE(_game.IsShown("Shredder_01/../_canUpgradeParent"));
    EXPECT_TRUE(_game.IsShown("Shredder_01/../Look_1"));
    _game.Run(2);
    AddLevels("Shredder_01", 1);
    EXPECT_FALSE(_game.IsShown("Shredder_01/../Look_1"));
    EXPECT_TRUE(_game.IsShown("Shredder_01/../Look_2"));
    // A scale other than 1 shows that the new look is still in motion, 0.2 seconds after the level
    // was added. A longer run before this line could let it settle.
    EXPECT_NE(ByName::One("Shredder_01/../Works").Tm().LocalScale(), Vec3(1));
    _game.Get<CameraZoom>().SetZoom(6);
    ByName::One("Shredder_01/../Manager/_managerSilhouette").SetActive(true);
    SetCoins(1000);
    _game.Picture("island-new-look");

    _game.Restart();
    EXPECT_TRUE(_game.IsShown("Shredder_01/../Look_2"));
    EXPECT_TRUE(_game.IsShown("Shredder_01/../_canUpgradeParent"));
    EXPECT_EQ(Sparks("Shredder_01/../_openParticles"), 0);
    EXPECT_EQ(Sparks("Shredder_01/../_upgIncomeVFX"), 0);
}

TEST_F(Island, AnOldBodyGoesOnlyWhenTheNewOneIsBound) {
    _game.Start();
    Open("Shredder_01");
    // This step gets a template that lacks a needed component, and the one after it a working
    // body, so the test sees both a failed and a good exchange.
    Kind("Shredder_01").VisualSteps[1].ViewTerm = "Unit - Flakes"; // no body at all
    Kind("Shredder_01").VisualSteps[2].ViewTerm = "Building - Press";
    // A Ref turns false once its object is destroyed, which lets the test tell a hidden body from
    // one that is gone.
    const Ref<SceneObject> first = ByName::One("Shredder_01/../Machine");

    AddLevels("Shredder_01", 9);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("required component not found")));
    EXPECT_TRUE(first && first->IsActive());

    AddLevels("Shredder_01", 15);
    EXPECT_FALSE(first);
    EXPECT_TRUE(_game.IsShown("Shredder_01/../Look_3"));
    EXPECT_FALSE(_game.IsShown("Shredder_01/../_buyButton"));
    // A single view means that neither the old body nor the failed one has stayed bound to the
    // building.
    EXPECT_EQ(VisualContext::EnumerateViewsFor<VMiniGradeView>(_game.Slot("Shredder_01")).size(), 1u);
    const Entity* body = VisualContext::FirstOrDefaultEntity<VMiniGradeView>(_game.Slot("Shredder_01"));
    EXPECT_EQ(body->GetValue<VLogicRefId>(), DbEntityId("Shredder_01"));
    EXPECT_EQ(body->GetValue<VLogicType>(), LogicType::Building);
}

TEST_F(Island, ANewBodyTakesUpTheWorkInEveryPhase) {
    _game.Start();
    Open("Shredder_01");
    _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    Entity& shredder = _game.Slot("Shredder_01");
    const auto runUntil = [&](ProductionState state) {
        _game.RunUntil([&] { return shredder.GetValue<CProductionState>() == state; });
    };
    auto& look = Kind("Shredder_01").VisualSteps[0];
    for (const auto phase : {ProductionState::Precycle, ProductionState::Cycle, ProductionState::PostCycle}) {
        runUntil(phase);
        _game.Run(0.2);
        // Switches between two templates, so each pass brings a body different from the last. The
        // factory is called directly, which leaves the levels as they are.
        look.ViewTerm = look.ViewTerm == "Building - Melting" ? "Building - Shredder" : "Building - Melting";
        ASSERT_TRUE(_game.Get<BuildingsViewFactory>().SetVisualBuildingView(shredder));
        _game.Run(0.1);
        EXPECT_TRUE(_game.IsShown("Shredder_01/../Work bar"));
    }
    // The work must still come round to a new cycle after the last exchange; a body that held it
    // up would let this wait run out.
    runUntil(ProductionState::Cycle);
}

TEST_F(Island, ANewBodySparklesForTheBonusThatIsRunning) {
    _game.Start();
    Open("Shredder_01");
    // The bonus is set before the exchange, so the new body sees no change to react to and has to
    // take up the state as it finds it.
    _game.Slot("Shredder_01").Set<CProductionDurationDecrease>(0.5f);
    Kind("Shredder_01").VisualSteps[1].ViewTerm = "Building - Press";
    const Ref<SceneObject> first = ByName::One("Shredder_01/../Machine");
    _game.Run(0.1);

    AddLevels("Shredder_01", 9);
    ASSERT_FALSE(first);
    EXPECT_TRUE(_game.IsShown("Shredder_01/../_VFX"));
}

TEST_F(Island, APinchBuysNothing) {
    _game.Start();
    _game.LookAt("Shredder_01");
    _game.Run(0.2);
    // Shifts the middle of the pinch by a tenth of the screen width, so that one finger comes down
    // on the target itself: 54 pixels on a screen 540 wide. The plot is free, so a touch taken for
    // a tap would buy it.
    const Vec2 toFinger(static_cast<float>(App::ScreenSize.x) / 10, 0);
    for (const char* under : {"Shredder_01/../_buyButton", "Shredder_01/../_clickHandlerOpen"}) {
        _game.Pinch(TouchTarget(under).Point() + toFinger, 1.03f);
        _game.Run(0.1);
        EXPECT_FALSE(_game.Slot("Shredder_01").Has<COpened>()) << under;
    }
}

TEST_F(Island, ATapOpensTheWindowOfWhatItMeets) {
    using BuildingWindow = BareWindow<IBuildingUpgradeScreen>;
    using TransportWindow = BareWindow<ITransportUpgradeScreen>;
    // Bindings have to be in place before the game starts. The bare windows answer for the marks
    // they carry and keep their arguments for the checks.
    _game.AddBindings([](Container& project) {
        BindScreen<BuildingWindow>(project);
        BindScreen<TransportWindow>(project);
    });
    _game.Start();
    auto& screens = _game.Get<ScreenManager>();
    Open("Shredder_01");
    _game.Run(1);
    _game.Tap("Shredder_01/../_clickHandlerInfo");
    ASSERT_TRUE(screens.IsOnTop<BuildingWindow>());
    EXPECT_EQ(_game.Get<BuildingWindow>().Arguments().Building.Get(), &_game.Slot("Shredder_01"));
    _game.Run(0.3);
    _game.Back();

    _game.LookAt("Pier/Boats");
    _game.Run(0.3);
    _game.Tap("Boats@0/_clickHandlerInfo");
    ASSERT_TRUE(screens.IsOnTop<TransportWindow>());
    EXPECT_FALSE(_game.Get<TransportWindow>().Arguments().IsBuilding);
}

TEST_F(Island, UnderAWindowItTakesNoTapNoZoomAndIsNotDrawn) {
    _game.Start();
    _game.LookAt("Shredder_01");
    // Tries a real pinch, and so moves the zoom itself when it works; that is why the camera is
    // set on the plot again before the taps.
    const auto zooms = [&] {
        const float before = _game.Get<CameraZoom>().CurrentZoom();
        _game.Pinch({270, 300}, 1.1f);
        return _game.Get<CameraZoom>().CurrentZoom() != before;
    };
    EXPECT_TRUE(zooms());
    _game.Get<ScreenLocker>().LockScreen(ScreenLockTag("Test"));
    EXPECT_FALSE(zooms());
    _game.Get<ScreenLocker>().UnlockAll();

    _game.LookAt("Shredder_01");
    const Vec2 plot = TouchTarget("Shredder_01/../_clickHandlerOpen").Point();
    const Vec2 button = TouchTarget("Shredder_01/../_buyButton").Point();
    const Task<> dialog = ShowSystemMessageAsync(_game.Get<ScreenManager>(), "Finance/Free");
    _game.Run(1);
    EXPECT_FALSE(zooms());
    EXPECT_TRUE(Camera::Main()->Layers.empty());
    // The shredder is free, so either tap would open it if it got through the dialog.
    _game.Tap(plot);
    _game.Tap(button);
    EXPECT_FALSE(_game.Slot("Shredder_01").Has<COpened>());

    _game.Get<ScreenManager>().Stack().back()->GoBack();
    _game.Run(1);
    EXPECT_TRUE(zooms());
    EXPECT_TRUE(Camera::Main()->Shows(Layer::World));
}

TEST_F(Island, IsDrawnUntilTheWindowOverItIsThereAlsoWhileAnotherGoes) {
    _game.Start();
    auto& screens = _game.Get<ScreenManager>();
    _game.RunUntil(screens.ShowAsync<QuestsJournalScreen>());
    const Task<> window = screens.ShowAsync<SettingsScreen>();
    _game.Get<QuestsJournalScreen>().GoBack();
    // Checks before each single frame, starting right after the journal is told to go, so even one
    // frame without the world behind the windows would fail.
    for (; !_game.IsShown("SettingsView"); _game.Frames().Run()) EXPECT_TRUE(Camera::Main()->Shows(Layer::World));
    _game.RunUntil(window);
    EXPECT_TRUE(Camera::Main()->Layers.empty());
}

TEST_F(Island, TheTuningSliderSetsTheCameraAndRemembers) {
    // Called twice: the slider is a fresh copy each time, so the second can know the value only
    // from what the first left behind.
    const auto show = [&] {
        _game.Start();
        Copy(Assets::Get<Template>("CameraTune"), &ByName::One("_systemLayer").Tm())->SetLayerBelow(Layer::UI);
        _game.Run(0.2);
    };
    show();
    const Vec2 middle = TouchTarget("CameraTune").Point();
    _game.Drag(middle - Vec2(100, 0), middle);
    _game.Lift();
    _game.Quit();
    show();
    EXPECT_NEAR(Camera::Main()->Size, 18, 0.1);
}

TEST_F(Island, WorkerLooksAreDealtAgainWhenTheyRunOut) {
    _game.Start();
    WorkerLookDeck deck;
    EXPECT_TRUE(deck.Deal(2).empty());
    const std::vector<std::string> addresses = Assets::Addresses<Look>();
    for (int i = 0; i < 5; ++i) deck.Add(Assets::Get<Look>(addresses.at(i)));

    std::set<std::string> seen;
    // With five looks, the second hand of 3 needs the two left over and one dealt again, and still
    // has to be free of doubles. A hand of 7 holds the five and two repeats.
    for (const int count : {3, 3, 7}) {
        const WorkerLooks hand = deck.Deal(count);
        std::set<std::string> different;
        for (const auto& look : hand) different.insert(look.Address());
        EXPECT_EQ(std::ssize(hand), count);
        EXPECT_EQ(std::ssize(different), std::min(count, 5));
        // Comes after the count because merge moves entries out of the set. The hand of 7 is left
        // out: it holds the five looks by itself, so it would prove nothing about the first two.
        if (count == 3) seen.merge(different);
    }
    EXPECT_EQ(seen.size(), 5u);
}

} // namespace
