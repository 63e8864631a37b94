/*
 * Lets skiffs out of a sector's two queues when something has changed, without looking every
 * frame. Each system listens to two groups, one for the places to go to and one for the queues,
 * and either leads to the same Process. That sends off as many skiffs as it can and leaves the
 * others for the next change. GathererStateController takes those sent out of their queue.
 */
#include "buildings/sectors/gatherer_dequeue_systems.h"

#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/weights.h"
#include "buildings/sectors/gatherer_state_controller.h"

namespace Client {

GathererUnloadDequeueSystem::GathererUnloadDequeueSystem(GameContext& game)
    : _storages(game.AllOf<CStorage, CStoredResources>()),
      _queues(game.AllOf<CBuildingSectorType, CSectorGatherersUnloadingList>()) {}

void GathererUnloadDequeueSystem::Subscribe() {
    OnAdded(_storages, [](Entity& storage) {
        // The group holds the storages of all buildings, not just of sectors. An owner with no
        // skiffs waiting is left as it is.
        if (Entity* owner = storage.GetValue<COwner>()) Process(*owner);
    });
    OnAdded(_queues, Process);
}

void GathererUnloadDequeueSystem::Process(Entity& sector) {
    Entity* storage = sector.GetValue<CChildStorages>().First();
    if (!storage) return;
    for (Entity& skiff : sector.GetValue<CSectorGatherersUnloadingList>()) {
        const int weight = GetBuildingSlotDef(sector)->Building()->ProdOutResource->Weight;
        // Room for exactly one unit is enough. With 10 free, 8 promised and a weight of 3, only 2
        // are left, and the skiff waits. So do all behind it, since they bring the same unit.
        if (CalcFreeWeight(*storage) - storage->GetValue<CTransferDeltaWeight>() < weight) return;
        // Promised before the next skiff is looked at, or two could be sent for the same room.
        // StateUnloading takes the promise back.
        storage->Change<CTransferDeltaWeight>(weight);
        GathererStateController::StartSailingToStorage(skiff, *storage);
    }
}

GathererGPointDequeueSystem::GathererGPointDequeueSystem(GameContext& game)
    : _fullTraps(game.AllOf<CGPoint, COpened, CGPointFull, CGPointAvailable>()),
      _queues(game.AllOf<CBuildingSectorType, CSectorGatherersDockList>()) {}

void GathererGPointDequeueSystem::Subscribe() {
    OnAdded(_fullTraps, [this](Entity& trap) { Process(*trap.GetValue<COwner>()); });
    OnAdded(_queues, [this](Entity& sector) { Process(sector); });
}

void GathererGPointDequeueSystem::Process(const Entity& sector) const {
    const EntityList& queue = sector.GetValue<CSectorGatherersDockList>();
    // This ends because StartSailingToGPoint removes the skiff from the queue. It also makes the
    // trap unavailable, so the next skiff finds another.
    while (queue.Count() > 0) {
        Entity& skiff = *queue[queue.Count() - 1];
        Entity* trap = NextTrap(sector, skiff.GetValue<CLastVisitedGPointIndex>());
        if (!trap) return;
        GathererStateController::StartSailingToGPoint(skiff, *trap);
    }
}

Entity* GathererGPointDequeueSystem::NextTrap(const Entity& sector, int lastIndex) const {
    Entity* first = nullptr;
    for (Entity& trap : sector.GetValue<CSectorGPoints>()) {
        if (!_fullTraps.ContainsEntity(trap)) continue;
        // The list has to be in rising order of the global index. With traps 4 and 6 full, a skiff
        // that was last at 5 gets 6. One that was last at 6 finds none higher and begins again at
        // 4.
        if (trap.GetValue<CGPointGlobalIndex>() > lastIndex) return &trap;
        if (!first) first = &trap;
    }
    return first;
}

} // namespace Client
