#pragma once

#include "base/log.h"
#include "ecs/contexts/visual_context.h"
#include "engine/scene/scene_object.h"

namespace Client {

// The first entity that has a Kind and whose Key has that value; null when there is none.
//
//     Entity* skiff = FindEntity<CGatherer, CChildIndex>(game, 2);
template <Component Kind, Component Key> Entity* FindEntity(Context& context, const ValueOf<Key>& key) {
    for (Entity& entity : context.AllOf<Kind, Key>()) {
        if (entity.GetValue<Key>() == key) return &entity;
    }
    return nullptr;
}

// The place that a component of a building's or a vehicle's view names. What is missing is logged, and null.
template <Component Point> Engine::Ref<Engine::Transform> FindPoint(VisualContext& visuals, const DbEntityId& id) {
    const Entity* visual = FindEntity<Point, VLogicRefId>(visuals, id);
    if (!visual) {
        Log::Error("No visual entity for entityId {0}", id);
        return {};
    }
    if (!visual->GetValue<Point>()) Log::Error("No transform ref for arrow. Visual: {0}", *visual);
    return visual->GetValue<Point>();
}

} // namespace Client
