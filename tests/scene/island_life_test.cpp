/*
 * Plays the island in a real game and checks that what the player sees and taps follows the logic,
 * from the bars and bubbles of buildings to flying currencies and the offers of a gull. The
 * fixture edits a definition before the start and holds shortcuts that open buildings, hand out
 * cards and wait for states. A test starts the game, changes components or taps, lets time run so
 * that the views catch up, and then looks objects up by name. Errors that a test provokes are
 * fetched with TakeErrors and matched one by one.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/weights.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_model.h"
#include "engine/canvas/graphics/image.h"
#include "engine/motion/animator.h"
#include "engine/scene/template.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/game_tags.h"
#include "harness/real_game.h"
#include "harness/shortcuts/edited_table.h"
#include "scene/ambient/dynamic_props.h"
#include "scene/ambient/interactable_object.h"
#include "scene/bubbles/badge_systems.h"
#include "scene/bubbles/components.h"
#include "scene/bubbles/offer_bubble.h"
#include "scene/bubbles/ui_bubble.h"
#include "scene/bubbles/video_bonus_controller.h"
#include "scene/camera/camera_move.h"
#include "scene/effects/scene_fx_controller.h"
#include "scene/effects/scene_fx_root.h"
#include "scene/floor.h"
#include "scene/views/buildings/building_windows.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "scene/views/production/phases/phase_decoration.h"
#include "ui/screens/screen_manager.h"

#include <gmock/gmock.h>

#include <map>

using namespace Client;
using namespace Engine;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class IslandLife : public testing::Test {
protected:
    IslandLife() {
        // The edit comes before Start, which the tests call themselves. With 3 cards required, a
        // single card is a count that is not yet enough.
        EditTable(_game, "ManagerDefinition", [](auto& rows) { rows[0]["levels"][0]["requiredCards"] = 3; }); // Wren
    }

    Entity& Wren() { return _game.Manager("Wren"); }
    bool Has(const GameTag& tag) { return _game.Get<GameTagsModel>().Has(tag); }

    // Sets the purse to a million instead of adding to it, so the price is covered whatever was
    // spent before, and an earlier balance is lost. The short run lets the views follow.
    void Open(const std::string& slot) {
        _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 1'000'000);
        _game.Get<BuildingUpgradeProcessor>().OpenBuilding(_game.Slot(slot));
        _game.Run(0.1);
    }
    // Starts with one open building and a bought child of Sector_01. The camera turns to the
    // building last, so that taps and pictures find it in view.
    void StartAtTheShredder() {
        _game.Start();
        Open("Shredder_01");
        _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
        _game.LookAt("Shredder_01");
    }
    // Sets the count and does not add to it: GiveCards(0) takes the cards away again. The run lets
    // bubbles and badges take notice.
    void GiveCards(int count) {
        Wren().Set<CCardCount>(count);
        _game.Run(0.1);
    }
    // Returns at once if the state already holds. To meet a new phase, wait for another state
    // first.
    void RunUntilShredderIs(ProductionState state) {
        _game.RunUntil([&] { return _game.Slot("Shredder_01").GetValue<CProductionState>() == state; });
    }
    // Hides the top screen only, and needs one to be open, as TopScreen is dereferenced. The
    // second before it lets an opening window settle.
    void CloseWindows() {
        _game.Run(1);
        _game.RunUntil(_game.Get<ScreenManager>().HideAsync(*_game.Get<ScreenManager>().TopScreen()));
    }
    // Its purse then holds the income of two minutes. A tap on the bird lets the new pause begin.
    void GiveGullAPauseOf(const std::string& seconds) {
        // Writes through const into the loaded definitions, so the values hold for the rest of the
        // test and for whoever reads the table later.
        const_cast<std::string&>(GullsOffer().InteractableType->ActionValue) = "120";
        const_cast<std::string&>(GullsOffer().TriggerValue) = seconds;
        _game.Find<InteractableObject>("Gull")->DoClick();
    }
    const InteractionsDefinition& GullsOffer() {
        return _game.Get<IDbContext>().Get<InteractableObjectsDefinition>(DbEntityId("Gull"))->Interactions[0];
    }
    // The width of the bar's image, not a share from 0 to 1; compare it only with zero or another
    // width of the same bar.
    float Fill() { return _game.Find<Image>("Shredder_01/../_imgFill")->Rect().Size().x; }

    RealGame _game;
};

TEST_F(IslandLife, ABarFillsAndTheIncomeRises) {
    StartAtTheShredder();
    Open("Press_01");
    EXPECT_EQ(Fill(), 0);
    EXPECT_EQ(ByName::All("Sector_01/../_progressBar", Hidden::Skip).size(), 1u) << "that of the first trap";
    EXPECT_THAT(_game.Text("Shredder_01/../_resText"), HasSubstr("res_flakes"));
    const std::string income = _game.Text("Shredder_01/../_incomeText");

    // The shredder is still idle when this text shows, so it belongs to another payer. The
    // shredder's own is awaited below through its Income particles.
    _game.RunUntil([&] { return _game.IsShown("Income text"); }); // of the first skiff
    EXPECT_EQ(_game.Slot("Shredder_01").GetValue<CProductionState>(), ProductionState::Idle);
    RunUntilShredderIs(ProductionState::Cycle);
    _game.Run(0.8);
    const float partly = Fill();
    EXPECT_GT(partly, 0);
    _game.Picture("life-working");
    RunUntilShredderIs(ProductionState::PostCycle);
    EXPECT_GT(Fill(), partly);

    _game.RunUntil([&] { return _game.Find<ParticleSystem>("Shredder_01/../Income")->Count() > 0; });
    // Several texts can float at once, so one that matches is enough: it has to repeat the amount
    // on the building's plate, with a plus and the sprite of the currency.
    const auto texts = ByName::All("Income text", Hidden::Skip);
    EXPECT_TRUE(std::ranges::any_of(texts, [&](const auto& text) {
        return text->template FindBelow<Label>().front()->Text() == "+" + income + "<sprite name=soft>";
    }));
    _game.Run(0.3);
    _game.Picture("life-income");
    _game.RunUntil([&] { return !_game.IsShown("Income text"); });

    _game.Get<BuildingUpgradeProcessor>().AddUpgrades(BuildingUpgradeType::Income, _game.Slot("Shredder_01"), 9);
    _game.Run(0.1);
    EXPECT_NE(_game.Text("Shredder_01/../_incomeText"), income);
}

TEST_F(IslandLife, TheCatShowsAllItsGesturesAndNeverSlides) {
    _game.Start();
    const Transform& cat = ByName::One("Cat/Walker").Tm();
    const Ref<Animator> limbs = _game.Find<Animator>("Cat/Walker");
    std::map<int, int> frames;
    for (const char* rest : {"sit", "washing", "stretching", "rolling"}) frames[Animator::Hash(rest)] = 0;
    Vec3 last = cat.Position();
    for (int i = 0; i < 3000; ++i) {
        // 3000 frames of 0.1 seconds cover five minutes, time for all four gestures to come up.
        _game.Frames().Run(1, 0.1);
        const auto rest = frames.find(limbs->Current().NameHash);
        // While a gesture plays, the position has to equal that of the frame before exactly. As
        // last is updated on walking frames too, the first resting frame is checked as well.
        if (rest != frames.end()) {
            ++rest->second;
            ASSERT_EQ(cat.Position(), last) << "after " << i << " frames";
        }
        last = cat.Position();
    }
    for (const auto& [rest, count] : frames) EXPECT_GT(count, 0);
}

TEST_F(IslandLife, TheGantryIsTappedByItsCabinAndTheWarehouseOnBothSidesOfIt) {
    _game.Start();
    // The points are offsets in the space of the named object; ToWorld carries them into the world
    // before the camera projects them to the screen. That way a tap can hit a certain part, such
    // as 2.3 above the origin of _bodyTr.
    for (const auto& [place, at, opens] : {std::tuple("Gantry@0/_bodyTr", Vec3(0, 2.3f, -1.3f), "TransportUpgradeView"),
             {"Warehouse@0", Vec3(0, 0, 0.9f), "StorageUpgradeView"}, {"Warehouse@3", Vec3(), "StorageUpgradeView"}}) {
        SCOPED_TRACE(place);
        _game.LookAt("Warehouse/../_clickHandlerInfo");
        _game.Run(1);
        _game.Tap(Vec2(Camera::Main()->WorldToScreen(ByName::One(place).Tm().ToWorld(at))));
        _game.Run(1);
        EXPECT_TRUE(_game.IsShown(opens));
        _game.Back();
        _game.Run(1);
    }
}

TEST_F(IslandLife, APlateOpensItsOwnBuildingThoughItHangsOverTheNext) {
    StartAtTheShredder();
    Open("Melting_01");
    _game.Run(1);
    _game.Tap(Vec2(Camera::Main()->WorldToScreen(ByName::One("Melting_01/../_canUpgradeParent").Tm().Position())));
    _game.Run(1);
    // The view of this name opens for the shredder too, so its presence proves little; a label
    // that starts with Melting tells whose window it is.
    const auto labels = ByName::One("BuildingUpgradeView").FindBelow<Label>(Hidden::Skip);
    EXPECT_TRUE(std::ranges::any_of(labels, [](const auto& label) { return label->Text().starts_with("Melting"); }));
}

TEST_F(IslandLife, AViewThatFailsIsLoggedOnceAndTheWorkGoesOn) {
    struct Broken : PhaseDecoration {
        void EndPrecycle() override { throw InvalidOperationError("Jammed"); }
    };
    StartAtTheShredder();
    // Links a second visual entity to the slot, beside those it already has, so that the failing
    // view sits among working ones.
    Entity& visual = _game.Get<VisualContext>().CreateEntity();
    visual.Set<VProductionVisualState>(NewObject("Broken")->Add<Broken>());
    VisualContext::LinkViewToLogic(_game.Slot("Shredder_01"), visual);
    // Passing PostCycle and coming to Precycle shows that the building's phases go on; ElementsAre
    // with one matcher demands a single error.
    RunUntilShredderIs(ProductionState::PostCycle);
    RunUntilShredderIs(ProductionState::Precycle);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Jammed")));
}

TEST_F(IslandLife, ADecorationThatFailsIsLoggedOnceAndItsBuildingWorksOn) {
    StartAtTheShredder();
    _game.Stock("SortingPoint_01@0", "Unsorted", 4); // so that it does not stand still
    Destroy(ByName::One("Shredder_01/../Signal"));   // which stands before the crew
    // Waiting for Cycle and then Idle makes each round a new one. Two rounds without the Signal
    // still have to give a single error.
    for (int cycle = 0; cycle < 2; ++cycle) {
        RunUntilShredderIs(ProductionState::Cycle);
        RunUntilShredderIs(ProductionState::Idle);
    }
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Showing the phase")));
}

TEST_F(IslandLife, ABrokenBarAndAnUnknownStateAreLoggedOnceAndTheOthersGoOn) {
    StartAtTheShredder();
    Open("Press_01");
    Destroy(ByName::One("Shredder_01/../_progressBar"));
    _game.Run(0.1);
    // This bar is hidden by hand: that it shows again proves the bars are still updated after the
    // broken one has failed.
    ByName::One("Press_01/../_progressBar").SetActive(false);
    _game.Run(0.1);
    EXPECT_TRUE(_game.IsShown("Press_01/../_progressBar"));
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Filling the bar")));

    Entity& odd = _game.Mission().CreateEntity();
    // Two different unknown values, one after the other, share a single error.
    for (const int state : {7, 8}) {
        odd.Set<CProductionState>(static_cast<ProductionState>(state));
        _game.Run(0.1);
    }
    odd.Destroy();
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Unknown production state")));
}

TEST_F(IslandLife, BonusesMarkTheBarAndSparkleUntilTheLastOneEnds) {
    StartAtTheShredder();
    Entity& shredder = _game.Slot("Shredder_01");
    const auto shown = [&] {
        _game.Run(0.5);
        std::string names;
        for (const std::string name : {"_speedUp", "_extraIncome", "_VFX"})
            names += _game.IsShown("Shredder_01/../" + name) ? name : "";
        return names;
    };
    shredder.Set<CDoubleProductionIncreaseTotal>(2);
    shredder.Set<CExtraProductionIncreaseMultiplier>(3);
    EXPECT_EQ(shown(), "_extraIncome_VFX");
    // Faster production takes the place of the income mark although both income bonuses are still
    // set, so removing them below changes nothing. The sparkle stays until this last component
    // goes.
    shredder.Set<CProductionDurationDecrease>(0.5f);
    EXPECT_EQ(shown(), "_speedUp_VFX");
    _game.Picture("life-bonus");
    shredder.Remove<CDoubleProductionIncreaseTotal>();
    shredder.Remove<CExtraProductionIncreaseMultiplier>();
    EXPECT_EQ(shown(), "_speedUp_VFX");
    shredder.Remove<CProductionDurationDecrease>();
    EXPECT_EQ(shown(), "");
}

TEST_F(IslandLife, AManagerIsCalledForAndStrollsOnceHired) {
    StartAtTheShredder();
    const std::string bubble = "Shredder_01/../Bubble/../_button", figure = "Shredder_01/../Manager - Wren";
    EXPECT_FALSE(_game.IsShown(bubble));
    GiveCards(1);
    EXPECT_TRUE(_game.IsShown("Shredder_01/../_managerSilhouette"));
    // Even with enough cards the silhouette stays, for she is not hired yet; what is new is the
    // bubble tapped below.
    GiveCards(*GetRequiredCardCount(Wren()));
    EXPECT_TRUE(_game.IsShown("Shredder_01/../_managerSilhouette"));
    EXPECT_FALSE(_game.IsShown(figure));
    _game.Run(1);
    _game.Picture("life-cards");

    _game.Tap(bubble);
    EXPECT_TRUE(_game.Get<ScreenManager>().IsInStack<IManagerDetailScreen>());
    // Opening her details silences the bubble, though the cards are unspent.
    EXPECT_FALSE(_game.IsShown(bubble));
    CloseWindows();
    // Gives her the first level without the window. The 500 cards then cover the next level too,
    // so the bubble calls again, while the figure replaces the silhouette.
    ManagersController::UpgradeManager(Wren(), false, 1);
    GiveCards(500);
    EXPECT_FALSE(_game.IsShown("Shredder_01/../_managerSilhouette"));
    EXPECT_TRUE(_game.IsShown(bubble));
    const Transform& legs = ByName::One(figure + "/Figure").Tm();
    const Vec3 start = legs.Position();
    _game.RunUntil([&] { return glm::distance(legs.Position(), start) > 0.2f; });
    _game.Picture("life-manager");
    _game.Tap(figure + "/Figure");
    EXPECT_TRUE(_game.Get<ScreenManager>().IsInStack<IManagerDetailScreen>());
    CloseWindows();

    // After a restart the figure has to come back from the saved state. Clearing the tag hides
    // figure and bubble alike.
    _game.Restart();
    EXPECT_TRUE(_game.IsShown(figure));
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Managers, false);
    EXPECT_FALSE(_game.IsShown(figure));
    EXPECT_FALSE(_game.IsShown(bubble));
}

TEST_F(IslandLife, EachManagerOfABuildingCallsForThemselves) {
    StartAtTheShredder();
    const std::string wrens = "Shredder_01/../Manager/../_button", dorrits = "Shredder_01/../Second manager/../_button";
    Entity& dorrit = _game.Manager("Dorrit");
    dorrit.Set<CCardCount>(*GetRequiredCardCount(dorrit));
    _game.Run(1);
    EXPECT_FALSE(_game.IsShown(wrens));
    EXPECT_TRUE(_game.IsShown(dorrits));
    GiveCards(*GetRequiredCardCount(Wren()));
    _game.Run(1);
    _game.Picture("life-two-calls");

    _game.Tap(dorrits);
    _game.Run(1);
    EXPECT_EQ(_game.Text("ManagerDetailView/../Title"), "Dorrit Vane");
    EXPECT_FALSE(_game.IsShown(dorrits));
    EXPECT_TRUE(_game.IsShown(wrens));
    // The slot's component serves both managers: it stays while Wren's call is open and goes once
    // hers has been tapped too.
    EXPECT_TRUE(_game.Slot("Shredder_01").Has<CManagerCardEnough>());
    CloseWindows();

    ManagersController::UpgradeManager(dorrit, false, 1); // as a reward does
    _game.Run(0.1);
    EXPECT_TRUE(_game.IsShown("Shredder_01/../Manager - Dorrit"));
    EXPECT_FALSE(_game.IsShown("Shredder_01/../Manager - Wren"));
    _game.Tap(wrens);
    _game.Run(0.1);
    EXPECT_FALSE(_game.Slot("Shredder_01").Has<CManagerCardEnough>());
}

TEST_F(IslandLife, TheBubbleForCardsHeedsAllManagersOfABuildingAndTheirLevels) {
    StartAtTheShredder();
    const auto calls = [&] { return _game.IsShown("Shredder_01/../Bubble/../_button"); };
    GiveCards(*GetRequiredCardCount(Wren()));
    _game.Restart();
    _game.Run(0.1);
    EXPECT_TRUE(calls()) << "though Dorrit, who works there too, has none";

    // Cards that were enough for the first level are not enough after two free ones, so the bubble
    // has to weigh the count against the new level.
    ManagersController::UpgradeManager(Wren(), false, 2); // as a reward does, for no cards
    _game.Run(0.1);
    EXPECT_FALSE(calls());
    EXPECT_FALSE(Has(GameTags::ManagersBadge));
}

TEST_F(IslandLife, TheBubbleForCardsGoesAtTheLastLevel) {
    StartAtTheShredder();
    GiveCards(100'000);
    ASSERT_TRUE(_game.IsShown("Shredder_01/../Bubble/../_button"));
    // Raises her by as many levels as there are, so no number of cards can buy another.
    ManagersController::UpgradeManager(Wren(), false, GetManagerDef(Wren())->MaxLevel());
    _game.Run(0.5);
    EXPECT_FALSE(_game.IsShown("Shredder_01/../Bubble/../_button"));
}

TEST_F(IslandLife, TheManagersBadgeIsForNewsOnly) {
    // An empty screen that exists to be passed to AfterScreenHidden; its type is what tells the
    // listeners that the list of managers was closed.
    struct List : UIScreen, IManagersListScreen {
        Task<> ShowAsync() override { return {}; }
        Task<> HideAsync() override { return {}; }
    } list;
    _game.Start();
    const auto lookAtList = [&] { _game.Get<ScreenManager>().AfterScreenHidden.Raise(list); };
    GiveCards(500);
    EXPECT_FALSE(Has(GameTags::ManagersBadge)) << "her building is closed";
    Open("Shredder_01");
    EXPECT_TRUE(Has(GameTags::ManagersBadge));
    lookAtList();
    // From 500 to 501 nothing becomes possible that was not so when the list closed. Below, it
    // closes while she has 0 cards, so the next 500 are news again.
    GiveCards(501);
    EXPECT_FALSE(Has(GameTags::ManagersBadge));

    GiveCards(0);
    lookAtList();
    GiveCards(500);
    EXPECT_TRUE(Has(GameTags::ManagersBadge)) << "the list did not show these";
    ManagersController::UpgradeManager(Wren(), false, 100);
    GiveCards(502);
    EXPECT_FALSE(Has(GameTags::ManagersBadge));
}

TEST_F(IslandLife, AFreeItemWearsABadgeWhileItIsReady) {
    _game.Start();
    const auto* pearls = _game.Get<IDbContext>().Get<BankItemDefinition>(DbEntityId("302"));
    _game.Run(0.3);
    EXPECT_TRUE(Has(pearls->BadgeTagId));
    EXPECT_TRUE(Has(BankGameTags::BankItemBadge));

    // Claims the free item, after which its own tag goes. A day later it is ready once more, which
    // is read from the common badge of the bank.
    _game.RunUntil(_game.Get<BankItemController>().ProcessRewardAsync(pearls, false, true));
    _game.Run(0.3);
    EXPECT_FALSE(Has(pearls->BadgeTagId));
    _game.Pass(24h);
    _game.Run(1);
    EXPECT_TRUE(Has(BankGameTags::BankItemBadge));
}

TEST_F(IslandLife, TheWarehouseCallsWhenItIsFullAndLaterAlsoWhenEmpty) {
    const std::string bubble = "Warehouse/../Bubble/../_button";
    _game.Start();
    _game.Run(0.1);
    EXPECT_FALSE(_game.IsShown(bubble));
    const auto* flakes = _game.Get<IDbContext>().Get<ProductionResourceDefinition>(DbEntityId("Shredded"));
    // Puts in as many flakes as each bay has weight free. Set replaces the content, so the bays
    // have to be empty before they are filled.
    const auto fill = [&](bool isFull) {
        for (Entity& bay : _game.Slot("Warehouse").GetValue<CChildStorages>())
            bay.Set<CStoredResources>(Units(isFull ? CalcFreeWeight(bay) : 0, flakes));
        _game.LookAt("Warehouse");
    };
    fill(true);
    EXPECT_THAT(_game.Text(bubble), HasSubstr("crate_full"));
    _game.Run(1);
    _game.Picture("life-warehouse-full");

    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    fill(true);
    EXPECT_THAT(_game.Text(bubble), HasSubstr("crate_full"));
    // In the first mission an empty warehouse showed no bubble; in the second it has to call, and
    // the bubble stays even after the tap.
    fill(false); // from one to the other in a single frame
    _game.Run(1);
    EXPECT_EQ(_game.Text(bubble), "<1 <sprite name=crate>");
    _game.Picture("life-warehouse-empty");
    _game.Tap(bubble);
    EXPECT_TRUE(_game.Get<ScreenManager>().IsInStack<IWarehouseUpgradeScreen>());
    EXPECT_TRUE(_game.IsShown(bubble));
    _game.Run(1);
}

// Counts the offers opened instead of showing a window for them, so that a tap has a countable
// result.
struct VideoBonuses : IVideoBonusController {
    Task<> OpenWindowAsync(EntityWeakRef) override {
        ++Opened;
        return {};
    }
    int Opened = 0;
};

TEST_F(IslandLife, AnOfferStandsAboveItsBuildingUntilItIsTappedOrOver) {
    VideoBonuses bonuses;
    // The game uses this local by reference, so the test quits the game before it leaves scope.
    _game.Replace<IVideoBonusController>(bonuses);
    StartAtTheShredder();
    const std::string bubble = "Shredder_01/../Bubble/../_button";
    Entity& shredder = _game.Slot("Shredder_01");
    Entity& channel = _game.Mission().CreateEntity();
    channel.Set<COfferBubble>({.Text = "x2"});

    for (int taps = 1; taps <= 2; ++taps) {
        shredder.Set<CManagerBonusChannel>(channel);
        _game.Run(1);
        EXPECT_EQ(_game.Text(bubble), "x2");
        _game.Tap(bubble);
        EXPECT_EQ(bonuses.Opened, taps);
        EXPECT_FALSE(_game.IsShown(bubble));
    }

    // One bubble serves both calls, and cards go before the offer: with both present it shows the
    // cards. Without either it hides.
    shredder.Set<CManagerBonusChannel>(channel);
    GiveCards(500);
    EXPECT_THAT(_game.Text(bubble), HasSubstr("cards"));
    shredder.Remove<CManagerBonusChannel>();
    GiveCards(0);
    EXPECT_FALSE(_game.IsShown(bubble));
    channel.Destroy();
    _game.Quit();
}

TEST_F(IslandLife, CurrenciesFlyToTheirCounterThreeAtATime) {
    _game.Start();
    _game.Run(1);
    auto& fx = _game.Get<SceneFxController>();
    int arrivals = 0;
    const auto count = [&] { ++arrivals; };
    // This currency reports its arrival within the call itself, without a flight to wait for.
    fx.PlayFxAsync(GameResourceId("Shells"), count).Forget();
    EXPECT_EQ(arrivals, 1);

    fx.PlayFxAsync(GameResourceId::SoftCurrency, count).Forget();
    // After 0.45 + 0.7 + 1.4 = 2.55 seconds the middle of the coins is within 100 of the counter,
    // yet their arrival is not reported: the count is still 1 further down.
    _game.Run(0.45);
    _game.Picture("life-coins");
    _game.Run(0.7);
    _game.Picture("life-coins-later");
    _game.Run(1.4);
    const Vec2 counter = _game.Get<IMoneyFxTarget>().GetTargetPos(GameResourceId::SoftCurrency);
    const Box last = _game.Find<ParticleSystem>("Effects/Coins")->Bounds();
    EXPECT_LT(glm::distance(Vec2(last.Min + last.Max) / 2.f, counter), 100);

    // Three more calls while the first flight is under way make four, but just three arrivals are
    // added: 1 + 3 = 4. The call beyond the limit of three gets no report, neither at once nor
    // later.
    for (int i = 0; i < 3; ++i) fx.PlayFxAsync(GameResourceId::SoftCurrency, count).Forget();
    EXPECT_EQ(arrivals, 1);
    _game.Run(SceneFxRoot::LifeTime + 0.1);
    EXPECT_EQ(arrivals, 4);
    EXPECT_FALSE(_game.IsShown("Effects/Coins"));

    fx.PlayUpgradeFxWithEntityAsync(_game.Slot("Shredder_01"), count).Forget();
    _game.Run(0.3);
    EXPECT_TRUE(_game.IsShown("Effects/Cogs"));
    // Opening a window cuts the effect short, and its arrival is still reported. Quitting, further
    // down, ends a flight without a report.
    _game.Get<ScreenManager>().ShowAsync<IOrdersScreen>().Forget();
    _game.Run(0.05);
    EXPECT_EQ(arrivals, 5);
    EXPECT_FALSE(_game.IsShown("Effects/Cogs"));

    _game.Run(1);
    fx.PlayFxAsync(GameResourceId::HardCurrency, count).Forget();
    _game.Quit();
    EXPECT_EQ(arrivals, 5) << "the counters have gone";
}

TEST_F(IslandLife, WindFliesFromItsButtonInAFewGusts) {
    StartAtTheShredder();
    _game.Give(GameResourceId::SoftCurrency, 100'000);
    _game.Tap("Shredder_01/../_clickHandlerInfo");
    _game.Run(1);
    const auto gusts = [] {
        int count = 0;
        for (const SceneObject* flight : ByName::All("Effects/Wind", Hidden::Skip))
            count += flight->Find<ParticleSystem>()->Count();
        return count;
    };
    // A hold of 1.2 seconds has to stay within 6 particles, counted over all visible flights of
    // wind together.
    _game.Hold("BuildingUpgradeView/../_incomeUpgrade/../_btHold", 1.2);
    EXPECT_GT(gusts(), 0);
    EXPECT_LE(gusts(), 6);
    const Vec2 button(ByName::One("BuildingUpgradeView/../_incomeUpgrade/../_btHold").Tm().Position());
    for (const SceneObject* flight : ByName::All("Effects/Wind", Hidden::Skip))
        EXPECT_LT(glm::distance(Vec2(flight->Tm().Position()), button), 20);
    _game.Picture("life-wind");
}

TEST_F(IslandLife, AFewCoinsFlyFromWhatPaysInView) {
    StartAtTheShredder();
    const auto coins = _game.Find<ParticleSystem>("Few coins");
    const auto middle = [&] { return Vec2(coins->Bounds().Min + coins->Bounds().Max) / 2.f; };
    _game.RunUntil([&] { return _game.Find<ParticleSystem>("Shredder_01/../Income")->Count() > 0; });
    _game.Run(0.4);
    _game.Picture("life-few-coins");
    EXPECT_EQ(coins->Count(), 3);
    _game.Run(0.7);
    _game.Picture("life-few-coins-later");
    EXPECT_LT(glm::distance(middle(), _game.Get<IMoneyFxTarget>().GetTargetPos(GameResourceId::SoftCurrency)), 200);

    // Counts the starts of flights, that is frames in which the coins begin to emit. The pause
    // before it keeps an earlier flight from holding back the first. 600 frames are ten seconds,
    // so 5 flights mean one about every two seconds, however often the building pays.
    const auto flightsOfTenSeconds = [&] { // in which it pays in every frame
        _game.Run(SceneFxController::IncomePause);
        int flights = 0;
        for (int frame = 0; frame < 600; ++frame) {
            const bool wasFlying = coins->IsEmitting();
            _game.Slot("Shredder_01").Set<CIncomeVfxSum>(1);
            _game.Frames().Run();
            flights += !wasFlying && coins->IsEmitting();
        }
        return flights;
    };
    EXPECT_EQ(flightsOfTenSeconds(), 5);
    _game.Get<ScreenManager>().ShowAsync<IOrdersScreen>().Forget();
    EXPECT_EQ(flightsOfTenSeconds(), 0) << "behind a window";
    CloseWindows();
    ByName::One("Shredder_01/../Income").Tm().SetPosition({500, 0, 0});
    // The sector pays as well, so its Income objects have to leave the view too, or their coins
    // would be counted.
    for (SceneObject* income : ByName::All("Sector_01/../Income", Hidden::Skip)) income->Tm().SetPosition({500, 0, 0});
    EXPECT_EQ(flightsOfTenSeconds(), 0) << "out of view";
}

TEST_F(IslandLife, TheModelsOfEffectsCanPlayInPlaceUntilAWindowComes) {
    _game.Start();
    _game.Run(1);
    const auto root = Scenes::FindAll<SceneFxRoot>().at(0);
    SceneObject& coins = root->FxOf(GameResourceId::SoftCurrency)->Object();
    SceneObject& cogs = root->FxOf(GameResourceId::UpgradeCurrency)->Object();
    // Here the root's own objects play. The one for the upgrade is placed at the building, so
    // their positions differ, and each ends near the counter of its own currency.
    _game.Get<SceneFxController>().PlaySoftFx();
    _game.Get<SceneFxController>().PlayUpgradeFx(_game.Slot("Shredder_01"));
    EXPECT_NE(cogs.Tm().Position(), coins.Tm().Position());
    _game.Run(2.5);
    for (const auto& [model, id] :
        {std::pair(&coins, GameResourceId::SoftCurrency), std::pair(&cogs, GameResourceId::UpgradeCurrency)}) {
        const Box last = model->Find<ParticleSystem>()->Bounds();
        EXPECT_LT(glm::distance(Vec2(last.Min + last.Max) / 2.f, _game.Get<IMoneyFxTarget>().GetTargetPos(id)), 100);
    }

    _game.Get<ScreenManager>().ShowAsync<IOrdersScreen>().Forget();
    _game.Run(1);
    EXPECT_FALSE(coins.IsActive() || cogs.IsActive());
}

TEST_F(IslandLife, TheGullStopsToOfferItsPurseAndFliesOn) {
    StartAtTheShredder();
    const std::string bubble = "Gull/../_button";
    const Transform& gull = ByName::One("Gull/Bird").Tm();
    // Without the completed tutorial no offer comes, though 15 seconds exceed the pause of 8 to 9.
    // The pause counts from the moment the tag is set, so 7 seconds later it is still too early.
    _game.Get<GameTagsModel>().Set(GameTags::TutorialCompleted, false);
    GiveGullAPauseOf("8/9");
    _game.Run(15);
    EXPECT_FALSE(_game.IsShown(bubble));
    _game.Get<GameTagsModel>().Set(GameTags::TutorialCompleted, true);
    _game.Run(7);
    EXPECT_FALSE(_game.IsShown(bubble));
    _game.RunUntil([&] { return _game.IsShown(bubble); });
    _game.Get<CameraMove>().SetTarget(gull.Position() + Vec3(3, -gull.Position().y, 3));
    _game.Run(0.1);
    const Vec3 place = gull.Position();
    _game.Find<InteractableObject>("Gull")->DoClick();
    _game.Run(2);
    EXPECT_EQ(gull.Position(), place);
    _game.Picture("life-gull");

    _game.Mission().Set<CSummaryIncomePerSecIgnoreBonus>(1000);
    const BigInt before = _game.Coins();
    // Keeps the handler before the tap, to call it a second time afterwards. The gain of 1000 *
    // 120 = 120,000 has to be paid once; the margin of 1,000 leaves room for ordinary income but
    // not for a second purse.
    const auto tap = _game.Find<UIBubble>("Gull")->BubbleClick;
    _game.Tap(Vec2(Camera::Main()->WorldToScreen(gull.Position())));
    tap(UIBubble::BubbleType::Emotion);
    _game.Run(0.3);
    _game.Picture("life-gull-drops");
    EXPECT_TRUE(_game.IsShown("Effects/Coins"));
    EXPECT_GE(_game.Coins(), before + 120'000);
    EXPECT_LT(_game.Coins(), before + 121'000);
    EXPECT_FALSE(_game.IsShown(bubble));

    // The flight goes on from where the bird stood: its first step away is shorter than 0.2, so it
    // does not jump.
    _game.RunUntil([&] { return gull.Position() != place; });
    EXPECT_LT(glm::distance(gull.Position(), place), 0.2f);
}

TEST_F(IslandLife, EachOfferPaysOnceAndOnlyWhileItStands) {
    _game.Start();
    const_cast<int&>(GullsOffer().InteractableType->OfferDuration) = 1;
    const auto gull = _game.Find<InteractableObject>("Gull");
    const auto awaitBubble = [&](bool isShown) {
        _game.RunUntil([&] { return _game.IsShown("Gull/../_button") == isShown; });
    };
    // Taps twice and returns the gain. No frame runs between the two readings, so other income
    // cannot mix in: 10 a second for 120 seconds gives 1200, once.
    const auto gainOfTaps = [&] {
        _game.Mission().Set<CSummaryIncomePerSecIgnoreBonus>(10);
        const BigInt before = _game.Coins();
        for (int i = 0; i < 2; ++i) _game.Find<UIBubble>("Gull")->BubbleClick(UIBubble::BubbleType::Emotion);
        return BigInt(_game.Coins() - before);
    };
    EXPECT_EQ(gainOfTaps(), 0);
    GiveGullAPauseOf("1");
    for (int offer = 0; offer < 2; ++offer) {
        awaitBubble(true);
        EXPECT_EQ(gainOfTaps(), 1200);
        gull->DoClick();
        _game.Run(0.1);
        EXPECT_EQ(gainOfTaps(), 0);
        awaitBubble(false);
    }
    // This offer is left untapped until it lapses, after which its purse gives nothing.
    awaitBubble(true);
    awaitBubble(false);
    EXPECT_EQ(gainOfTaps(), 0) << "too late";

    awaitBubble(true);
    gull->StopAsync({}).Forget(); // as when the island is left
    gull->DoClick();
    _game.Run(5);
    EXPECT_EQ(gainOfTaps(), 0);
}

TEST_F(IslandLife, AnOfferNeedsAPause) {
    EXPECT_EQ(ParsePause("5/10"), Range(5, 10));
    EXPECT_EQ(ParsePause("7"), Range(7));
    // A part that is not a number, a pause of zero and missing ends all give no pause.
    for (const char* text : {"a/3", "0/0", "", "/"}) EXPECT_FALSE(ParsePause(text)) << text;

    _game.Start();
    GiveGullAPauseOf("soon");
    _game.Run(5);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("TriggerValue is not correct")));
    EXPECT_FALSE(_game.IsShown("Gull/../_button"));

    // The check reads the same table, which still holds the word written above, so the faulty
    // pause turns up here as well as in the log.
    std::vector<std::string> faults;
    CheckInteractions(_game.Get<IDbContext>(), faults);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("Needs a pause")));
}

TEST_F(IslandLife, TuftsMakeWayForSlotsOrOnlyForBuildings) {
    // Three tiles in a row, laid so that with a radius of 1.5 around the plot {1, 0} falls inside
    // and {2, 0} outside.
    _game.AddContent("templates/Tufts.json", R"({"object": {"with": [{"type": "SceneEcsEntity"},
        {"type": "TileMap", "_tiles": {"t": "spark"}, "_rows": ["ttt"]},
        {"type": "DynamicPropsEcsComponent", "_tilemap": ".", "_buildingCleanupRadius": 1.5}]}})");
    _game.AddContent("templates/Tall tufts.json",
        R"({"object": {"copy": "Tufts", "set": {"DynamicPropsEcsComponent._type": "CleanBuilt"}}})");
    _game.Start();
    const auto sow = [&](const char* name) {
        const auto tufts =
            Copy(Assets::Get<Template>(name), nullptr, {.Position = ByName::One("Shredder_01").Tm().Position()});
        _game.Get<VisualEcsBinder>().ConvertToEntity(*tufts->Find<SceneEcsEntity>(), ScopeBindType::Mission);
        return tufts->Find<TileMap>();
    };
    const Ref<TileMap> low = sow("Tufts"), tall = sow("Tall tufts");
    // The plain tufts give way to the plot while it is still closed; those with CleanBuilt wait
    // until Open puts a building there.
    _game.Run(0.1);
    EXPECT_FALSE(low->TileAt({1, 0}));
    EXPECT_TRUE(low->TileAt({2, 0}));
    EXPECT_TRUE(tall->TileAt({1, 0}));
    Open("Shredder_01");
    EXPECT_FALSE(tall->TileAt({1, 0}));
}

} // namespace
