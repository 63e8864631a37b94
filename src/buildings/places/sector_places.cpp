/*
 * Puts copies of a template at the places that the scene has set for a sector, and returns the
 * scene entity found in each copy, for the caller to bind. Traps go to fixed anchors, skiffs to
 * random points of a square.
 */
#include "buildings/places/sector_places.h"

#include "base/math/random.h"
#include "buildings/places/place_components.h"
#include "engine/scene/template.h"
#include "framework/helpers/game_object_extensions.h"

#include <algorithm>

namespace Client {

using namespace Engine;

void SectorBuildingViewEcsComponent::AddToEntity(Entity& visual) { visual.Set<VSectorBuildingView>(*this); }

// With no anchor there would be none to share in SpawnGatheringPoint, so empty lists are refused
// before it.
void SectorBuildingViewEcsComponent::Check() const {
    if (_gPointRefs.empty() || _gatherersQueueRefs.empty() || _dockQueueRefs.empty())
        throw InvalidOperationError("A sector needs anchors for its traps, and places for both of its queues");
}

SceneEcsEntity& SectorBuildingViewEcsComponent::SpawnGatheringPoint(const SceneObject& trap, int index) {
    // With three anchors, the indices 0 to 2 get their own, and index 5 gets the last one, 2.
    Transform& anchor = *_gPointRefs.at(std::min<std::size_t>(index, _gPointRefs.size() - 1));
    const Ref<SceneObject> copy = Copy(trap, &anchor);
    ResetPRS(copy->Tm());
    return *copy->Find<SceneEcsEntity>();
}

void SectorBuildingViewEcsComponent::SetStanchionVisibility(bool isVisible) {
    if (_stanchion) _stanchion->SetActive(isVisible);
}

void SectorWorkersViewEcsComponent::AddToEntity(Entity& visual) { visual.Set<VSectorWorkersView>(*this); }

SceneEcsEntity& SectorWorkersViewEcsComponent::SpawnChildInArea(const SceneObject& skiff) {
    // Drawn anew at each call, so x and z differ. An _areaSize of 3 gives -3 to 3 on both, while
    // the height stays that of the middle.
    const auto offset = [&] { return Random::Global().Float(-_areaSize, _areaSize); };
    const Ref<SceneObject> copy = Copy(skiff, &*_spawnPointRef);
    copy->Tm().SetPosition(_spawnPointRef->Position() + Vec3{offset(), 0, offset()});
    copy->Tm().SetRotation({});
    return *copy->Find<SceneEcsEntity>();
}

} // namespace Client
