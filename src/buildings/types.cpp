/*
 * Tells the TypeRegistry which component types the buildings use, and under which namespace string
 * each belongs. Each DescribeComponents call takes one group of types, its string and In::Game.
 * The same registry then goes on to the functions for saved works, managers and places.
 */
#include "buildings/floor.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/order_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "ecs/components/describe_components.h"

namespace Client {

void DescribeBuildings(TypeRegistry& types) {
    // The common prefix of the building groups: with ".Trade" added it gives
    // "Client.Buildings.Components.Trade".
    const std::string space = "Client.Buildings.Components";
    // This group takes the bare prefix. CSunBoat and CWheelTransport, by which the transport
    // systems pick their vehicles, are in it and not under ".Transporter".
    DescribeComponents<CBuilding, CBuildingIndex, CBuildingType, CBuildingSectorType, CBuildingWarehouseType,
        CBuildingTransportType, CBuildingProdType, CBuildingTradeType, CBuildingTradeSourceTransport,
        CBuildingTransportReady, COpened, COpening, CFirstOpened, CAutomation, CAutomationManagerPrice,
        CManagerMultiplier, CManagerPurchased, CManagerNew, CBoosterMultiplier, CLevelIncome, CLevelTime,
        CLevelWarehouseCapacity, CLevelTransporterUpgrade, CPurchasePrice, CProdBuildingAvailableForPurchase,
        CChildStorages, CChildTransporters, CSectorWorkers, CSectorGPoints, CSectorGatherersUnloadingList,
        CSectorGatherersDockList, CSectorDockRefPointsList, CSectorUnloadRefPointList, CSourcesInput, CSourcesOutput,
        CStoredResources, CWeightCapacity, CWarehouseChildStorage, CIncomeVfxSum, CSunBoat, CWheelTransport>(
        types, space, In::Game);
    // Only the upgrade prices go here; CPurchasePrice is in the group above.
    DescribeComponents<CBuildingUpgradePrice, CBuildingTimeUpgradePrice>(types, space + ".Upgrades", In::Game);
    // CBlockedForTransporters counts as production, though the transport system reads it from a
    // target storage to turn a vehicle away.
    DescribeComponents<CProductionState, COutResource, CCycleProdDurationUnscaled, CCycleProdDurationScaled,
        CIncomePerSec, CIncomePerSecIgnoreAllBonuses, CIncomePerIteration, CEarnedProduction, CSummaryIncomePerSec,
        CSummaryIncomePerSecIgnoreBonus, CProductionActionNeeded, CResTransferIsAvailable, CResTransferCompleted,
        CResAnimReadyForTransfer, CAnimCompleteCurState, CAnimResTransferCompletedTrigger, CBlockedForTransporters,
        CUpdateTimerAfterAddBonus, CUpdateTimerAfterRemoveBonus>(types, space + ".Production", In::Game);
    DescribeComponents<CTradeState>(types, space + ".Trade", In::Game);
    // These tie a storage or vehicle to its owner and mark reservations; the lists of sources that
    // a vehicle chooses from are in the first group.
    DescribeComponents<CStorage, COwner, CChildId, CReservedForLoad, CReservedForUnload>(
        types, space + ".Storage", In::Game);
    // Besides the state of the vehicles this holds their movement, including
    // CMovablePathCompleted, which tells the transport system of an arrival, and
    // CTransportTradeTargetPos, which the gantry gets in place of a path.
    DescribeComponents<CTransporter, CChildIndex, CTransporterState, CTransporterPausedState, CLoadTime, CUnloadTime,
        CTransportCooldownSec, CTargetStorageId, COrderList, CConveyorTransporter, CTransportActiveWhenOrderPresent,
        CMovableSpeed, CMovableLogicPosition, CMovableTargetPos, CMovableTargetRotY, CMovablePath, CMovableNodeIndex,
        CMovablePathCompleted, CMovablePause, CPathRetryTimer, CMovableParentGraphName, CParkingInPos, CParkingOutPos,
        CPathCompleteTargetYRot, CTransportTradeTargetPos>(types, space + ".Transporter", In::Game);
    // CWaitForTransfer belongs to the transfer and not to the vehicle's state, yet it halts the
    // state handlers while it is present.
    DescribeComponents<CTransferParams, CTransferResList, CTransferDeltaWeight, CTransferredTotalWeight,
        CTransferCompleted, CWaitForTransfer>(types, space + ".Transfer", In::Game);
    // Gatherers have movement types of their own. CMovableTargetPosition here and
    // CMovableTargetPos under ".Transporter" are two different components, so one cannot stand in
    // for the other.
    DescribeComponents<CGatherer, CGathererState, CGathererFull, CLastVisitedGPointIndex, CMovableState,
        CMovableTargetEntity, CMovableTargetPosition, CMovablePathCompleteRotY, CMovableNeedTeleport, CLastTargetEntity,
        CWorkerInQueue, CWorkerCurrSectorRefInfo, CGPoint, CGPointState, CGPointFull, CGPointAvailable,
        CGPointGlobalIndex, CPlanterState>(types, space + ".Sector", In::Game);

    // From here on the strings are written out in full, as these groups lie outside the building
    // prefix.
    DescribeComponents<CProductionBonus, CDoubleIncomePurchased>(types, "Client.Bonuses.Components", In::Game);
    DescribeComponents<CProductionIncrease, CDoubleProductionIncreaseTotal, CExtraProductionIncreaseMultiplier,
        CProductionDurationDecrease, CSkipOrderTimeout>(types, "Client.VideoBonuses.Components", In::Game);
    DescribeComponents<CTradeOrderState>(types, "Client.TradeOrders.Components", In::Game);
    // CManagerMultiplier, CManagerPurchased and CManagerNew are not here but in the first building
    // group.
    DescribeComponents<CManager, CManagerLevel, CCardCount, CIsNew, CMissingCardCountTillForMaxLevel,
        CAllManagerMaxLevel>(types, "Client.Managers.Components", In::Game);

    DescribeSavedWorks(types);
    DescribeManagers(types);
    DescribePlaces(types);
}

} // namespace Client
