#pragma once

#include "base/error.h"
#include "base/services/injection.h"
#include "base/text/type_name.h"

#include <functional>

namespace Engine {

// What a Ref can point at: scene objects, what they carry, templates. Each has a number of its own, never 0 or -1,
// which no other gets while the program runs.
class Identity {
public:
    Identity(const Identity&) = delete;
    Identity& operator=(const Identity&) = delete;

    int Id() const { return _id; }

protected:
    Identity();
    ~Identity() { EndLife(); }

    // Every Ref to this reads null from now on.
    void EndLife();

private:
    friend class AnyRef;
    int _id;
    int _place; // in the table of those that live
};

// What a Ref is, whatever it points at. References are equal when they point at the same thing or both at nothing.
class AnyRef {
public:
    AnyRef() = default;
    explicit AnyRef(const Identity& target) : _id(target._id), _place(target._place) {}

    explicit operator bool() const { return _living[_place] == _id; }
    int Id() const { return *this ? _id : 0; }

    friend bool operator==(const AnyRef& a, const AnyRef& b) { return a.Id() == b.Id(); }

private:
    friend class Identity;
    static constexpr int Nobody = -1;
    static inline const int* _living = &Nobody; // the ids of all that live, by their places; the first place stays free

    int _id = 0;
    int _place = 0;
};

// Points at something that may end at any time, and reads null from then on. T is its class or an interface that it
// implements. Using one that is null throws MissingObjectError.
template <class T> class Ref : public AnyRef {
public:
    Ref() = default;
    Ref(T& target) : Ref(&target, target) {}
    Ref(T* target, const Identity& whole) : AnyRef(whole), _target(target) {}
    Ref(T* target, AnyRef whole) : AnyRef(whole), _target(target) {}
    template <class Other>
        requires std::is_convertible_v<Other*, T*>
    Ref(const Ref<Other>& other) : AnyRef(other), _target(other.Get()) {}

    T* Get() const { return *this ? _target : nullptr; }
    T& operator*() const {
        if (!*this) throw MissingObjectError(TypeName<T>() + " is missing");
        return *_target;
    }
    T* operator->() const { return &**this; }

private:
    T* _target = nullptr;
};

// How files fill a Ref and copies carry it over; see member_link.h.
struct MemberLink;
template <class T> const MemberLink* LinkOf(const Ref<T>*);

// How a service container watches the scene objects that are bound in it.
std::shared_ptr<const ObjectLife> LifeOf(const Identity& target);
std::shared_ptr<const ObjectLife> LifeOf(const AnyRef& target);
AnyRef RefOf(const ObjectLife& life);

} // namespace Engine

// Constructors of services ask for a bound scene object by `Ref<T>`, and for all of a kind by `std::vector<Ref<I>>`.
template <class T> struct Vantor::Resolver<Engine::Ref<T>> {
    static Engine::Ref<T> Resolve(Container& services) {
        return From(Detail::GetLiving(services, Detail::KeyOf<std::remove_const_t<T>>, std::is_const_v<T>));
    }
    static Engine::Ref<T> From(Detail::Living bound) {
        return {static_cast<T*>(bound.Address), Engine::RefOf(bound.Whole)};
    }
};
template <class I> struct Vantor::Resolver<std::vector<Engine::Ref<I>>> {
    static std::vector<Engine::Ref<I>> Resolve(Container& services) {
        std::vector<Engine::Ref<I>> all;
        for (const auto& bound : Detail::AllLiving(services, Detail::KeyOf<std::remove_const_t<I>>, std::is_const_v<I>))
            all.push_back(Resolver<Engine::Ref<I>>::From(bound));
        return all;
    }
};

template <class T> struct std::hash<Engine::Ref<T>> {
    std::size_t operator()(const Engine::Ref<T>& ref) const { return std::hash<int>()(ref.Id()); }
};
