/*
 * Links things to their views in both directions: each visual gets a VLogicERef to the thing, and
 * the thing lists its visuals in CVisualERef. The public methods differ in how they choose
 * visuals, by id through the index, by kind through the group, or one given directly, and then all
 * go through Link.
 */
#include "ecs/contexts/visual_context.h"

#include "base/error.h"
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/types/enums.h"

namespace QEcs {

// The thing tells of its views once, when all of them are linked.
static void Link(Entity& logicEntity, const EntityList& visuals) {
    // The references back come first, so whoever hears of the thing's new list finds each visual
    // in it already pointing to the thing.
    for (Entity& visual : visuals) visual.Set<VLogicERef>(logicEntity);
    VisualContext::PopulateLogicRefsDistinct(logicEntity, visuals);
}

// None stands for any kind.
static EntityList OfType(const EntityList& visuals, LogicType type) {
    // For an id with one Building and one Storage, Storage chooses one visual and None both.
    // VLogicType can be read from each, since the index is built on a group that requires it.
    EntityList chosen;
    for (Entity& visual : visuals) {
        if (type == LogicType::None || visual.GetValue<VLogicType>() == type) chosen.Add(visual);
    }
    return chosen;
}

void VisualContext::PopulateLogicRefsDistinct(Entity& logicEntity, const EntityList& visuals) {
    const auto linked = logicEntity.Change<CVisualERef>();
    for (Entity& visual : visuals) {
        // With A listed and A, B given, only B is appended; linking again changes neither the list
        // nor its order.
        if (!linked->Value.Contains(visual)) linked->Value.Add(visual);
    }
}

VisualContext::VisualContext(ComponentClasses& classes)
    : Context("VisualCtx", In::Visual, classes),
      _visualsWithId("VisualsWithId", AllOf<VLogicRefId, VLogicType>(),
          [](const Entity& visual) { return visual.GetValue<VLogicRefId>(); }) {}

void VisualContext::LinkViewsToLogic(Entity& logicEntity, const DbEntityId& logicId, LogicType type) {
    const EntityList visuals = OfType(GetVisuals(logicId), type);
    // This comes before Link, so a failed search leaves the entity and the visuals untouched.
    if (visuals.Count() == 0) {
        throw InvalidOperationError(Text::Format("Cannot bind logic entity '{0}' to visual with search args: {1} {2}",
            logicEntity, logicId, Enums::Name(type)));
    }
    Link(logicEntity, visuals);
}

void VisualContext::TryLinkViewsToLogic(Entity& logicEntity, const DbEntityId& logicId, LogicType type) {
    Link(logicEntity, OfType(GetVisuals(logicId), type));
}

void VisualContext::LinkViewsToLogic(Entity& logicEntity, LogicType type) {
    EntityList visuals;
    for (Entity& visual : AllOf<VLogicRefId, VLogicType>()) {
        if (visual.GetValue<VLogicType>() == type) visuals.Add(visual);
    }
    Link(logicEntity, visuals);
}

void VisualContext::LinkViewToLogic(Entity& logicEntity, Entity& visual) { Link(logicEntity, std::vector{&visual}); }

// The names listed are the components of the logic entity, not those of its views.
void VisualContext::ThrowNoView(const std::type_info& component, const Entity& logicEntity) {
    throw KeyNotFoundError(Text::Format("Failed to locate component of type: '{0}' for entity #{1}:\n{2}",
        TypeName(component), logicEntity.CreationIndex(), Text::Join(logicEntity.ComponentNames(), "\n")));
}

} // namespace QEcs
