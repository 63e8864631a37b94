#include "buildings/model/children.h"

#include "buildings/model/storage_components.h"

#include <algorithm>

namespace Client {

DbEntityId ChildIdOf(const Entity& building, int index) {
    return DbEntityId(Text::Format("{0}@{1}", GetBuildingSlotDef(building)->SlotId, index));
}

Entity* GetStorage(GameContext& game, const DbEntityId& childId) {
    for (Entity& storage : game.AllOf<CStorage, CChildId>()) {
        if (storage.GetValue<CChildId>() == childId) return &storage;
    }
    return nullptr;
}

bool HasAllItsTraps(const Entity& sector) {
    return std::ranges::all_of(sector.GetValue<CSectorGPoints>(), &Entity::Has<COpened>);
}

} // namespace Client
