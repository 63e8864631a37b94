#pragma once

#include "base/event.h"
#include "ecs/components/component_access.h"

#include <memory>

namespace QEcs {

class Context;
template <Component T> class ComponentChange;

// What happens to a single entity. The handlers are forgotten when it has been destroyed.
struct EntityEvents {
    Event<Entity&, AnyComponent> OnComponentAdded, OnComponentRemoved, OnComponentReplaced;
    Event<Entity&> OnEntityBeforeDestroy, OnEntityDestroyed;
};

// A thing of the game: a building, a storage, an order, the view of one of them. Its components say what it is and how
// it stands.
//
//     Entity& storage = _gameContext.CreateEntity();
//     storage.Set<CChildIndex>(2);
//     storage.SetFlag<COpened>(true);
//     if (storage.Has<CReservedForLoad>()) …
//     storage.Change<CStoredResources>()->Value.push_back(board);
//
// Every change is told at once to the groups of its context that watch the component. Classes that are not described
// for that context throw ComponentIsNotInContextException.
//
// An entity stays in memory until the program ends, but once destroyed it may come back as another one: whoever keeps
// one longer than a frame does so by an EntityWeakRef.
class Entity : public ComponentAccess<Entity> {
public:
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;

    // Null where there is none.
    template <Component T> T* Get() const { return static_cast<T*>(Find(PlaceOf<T>)); }
    // For components that must be there; throws EntityDoesNotHaveComponentException.
    template <Component T> T& GetExisting() const {
        T* component = Get<T>();
        if (!component) ThrowMissing(PlaceOf<T>);
        return *component;
    }

    // One that is there already stays, and counts as changed. Where a handler takes it away again, the answer is a
    // spare one, and what is written there is lost.
    template <Component T> T& Add() { return static_cast<T&>(Add(PlaceOf<T>)); }
    template <Component T> void Remove() { Remove(PlaceOf<T>); }

    // Changing one in place: by Change, or by hand with a CommitChanges at the end, which tells the groups.
    using ComponentAccess::Change;
    template <Component T> ComponentChange<T> Change();
    template <Component T> void CommitChanges() { CommitChanges(PlaceOf<T>); }

    // The same for those who know the class only by its place.
    IComponent* Find(const ComponentPlace& place) const {
        IComponent* component = _slots[place.Slot];
        if (!component && !(place.Contexts & _in)) ThrowNotInContext(place);
        return component;
    }
    IComponent& Add(const ComponentPlace& place);
    void Remove(const ComponentPlace& place);
    void CommitChanges(const ComponentPlace& place);
    // A new component, filled before anybody hears of it, in place of the one that it may have.
    void Replace(const ComponentPlace& place, const std::function<void(IComponent&)>& fill);

    // The components go one by one in the order of their full names. Handlers can still read those that are left.
    void Destroy();
    bool IsEnabled() const { return _state == State::Alive; } // false from then on

    int CreationIndex() const { return _creationIndex; } // unique among the living ones of its context
    std::string Name() const; // for whoever looks for a fault; without one, that of a unique component that it holds
    void SetName(std::string name);
    std::vector<std::string> ComponentNames() const;
    EntityEvents& Events();

private:
    template <Component T> friend class ComponentChange;
    friend class Collector;
    friend class Context;
    friend class EntityHold;
    friend class EntityWeakRef;
    friend class Group;
    friend class Matcher;
    enum class State : std::uint8_t { Unused, Alive, Destroyed };
    struct Extras : EntityEvents {
        std::string Name;
    };

    Entity() = default;
    void Drop(int slot);
    void RequireEnabled(std::string_view doing, const ComponentPlace& place, std::string_view where) const;
    [[noreturn]] void ThrowNotInContext(const ComponentPlace& place) const;
    [[noreturn]] void ThrowMissing(const ComponentPlace& place) const;

    IComponent** _slots = nullptr; // by the slots of the component classes
    Context* _context = nullptr;
    std::unique_ptr<Extras> _extras; // most entities have no listeners of their own, and no name
    int _number = 0;                 // unique among all contexts
    int _creationIndex = 0;
    int _life = 0; // counts how often it was destroyed
    int _holds = 0;
    In _in = In::Nothing;
    State _state = State::Unused;
};

// "Entity_12(CBuilding, COpened)"
std::string ToText(const Entity& entity);

// A component in the act of being changed. When this ends, the groups are told. What is written after the component or
// its entity has gone is lost.
template <Component T> class [[nodiscard]] ComponentChange {
public:
    explicit ComponentChange(Entity* entity) : _entity(entity), _life(entity ? entity->_life : 0) {}
    ComponentChange(const ComponentChange&) = delete;
    ComponentChange& operator=(const ComponentChange&) = delete;
    ~ComponentChange() {
        if (Find() && _entity->IsEnabled()) _entity->CommitChanges<T>();
    }

    T& operator*() const {
        if (T* component = Find()) return *component;
        return _spare ? *_spare : _spare.emplace();
    }
    T* operator->() const { return &**this; }

private:
    T* Find() const { return _entity && _entity->_life == _life ? _entity->Get<T>() : nullptr; }

    Entity* _entity;
    int _life;
    mutable std::optional<T> _spare;
};

template <Component T> ComponentChange<T> Entity::Change() {
    if (Has<T>()) return ComponentChange<T>(this);
    const EntityWeakRef self = *this;
    Add<T>();
    return ComponentChange<T>(self); // a handler may have destroyed it
}

// Keeps a destroyed entity from coming back as another one while somebody still has to deal with it.
class EntityHold {
public:
    explicit EntityHold(Entity& entity) : _entity(&entity) { ++entity._holds; }
    EntityHold(EntityHold&& other) noexcept : _entity(std::exchange(other._entity, nullptr)) {}
    EntityHold& operator=(EntityHold&& other) noexcept {
        std::swap(_entity, other._entity);
        return *this;
    }
    ~EntityHold() {
        if (_entity && --_entity->_holds == 0 && _entity->_state == Entity::State::Destroyed) Reclaim();
    }

    Entity& operator*() const { return *_entity; }

private:
    void Reclaim();

    Entity* _entity;
};

} // namespace QEcs
