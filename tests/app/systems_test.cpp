#include "ecs/systems/features.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::ElementsAreArray;

namespace {

std::vector<std::string> SystemNamesOf(RealGame& game, const QEcs::FeatureId& feature) {
    std::vector<std::string> names;
    for (const QEcs::System* system : game.Get<QEcs::EcsRunner>().Systems(feature))
        names.push_back(TypeName(typeid(*system)));
    return names;
}

// Systems hand things on within a frame, and one that has moved mostly just makes something a frame late. No other test
// would notice that, so the order changes only together with this list.
TEST(Systems, AMissionRunsThemInTheirOrder) {
    RealGame game;
    game.Start();
    EXPECT_THAT(SystemNamesOf(game, QEcs::Feature::Global),
        ElementsAreArray({"GlobalCleanupSystem", "GlobalTickSystem", "GlobalTimerSystem", "MissionTimerSystem",
            "TimeAwaySystem", "SerializationStateSystem", "SerializeByTimerSystem"}));
    EXPECT_THAT(SystemNamesOf(game, QEcs::Feature::Logic),
        ElementsAreArray({"BuildingUpgradePriceUpdateSystem", "BuildingPurchasePriceUpdateSystem",
            "BuildingParametersSystem", "StorageOpenStateSystem", "BuildingSummaryIncomeUpdateSystem",
            "BuildingAutomationSystem", "GatheringPointSystem", "GathererStateSystem", "GathererUnloadDequeueSystem",
            "GathererGPointDequeueSystem", "BuildingProductionSystem", "BuildingProductionCanTransferResSystem",
            "TransferResourcesSystem", "TransferResourcesCompletedSystem", "GathererAutoHireSystem",
            "AnimTriggersCleanupSystem", "StorageAvailabilityForTransportersSystem",
            "BonusProductionIncreaseResolveSystem", "ProductionCycleReduceSystem", "ChannelStateSystem",
            "ProductionBonusesSystem", "SunBoatTransportSystem", "ConveyorTransportSystem", "WarehouseTransportSystem",
            "WheelTransportSystem", "MovableMovingSystem", "MovableStateSystem", "TradeOrdersGenerationSystem",
            "TradeOrderAutomationSystem", "TradeOrdersSystem", "TradeBuildingProductionSystem",
            "BuildingApplyMultiplierManagerSystem", "MissingManagerCardsTillForMaxLevelSystem",
            "ManagersPurchasedSystem", "LastChanceSystem", "BadgeManagersUpdateSystem", "BadgeBankUpdateSystem"}));
    EXPECT_THAT(SystemNamesOf(game, QEcs::Feature::Visual),
        ElementsAreArray({"VisualDynamicPropsBuiltRemoveSystem", "VisualDynamicPropsRemoveSystem",
            "SceneOverlayUpdatePositionSystem", "SceneOverlayUpdatePositionRefSystem", "InputLockerSystem",
            "DisableCameraSystem", "IslandSignsSystem", "ProductionBuildingInfoVisualSystem", "MiniGradeVisualSystem",
            "StorageInfoVisualSystem", "ManagerBubbleVisualSystem", "ManagerCardEnoughSystem",
            "WarehouseBubbleVisualSystem", "WarehouseBubbleSystem", "MovablePositionSyncVisualSystem",
            "GiveWayVisualSystem", "TransporterInfoViewVisualSystem", "TradeBuildingInfoVisualSystem",
            "GPointDebugInfoVisualSystem", "GathererStateVisualSystem", "BuildingAvailablePriceSystem",
            "BonusProductionIncreaseVisualSystem", "BuildingChildStateVisualSystem",
            "BuildingUpgradeBoughtVisualSystem", "BuildingOpenStateVisualSystem", "ProductionStateVisualSystem",
            "StorageOpenStateVisualSystem", "GPointVisualStateSystem", "BuildingPurchaseVisualSystem",
            "ConveyorStateVisualSystem", "IncomeVfxVisualSystem", "UpdateProductionProgressBarsVisualSystem",
            "DisabledBuildingsPropsVisualSystem", "DriftFieldVisualSystem", "StorageResVisualStateSystem",
            "BuildingFirstOpenedCleanupSystem", "BuildingUpgradeAvailableVisualSystem", "GathererProgressVisualSystem",
            "BuildingProdProgressVisualSystem", "GPointProgressVisualSystem", "WarehouseStoragesVisualSystem",
            "UpdateProductionIncreaseVisualSystem", "UpdateDurationDecreaseVisualSystem",
            "TransportTradeMovingStateVisualSystem", "ManagerVisibilityVisualSystem",
            "OpenAutomationManagerVisualSystem"}));
}

} // namespace
