#include "buildings/model/children.h"

#include "buildings/model/storage_components.h"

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

} // namespace Client
