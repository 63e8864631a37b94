#pragma once

#include "ecs/contexts/context.h"
#include "ecs/errors.h"

#include <span>

// Stricter and rarer operations on entities than they offer themselves.
namespace QEcs {

namespace Detail {
void RequireAbsent(const Entity& entity, const ComponentPlace& place, const std::string& hint);
void RequirePresent(const Entity& entity, const ComponentPlace& place);
Entity& Clone(Context& context, const Entity& source, std::initializer_list<const ComponentPlace*> only);
} // namespace Detail

class EntityAlreadyHasComponentException : public QEcsException {
    using QEcsException::QEcsException;
};

// As Add, but one that is there already throws EntityAlreadyHasComponentException.
template <Component T> T& AddNew(Entity& entity) {
    Detail::RequireAbsent(entity, PlaceOf<T>, "Check for the component first, or replace it.");
    return entity.Add<T>();
}
template <UniqueComponent T> T& AddNew(Context& context) {
    if (const Entity* holder = context.GetSingleEntity<T>())
        Detail::RequireAbsent(*holder, PlaceOf<T>, "Check for the component first.");
    return context.Add<T>();
}

// As Remove, but one that is not there throws EntityDoesNotHaveComponentException.
template <Component T> void RemoveExisting(Entity& entity) {
    Detail::RequirePresent(entity, PlaceOf<T>);
    entity.Remove<T>();
}

// Puts another component in place of the one that the entity may have. Handlers can still read the old one: a group's
// "removed" brings it, and the other events have it as Previous().
template <Component T> void ReplaceNew(Entity& entity, T component = {}) {
    entity.Replace(PlaceOf<T>, [&](IComponent& fresh) { static_cast<T&>(fresh) = std::move(component); });
}

// A new entity with copies of all components of the source or, where some are listed, of those that it has. One that
// cannot be copied throws NotSupportedError, and nothing is made.
template <Component... T> Entity& CloneEntity(Context& context, const Entity& source) {
    return Detail::Clone(context, source, {&PlaceOf<T>...});
}

class SingleEntityException : public QEcsException {
    using QEcsException::QEcsException;
};

// The only one of a list; none or several throw SingleEntityException.
Entity& SingleEntity(std::span<Entity* const> entities);

} // namespace QEcs
