#pragma once

#include "ecs/entities/entity.h"
#include "ecs/entities/matcher.h"

namespace QEcs {

// The entities of a context that match, always up to date. A context makes each group once and keeps it; systems ask
// for theirs when they are built.
//
//     for (Entity& building : _openedBuildings) building.SetFlag<CAutomation>(true);
//
// The body of such a loop may change anything. The loop reaches those who were members when it began and have been ever
// since.
class Group {
public:
    class Walk;

    Group(const Matcher& matcher, std::string name) : _matcher(matcher), _name(std::move(name)) {}
    Group(const Group&) = delete;
    Group& operator=(const Group&) = delete;

    const std::string& Name() const { return _name; } // "Group(AllOf(CTimer).NoneOf(CTimerPaused))"

    int Count() const { return _count; }
    bool IsEmpty() const { return _count == 0; }
    bool ContainsEntity(const Entity& entity) const { return PositionOf(entity) >= 0; }
    Entity* First() const;               // null when there is none
    Entity* GetSingleEntity() const;     // the same, but several members throw GroupSingleEntityException
    std::vector<Entity*> ToList() const; // for sorting and the like

    Walk begin() const;
    std::default_sentinel_t end() const { return {}; }

    // An entity has begun or ceased to match; the component is the one that it got or lost. All groups are up to date
    // by then. When a component that the matcher names is changed on a member, all three are raised: removed, added,
    // updated.
    Event<Entity&, AnyComponent> OnEntityAdded, OnEntityRemoved, OnEntityUpdated;

private:
    friend class Context;

    int PositionOf(const Entity& entity) const {
        return entity._number < std::ssize(_positions) ? _positions[entity._number] : -1;
    }
    bool Update(Entity& entity); // whether it has joined or left
    void Join(Entity& entity);
    void Leave(Entity& entity, int position);

    const Matcher _matcher;
    const std::string _name;
    std::vector<Entity*> _members; // null where one has left: the next to join goes there
    std::vector<int> _gaps;
    std::vector<std::int64_t> _since; // for each member, how many had joined before
    std::vector<int> _positions;      // by the number of the entity; -1 for others
    int _count = 0;
    std::int64_t _joined = 0; // in all
};

class Group::Walk {
public:
    using difference_type = std::ptrdiff_t;
    using value_type = Entity;

    explicit Walk(const Group& group) : _group(&group), _began(group._joined) { ++*this; }

    Entity& operator*() const { return *_current; }
    Walk& operator++() {
        _current = nullptr;
        for (; !_current && _next < _group->_members.size(); ++_next) {
            if (_group->_joined == _began || _group->_since[_next] < _began) _current = _group->_members[_next];
        }
        return *this;
    }
    void operator++(int) { ++*this; }
    bool operator==(std::default_sentinel_t) const { return !_current; }

private:
    const Group* _group;
    std::int64_t _began;
    std::size_t _next = 0;
    Entity* _current = nullptr;
};

inline Group::Walk Group::begin() const { return Walk(*this); }

} // namespace QEcs
