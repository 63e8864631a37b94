/*
 * Holds the checks and the cloning behind the header's templates, which pass component classes as
 * ComponentPlace so that the work here need not be a template. The two Require functions return
 * quietly when the entity is as expected, and the caller then makes the change.
 */
#include "ecs/dormant/entity_extensions.h"

#include "base/text/format.h"
#include "base/text/type_name.h"
#include "ecs/components/component_classes.h"

#include <algorithm>

namespace QEcs {

void Detail::RequireAbsent(const Entity& entity, const ComponentPlace& place, const std::string& hint) {
    if (!entity.Find(place)) return;
    throw EntityAlreadyHasComponentException(
        Text::Format("Cannot add component '{0}' to {1}!\nEntity already has a component at index {2}!",
            TypeName(place.Class), entity, place.Slot / ComponentClasses::RowLength),
        hint);
}

// A component missing from a destroyed entity is reported as EntityIsNotEnabledException, so
// callers that catch only the other type miss that case.
void Detail::RequirePresent(const Entity& entity, const ComponentPlace& place) {
    if (entity.Find(place)) return;
    const std::string cannot = Text::Format("Cannot remove component '{0}' from {1}!\n", TypeName(place.Class), entity);
    if (!entity.IsEnabled())
        throw EntityIsNotEnabledException(cannot + "Entity is not enabled!", "The entity is already destroyed.");
    throw EntityDoesNotHaveComponentException(Text::Format("{0}Entity does not have a component at index {1}!", cannot,
                                                  place.Slot / ComponentClasses::RowLength),
        "Check for the component first.");
}

// An empty list means no restriction. For a source with A, B and C, the list A, D copies A alone:
// D is passed over silently, as is any class that the target context does not use.
Entity& Detail::Clone(Context& context, const Entity& source, std::initializer_list<const ComponentPlace*> only) {
    std::vector<const ComponentMark*> classes = context.Classes();
    std::erase_if(classes, [&](const ComponentMark* mark) {
        return (only.size() > 0 && std::ranges::count(only, mark->Place) == 0) || !source.Find(*mark->Place);
    });
    // All classes are checked before the entity is created, since a failure halfway would leave a
    // partial clone in the context.
    for (const ComponentMark* mark : classes) {
        if (!mark->Copy) throw NotSupportedError(TypeName(mark->Place->Class) + " cannot be copied");
    }

    Entity& clone = context.CreateEntity();
    // Components arrive in the order of the context's classes, whatever the order of the list.
    for (const ComponentMark* mark : classes) {
        if (const IComponent* original = source.Find(*mark->Place)) // a handler may have taken it meanwhile
            clone.Replace(*mark->Place, [&](IComponent& fresh) { mark->Copy(fresh, *original); });
    }
    return clone;
}

// Both 0 and 2 entities end in the exception, whose message tells the cases apart by the count.
Entity& SingleEntity(std::span<Entity* const> entities) {
    if (entities.size() == 1) return *entities.front();
    throw SingleEntityException(
        Text::Format("Expected exactly one entity in collection but found {0}!", entities.size()),
        "The collection must hold exactly one entity.");
}

} // namespace QEcs
