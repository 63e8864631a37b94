/*
 * Clears tiles around building slots. A new building or a new map starts a pass over all pairs of
 * both, and a flag on the slot's view keeps later passes from clearing it again.
 */
#include "scene/ambient/dynamic_props.h"

#include "buildings/model/building_components.h"
#include "scene/views/buildings/building_slot.h"

#include <glm/geometric.hpp>

namespace Client {

using namespace Engine;

void DynamicPropsEcsComponent::CleanProps(Vec3 worldPos) {
    const Vec3 middle = worldPos + Vec3(_posOffset.x, 0, _posOffset.y);
    const TileMap::Cell home = _tilemap->CellAt(middle);
    // A radius of 10 with cells of 4 gives 3.5, rounded up to 4, so the loops go 8 cells each way.
    // The distance test then cuts the circle out of that square.
    const glm::ivec2 reach = glm::ceil(_buildingCleanupRadius / _tilemap->CellSize() + 1.f);
    for (int z = home.Z - 2 * reach.y; z <= home.Z + 2 * reach.y; ++z) {
        for (int x = home.X - 2 * reach.x; x <= home.X + 2 * reach.x; ++x) {
            if (glm::distance(_tilemap->CornerOf({x, z}), middle) <= _buildingCleanupRadius)
                _tilemap->SetTile({x, z}, _fillTile);
        }
    }
}

template <DynamicPropsType Kind, Component Done> void DynamicPropsSystem<Kind, Done>::Subscribe() {
    // Buildings and maps may appear in either order, so both groups start the same pass.
    OnAdded(_buildings, [this] { Initialize(); });
    OnAdded(_maps, [this] { Initialize(); });
}

template <DynamicPropsType Kind, Component Done> void DynamicPropsSystem<Kind, Done>::Initialize() {
    for (const Entity& building : _buildings) {
        Entity* slot = VisualContext::FirstOrDefaultEntity<VBuildingSlot>(building);
        if (!slot || slot->Has<Done>()) continue;
        for (const Entity& visual : _maps) {
            const Ref<DynamicPropsEcsComponent> map = visual.GetValue<VDynamicProps>();
            if (map->Type() != Kind) continue;
            // Set only when a map of this kind exists, so that a slot met before its map is still
            // open for the next pass.
            slot->SetFlag<Done>(true);
            map->CleanProps(slot->GetValue<VBuildingSlot>()->Tm().Position());
        }
    }
}

// The template's methods are defined in this source file, so both kinds are instantiated here.
template class DynamicPropsSystem<DynamicPropsType::CleanAlways, VDynamicPropsCleanAlwaysDone>;
template class DynamicPropsSystem<DynamicPropsType::CleanBuilt, VDynamicPropsCleanBuiltDone>;

VisualDynamicPropsRemoveSystem::VisualDynamicPropsRemoveSystem(GameContext& game, VisualContext& visuals)
    : DynamicPropsSystem(game.AllOf<CBuilding>(), visuals) {}

VisualDynamicPropsBuiltRemoveSystem::VisualDynamicPropsBuiltRemoveSystem(GameContext& game, VisualContext& visuals)
    : DynamicPropsSystem(game.AllOf<CBuilding, COpened>(), visuals) {}

} // namespace Client
