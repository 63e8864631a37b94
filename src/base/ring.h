#pragma once

#include "base/namespace.h"

namespace Vantor {

template <class T> class Ring;

// What an object inherits to have a place in a Ring<T>. It leaves the ring when it dies.
template <class T> class Link {
public:
    Link() = default;
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;
    ~Link() { Leave(); }

    void Leave() {
        _previous->_next = _next;
        _next->_previous = _previous;
        _previous = _next = this;
    }

private:
    friend class Ring<T>;

    Link* _previous = this;
    Link* _next = this;
};

// A row of objects that carry their places in themselves, so that they can join and leave at any time for next to
// nothing. To do something to all of them, take the first one out until none is left.
template <class T> class Ring {
public:
    bool IsEmpty() const { return _end._next == &_end; }
    T& First() { return static_cast<T&>(*_end._next); }
    T& Last() { return static_cast<T&>(*_end._previous); }

    void Add(T& member) { Put(member, _end); }

    // Adds a member behind those that are less, where the others stand in that order.
    void AddInOrder(T& member) {
        Link<T>* next = &_end;
        while (next->_previous != &_end && member < static_cast<T&>(*next->_previous)) next = next->_previous;
        Put(member, *next);
    }

    // For a look at all members, which must stay where they are meanwhile.
    template <class Look> void ForEach(Look look) {
        for (Link<T>* link = _end._next; link != &_end; link = link->_next) look(static_cast<T&>(*link));
    }

    // Adds everybody in another ring, which is empty then.
    void TakeAll(Ring& other) {
        if (other.IsEmpty()) return;
        Link<T>& first = *other._end._next;
        Link<T>& last = *other._end._previous;
        other._end.Leave();
        Join(*_end._previous, first);
        Join(last, _end);
    }

private:
    static void Put(Link<T>& member, Link<T>& next) {
        member.Leave();
        Join(*next._previous, member);
        Join(member, next);
    }
    static void Join(Link<T>& left, Link<T>& right) {
        left._next = &right;
        right._previous = &left;
    }

    Link<T> _end;
};

} // namespace Vantor
