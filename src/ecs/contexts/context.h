#pragma once

#include "ecs/entities/group.h"

#include <deque>

namespace QEcs {

class ComponentClasses;
struct ComponentMark;
class IEntityIndex;

// All entities of one kind of state. Each component class is described for the contexts that may use it.
//
// Components of which there is only one, marked IUnique, are reached through the context itself; each has an entity of
// its own, which comes and goes with it.
//
//     _gameContext.Set<CSummaryIncomePerSec>(income);
//     const float seconds = _gameContext.GetValue<CTick>();
class Context : public ComponentAccess<Context> {
public:
    Context(std::string name, In mark, ComponentClasses& classes);
    ~Context();
    Context(const Context&) = delete;
    Context& operator=(const Context&) = delete;

    const std::string& Name() const { return _name; }
    std::vector<const ComponentMark*> Classes() const; // of the components that it may use

    Entity& CreateEntity();
    int Count() const { return _count; }
    bool HasEntity(const Entity& entity) const { return entity._context == this && entity.IsEnabled(); }
    Entity* GetEntity(int creationIndex) const; // null when there is none, or no longer
    std::vector<Entity*> GetEntities() const;

    int RetainedEntitiesCount() const; // destroyed ones that somebody still has work with
    int ReusableEntitiesCount() const; // destroyed ones that wait to come back as others

    // Where entities are retained afterwards, both end by throwing ContextStillHasRetainedEntitiesException.
    void DestroyAllEntities();
    void RemoveAll(bool clearHandlers = true); // also counts from 0 again, and forgets the handlers of the events below
    void ResetCreationIndex() { _nextCreationIndex = 0; }

    // Groups
    template <Component... T> Group& AllOf() { return GetGroup(Matcher().AllOf<T...>()); }
    template <Component... T> Group& AnyOf() { return GetGroup(Matcher().AnyOf<T...>()); }
    Group& GetGroup(const Matcher& matcher);

    // Indices that the context keeps for everybody. A name that is taken, or unknown, throws.
    void AddEntityIndex(std::unique_ptr<IEntityIndex> index);
    IEntityIndex& GetEntityIndex(std::string_view name) const;

    // Unique components; ComponentAccess offers more.
    template <UniqueComponent T> Entity* GetSingleEntity() const { return HolderOf(PlaceOf<T>); }
    template <UniqueComponent T> T* Get() const {
        const Entity* holder = GetSingleEntity<T>();
        return holder ? holder->Get<T>() : nullptr;
    }
    template <UniqueComponent T> T& Add() { // one that is there already stays, and nobody is told
        T* component = Get<T>();
        return component ? *component : CreateEntity().Add<T>();
    }
    template <UniqueComponent T> void Remove() { // with all that its entity has
        if (Entity* holder = GetSingleEntity<T>()) holder->Destroy();
    }
    using ComponentAccess::Change;
    template <UniqueComponent T> ComponentChange<T> Change() {
        Add<T>();
        return ComponentChange<T>(GetSingleEntity<T>());
    }
    template <UniqueComponent T> void CommitChanges() {
        if (Entity* holder = GetSingleEntity<T>()) holder->CommitChanges<T>();
    }

    Event<Entity&> OnEntityCreated;
    Event<Entity&> OnEntityWillBeDestroyed; // it still has its components
    Event<Entity&> OnEntityDestroyed;
    Event<Group&> OnGroupCreated;

private:
    friend class Entity;
    friend class EntityHold;
    struct Row;

    void AddRow();
    std::vector<Entity*> EntitiesWith(Entity::State state) const;
    void Destroy(Entity& entity);
    void DestroyAll();
    void RequireNoneRetained() const;
    void Reclaim(Entity& entity);

    Entity* HolderOf(const ComponentPlace& place) const;
    std::string TextOf(const Matcher& matcher) const;
    void TellMembership(Entity& entity, const AnyComponent& changed);
    void TellUpdate(Entity& entity, const AnyComponent& changed);
    [[noreturn]] void ThrowNotInContext(const ComponentPlace& place) const;

    const std::string _name;
    const In _mark;
    ComponentClasses& _classes;

    std::vector<std::unique_ptr<Row>> _rows;
    std::vector<Entity*> _unused;
    int _count = 0;
    int _nextCreationIndex = 1;

    std::deque<Group> _groups;
    std::vector<std::vector<Group*>> _groupsOf; // by component class, in the order in which they were made
    std::vector<std::unique_ptr<IEntityIndex>> _indices;

    std::vector<Group*> _changed; // a stack, since handlers make further changes
};

} // namespace QEcs
