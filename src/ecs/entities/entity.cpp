/*
 * Adds, swaps, removes and reports the components of one entity. Add, Replace and Drop settle the
 * slot first, then tell the context, then the entity's own listeners, and only after that is an
 * old component given back. Handlers run within these calls and may change or destroy the entity,
 * so the methods that tell of changes hold it until they end.
 */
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
    if (!_extras) _extras = std::make_unique<Extras>();
    return *_extras;
}

// Events makes a whole Extras, not a bare EntityEvents, which is what makes this cast valid.
void Entity::SetName(std::string name) { static_cast<Extras&>(Events()).Name = std::move(name); }

std::string Entity::Name() const {
    if (!IsEnabled()) return {};
    if (_extras && !_extras->Name.empty()) return _extras->Name;
    for (const ComponentMark* mark : _context->Classes()) {
        if (mark->IsUnique && Find(*mark->Place)) return TypeName(mark->Place->Class);
    }
    return {};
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
        if (_extras) _extras->OnComponentAdded.Raise(*this, {place.Slot, component});
    }
    // A handler may have removed or replaced the component, so the slot is read again; the local
    // reference could be to one already given back.
    return _slots[place.Slot] ? *_slots[place.Slot] : _context->_classes.Spare(place.Slot);
}

void Entity::Replace(const ComponentPlace& place, const std::function<void(IComponent&)>& fill) {
    const EntityHold hold(*this);
    IComponent* previous = Find(place);
    RequireEnabled("replace", place, "on");
    IComponent& component = _context->_classes.Take(place.Slot);
    // Filled before it enters the slot: if fill throws, the entity keeps what it had.
    fill(component);
    _slots[place.Slot] = &component;

    const AnyComponent changed(place.Slot, component, previous);
    // A swap leaves the same slots filled and is told as an update; a first component goes the
    // same way as in Add.
    previous ? _context->TellUpdate(*this, changed) : _context->TellMembership(*this, changed);
    if (_extras) (previous ? _extras->OnComponentReplaced : _extras->OnComponentAdded).Raise(*this, changed);
    // Listeners can still read the old component through the event, so it goes back last.
    if (previous) _context->_classes.GiveBack(place.Slot, *previous);
}

void Entity::Remove(const ComponentPlace& place) {
    if (!Find(place)) return;
    RequireEnabled("remove", place, "from");
    Drop(place.Slot);
}

void Entity::Drop(int slot) {
    const EntityHold hold(*this);
    // The slot is emptied before anybody is told, so handlers see the entity without the
    // component. They reach it through the event alone, and it is given back after them.
    IComponent& component = *std::exchange(_slots[slot], nullptr);
    _context->TellMembership(*this, {slot, component});
    if (_extras) _extras->OnComponentRemoved.Raise(*this, {slot, component});
    _context->_classes.GiveBack(slot, component);
}

void Entity::CommitChanges(const ComponentPlace& place) {
    IComponent* component = Find(place);
    // Nothing there means nothing to tell. A class foreign to the context does not get this far,
    // as Find throws.
    if (!component) return;
    const EntityHold hold(*this);
    _context->TellUpdate(*this, {place.Slot, *component});
    if (_extras) _extras->OnComponentReplaced.Raise(*this, {place.Slot, *component});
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

// Runs when the last hold on a destroyed entity ends.
void EntityHold::Reclaim() { _entity->_context->Reclaim(*_entity); }

std::vector<std::string> Entity::ComponentNames() const {
    std::vector<std::string> names;
    const ComponentClasses& classes = _context->_classes;
    // The step keeps to the slots of one context. If RowLength were 4 and the first slot 1, this
    // would look at 1, 5 and 9, which ThrowMissing reports as index 0, 1 and 2.
    for (int slot = classes.FirstSlot(); slot < classes.EndOfSlots(); slot += ComponentClasses::RowLength) {
        if (_slots[slot]) names.push_back(classes.NameOf(slot));
    }
    return names;
}

std::string ToText(const Entity& entity) {
    return Text::Format("Entity_{0}({1})", entity.CreationIndex(), Text::Join(entity.ComponentNames(), ", "));
}

} // namespace QEcs
