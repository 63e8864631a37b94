/*
 * Carries positions, headings and graph names from the markers of a scene into components that the
 * logic reads. For a sector PopulateSector has to come first, since it puts in the views of the
 * traps and skiffs; TakePlaces then looks through the linked views of each child for markers.
 * Where a marker is missing, the components that would come from it are left as they are.
 */
#include "buildings/places/scene_places.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/places/markers.h"
#include "buildings/places/place_components.h"
#include "buildings/places/sector_places.h"

namespace Client {

using namespace Engine;

namespace {

std::vector<SectorSpot> SpotsAt(const SectorBuildingViewEcsComponent::Places& places) {
    std::vector<SectorSpot> spots;
    for (const Ref<Transform>& place : places)
        spots.push_back(std::make_shared<SectorPointsRefInfo>(SectorPointsRefInfo{place}));
    return spots;
}

void TakeStoragePlaces(Entity& storage) {
    // A storage may have either place without the other. The heading comes from the place for
    // putting in, so one that has only the other place gets no heading here.
    if (const auto in = VisualContext::FirstOrDefaultView<VAgentInTargetView>(storage))
        storage.Set<CParkingInPos>(in->Position());
    if (const auto out = VisualContext::FirstOrDefaultView<VAgentOutTargetView>(storage)) {
        storage.Set<CParkingOutPos>(out->Position());
        storage.Set<CPathCompleteTargetYRot>(out->Heading());
    }
}

void TakeTrapPlaces(Entity& trap) {
    // A trap is only taken from, so this one place gives both the position and the heading.
    if (const auto in = VisualContext::FirstOrDefaultView<VAgentInTargetView>(trap)) {
        trap.Set<CParkingInPos>(in->Position());
        trap.Set<CPathCompleteTargetYRot>(in->Heading());
    }
}

void TakeMoverPlaces(Entity& mover) {
    const auto home = VisualContext::FirstOrDefaultView<VAgentInTargetView>(mover);
    if (home) mover.Set<CParkingInPos>(home->Position());

    // One without paths, the gantry, is moved by its view.
    const auto paths = VisualContext::FirstOrDefaultView<VNavmeshGraphFilterEcsComponent>(mover);
    // Without a graph the mover keeps the waiting place set above, but gets no logic position, and
    // its view is not touched.
    if (!paths || paths->GraphName().empty()) return;
    mover.Set<CMovableParentGraphName>(paths->GraphName());

    // Only a mover without a position is given one: its waiting place, or where the marker of its
    // graph stands if it has none.
    if (!mover.Has<CMovableLogicPosition>())
        mover.Set<CMovableLogicPosition>(home ? home->Position() : paths->Tm().Position());
    if (!mover.Has<CMovableTargetRotY>()) mover.Set<CMovableTargetRotY>(paths->Tm().Angles().y);
    // The view is set from the components and not from the markers, so that a mover with a saved
    // position is shown where the logic has it.
    if (const Ref<Transform> view = VisualContext::FirstOrDefaultView<VMovableTransform>(mover)) {
        view->SetPosition(mover.GetValue<CMovableLogicPosition>());
        view->SetHeading(mover.GetValue<CMovableTargetRotY>());
    }
}

} // namespace

// The skiffs are placed before the field is looked for, and they stay when it is missing. The
// result depends on the field alone.
bool PopulateSector(Entity& sector, const SceneObject& trap, const SceneObject& skiff, VisualEcsBinder& binder) {
    const DbEntityId& slotId = GetBuildingSlotDef(sector)->SlotId;
    if (const auto area = VisualContext::FirstOrDefaultView<VSectorWorkersView>(sector)) {
        if (!sector.GetValue<CSectorWorkers>().First())
            Log::Error("Cannot find CSectorProdChildren for {0} id={1}", sector, slotId);
        // The gatherer goes along so that the copy is bound to this entity, which the sector
        // already has.
        for (Entity& gatherer : sector.GetValue<CSectorWorkers>())
            binder.ConvertToEntity(area->SpawnChildInArea(skiff), ScopeBindType::Mission, &gatherer);
    } else {
        Log::Error("Cannot find sceneEcsEntity with VSectorWorkersView for {0} id={1}", sector, slotId);
    }

    const auto field = VisualContext::FirstOrDefaultView<VSectorBuildingView>(sector);
    if (!field) {
        Log::Error("Cannot find sceneEcsEntity with VSectorBuildingView for {0} id={1}", sector, slotId);
        return false;
    }
    // The child's index, not its turn in this loop, picks the anchor.
    for (Entity& point : sector.GetValue<CSectorGPoints>())
        binder.ConvertToEntity(
            field->SpawnGatheringPoint(trap, point.GetValue<CChildIndex>()), ScopeBindType::Mission, &point);
    return true;
}

void TakePlaces(Entity& building) {
    for (Entity& storage : building.GetValue<CChildStorages>()) TakeStoragePlaces(storage);
    for (Entity& vehicle : building.GetValue<CChildTransporters>()) TakeMoverPlaces(vehicle);
    for (Entity& skiff : building.GetValue<CSectorWorkers>()) TakeMoverPlaces(skiff);
    for (Entity& trap : building.GetValue<CSectorGPoints>()) TakeTrapPlaces(trap);

    // Only a building with a field of its own has the two queues, for full skiffs and for empty
    // ones.
    if (const auto field = VisualContext::FirstOrDefaultView<VSectorBuildingView>(building)) {
        building.Set<CSectorUnloadRefPointList>(SpotsAt(field->GatherersQueueRefs()));
        building.Set<CSectorDockRefPointsList>(SpotsAt(field->DockQueueRefs()));
    }
}

} // namespace Client
