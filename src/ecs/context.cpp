/*
 * Keeps the entities of one context and the groups that sort them by their components. Entities
 * are made in rows of 64 and used again: CreateEntity takes one from _unused, Destroy strips it,
 * and Reclaim puts it into _resting, from where it returns to _unused once no walk is open. Groups
 * are filed in _groupsOf under every class they watch, so a changed component reaches just the
 * groups it can concern. Handlers run in the midst of most steps and may change the same entity,
 * hence the repeated checks.
 */
#include "ecs/context.h"

#include "base/text.h"
#include "base/type_name.h"
#include "ecs/component_classes.h"
#include "ecs/errors.h"

#include <algorithm>
#include <array>
#include <iterator>

namespace QEcs {

namespace {
constexpr int RowLength = ComponentClasses::RowLength;
}

// Some entities and the slots for their components. The slots of one class stand side by side, so a walk over entities
// reads memory in order.
struct Context::Row {
    // Null where an entity lacks the component.
    std::unique_ptr<IComponent*[]> Slots;
    std::array<Entity, RowLength> Entities;
};

// _groupsOf gets one list for each class in the table, so the table must be complete before a
// context is made.
Context::Context(std::string name, In mark, ComponentClasses& classes)
    : _name(std::move(name)), _mark(mark), _classes(classes), _groupsOf(classes.EndOfSlots() / RowLength) {
    for (int slot = RowLength; slot < _classes.EndOfSlots(); slot += RowLength) {
        const ComponentMark& component = _classes.MarkOf(slot);
        if (!component.IsUnique || !(component.Contexts & mark)) continue;
        Matcher holder;
        holder._allOf[0] = slot;
        // Made before any other group can be, so it stands first in the list of its class, where
        // HolderOf looks for it.
        GetGroup(holder); // see HolderOf
    }
}

Context::~Context() = default;

Entity& Context::CreateEntity() {
    // Entities given back are not handed out again while a walk is open. The last one in is the
    // first to be used.
    if (_openWalks == 0) {
        _unused.insert(_unused.end(), _resting.begin(), _resting.end());
        _resting.clear();
    }
    if (_unused.empty()) AddRow();
    Entity& entity = *_unused.back();
    _unused.pop_back();

    entity._creationIndex = _nextCreationIndex++;
    entity._state = Entity::State::Alive;
    // Handlers from the entity's former life go only now, since Destroy still raises its last
    // event through them.
    entity._events.reset();
    ++_count;
    // Handlers see the entity before the caller can add anything to it.
    OnEntityCreated.Raise(entity);
    return entity;
}

void Context::AddRow() {
    Row& row = *_rows.emplace_back(std::make_unique<Row>());
    row.Slots = std::make_unique<IComponent*[]>(_classes.EndOfSlots());
    const int firstNumber = _classes.NumberEntities(RowLength);
    // Backwards, because CreateEntity takes from the end: entity 0 of the row is used first.
    for (int i = RowLength - 1; i >= 0; --i) {
        Entity& entity = row.Entities[i];
        // Each entity starts at its own offset, so that _slots[slot] finds its component. For
        // entity 5 and the class with slot 128 that is Slots[133].
        entity._slots = &row.Slots[i];
        entity._context = this;
        entity._in = _mark;
        entity._number = firstNumber + i;
        _unused.push_back(&entity);
    }
}

std::vector<Entity*> Context::GetEntities() const { return EntitiesWith(Entity::State::Alive); }

// The order is that of the rows, not of creation, as entities are used again. The list is a copy,
// so callers may create and destroy while they go through it.
std::vector<Entity*> Context::EntitiesWith(Entity::State state) const {
    std::vector<Entity*> entities;
    for (const auto& row : _rows) {
        for (Entity& entity : row->Entities) {
            if (entity._state == state) entities.push_back(&entity);
        }
    }
    return entities;
}

Entity* Context::GetEntity(int creationIndex) const {
    const std::vector<Entity*> entities = GetEntities();
    const auto found = std::ranges::find(entities, creationIndex, &Entity::CreationIndex);
    return found == entities.end() ? nullptr : *found;
}

void Context::Destroy(Entity& entity) {
    // Turns empty when a handler destroys the entity, which is why it is asked after each of the
    // two events.
    const EntityWeakRef self = entity;
    if (entity._events) entity._events->OnEntityBeforeDestroy.Raise(entity);
    if (self) OnEntityWillBeDestroyed.Raise(entity);
    if (!self) return; // a handler has done it already

    // Taken before the entity is stripped and kept until the last event has been raised, as that
    // still uses the entity.
    const EntityHold hold(entity);
    // Set before the components go, so handlers that hear of their loss no longer find the entity
    // through GetEntities.
    entity._state = Entity::State::Destroyed;
    --_count;
    for (int slot = RowLength; slot < _classes.EndOfSlots(); slot += RowLength) {
        if (entity._slots[slot]) entity.DropComponent(slot);
    }
    ++entity._life;
    OnEntityDestroyed.Raise(entity);
    if (entity._events) entity._events->OnEntityDestroyed.Raise(entity);
}

void Context::Reclaim(Entity& entity) {
    entity._state = Entity::State::Unused;
    _resting.push_back(&entity);
}

void Context::RemoveAll() {
    // Handlers may create entities meanwhile, but not for ever.
    for (int round = 0; round < 10 && _count > 0; ++round) {
        for (Entity* entity : GetEntities()) {
            // The list was made before the round, and a handler may have destroyed some of its
            // entities since.
            if (entity->IsEnabled()) entity->Destroy();
        }
    }
    _nextCreationIndex = 0;
    // Cleared only after the destruction, so that the handlers still hear of it.
    OnEntityCreated.Clear();
    OnEntityWillBeDestroyed.Clear();
    OnEntityDestroyed.Clear();
    OnGroupCreated.Clear();

    // Destroyed but not yet reclaimed: something still holds them. The check comes last, so the
    // context has been reset even when this throws.
    const std::vector<Entity*> retained = EntitiesWith(Entity::State::Destroyed);
    if (retained.empty()) return;
    std::string hint = "Stop the features and clear their reactive systems before clearing the context.";
    for (const Entity* entity : retained) hint += "\n" + ToText(*entity);
    throw ContextStillHasRetainedEntitiesException(
        "'" + _name + "' detected retained entities although all entities got destroyed!", hint);
}

// Groups

Group& Context::GetGroup(const Matcher& matcher) {
    // A group is filed under each class it watches, so the list of one wanted class is enough to
    // find an equal group. A matcher with nothing but _noneOf is refused.
    const int first = matcher._allOf[0] ? matcher._allOf[0] : matcher._anyOf[0];
    if (first == 0) throw ArgumentError("A group needs components that its members have", "matcher");
    for (Group* group : _groupsOf[first / RowLength]) {
        if (group->_matcher == matcher) return *group;
    }

    std::vector<int> watched;
    for (const Matcher::Slots& list : {matcher._allOf, matcher._anyOf, matcher._noneOf}) {
        std::ranges::copy_if(list, std::back_inserter(watched), [](int slot) { return slot != 0; });
    }
    // Checked before the group is made, so a throw leaves nothing behind.
    for (const int slot : watched) {
        if (!(_classes.MarkOf(slot).Contexts & _mark)) ThrowNotInContext(_classes.NameOf(slot));
    }
    // _groupsOf keeps pointers to the group, so _groups must never move its elements.
    Group& group = _groups.emplace_back(matcher, TextOf(matcher), _openWalks);
    // Entities that match already are members before anyone hears of the group.
    for (Entity* entity : GetEntities()) group.Update(*entity);
    // Excluded classes count too: gaining such a component ends a membership.
    for (const int slot : watched) _groupsOf[slot / RowLength].push_back(&group);
    OnGroupCreated.Raise(group);
    return group;
}

// With A and B in _allOf and C in _noneOf the text is "Group(AllOf(A, B).NoneOf(C))".
std::string Context::TextOf(const Matcher& matcher) const {
    std::vector<std::string> parts;
    const auto add = [&](std::string_view kind, const Matcher::Slots& list) {
        std::vector<std::string> names;
        for (const int slot : list) {
            if (slot != 0) names.push_back(_classes.NameOf(slot));
        }
        if (!names.empty()) parts.push_back(Text::Format("{0}({1})", kind, Text::Join(names, ", ")));
    };
    add("AllOf", matcher._allOf);
    add("AnyOf", matcher._anyOf);
    add("NoneOf", matcher._noneOf);
    return Text::Format("Group({0})", Text::Join(parts, "."));
}

void Context::ThrowNotInContext(const std::string& component) const {
    throw ComponentIsNotInContextException(
        Text::Format("{0} is not in Context {1}", component, _name), "Its description names other contexts, or none.");
}

Entity* Context::HolderOf(int slot, const std::type_info& component) const {
    const std::vector<Group*>& groups = _groupsOf[slot / RowLength];
    if (groups.empty()) ThrowNotInContext(TypeName(component));
    return groups.front()->GetSingleEntity(); // that of the component alone, made with the context
}

void Context::TellMembership(Entity& entity, int slot, IComponent& component) {
    const EntityHold hold(entity);
    // _toTell is shared by nested calls, as a stack. If this call has entries 0 to 2, a change
    // made by a handler adds its own from 3 on and cuts the list back to 3 before it returns.
    const std::size_t first = _toTell.size();
    for (Group* group : _groupsOf[slot / RowLength]) {
        // All groups are brought up to date before the first event, so no handler meets a group
        // that lags behind.
        if (group->Update(entity)) _toTell.push_back({group, group->ContainsEntity(entity)});
    }
    const std::size_t end = _toTell.size();
    for (std::size_t i = first; i < end; ++i) {
        // A copy, since a nested call may make the list grow and move its entries.
        const auto [group, joined] = _toTell[i];
        (joined ? group->OnEntityAdded : group->OnEntityRemoved).Raise(entity, {slot, component});
    }
    _toTell.resize(first);
}

void Context::TellUpdate(Entity& entity, int slot, IComponent& component) {
    const EntityHold hold(entity);
    const std::vector<Group*>& groups = _groupsOf[slot / RowLength];
    // By index and with a fixed count: a handler may create a group, which can move the list's
    // contents, and the new group is not told of this update.
    for (std::size_t i = 0, count = groups.size(); i < count; ++i) {
        Group& group = *groups[i];
        for (const auto* event : {&group.OnEntityRemoved, &group.OnEntityAdded, &group.OnEntityUpdated}) {
            // Asked anew before each of the three events. The entity stays a member throughout,
            // although OnEntityRemoved is raised first.
            if (group.ContainsEntity(entity)) event->Raise(entity, {slot, component}); // a handler may end it
        }
    }
}

} // namespace QEcs
