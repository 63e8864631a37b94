/*
 * Changes the components of an entity and reports each change, first to the context and then to
 * the entity's own listeners, if Events was ever asked for. Adding, removing and committing go by
 * a slot, an index into _slots where null means that the component is absent. Adding and removing
 * throw on a destroyed entity.
 */
#include "ecs/entity.h"

#include "base/text.h"
#include "base/type_name.h"
#include "ecs/component_classes.h"
#include "ecs/context.h"
#include "ecs/errors.h"

namespace QEcs {

void Entity::Destroy() {
    if (!IsEnabled()) {
        throw EntityIsNotEnabledException(
            "Cannot destroy " + ToText(*this) + "!\nEntity is not enabled!", "The entity is already destroyed.");
    }
    _context->Destroy(*this);
}

EntityEvents& Entity::Events() {
    if (!_events) _events = std::make_unique<EntityEvents>();
    return *_events;
}

IComponent& Entity::AddComponent(int slot) {
    RequireEnabled("add", slot, "to");
    IComponent& component = _context->_classes.Take(slot);
    // The slot is filled before anyone is told, since Matcher reads _slots to decide on
    // membership.
    _slots[slot] = &component;
    _context->TellMembership(*this, slot, component);
    if (_events) _events->OnComponentAdded.Raise(*this, {slot, component});
    return component;
}

void Entity::RemoveComponent(int slot) {
    RequireEnabled("remove", slot, "from");
    DropComponent(slot);
}

// Needs a filled slot and does not ask whether the entity is enabled; RemoveComponent does that
// first. The slot is emptied before the report, so that groups see the component gone, while
// listeners still get the object, which is given back only at the end.
void Entity::DropComponent(int slot) {
    IComponent& component = *std::exchange(_slots[slot], nullptr);
    _context->TellMembership(*this, slot, component);
    if (_events) _events->OnComponentRemoved.Raise(*this, {slot, component});
    _context->_classes.GiveBack(slot, component);
}

// Needs a filled slot, as there is no test for null here.
void Entity::CommitComponent(int slot) {
    IComponent& component = *_slots[slot];
    _context->TellUpdate(*this, slot, component);
    if (_events) _events->OnComponentReplaced.Raise(*this, {slot, component});
}

void Entity::RequireEnabled(std::string_view doing, int slot, std::string_view where) const {
    if (IsEnabled()) return;
    throw EntityIsNotEnabledException(Text::Format("Cannot {0} component '{1}' {2} {3}!\nEntity is not enabled!", doing,
                                          _context->_classes.NameOf(slot), where, *this),
        "The entity is already destroyed.");
}

void Entity::ThrowNotInContext(const std::type_info& component) const {
    _context->ThrowNotInContext(TypeName(component));
}

// The slots of a context's classes lie RowLength apart, so the division gives the row of the
// class: with a RowLength of 4, slot 9 would be index 2.
void Entity::ThrowMissing(int slot) const {
    throw EntityDoesNotHaveComponentException(
        Text::Format("Cannot read component '{0}' of {1}!\nEntity does not have a component at index {2}!",
            _context->_classes.NameOf(slot), *this, slot / ComponentClasses::RowLength),
        "Check for the component first.");
}

void EntityHold::Reclaim() { _entity->_context->Reclaim(*_entity); }

std::vector<std::string> Entity::ComponentNames() const {
    std::vector<std::string> names;
    const ComponentClasses& classes = _context->_classes;
    for (int slot = classes.FirstSlot(); slot < classes.EndOfSlots(); slot += ComponentClasses::RowLength) {
        if (_slots[slot]) names.push_back(classes.NameOf(slot));
    }
    return names;
}

std::string ToText(const Entity& entity) {
    return Text::Format("Entity_{0}({1})", entity.CreationIndex(), Text::Join(entity.ComponentNames(), ", "));
}

} // namespace QEcs
