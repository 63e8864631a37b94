#include "ecs/entities/entity.h"

#include "base/text/text.h"
#include "base/text/type_name.h"
#include "ecs/components/component_classes.h"
#include "ecs/contexts/context.h"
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

IComponent& Entity::Add(const ComponentPlace& place) {
    const EntityHold hold(*this);
    if (Find(place)) {
        CommitChanges(place);
    } else {
        RequireEnabled("add", place, "to");
        IComponent& component = _context->_classes.Take(place.Slot);
        _slots[place.Slot] = &component;
        _context->TellMembership(*this, {place.Slot, component});
        if (_events) _events->OnComponentAdded.Raise(*this, {place.Slot, component});
    }
    return _slots[place.Slot] ? *_slots[place.Slot] : _context->_classes.Spare(place.Slot);
}

void Entity::Remove(const ComponentPlace& place) {
    if (!Find(place)) return;
    RequireEnabled("remove", place, "from");
    Drop(place.Slot);
}

void Entity::Drop(int slot) {
    const EntityHold hold(*this);
    IComponent& component = *std::exchange(_slots[slot], nullptr);
    _context->TellMembership(*this, {slot, component});
    if (_events) _events->OnComponentRemoved.Raise(*this, {slot, component});
    _context->_classes.GiveBack(slot, component);
}

void Entity::CommitChanges(const ComponentPlace& place) {
    IComponent* component = Find(place);
    if (!component) return;
    const EntityHold hold(*this);
    _context->TellUpdate(*this, {place.Slot, *component});
    if (_events) _events->OnComponentReplaced.Raise(*this, {place.Slot, *component});
}

void Entity::RequireEnabled(std::string_view doing, const ComponentPlace& place, std::string_view where) const {
    if (IsEnabled()) return;
    throw EntityIsNotEnabledException(Text::Format("Cannot {0} component '{1}' {2} {3}!\nEntity is not enabled!", doing,
                                          TypeName(place.Class), where, *this),
        "The entity is already destroyed.");
}

void Entity::ThrowNotInContext(const ComponentPlace& place) const { _context->ThrowNotInContext(place); }

void Entity::ThrowMissing(const ComponentPlace& place) const {
    throw EntityDoesNotHaveComponentException(
        Text::Format("Cannot read component '{0}' of {1}!\nEntity does not have a component at index {2}!",
            TypeName(place.Class), *this, place.Slot / ComponentClasses::RowLength),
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
