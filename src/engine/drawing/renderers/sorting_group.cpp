/*
 * Finds the order of an object from the nearest active group on or above it, and refreshes the
 * renderers concerned when a group comes, goes or changes.
 */
#include "engine/drawing/renderers/sorting_group.h"

#include "engine/drawing/renderers/renderer.h"
#include "engine/scene/behaviour_type.h"

namespace Engine {

void SortingGroup::Describe(TypeRegistry& types) {
    BehaviourType<SortingGroup>(types, "Engine.SortingGroup").Field("_order", &SortingGroup::_order);
}

void SortingGroup::SetOrder(int order) {
    if (order == _order) return;
    // Leaves with the old order and returns with the new one, which keeps _raised right: from 5 to
    // 0 it only falls by one, from 0 to 5 it only rises by one.
    if (IsActive()) Count(-1);
    _order = order;
    if (IsActive()) Count(1);
}

void SortingGroup::Count(int change) {
    // A group of order 0 matters only while others are raised, since it shields what is below it
    // from them.
    if (_order == 0 && _raised == 0) return;
    if (_order != 0) _raised += change;
    for (const Ref<Renderer>& renderer : Object().FindBelow<Renderer>(Hidden::Skip)) renderer->Refresh();
}

int SortingGroup::OrderOf(const SceneObject& object) {
    if (_raised == 0) return 0;
    for (const Transform* place = &object.Tm(); place; place = place->Parent()) {
        const Ref<SortingGroup> group = place->Object().Find<SortingGroup>();
        if (group && group->IsActive()) return group->_order;
    }
    return 0;
}

} // namespace Engine
