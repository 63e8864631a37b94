/*
 * Decides once, in Initialize, which plot props are visible, by comparing each one's slot id with
 * the current mission's slots and with the slot configs.
 */
#include "scene/dormant/disabled_buildings_props.h"

#include "engine/scene/scenes.h"
#include "game/world/core_model.h"
#include "game/world/mission_definition.h"

#include <algorithm>

namespace Client {

void DisabledBuildingsPropsVisualSystem::Initialize() {
    const auto& slots = _core.CurrentMissionDef()->Slots;
    for (const auto& props : Engine::Scenes::FindAll<DisabledBuildingsPropsViewObject>()) {
        const DbEntityId& id = props->SlotId();
        // Props without a slot id keep the active state they already have.
        if (id == DbEntityId()) continue;
        const bool isBuiltOn = std::ranges::any_of(slots, [&](const auto& slot) { return slot.SlotId == id; });
        props->Object().SetActive(!isBuiltOn && _configs.TryGet<SlotParamsDefinition>(id));
    }
}

} // namespace Client
