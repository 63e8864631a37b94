/*
 * Changes the components that say where a skiff belongs and where it is bound; the sailing itself
 * is done elsewhere. JoinSkiffQueue and LeaveSkiffQueue are a pair and have to be called with the
 * same queue and spots, or the number of skiffs at a spot goes wrong. GathererStateSystem puts
 * skiffs into the queues, and the dequeue systems send them on.
 */
#include "buildings/sectors/gatherer_state_controller.h"

#include "base/log.h"
#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "engine/scene/scene_object.h"

#include <algorithm>

namespace Client {

namespace {

template <class Queue, class Spots> void JoinSkiffQueue(Entity& skiff) {
    Entity* sector = skiff.GetValue<COwner>();
    if (!sector) return Log::Error("There is no sector entity for {0}", skiff);
    sector->Change<Queue>()->Value.Add(skiff);
    skiff.Set<CGathererState>(GathererState::Sailing);
    // With this, StateSailing turns the skiff Idle on arrival instead of starting to load, and
    // StateIdle does not enqueue it twice.
    skiff.Add<CWorkerInQueue>();

    const std::vector<SectorSpot>& spots = sector->GetValue<Spots>();
    // Of equal spots the first is taken: with 2, 1 and 1 waiting, it is the second spot.
    const auto emptiest = std::ranges::min_element(spots, {}, &SectorPointsRefInfo::WorkersNum);
    if (emptiest == spots.end() || !(*emptiest)->Transform) return; // it waits where it is
    const SectorSpot spot = *emptiest;
    ++spot->WorkersNum;
    // The number was changed through a pointer, past the component, so the change has to be
    // announced.
    sector->CommitChanges<Spots>();
    skiff.Set<CWorkerCurrSectorRefInfo>(spot);
    skiff.Set<CMovableTargetPosition>(spot->Transform->Position());
    skiff.Set<CMovablePathCompleteRotY>(spot->Transform->Angles().y);
}

// The skiff needs an owner here. Having joined a queue, it has one.
template <class Queue, class Spots> void LeaveSkiffQueue(Entity& skiff) {
    Entity& sector = *skiff.GetValue<COwner>();
    sector.Change<Queue>()->Value.Remove(skiff);
    skiff.Remove<CWorkerInQueue>();
    // A skiff that found no spot when it joined has none to give back.
    if (const SectorSpot spot = skiff.GetValue<CWorkerCurrSectorRefInfo>()) {
        --spot->WorkersNum;
        sector.CommitChanges<Spots>();
        skiff.Remove<CWorkerCurrSectorRefInfo>();
    }
}

void SendSkiff(Entity& skiff, Entity& target, Vec3 place) {
    // Kept after the arrival, when CMovableTargetEntity is removed: the skiff still has to know
    // which trap it empties or which storage it fills.
    skiff.Set<CLastTargetEntity>(target);
    skiff.Set<CMovableTargetEntity>(target);
    skiff.Set<CMovableTargetPosition>(place);
    skiff.Set<CMovablePathCompleteRotY>(target.GetValue<CPathCompleteTargetYRot>());
    skiff.Set<CGathererState>(GathererState::Sailing);
}

} // namespace

void GathererStateController::EnqueueForDock(Entity& skiff) {
    JoinSkiffQueue<CSectorGatherersDockList, CSectorDockRefPointsList>(skiff);
}

void GathererStateController::EnqueueForUnloading(Entity& skiff) {
    JoinSkiffQueue<CSectorGatherersUnloadingList, CSectorUnloadRefPointList>(skiff);
}

void GathererStateController::StartSailingToGPoint(Entity& skiff, Entity& trap) {
    // Before the sending, because a skiff still marked as queueing would only turn Idle at the
    // trap.
    LeaveSkiffQueue<CSectorGatherersDockList, CSectorDockRefPointsList>(skiff);
    // The trap thereby drops out of the group in which NextTrap searches.
    trap.Remove<CGPointAvailable>();
    SendSkiff(skiff, trap, trap.GetValue<CParkingInPos>());
}

void GathererStateController::StartSailingToStorage(Entity& skiff, Entity& storage) {
    LeaveSkiffQueue<CSectorGatherersUnloadingList, CSectorUnloadRefPointList>(skiff);
    SendSkiff(skiff, storage, storage.GetValue<CParkingOutPos>());
}

} // namespace Client
