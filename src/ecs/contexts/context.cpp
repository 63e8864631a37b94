/*
 * Runs one context: its entities, its groups and its named indices. Entities come in rows of 64
 * and go round from _unused through Alive and Destroyed back to _unused, each step marked in the
 * entity's state. A group is filed under every class that its matcher names; when a component
 * comes, goes or changes, the lists in _groupsOf lead to the groups that must be updated or told.
 * Handlers are called while this goes on and may change entities or create groups, so membership
 * is asked again before events, and shared lists are read by index.
 */
#include "ecs/contexts/context.h"

#include "base/text/text.h"
#include "base/text/type_name.h"
#include "ecs/components/component_classes.h"
#include "ecs/entities/entity_index.h"
#include "ecs/errors.h"

#include <algorithm>
#include <set>

namespace QEcs {

namespace {
constexpr int RowLength = ComponentClasses::RowLength;
}

// Some entities and the slots for their components. The slots of one class stand side by side, so a walk over entities
// reads memory in order.
struct Context::Row {
    // One pointer for each class and entity of the row; null means that the entity has no such
    // component.
    std::unique_ptr<IComponent*[]> Slots;
    Entity Entities[RowLength];
};

Context::Context(std::string name, In mark, ComponentClasses& classes)
    : _name(std::move(name)), _mark(mark), _classes(classes), _groupsOf(classes.EndOfSlots() / RowLength) {
    for (const ComponentMark* component : Classes()) {
        // The constructor runs before anyone can ask for a group, so this one is the first in the
        // list of its class. HolderOf relies on that.
        if (component->IsUnique) GetGroup(Matcher().AllOf(*component->Place)); // see HolderOf
    }
}

// Defined here because the rows can only be deleted where Row is a complete type.
Context::~Context() = default;

// The marks belong to the table, so the pointers hold only as long as it does.
std::vector<const ComponentMark*> Context::Classes() const {
    std::vector<const ComponentMark*> own;
    for (int slot = RowLength; slot < _classes.EndOfSlots(); slot += RowLength) {
        if (_classes.MarkOf(slot).Contexts & _mark) own.push_back(&_classes.MarkOf(slot));
    }
    return own;
}

Entity& Context::CreateEntity() {
    // The entity that was given back last is used first; a new row is made only when none is left.
    if (_unused.empty()) AddRow();
    Entity& entity = *_unused.back();
    _unused.pop_back();

    // Counts within this context and is new for each life, whereas _number stays with the entity
    // and is unique among all contexts.
    entity._creationIndex = _nextCreationIndex++;
    entity._state = Entity::State::Alive;
    // The extras of the former life last until here, because Destroy raises its last event from
    // them.
    entity._extras.reset();
    ++_count;
    OnEntityCreated.Raise(entity);
    return entity;
}

void Context::AddRow() {
    Row& row = *_rows.emplace_back(std::make_unique<Row>());
    row.Slots = std::make_unique<IComponent*[]>(_classes.EndOfSlots());
    const int firstNumber = _classes.NumberEntities(RowLength);
    // Filled from the back, so that entity 0 of the new row is the first to be taken.
    for (int i = RowLength - 1; i >= 0; --i) {
        Entity& entity = row.Entities[i];
        // Slots are multiples of 64, and the entity adds its place in the row. Entity 3 finds the
        // class with slot 64 at Slots[67].
        entity._slots = &row.Slots[i];
        entity._context = this;
        entity._in = _mark;
        entity._number = firstNumber + i;
        _unused.push_back(&entity);
    }
}

std::vector<Entity*> Context::GetEntities() const { return EntitiesWith(Entity::State::Alive); }

// Goes through all rows at each call and returns a copy, in the order of the rows rather than of
// creation.
std::vector<Entity*> Context::EntitiesWith(Entity::State state) const {
    std::vector<Entity*> entities;
    for (const auto& row : _rows) {
        for (Entity& entity : row->Entities) {
            if (entity._state == state) entities.push_back(&entity);
        }
    }
    return entities;
}

// Finds living entities only; null when the index belongs to none of them.
Entity* Context::GetEntity(int creationIndex) const {
    const std::vector<Entity*> entities = GetEntities();
    const auto found = std::ranges::find(entities, creationIndex, &Entity::CreationIndex);
    return found == entities.end() ? nullptr : *found;
}

void Context::Destroy(Entity& entity) {
    // Tells after each event below whether the entity still lives, as a handler may destroy it in
    // a nested call.
    const EntityWeakRef self = entity;
    if (entity._extras) entity._extras->OnEntityBeforeDestroy.Raise(entity);
    if (self) OnEntityWillBeDestroyed.Raise(entity);
    if (!self) return; // a handler has done it already

    // Covers everything from the change of state to the last event, all of which still needs the
    // entity.
    const EntityHold hold(entity);
    // From here on GetEntities leaves the entity out, also for handlers that hear of its
    // components going.
    entity._state = Entity::State::Destroyed;
    --_count;
    // By rising slot, which is the order of the classes' full names.
    for (int slot = RowLength; slot < _classes.EndOfSlots(); slot += RowLength) {
        if (entity._slots[slot]) entity.Drop(slot);
    }
    ++entity._life;
    OnEntityDestroyed.Raise(entity);
    if (entity._extras) entity._extras->OnEntityDestroyed.Raise(entity);
}

// Ends the state Destroyed; the very next CreateEntity may hand out this entity again.
void Context::Reclaim(Entity& entity) {
    entity._state = Entity::State::Unused;
    _unused.push_back(&entity);
}

int Context::RetainedEntitiesCount() const { return static_cast<int>(EntitiesWith(Entity::State::Destroyed).size()); }

int Context::ReusableEntitiesCount() const {
    // Destroy raises _life, so this leaves out entities that a row brought along and nobody has
    // used yet.
    return static_cast<int>(std::ranges::count_if(_unused, [](const Entity* entity) { return entity->_life > 0; }));
}

// Keeps the handlers and the creation index, unlike RemoveAll.
void Context::DestroyAllEntities() {
    DestroyAll();
    RequireNoneRetained();
}

void Context::RemoveAll(bool clearHandlers) {
    DestroyAll();
    ResetCreationIndex();
    // Only after DestroyAll, so that the handlers still learn of the last entities. The check for
    // retained ones comes at the very end, when all else is done.
    if (clearHandlers) {
        OnEntityCreated.Clear();
        OnEntityWillBeDestroyed.Clear();
        OnEntityDestroyed.Clear();
        OnGroupCreated.Clear();
    }
    RequireNoneRetained();
}

void Context::DestroyAll() {
    // Handlers may create entities meanwhile, but not for ever.
    for (int round = 0; round < 10 && _count > 0; ++round) {
        for (Entity* entity : GetEntities()) {
            // Entities later in the list may be gone by now, through handlers of earlier ones.
            if (entity->IsEnabled()) entity->Destroy();
        }
    }
}

void Context::RequireNoneRetained() const {
    // Reclaim would have made them Unused, so whatever is still Destroyed is being held somewhere.
    const std::vector<Entity*> retained = EntitiesWith(Entity::State::Destroyed);
    if (retained.empty()) return;
    std::string hint = "Stop the features and clear their reactive systems before clearing the context.";
    for (const Entity* entity : retained) hint += "\n" + ToText(*entity);
    throw ContextStillHasRetainedEntitiesException(
        "'" + _name + "' detected retained entities although all entities got destroyed!", hint);
}

// Indices

void Context::AddEntityIndex(std::unique_ptr<IEntityIndex> index) {
    // Indices are found by name alone, so a second one of the same name could never be reached.
    if (std::ranges::count(_indices, index->Name(), &IEntityIndex::Name) > 0) {
        throw ContextEntityIndexDoesAlreadyExistException(
            Text::Format("Cannot add EntityIndex '{0}' to context '{1}'!", index->Name(), _name), "The name is taken.");
    }
    _indices.push_back(std::move(index));
}

IEntityIndex& Context::GetEntityIndex(std::string_view name) const {
    const auto found = std::ranges::find(_indices, name, &IEntityIndex::Name);
    if (found != _indices.end()) return **found;
    throw ContextEntityIndexDoesNotExistException(
        Text::Format("Cannot get EntityIndex '{0}' from context '{1}'!", name, _name), "No index has this name.");
}

// Groups

Group& Context::GetGroup(const Matcher& matcher) {
    // The first wanted class leads to the list to search. One list is enough, as an equal group is
    // filed under all its classes. A matcher that only excludes has no such class and is refused.
    const Matcher::Slots& wanted = matcher._allOf.Count > 0 ? matcher._allOf : matcher._anyOf;
    if (wanted.Count == 0) throw ArgumentError("A group needs components that its members have", "matcher");
    for (Group* group : _groupsOf[*wanted.begin() / RowLength]) {
        if (group->_matcher == matcher) return *group;
    }

    // A set, so that a class named in two lists files the group once and not twice.
    std::set<int> watched;
    for (const auto* list : {&matcher._allOf, &matcher._anyOf, &matcher._noneOf})
        watched.insert(list->begin(), list->end());
    // Comes before the group exists, so a refused matcher leaves no trace.
    for (const int slot : watched) {
        if (!(_classes.MarkOf(slot).Contexts & _mark)) ThrowNotInContext(*_classes.MarkOf(slot).Place);
    }
    // Pointers to the group go into _groupsOf, so its address must stay the same when more groups
    // are added.
    Group& group = _groups.emplace_back(matcher, TextOf(matcher));
    // Must come before the event, whose handlers would otherwise find an empty group.
    for (Entity* entity : GetEntities()) group.Update(*entity);
    // Under excluded classes as well, since losing such a component can make an entity a member.
    for (const int slot : watched) _groupsOf[slot / RowLength].push_back(&group);
    OnGroupCreated.Raise(group);
    return group;
}

std::string Context::TextOf(const Matcher& matcher) const {
    std::vector<std::string> parts;
    const auto add = [&](std::string_view kind, const Matcher::Slots& list) {
        std::vector<std::string> names;
        for (const int slot : list) names.push_back(_classes.NameOf(slot));
        // Empty lists are left out: A in _allOf and B in _anyOf give "Group(AllOf(A).AnyOf(B))".
        if (!names.empty()) parts.push_back(Text::Format("{0}({1})", kind, Text::Join(names, ", ")));
    };
    add("AllOf", matcher._allOf);
    add("AnyOf", matcher._anyOf);
    add("NoneOf", matcher._noneOf);
    return Text::Format("Group({0})", Text::Join(parts, "."));
}

Entity* Context::HolderOf(const ComponentPlace& place) const {
    const std::vector<Group*>& groups = _groupsOf[place.Slot / RowLength];
    // Slot 0, for classes that nobody described, never gets a group, so those end here too.
    if (groups.empty()) ThrowNotInContext(place);
    return groups.front()->GetSingleEntity(); // that of the component alone, made with the context
}

void Context::TellMembership(Entity& entity, const AnyComponent& changed) {
    // Nested calls share _changed. Each works on its own stretch from first to end, and cuts off
    // what it added when it is done.
    const std::size_t first = _changed.size();
    // Updates every group before telling any, so handlers find all of them in step with the
    // entity.
    for (Group* group : _groupsOf[changed._slot / RowLength]) {
        if (group->Update(entity)) _changed.push_back(group);
    }
    const std::size_t end = _changed.size();
    // By index, because a nested call may add entries and so move the list in memory.
    for (std::size_t i = first; i < end; ++i) {
        const Group& group = *_changed[i];
        // The handlers of another group may have changed the entity again: what holds by now is told.
        const auto& event = group.ContainsEntity(entity) ? group.OnEntityAdded : group.OnEntityRemoved;
        event.Raise(entity, changed);
    }
    _changed.resize(first);
}

void Context::TellUpdate(Entity& entity, const AnyComponent& changed) {
    const std::vector<Group*>& groups = _groupsOf[changed._slot / RowLength];
    // The count is taken beforehand: groups that handlers create meanwhile are left out, and the
    // index still holds when the list grows.
    for (std::size_t i = 0, count = groups.size(); i < count; ++i) {
        const Group& group = *groups[i];
        if (!group.ContainsEntity(entity)) continue; // and every handler may end that
        // An update is told as a loss and a gain. After a replacement the loss carries the old
        // component and the gain the new one; otherwise both carry the same.
        group.OnEntityRemoved.Raise(entity, changed.Previous());
        if (group.ContainsEntity(entity)) group.OnEntityAdded.Raise(entity, changed);
        if (group.ContainsEntity(entity)) group.OnEntityUpdated.Raise(entity, changed);
    }
}

void Context::ThrowNotInContext(const ComponentPlace& place) const {
    throw ComponentIsNotInContextException(Text::Format("{0} is not in Context {1}", TypeName(place.Class), _name),
        "Its description names other contexts, or none.");
}

} // namespace QEcs
