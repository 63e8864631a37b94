// All systems of a mission. In every frame the features run one after the other, Global, Logic, Visual, and in each of
// them the systems in the order in which they stand here. Those of scene/dormant wait for views that a template may
// bring, and cost nothing until then.
#include "app/mission_ecs_installer.h"
#include "bonuses/ladder/production_bonuses_system.h"
#include "bonuses/video/channels/channel_state_system.h"
#include "bonuses/video/island/boosted_state_systems.h"
#include "buildings/managers/manager_systems.h"
#include "buildings/movement/movable_systems.h"
#include "buildings/production/cycle_systems.h"
#include "buildings/production/parameter_systems.h"
#include "buildings/production/trade_building_production_system.h"
#include "buildings/sectors/gatherer_dequeue_systems.h"
#include "buildings/sectors/gatherer_state_system.h"
#include "buildings/sectors/gathering_points.h"
#include "buildings/storage/storage_systems.h"
#include "buildings/storage/transfer_systems.h"
#include "buildings/transport/conveyor_transport_system.h"
#include "buildings/upgrades/building_first_opened_cleanup_system.h"
#include "buildings/upgrades/price_systems.h"
#include "ecs/systems/features.h"
#include "ecs/systems/global_systems.h"
#include "game/saving/serialization_state_system.h"
#include "game/saving/serialize_by_timer_system.h"
#include "game/saving/time_away_system.h"
#include "orders/logic/trade_order_automation_system.h"
#include "orders/logic/trade_orders_generation_system.h"
#include "orders/logic/trade_orders_system.h"
#include "scene/ambient/dynamic_props.h"
#include "scene/bubbles/badge_systems.h"
#include "scene/bubbles/manager_bubble_systems.h"
#include "scene/bubbles/warehouse_bubble_systems.h"
#include "scene/camera/disable_camera_system.h"
#include "scene/dormant/disabled_buildings_props.h"
#include "scene/dormant/info/info_systems.h"
#include "scene/dormant/overlays/scene_overlay_position_system.h"
#include "scene/input/input_locker_system.h"
#include "scene/ocean/drift_field.h"
#include "scene/signs/island_signs_system.h"
#include "scene/views/buildings/opening/building_available_price_system.h"
#include "scene/views/buildings/opening/building_purchase_visual_system.h"
#include "scene/views/buildings/opening/open_state_systems.h"
#include "scene/views/buildings/upgrading/mini_grade_visual_system.h"
#include "scene/views/buildings/upgrading/upgrade_visual_systems.h"
#include "scene/views/managers/manager_visual_systems.h"
#include "scene/views/production/bonus_visual_system.h"
#include "scene/views/production/income_vfx_visual_system.h"
#include "scene/views/production/production_state_visual_system.h"
#include "scene/views/production/progress_systems.h"
#include "scene/views/sectors/sector_visual_systems.h"
#include "scene/views/stores/store_visual_systems.h"
#include "scene/views/vehicles/give_way_visual_system.h"
#include "scene/views/vehicles/vehicle_visual_systems.h"
#include "shop/offers/last_chance/last_chance_system.h"

namespace Client {

using namespace QEcs::Feature;

// The feature in brackets decides the phase, the place in the list decides the turn within it. A
// system sees what those above it wrote in this frame, but what those below it wrote only from the
// frame before. Moving a line can therefore delay an effect by a frame, and the compiler will not
// notice.
void MissionEcsInstaller::AddLogicSystems() {
    // Time and saving
    Add<GlobalCleanupSystem, GlobalTickSystem, GlobalTimerSystem, MissionTimerSystem>(Global);
    // These close the Global feature: they come after the clean-up, the tick and both timers, and
    // before the first Logic system.
    Add<TimeAwaySystem, SerializationStateSystem, SerializeByTimerSystem>(Global);

    // Buildings
    Add<BuildingUpgradePriceUpdateSystem, BuildingPurchasePriceUpdateSystem, BuildingParametersSystem>(Logic);
    // Stands behind the prices and BuildingParametersSystem, so the summary income can be worked
    // out from this frame's parameters.
    Add<StorageOpenStateSystem, BuildingSummaryIncomeUpdateSystem, BuildingAutomationSystem>(Logic);
    // The gatherer chain keeps its order: points, then states, then the two dequeues. All four
    // have had their turn before production runs.
    Add<GatheringPointSystem, GathererStateSystem, GathererUnloadDequeueSystem, GathererGPointDequeueSystem>(Logic);
    // The transfer check follows production and precedes TransferResourcesSystem, so goods made in
    // this frame need not wait for the next one to be moved.
    Add<BuildingProductionSystem, BuildingProductionCanTransferResSystem>(Logic);
    // Completion comes right after the transfer itself. What GathererAutoHireSystem changes is met
    // by the gatherer systems above only in the next frame.
    Add<TransferResourcesSystem, TransferResourcesCompletedSystem, GathererAutoHireSystem>(Logic);
    // What the trigger clean-up removes is gone before Visual begins in the same frame; what a
    // system below it sets lasts until its next turn.
    Add<AnimTriggersCleanupSystem, StorageAvailabilityForTransportersSystem>(Logic);
    // Both stand behind BuildingProductionSystem, so what they change reaches production one frame
    // later.
    Add<BonusProductionIncreaseResolveSystem, ProductionCycleReduceSystem>(Logic);

    // Bonuses. They end after the buildings have had their turn: offline income prices a bonus's last span by that.
    Add<ChannelStateSystem, ProductionBonusesSystem>(Logic);

    // Transport
    Add<SunBoatTransportSystem, ConveyorTransportSystem, WarehouseTransportSystem>(Logic);
    // The transport systems, wheels included, come before the moving, and the moving before the
    // state, so MovableStateSystem judges by where things are after this frame's step.
    Add<WheelTransportSystem, MovableMovingSystem, MovableStateSystem>(Logic);

    // Trade
    Add<TradeOrdersGenerationSystem, TradeOrderAutomationSystem, TradeOrdersSystem>(Logic);
    // Apart from the other production systems and behind the three order systems, so it works with
    // the orders as they have just been left.
    Add<TradeBuildingProductionSystem>(Logic);

    // Managers
    Add<BuildingApplyMultiplierManagerSystem, MissingManagerCardsTillForMaxLevelSystem, ManagersPurchasedSystem>(Logic);
}

// Adds the whole Visual feature and, at its end, three more Logic systems. To be the last of the
// logic, those need this method to be called after AddLogicSystems. They then run after
// ManagersPurchasedSystem and still before the first Visual system, although they are written
// below all of them.
void MissionEcsInstaller::AddVisualSystems() {
    // The scene as a whole
    Add<VisualDynamicPropsBuiltRemoveSystem, VisualDynamicPropsRemoveSystem>(Visual);
    Add<SceneOverlayUpdatePositionSystem, SceneOverlayUpdatePositionRefSystem>(Visual);
    Add<InputLockerSystem, DisableCameraSystem, IslandSignsSystem>(Visual);

    // Buildings
    Add<ProductionBuildingInfoVisualSystem, MiniGradeVisualSystem, StorageInfoVisualSystem>(Visual);
    // All four run in Visual, also the two without it in their names, and so after the whole of
    // Logic. What WarehouseBubbleSystem writes can be picked up by WarehouseBubbleVisualSystem,
    // which stands before it, only in the next frame.
    Add<ManagerBubbleVisualSystem, ManagerCardEnoughSystem, WarehouseBubbleVisualSystem, WarehouseBubbleSystem>(Visual);
    // Positions are synchronised first, so GiveWayVisualSystem can work with those of this frame.
    Add<MovablePositionSyncVisualSystem, GiveWayVisualSystem>(Visual);
    Add<TransporterInfoViewVisualSystem, TradeBuildingInfoVisualSystem>(Visual);
    Add<GPointDebugInfoVisualSystem, GathererStateVisualSystem>(Visual);
    Add<BuildingAvailablePriceSystem, BonusProductionIncreaseVisualSystem>(Visual);
    // Where two of these touch the same view, the later one has the last word, here
    // BuildingOpenStateVisualSystem.
    Add<BuildingChildStateVisualSystem, BuildingUpgradeBoughtVisualSystem, BuildingOpenStateVisualSystem>(Visual);
    Add<ProductionStateVisualSystem, StorageOpenStateVisualSystem>(Visual);
    Add<GPointVisualStateSystem, BuildingPurchaseVisualSystem, ConveyorStateVisualSystem>(Visual);
    Add<IncomeVfxVisualSystem, UpdateProductionProgressBarsVisualSystem>(Visual);
    Add<DisabledBuildingsPropsVisualSystem, DriftFieldVisualSystem, StorageResVisualStateSystem>(Visual);
    // This clean-up sits in Visual rather than Logic, behind the systems for opening and purchase,
    // so that they can still see in this frame what it clears. A system that needs the same mark
    // has to stand above it.
    Add<BuildingFirstOpenedCleanupSystem, BuildingUpgradeAvailableVisualSystem>(Visual);
    // The progress views come late, when the production and open states above have already been
    // shown.
    Add<GathererProgressVisualSystem, BuildingProdProgressVisualSystem, GPointProgressVisualSystem>(Visual);
    Add<WarehouseStoragesVisualSystem>(Visual);

    // Video bonuses
    Add<UpdateProductionIncreaseVisualSystem, UpdateDurationDecreaseVisualSystem>(Visual);

    // Transport
    Add<TransportTradeMovingStateVisualSystem>(Visual);

    // Managers
    Add<ManagerVisibilityVisualSystem, OpenAutomationManagerVisualSystem>(Visual);

    // The last of the logic, which is there for the screens: offers that open by themselves, and the badges
    Add<LastChanceSystem, BadgeManagersUpdateSystem, BadgeBankUpdateSystem>(Logic);
}

} // namespace Client
