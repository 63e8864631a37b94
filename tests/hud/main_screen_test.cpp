#include "bonuses/video/panel/right_panel_widget.h"
#include "buildings/model/bonus_components.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/components/timer.h"
#include "ecs/systems/features.h"
#include "engine/scene/template.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "hud/main/main_screen.h"
#include "hud/settings/settings_screen.h"
#include "orders/components.h"
#include "ui/screens/screen_manager.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;

namespace {

class Hud : public testing::Test {
protected:
    Hud() {
        _game.Start();
        _game.Run(0.5);
    }

    bool IsOn(const std::string& name) { return ByName::One("MainView/../" + name).IsActiveSelf(); }
    void SetWind(int amount) { _game.Get<FinanceModel>().Set(GameResourceId::ActivityCurrency, amount); }
    Entity& AddOrder(const std::string& id) {
        Entity& order = _game.Mission().CreateEntity();
        order.Set<CTradeOrder>(_game.Get<IDbContext>().TryGet<TradeOrderDefinition>(DbEntityId(id)));
        return order;
    }
    bool OrdersShake() {
        const RectTransform& button = RectTransform::Of(ByName::One("MainView/../Orders/Button"));
        bool hasMoved = false;
        for (int frame = 0; frame < 4 * 60; ++frame) {
            _game.Frames().Run();
            hasMoved |= glm::length(button.AnchoredPosition()) > 1;
        }
        return hasMoved;
    }

    RealGame _game;
};

TEST_F(Hud, EveryButtonThatIsShownOpensAScreen) {
    auto& screens = _game.Get<ScreenManager>();
    for (const Ref<UIButton>& button : ByName::One("MainView").FindBelow<UIButton>(Hidden::Skip)) {
        _game.Tap(button);
        _game.RunUntil([&] { return !screens.IsAnyAnimInProgress(); });
        EXPECT_FALSE(screens.IsOnTop<MainScreen>()) << button->Object().FullPath();
        _game.Run(0.2);
        _game.Back();
        _game.RunUntil([&] { return screens.IsOnTop<MainScreen>() && !screens.IsAnyAnimInProgress(); }, 3);
        _game.Run(0.2);
    }
    _game.Back();
    EXPECT_TRUE(screens.IsOnTop<MainScreen>());
}

TEST_F(Hud, FollowsTheTags) {
    namespace Visibility = GameTags::Visibility;
    auto& tags = _game.Get<GameTagsModel>();
    for (const auto& [tag, name] : {std::pair(Visibility::Managers, "Managers"), {Visibility::Orders, "Orders"},
             {Visibility::Settings, "_btSettings"}, {Visibility::MissionProgress, "_missionProgressWidget"},
             {GameTags::ManagersBadge, "Managers/../_badge"}}) {
        for (const bool isSet : {true, false}) {
            tags.Set(tag, isSet);
            EXPECT_EQ(IsOn(name), isSet) << name;
        }
    }
}

TEST_F(Hud, MovesNoButtonWhenAnotherComesOrGoes) {
    const auto places = [this] {
        _game.Run(0.5);
        std::map<std::string, Vec3> all;
        for (const char* view : {"MainView", "ChannelPanelView"})
            for (const Ref<UIButton>& button : ByName::One(view).FindBelow<UIButton>(Hidden::Skip))
                all[button->Object().FullPath()] = button->Tm().Position();
        return all;
    };
    const auto bonuses = ByName::One("ChannelPanelView").FindBelow<RightPanelWidget>();
    for (const auto& bonus : bonuses) bonus->SetState(RightPanelState::CommonShow);
    const std::map<std::string, Vec3> full = places();

    namespace Visibility = GameTags::Visibility;
    const auto expectStill = [&] {
        const std::map<std::string, Vec3> left = places();
        EXPECT_LT(left.size(), full.size());
        for (const auto& [button, place] : left) EXPECT_LT(glm::distance(place, full.at(button)), 0.01f) << button;
    };
    for (const GameTag& tag : {Visibility::Shop, Visibility::Managers, Visibility::MainUI, Visibility::Orders}) {
        _game.Get<GameTagsModel>().Set(tag, false);
        expectStill();
    }
    for (const auto& bonus : bonuses) {
        bonus->SetState(RightPanelState::Hide);
        expectStill();
    }
}

TEST_F(Hud, MeasuresTheWindAgainstTheNextIslandUnlessThereIsNone) {
    const PricePtr& price = _game.Get<CoreModel>().CurrentMissionDef()->NextMissionPrice;
    const int full = static_cast<int>(dynamic_cast<const IResourcePrice&>(*price).Cost().ToInt64());
    for (const auto& [wind, text] :
        {std::pair(0, "0%"), {(full + 1) / 2, "50%"}, {full - 1, "99%"}, {full, "100%"}, {5000, "100%"}}) {
        SetWind(wind);
        EXPECT_EQ(_game.Text("_missionProgressWidget/../_text"), text);
        EXPECT_EQ(IsOn("Map/../_badge"), wind >= full);
    }
    for (int island = 2; island <= Shipped::LastIsland; ++island) {
        _game.Get<MissionChangeController>().AdvanceMission(false);
        _game.Run(0.5);
        _game.RunUntil(
            [this] { return !ByName::All("_btSettings", Hidden::Skip).empty() && _game.CanTouch("_btSettings"); });
        EXPECT_EQ(_game.Text("MainView/../_txtLevel"), std::to_string(island));
    }
    SetWind(5000);
    EXPECT_FALSE(IsOn("_missionProgressWidget"));
    EXPECT_FALSE(IsOn("Map/../_badge"));
}

TEST_F(Hud, TheOrdersButtonShakesWhileTheManualOrderWaitsForThePlayer) {
    _game.Get<EcsRunner>().SetPaused(true);
    using enum TradeOrderState;
    Entity& special = AddOrder("special");
    special.Set<CTradeOrderState>(NotStarted);
    EXPECT_FALSE(OrdersShake());
    EXPECT_TRUE(IsOn("_waitingForResources"));

    Entity& order = AddOrder("manual");
    for (const auto& [state, sign, shakes] :
        {std::tuple(NotStarted, "_available", true), {Collecting, "_delivering", false},
            {RewardNotReceived, "_finished", true}, {WaitForResources, "_waitingForResources", false}}) {
        order.Set<CTradeOrderState>(state);
        EXPECT_EQ(OrdersShake(), shakes) << sign;
        EXPECT_EQ(OrdersShake(), shakes) << sign << " later";
        EXPECT_TRUE(IsOn(sign)) << sign;
    }

    special.Set<CTradeOrderState>(RewardNotReceived);
    EXPECT_FALSE(OrdersShake());
    EXPECT_TRUE(IsOn("_waitingForResources"));
}

TEST_F(Hud, TheCooldownOfAnOrderIsShownOnlyWithGoodsInTheWarehouse) {
    _game.Get<EcsRunner>().SetPaused(true);
    Entity& order = AddOrder("manual");
    order.Set<CTradeOrderState>(TradeOrderState::Cooldown);
    AddTimer(order, 15, 60);
    const auto width = [](const std::string& part) {
        return RectTransform::Of(ByName::One("_orderButtonWidget/../" + part)).Size().x;
    };
    _game.Run(1);
    EXPECT_EQ(width("_imgFill"), 0);

    const Units goods = {_game.Get<IDbContext>().TryGet<ProductionResourceDefinition>(DbEntityId("Shredded"))};
    _game.Mission().AllOf<CWarehouseChildStorage>().First()->Set<CStoredResources>(goods);
    _game.Run(1);
    EXPECT_NEAR(width("_imgFill") / width("_pbRoot"), 0.75, 0.06);
}

TEST(UIScaleToWidth, FitsWhatWasLaidOutForAnotherWidthWhenItsRectangleChanges) {
    RealGame game;
    game.AddContent("layouts/Wide.json", R"({ "object": { "name": "Wide", "rect": {},
        "with": [{ "type": "UIScaleToWidth", "_scalingTransform": "Page", "_referenceSizeWidth": 2880 }],
        "children": [{ "name": "Page", "rect": {} }] } })");
    game.Start();
    const Ref<SceneObject> wide = Copy(Assets::Get<Template>("Wide"), &ByName::One("_mainLayer").Tm());
    RectTransform::Of(*wide).SetSize({300, 200});
    game.Run(0.1);
    EXPECT_EQ(ByName::One("Wide/Page").Tm().LocalScale(), Vec3(0.5f, 0.5f, 1));
    EXPECT_EQ(wide->Tm().LocalScale(), Vec3(1));
}

TEST_F(Hud, ShowsTheRunningBonusAndItsTime) {
    EXPECT_EQ(_game.Text("_txtX2"), "x2");
    EXPECT_FALSE(IsOn("_timerGo"));

    static ProductionBonusDefinition triple;
    triple.Multiplier = 3;
    Entity& bonus = _game.Mission().CreateEntity();
    bonus.Set<CProductionBonus>(&triple);
    AddTimer(bonus, 65);
    _game.RunUntil([this] { return IsOn("_timerGo"); });
    EXPECT_EQ(_game.Text("_txtX2"), "x3");
    EXPECT_EQ(_game.Text("_txtTimerX2"), "01:05");
    bonus.Destroy();
    const Task<> window = _game.Get<ScreenManager>().ShowAsync<SettingsScreen>();
    EXPECT_FALSE(IsOn("_timerGo")) << "in the window's backdrop";
    _game.RunUntil(window);
}

} // namespace
