/*
 * Puts small scene views into a running game and compares what they show or write with the state
 * they are given. Tests that need templates or scenes of their own add them as content before the
 * game starts. Some views are driven through a visual entity linked to a logic entity, others by
 * direct calls, by a factory or by the scene that the game loads. What they show is then read back
 * as sprites, particles, labels or points on the screen.
 */
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/storage_components.h"
#include "data/definitions/db_context.h"
#include "ecs/systems/features.h"
#include "ecs/systems/runner.h"
#include "engine/scene/template.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "harness/real_game.h"
#include "scene/dormant/golden_ship.h"
#include "scene/dormant/info/info_views.h"
#include "scene/dormant/overlays/scene_overlay_factory.h"
#include "scene/dormant/planter_view.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class DormantViews : public testing::Test {
protected:
    RealGame _game;
};

TEST_F(DormantViews, AShipCanTurnGoldWhileItsIncomeIsRaised) {
    // Records the calls it gets in one string, so that the comparison at the end covers their
    // order and number, not just the last state.
    struct Hull : Behaviour, ITransporterStateView {
        void Init(const LocationAdaptiveItemsService&) override { Told += "init"; }
        void SetIsGold(bool isGold) override { Told += isGold ? " gold" : " plain"; }
        std::string Told;
    };
    _game.Start();
    const Ref<Hull> hull = NewObject("Hull")->Add<Hull>();
    Entity& visual = _game.Get<VisualContext>().CreateEntity();
    visual.Set<VTransporterStateView>(hull);
    VisualContext::LinkViewToLogic(_game.Slot("Trade"), visual);

    TransportBonusVisualSystem system(_game.Mission(), _game.Get<LocationAdaptiveItemsService>());
    // The runner gets the address of a local, so the test quits the game before the system leaves
    // scope.
    _game.Get<EcsRunner>().Register(Feature::Visual, {&system});
    _game.Slot("Trade").Set<CProductionIncrease>(2);
    _game.Run(0.1);
    _game.Slot("Trade").Remove<CProductionIncrease>();
    _game.Run(0.1);
    // The view is set up and made plain first, the raised income turns it gold and its removal
    // plain again. An exact match also rules out repeated calls in frames where nothing changes.
    EXPECT_EQ(hull->Told, "init plain gold plain");
    _game.Quit();
}

TEST_F(DormantViews, AGoldVehicleGlittersWhileItIsAwayAndAPlanterLeavesATrail) {
    // The one particle system serves as the glitter of the vehicle and as the trail of the
    // planter. It does not play at once, so the emission seen below comes from the calls.
    _game.AddContent("templates/Spare.json", R"({ "object": { "name": "Spare",
        "with": [{ "type": "TradeVisualStateEcsComponent", "_foregroundPart": "_mainPart" },
            { "type": "PlanterViewEcsComponent", "_vfxTrails": "_particle",
              "_idleTimeline": "Rowing", "_sailingTimeline": "Rowing", "_restoringTimeline": "Rowing" }],
        "children": [
            { "name": "_mainPart", "with": [{ "type": "SpriteRenderer" },
                { "type": "AdaptiveTransportPart", "_sprite": ".", "_normalView": "bay-closed", "_goldenView": "bay-affordable" }] },
            { "name": "_particle", "with": [{ "type": "ParticleSystem", "_body": "foam", "_playsAtOnce": false, "_loops": true }] },
            { "name": "Rowing", "with": [{ "type": "AnimatorActor" }, { "type": "BasicAnimatorTimeline", "_gatherAnimActor": "." }] }
        ] } })");
    _game.Start();
    const Ref<SceneObject> spare = Copy(Assets::Get<Template>("Spare"));
    const auto particles = _game.Find<ParticleSystem>("Spare");
    const auto vehicle = spare->Find<TradeVisualStateEcsComponent>();
    vehicle->Init(_game.Get<LocationAdaptiveItemsService>());
    vehicle->SetIsGold(true);
    EXPECT_EQ(_game.Find<SpriteRenderer>("Spare")->Sprite().Address(), "bay-affordable");
    EXPECT_FALSE(particles->IsEmitting());
    // Gold alone swaps the sprite but emits nothing. The glitter runs after production has begun
    // and ended, and EndPrecycle stops it.
    vehicle->BeginProduction(1, 1);
    vehicle->EndProduction();
    EXPECT_TRUE(particles->IsEmitting());
    vehicle->EndPrecycle();
    EXPECT_FALSE(particles->IsEmitting());

    const auto planter = spare->Find<PlanterViewEcsComponent>();
    planter->SetSailing(false);
    EXPECT_TRUE(particles->IsEmitting());
    planter->SetRestoring();
    EXPECT_FALSE(particles->IsEmitting());
}

TEST_F(DormantViews, PropsStandOnlyOnPlotsOfOtherMissions) {
    _game.AddContent("scene-sets/Island_1.json", R"({"scenes": ["Shore_1", "Works_1", "Heaps"]})");
    // Press_01 is a plot of the running mission and Mill_09 belongs to none; only the heap on
    // Rope_01, a plot of another mission, may show.
    _game.AddContent("scenes/Heaps.json", R"({"objects": [
        {"name": "Heap on a plot in use", "with": [{"type": "DisabledBuildingsPropsViewObject", "_slotId": "Press_01"}]},
        {"name": "Heap on a later plot", "with": [{"type": "DisabledBuildingsPropsViewObject", "_slotId": "Rope_01"}]},
        {"name": "Heap on no plot", "with": [{"type": "DisabledBuildingsPropsViewObject", "_slotId": "Mill_09"}]}]})");
    _game.Start();
    EXPECT_FALSE(_game.IsShown("Heap on a plot in use"));
    EXPECT_TRUE(_game.IsShown("Heap on a later plot"));
    EXPECT_FALSE(_game.IsShown("Heap on no plot"));
}

TEST_F(DormantViews, TextsForDevelopersAreWrittenThoughHidden) {
    _game.AddContent("templates/Notes.json", R"({"object": {"name": "Notes", "rect": {}, "with": [
        {"type": "ProdBuildingInfoEcsComponent"}, {"type": "StorageInfoViewEcsComponent"}, {"type": "DebugInfoViewEcsComponent"}],
        "children": [{"name": "_name", "with": [{"type": "Label"}]}, {"name": "_info", "with": [{"type": "Label"}]},
                     {"name": "_txtInfo", "with": [{"type": "Label"}]}]}})");
    _game.Start();
    // Links a new copy of the notes to the subject, gives it a few frames and reads one label. All
    // three views are added whatever the subject is, and the label's name picks the text to
    // compare. The label has to be inactive although its text is written.
    const auto read = [&](Entity& subject, const char* label) {
        const Ref<SceneObject> notes = Copy(Assets::Get<Template>("Notes"));
        Entity& visual = _game.Get<VisualContext>().CreateEntity();
        for (const auto& view : notes->FindAll<IEcsComponent>()) view->AddToEntity(visual);
        VisualContext::LinkViewToLogic(subject, visual);
        _game.Run(0.05);
        const Ref<Label> text = notes->Tm().Child(label)->Object().Find<Label>();
        EXPECT_FALSE(text->IsActive());
        return std::string(text->Text());
    };
    const auto first = [](const EntityList& children) -> Entity& { return *children.begin(); };
    Entity& store = first(_game.Slot("Boats").GetValue<CChildStorages>());
    std::vector<const ProductionResourceDefinition*> goods;
    for (const auto* good : _game.Get<IDbContext>().All<ProductionResourceDefinition>()) goods.push_back(good);
    Entity& bay = first(_game.Slot("Warehouse").GetValue<CChildStorages>());
    // One unit each of two different goods, so the table must hold at least two. Each unit gives a
    // mark with a comma after it, the last one included, hence the comma before the closing tag
    // below.
    bay.Set<CStoredResources>(Units{goods[0], goods[1]});

    EXPECT_THAT(
        read(bay, "_txtInfo"), HasSubstr(R"(<size=50%><color="green">I</color>,<color="blue">I</color>,</size>)"));
    EXPECT_THAT(read(store, "_txtInfo"), HasSubstr("Owner : Boats "));
    EXPECT_EQ(read(_game.Slot("Trade"), "_name"), "Trade");
    EXPECT_THAT(
        read(_game.Slot("Press_01"), "_info"), HasSubstr("Idle  </color> \nTimer : <color=\"green\"> 0  </color>"));
    EXPECT_THAT(read(first(_game.Slot("Sector_01").GetValue<CSectorGPoints>()), "_txtInfo"), HasSubstr("Index : "));
    EXPECT_EQ(read(first(_game.Slot("Sector_01").GetValue<CSectorWorkers>()), "_txtInfo"),
        "Gatherer \n Income : 0\nState : <color=\"blue\"> Idle </color> \nTimer : <color=\"green\">   </color>");
}

TEST_F(DormantViews, OverlaysStayOverTheirPoints) {
    _game.AddContent("templates/Overlay - Pin.json", R"({"labels": ["Overlays"], "object": {"rect": {}, "with": [
        {"type": "SceneEcsEntity"}, {"type": "SceneOverlayEcsComponent"}, {"type": "Image", "_takesInput": false}]}})");
    _game.Start();
    auto& factory = _game.Get<SceneOverlayFactory>();
    Entity& press = _game.Slot("Press_01");
    Transform& buoy = NewObject("Buoy")->Tm();
    const Vec3 point(3, 1, 4);
    const Entity* fixed = factory.CreateOverlay(press, point, "Overlay - Pin", OverlayLayer::Background);
    const Entity* following = factory.CreateOverlay(press, buoy, "Overlay - Pin", OverlayLayer::Foreground);
    // The buoy moves and the camera turns after both overlays exist, so places worked out at
    // creation would no longer do: fixed has to keep to (3, 1, 4) and following to (5, 0, 2) as
    // the camera now sees them.
    buoy.SetPosition({5, 0, 2});
    _game.LookAt("Press_01");

    for (const auto& [overlay, place] : {std::pair(fixed, point), std::pair(following, buoy.Position())}) {
        const Vec2 shown = TouchTarget(overlay->GetValue<VTransform>()->Object()).Point();
        EXPECT_NEAR(shown.x, Camera::Main()->WorldToScreen(place).x, 1);
        EXPECT_NEAR(shown.y, Camera::Main()->WorldToScreen(place).y, 1);
    }
    // An unknown template gives null and exactly one error, which names the missing asset.
    EXPECT_FALSE(factory.CreateOverlay(press, point, "Overlay - None", OverlayLayer::Background));
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("assetName=Overlay - None")));
}

} // namespace
