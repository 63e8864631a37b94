#include "buildings/sectors/gatherer_state_controller.h"

#include "base/log.h"
#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "engine/scene/scene_object.h"

#include <algorithm>

namespace Client {

namespace {

template <class Queue, class Spots> void JoinSkiffQueue(Entity& gatherer) {
    Entity* sector = gatherer.GetEntity<COwner>();
    if (!sector) return Log::Error("There is no sector entity for {0}", gatherer);
    sector->Change<Queue>()->Value.Add(gatherer);
    gatherer.Set<CGathererState>(GathererState::Sailing);
    gatherer.Add<CWorkerInQueue>();

    const std::vector<SectorSpot>& spots = sector->GetValue<Spots>();
    const auto emptiest = std::ranges::min_element(spots, {}, &SectorPointsRefInfo::WorkersNum);
    if (emptiest == spots.end() || !(*emptiest)->Transform) return; // it waits where it is
    const SectorSpot spot = *emptiest;
    ++spot->WorkersNum;
    sector->CommitChanges<Spots>();
    gatherer.Set<CWorkerCurrSectorRefInfo>(spot);
    gatherer.Set<CMovableTargetPosition>(spot->Transform->Position());
    gatherer.Set<CMovablePathCompleteRotY>(spot->Transform->Angles().y);
}

template <class Queue, class Spots> void LeaveSkiffQueue(Entity& gatherer) {
    Entity& sector = *gatherer.GetEntity<COwner>();
    sector.Change<Queue>()->Value.Remove(gatherer);
    gatherer.Remove<CWorkerInQueue>();
    if (const SectorSpot spot = gatherer.GetValue<CWorkerCurrSectorRefInfo>()) {
        --spot->WorkersNum;
        sector.CommitChanges<Spots>();
        gatherer.Remove<CWorkerCurrSectorRefInfo>();
    }
}

void SendSkiff(Entity& gatherer, Entity& target, Vec3 place) {
    gatherer.Set<CLastTargetEntity>(target);
    gatherer.Set<CMovableTargetEntity>(target);
    gatherer.Set<CMovableTargetPosition>(place);
    gatherer.Set<CMovablePathCompleteRotY>(target.GetFloat<CPathCompleteTargetYRot>());
    gatherer.Set<CGathererState>(GathererState::Sailing);
}

} // namespace

void GathererStateController::EnqueueForDock(Entity& gatherer) {
    JoinSkiffQueue<CSectorGatherersDockList, CSectorDockRefPointsList>(gatherer);
}

void GathererStateController::EnqueueForUnloading(Entity& gatherer) {
    JoinSkiffQueue<CSectorGatherersUnloadingList, CSectorUnloadRefPointList>(gatherer);
}

void GathererStateController::StartSailingToGPoint(Entity& gatherer, Entity& point) {
    LeaveSkiffQueue<CSectorGatherersDockList, CSectorDockRefPointsList>(gatherer);
    point.Remove<CGPointAvailable>();
    SendSkiff(gatherer, point, point.GetValue<CParkingInPos>());
}

void GathererStateController::StartSailingToStorage(Entity& gatherer, Entity& storage) {
    LeaveSkiffQueue<CSectorGatherersUnloadingList, CSectorUnloadRefPointList>(gatherer);
    SendSkiff(gatherer, storage, storage.GetValue<CParkingOutPos>());
}

} // namespace Client
