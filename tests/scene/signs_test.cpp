#include "buildings/managers/manager_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/standstill.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "engine/canvas/input/pointer.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "engine/input/touch_input.h"
#include "engine/scene/scenes.h"
#include "game/missions/mission_change_controller.h"
#include "guides/pointing/tutorial_arrow.h"
#include "guides/tooltips/tutorial_tooltip_screen.h"
#include "harness/checks/sign_faults.h"
#include "harness/tour.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "scene/input/finger_sized.h"
#include "scene/input/moving_target.h"
#include "scene/signs/cure_mark.h"
#include "scene/signs/island_sign.h"
#include "ui/screens/screen_manager.h"

#include <glm/common.hpp>
#include <gmock/gmock.h>

#include <set>

using namespace Client;
using namespace Engine;
using testing::IsEmpty;

namespace {

class Signs : public testing::TestWithParam<TourPhone> {
protected:
    Signs() : _game({.Screen = {540, GetParam().Height / 2}, .Language = GetParam().Language}) { _game.Start(); }

    // So many machines at work, with more to say than they ever have at once: they are held up, and goods pile up in
    // front of each carrier.
    void Build(std::size_t machines) {
        GameContext& works = _game.Mission();
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
        for (Entity& sector : works.AllOf<CBuildingSectorType>())
            _game.Get<BuildingUpgradeProcessor>().OpenBuilding(sector);
        for (Entity& building : works.AllOf<CBuildingProdType>()) {
            if (machines-- == 0) break;
            _game.Get<BuildingUpgradeProcessor>().OpenBuilding(building);
            building.Set<CStandstill>(StandstillCause::CartsLate);
            building.Set<CExtraProductionIncreaseMultiplier>(3);
        }
        for (Entity& manager : _game.Mission().AllOf<CManager>()) manager.Set<CCardCount>(5000);
    }

    void PileUpGoods() {
        for (Entity& store : _game.Mission().AllOf<CStorage, CStoredResources>()) {
            const Entity& owner = *store.GetValue<COwner>();
            if (owner.GetValue<CBuildingType>() == BuildingType::Conveyor) continue; // or the belt would find no room
            if (owner.Has<CBuildingSectorType>() || owner.Has<CBuildingTransportType>())
                _game.Stock(store.GetValue<CChildId>().Id(), "Unsorted", CalcFreeWeight(store));
        }
    }

    // A second at each place, at the pace of another machine.
    void RestEverywhere(const std::string& stage) {
        constexpr int framesPerSecond[] = {10, 17, 23, 60, 144};
        int place = 0;
        for (const int rate : framesPerSecond) {
            const float forward = 6.f * place - 4;
            _game.Get<CameraMove>().SetTarget(Vec3(forward, 0, forward) / std::sqrt(2.f));
            _game.Get<CameraZoom>().SetZoom(_game.Get<CameraZoom>().StartZoom() + place % 3 - 1);
            PileUpGoods();
            _game.Frames().Run(rate, 1.0 / rate);
            EXPECT_THAT(SignFaults(), IsEmpty()) << stage << place;
            ++place;
        }
    }

    static constexpr std::size_t All = 99;
    RealGame _game;
};

TEST_P(Signs, AreReadAsAWholeOnArrivalAndWhereverTheViewRests) {
    for (const int island : Shipped::Islands) {
        const std::string name = "signs-" + std::to_string(island) + "-" + GetParam().Name() + "-";
        if (island > 1)
            _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(std::to_string(island))));
        _game.Run(1);
        EXPECT_THAT(SignFaults(), IsEmpty()) << name << "arrival";
        _game.Picture(name + "arrival");
        RestEverywhere(name + "closed-");
        Build(2);
        RestEverywhere(name + "begun-");
        _game.Picture(name + "begun");
        Build(All);
        RestEverywhere(name + "built-");
        _game.Picture(name + "built");
    }
}

TEST_P(Signs, ThatCallForACureAreAsLargeAsAFinger) {
    Build(All);
    for (Entity& trap : _game.Mission().AllOf<CGPoint>()) trap.Add<COpened>();
    std::set<std::string> met;
    for (const float zoom : {5.f, 12.f, 17.f}) {
        _game.Get<CameraZoom>().SetZoom(zoom);
        for (const char* place : {"Sector_01", "Pier/Boats", "Shredder_01", "Press_01", "Melting_01"}) {
            PileUpGoods();
            _game.LookAt(place);
            _game.Run(1);
            for (const Ref<CureMark>& mark : Scenes::FindAll<CureMark>(Hidden::Skip)) {
                const Transform& sign = mark->Object().FindBelow<SpriteRenderer>(Hidden::Skip).front()->Tm();
                const Vec2 middle(Camera::Main()->WorldToScreen(sign.Position()));
                if (sign.ToWorldMatrix()[0] == Vec4(0) || !Pointer::HitsAt(middle).empty())
                    continue; // a panel is there
                met.insert(mark->Object().Name());
                for (const Vec2& side : {Vec2(0), Vec2(1, 0), Vec2(-1, 0), Vec2(0, 1), Vec2(0, -1)}) {
                    const auto hits = TouchInput::HitsAt(middle + side * 0.45f * FingerWidth());
                    EXPECT_TRUE(!hits.empty() && hits.front()->Tm().IsBelow(mark->Tm()))
                        << mark->Object().FullPath() << " at zoom " << zoom << ", " << side.x << " " << side.y << ": "
                        << (hits.empty() ? "nothing" : hits.front()->Object().FullPath());
                }
            }
        }
        _game.Picture("marks-" + GetParam().Name() + "-" + std::to_string(static_cast<int>(zoom)));
    }
    EXPECT_THAT(met, testing::UnorderedElementsAre("_cartsLate", "_pileMark"));
}

INSTANTIATE_TEST_SUITE_P(Phones, Signs, testing::ValuesIn(TourPhone::All()), testing::PrintToStringParamName());

TEST(ASign, KeepsStillDuringADragThenGoesAndIsBackBeforeTheFingerLifts) {
    RealGame game;
    game.Start();
    game.Run(1);
    const Transform& tag = ByName::One("Press_01/../Price tag/_container").Tm();
    const Vec3 size = tag.LocalScale(), place = tag.LocalPosition();
    const Vec2 middle = Vec2(App::ScreenSize) / 2.f, under = middle + Vec2(0, 170);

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

    game.Drag(under, middle);
    game.Run(0.5);
    EXPECT_EQ(tag.LocalScale(), size);
    game.Lift();
}

TEST(ASign, TakesTheTapsAlongWhenItGivesWayToTheButtons) {
    RealGame game({.Screen = {540, 960}});
    game.Start();
    game.LookAt("Shredder_01");
    game.Get<CameraMove>().SetTarget(ByName::One("CameraTarget").Tm().Position() + Vec3(1.4f, 0, 1.4f));
    game.Run(1);
    EXPECT_GT(ByName::One("Sector_01/../_canUpgradeParent").Tm().LocalPosition().y, 0.5f);
    const auto corners = RectTransform::Of(ByName::One("Sector_01/../_canUpgradeParent/Sway/Card")).WorldCorners();
    game.Tap(Vec2(Camera::Main()->WorldToScreen((corners[0] + corners[2]) / 2.f)));
    game.RunUntil([&] { return game.IsShown("OceanSectorView"); });
}

TEST(ASign, ForAnotherTrapHidesNoVehicleOnItsWay) {
    RealGame game({.Screen = {540, 960}});
    game.Start();
    game.LookAt("Shredder_01");
    game.Run(1);
    const IslandSign& sign = *ByName::One("Sector_01/../_canUpgradeParent").Find<IslandSign>();
    const Camera& camera = *Camera::Main();
    for (int step = 0; step < 60; ++step) {
        if (step % 20 == 0) game.Stock("Sector_01@0", "Unsorted", 4);
        game.Run(0.5);
        ASSERT_TRUE(sign.Place());
        const IslandSign::Area area = sign.AreaAt(*sign.Place(), camera);
        for (const Ref<MovingTarget>& vehicle : Scenes::FindAll<MovingTarget>(Hidden::Skip)) {
            const Vec2 place(camera.WorldToScreen(vehicle->Tm().Position()));
            EXPECT_NE(glm::clamp(place, area.Min, area.Max), place)
                << vehicle->Object().FullPath() << " at " << step / 2;
        }
    }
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
            ASSERT_EQ(tag.LocalScale(), size) << step;
        }
    };
    game.TapSoon("MainView/../Orders/Button");
    watch();
    game.Back();
    watch();
}

TEST(ASign, IsAwayUntilNobodyHasSpokenForAMomentUnlessAnArrowPointsAtIt) {
    RealGame game;
    game.Start();
    game.Run(1);
    const Transform& tag = ByName::One("Melting_01/../Price tag/_container").Tm();
    const Vec3 size = tag.LocalScale();
    auto& screens = game.Get<ScreenManager>();
    const auto speak = [&] {
        screens.ShowAsync<TutorialTooltipScreen>({.Terms = {"Tutorial/Wind"}}).Forget();
        game.Run(1);
    };
    speak();
    EXPECT_EQ(tag.LocalScale(), Vec3(0));
    game.RunUntil(screens.HideAsync<TutorialTooltipScreen>());
    game.Run(0.3);
    EXPECT_EQ(tag.LocalScale(), Vec3(0));

    speak();
    auto& arrow = game.Get<TutorialArrow>();
    arrow.Show(ByName::One("Melting_01/../Price tag/../_buyButton").Tm(), TutorialArrowSide::Right,
        TutorialArrowLayer::OverUI);
    EXPECT_EQ(tag.LocalScale(), size);
    game.Run(1);
    EXPECT_EQ(tag.LocalScale(), size);
    arrow.Hide();
    game.RunUntil(screens.HideAsync<TutorialTooltipScreen>());
    game.Run(2);
    EXPECT_EQ(tag.LocalScale(), size);
}

} // namespace
