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
        if (Entity* owner = storage.GetEntity<COwner>()) Process(*owner);
    });
    OnAdded(_queues, Process);
}

void GathererUnloadDequeueSystem::Process(Entity& sector) {
    Entity* storage = sector.GetValue<CChildStorages>().First();
    if (!storage) return;
    for (Entity& gatherer : sector.GetValue<CSectorGatherersUnloadingList>()) {
        const int weight = GetBuildingSlotDef(sector)->Building()->ProdOutResource->Weight;
        if (CalcFreeWeight(*storage) - storage->GetDouble<CTransferDeltaWeight>() < weight) return;
        storage->Change<CTransferDeltaWeight>(weight);
        GathererStateController::StartSailingToStorage(gatherer, *storage);
    }
}

GathererGPointDequeueSystem::GathererGPointDequeueSystem(GameContext& game)
    : _fullPoints(game.AllOf<CGPoint, COpened, CGPointFull, CGPointAvailable>()),
      _queues(game.AllOf<CBuildingSectorType, CSectorGatherersDockList>()) {}

void GathererGPointDequeueSystem::Subscribe() {
    OnAdded(_fullPoints, [this](Entity& point) { Process(*point.GetEntity<COwner>()); });
    OnAdded(_queues, [this](Entity& sector) { Process(sector); });
}

void GathererGPointDequeueSystem::Process(const Entity& sector) const {
    const EntityList& queue = sector.GetValue<CSectorGatherersDockList>();
    while (queue.Count() > 0) {
        Entity& gatherer = *queue[queue.Count() - 1];
        Entity* point = NextPoint(sector, gatherer.GetInt<CLastVisitedGPointIndex>());
        if (!point) return;
        GathererStateController::StartSailingToGPoint(gatherer, *point);
    }
}

Entity* GathererGPointDequeueSystem::NextPoint(const Entity& sector, int lastIndex) const {
    Entity* first = nullptr;
    for (Entity& point : sector.GetValue<CSectorGPoints>()) {
        if (!_fullPoints.ContainsEntity(point)) continue;
        if (point.GetInt<CGPointGlobalIndex>() > lastIndex) return &point;
        if (!first) first = &point;
    }
    return first;
}

} // namespace Client
