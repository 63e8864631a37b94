/*
 * Creates the skiffs and traps of one sector and hangs them on it as children. How many there are
 * comes from the last count step of its definition, never from the save, so a longer definition
 * gives more children than were saved. The saved records only fill in what each child was like.
 * The sector's own COpened has to be set before CreateGPoints, which reads it.
 */
#include "buildings/sectors/create_sector_children.h"

#include "buildings/model/buildings_storage.h"
#include "buildings/model/children.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/world/settings/global_consts_definition.h"

#include <algorithm>

namespace Client {

namespace {

// The callers use the last step without a check, so an empty list has to end here.
const std::vector<TransportersCountStepDefinition>& TrapStepsOf(const Entity& sector) {
    const auto& steps = GetBuildingSlotDef(sector)->Building()->TransportersCountSteps;
    if (steps.empty()) throw InvalidOperationError("Can't create gatherers - definition is incorrect");
    return steps;
}

Entity& CreateGatherer(GameContext& game, Entity& sector, int index, const SectorWorkerData& saved, float speed) {
    const BuildingDefinition& definition = *GetBuildingSlotDef(sector)->Building();
    Entity& skiff = game.CreateEntity();
    skiff.Set<CChildIndex>(index);
    skiff.Set<CChildId>(DbEntityId(Text::Format("Gatherer@{0}", index)));
    skiff.Add<CGatherer>();
    skiff.Set<COwner>(sector);
    // Idle and without CGathererFull, so an opened skiff joins the dock queue when
    // GathererStateSystem first runs.
    skiff.Set<CGathererState>(GathererState::Idle);
    skiff.Set<CLastVisitedGPointIndex>(saved.LastVisitedPoint);
    skiff.Set<CUnloadTime>(definition.UnloadTimePerUnit);
    skiff.Set<CLoadTime>(definition.LoadTimePerUnit);
    skiff.Set<CMovableState>(MovableState::Idle);
    skiff.Set<CMovableSpeed>(speed);
    skiff.SetFlag<COpened>(saved.Opened);
    skiff.SetFlag<CMovableNeedTeleport>(saved.Opened);
    return skiff;
}

// A trap begins one state early, and so enters the saved one by itself, with all that belongs to it.
GPointState GetPreviousState(GPointState saved) {
    // Fishing begins as Empty. Gathering begins as Full, since the skiff that was emptying the
    // trap comes back without its load, and another has to be sent.
    switch (saved) {
    case GPointState::Full: return GPointState::Fishing;
    case GPointState::Gathering: return GPointState::Full;
    default: return GPointState::Empty;
    }
}

Entity& CreateGPoint(GameContext& game, Entity& sector, const GatheringPointData& saved, int globalIndex) {
    const GPointState state = GetPreviousState(saved.State);
    Entity& trap = game.CreateEntity();
    trap.Set<CChildIndex>(saved.Index);
    trap.Set<CChildId>(ChildIdOf(sector, saved.Index));
    trap.Add<CGPoint>();
    trap.Set<COwner>(sector);
    trap.SetFlag<COpened>(saved.Opened);
    trap.Set<CGPointState>(state);
    // Kept in step with the state, because GathererGPointDequeueSystem looks for the flag and not
    // for the state.
    trap.SetFlag<CGPointFull>(state == GPointState::Full);
    if (saved.Timer && saved.Timer->Max > 0) TryAddTimer(trap, saved.Timer);
    // A trap saved as Full begins as Fishing, so it is not available yet. One saved as Gathering
    // begins as Full, and is.
    trap.SetFlag<CGPointAvailable>(saved.Opened && state != GPointState::Fishing);
    trap.Set<CGPointGlobalIndex>(globalIndex);
    // The trap's index is used as a position among the steps, and at() throws beyond their end. If
    // the last trap is closed and has index 4, five steps are needed.
    if (!saved.Opened)
        trap.Set<CPurchasePrice>(GameResourcePrice::Soft(TrapStepsOf(sector).at(saved.Index).PriceValue.ToDouble()));
    return trap;
}

} // namespace

void CreateGatherers(
    GameContext& game, Entity& sector, const BuildingStorage* saved, const GlobalConstsDefinition& consts) {
    std::vector<Entity*> skiffs;
    for (int index = 0; index < TrapStepsOf(sector).back().DependentValue; ++index) {
        // Found by place. Skiffs beyond the end of the saved list get a default record.
        const SectorWorkerData record =
            saved && index < std::ssize(saved->Gatherers) ? saved->Gatherers[index] : SectorWorkerData();
        skiffs.push_back(&CreateGatherer(game, sector, index, record, consts.WorkersSpeed));
    }
    SetEntitiesChildren<CSectorWorkers>(sector, skiffs);
}

void CreateGPoints(GameContext& game, Entity& sector, const BuildingStorage* saved, int missionNumber) {
    // Taken before the loop, which adds traps to the same group. If other sectors have 6 traps
    // already, these are numbered from 6, so no two traps share the number by which skiffs
    // remember them.
    const int firstGlobalIndex = game.AllOf<CGPoint>().Count();
    std::vector<Entity*> traps;
    for (int index = 0; index < TrapStepsOf(sector).back().Index; ++index) {
        GatheringPointData record{.Index = index, .State = GPointState::Empty};
        if (saved) {
            // A trap that is not in the save stays Empty, as set above.
            const auto found = std::ranges::find(saved->GatheringPoints, index, &GatheringPointData::Index);
            if (found != saved->GatheringPoints.end()) record = *found;
        }
        // After the saved record, so that it also opens a first trap that was saved closed.
        if (missionNumber >= 2 && index == 0 && sector.Has<COpened>()) record.Opened = true;
        traps.push_back(&CreateGPoint(game, sector, record, firstGlobalIndex + index));
    }
    SetEntitiesChildren<CSectorGPoints>(sector, traps);
}

} // namespace Client
