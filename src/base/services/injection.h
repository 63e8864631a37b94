#pragma once

#include "base/text/type_name.h"

#include <cstddef>
#include <memory>
#include <new>
#include <type_traits>
#include <utility>
#include <vector>

// Finds out what a constructor wants, and calls it with the services of a container.
namespace Vantor {

class Container;

// How a parameter gets its value when it is not a plain reference to a service. Further kinds specialise it:
//
//     template <class I> struct Resolver<std::vector<I*>> {
//         static std::vector<I*> Resolve(Container& services);
//     };
template <class Parameter> struct Resolver;

// Tells the container whether an object that it does not own is still there. Whatever may end before its container, as
// scene objects do, offers `std::shared_ptr<const ObjectLife> LifeOf(…)` for itself and for the references to it.
class ObjectLife {
public:
    virtual ~ObjectLife() = default;
    virtual bool IsOver() const = 0;
};
template <class T>
concept HasLife = requires(const T& object) { LifeOf(object); };
template <class T>
concept WeakReference = HasLife<T> && requires(const T& reference) { *reference; };

namespace Detail {

// Stands for a class, which may be only declared so far. Every class has one key.
struct TypeKey {
    std::string (*Name)();
};
template <class T> inline constexpr TypeKey KeyOf{&TypeName<T>};

// Marks an object as being made while this lives. Errors name it as the one who wanted what is missing.
class Making {
public:
    explicit Making(const std::type_info& type, const void* service = nullptr);
    ~Making();
    Making(const Making&) = delete;
    Making& operator=(const Making&) = delete;

    const std::type_info& Class;
    const void* const Service; // null for an object that is none
    const Making* const Outer;
};

// The service of that type; throws when there is none. A constant one is given only to those who want it `constant`.
void* GetService(Container& services, const TypeKey& type, bool constant);

template <class T> T& GetService(Container& services) {
    return *static_cast<T*>(GetService(services, KeyOf<std::remove_const_t<T>>, std::is_const_v<T>));
}

// The same for objects with a life of their own; whatever else is bound as that type is an error. The address is null
// once the life is over, and the list leaves those out.
struct Living {
    void* Address;
    const ObjectLife& Whole;
};
Living GetLiving(Container& services, const TypeKey& type, bool constant);
std::vector<Living> AllLiving(Container& services, const TypeKey& type, bool constant);

template <class Parameter>
concept HasResolver = requires(Container& services) { Resolver<Parameter>::Resolve(services); };

// Stands in for any argument of T's constructor and turns into whatever the parameter is. Never into a T, though: that
// would call the copy constructor.
template <class T> struct Argument {
    template <class S>
        requires(!std::is_same_v<std::remove_const_t<S>, T> && !HasResolver<std::remove_const_t<S>>)
    operator S&() const {
        return GetService<S>(Services);
    }
    template <HasResolver S> operator S() const { return Resolver<S>::Resolve(Services); }

    Container& Services;
};
template <class T, std::size_t> using ArgumentAt = Argument<T>;
template <class Parameter> using ArgumentFor = Argument<void>;

// How many services T's shortest constructor wants after the arguments given. Beyond MostParameters: none fits.
inline constexpr std::size_t MostParameters = 48;
template <class T, class... Given, std::size_t... I> consteval bool Takes(std::index_sequence<I...>) {
    return std::is_constructible_v<T, Given..., ArgumentAt<T, I>...>;
}
template <class T, std::size_t Count, class... Given> consteval std::size_t CountServices() {
    if constexpr (Count > MostParameters || Takes<T, Given...>(std::make_index_sequence<Count>()))
        return Count;
    else
        return CountServices<T, Count + 1, Given...>();
}
template <class T, class... Given> inline constexpr std::size_t ServiceCount = CountServices<T, 0, Given...>();
template <class T, class... Given>
concept MadeFrom = ServiceCount<T, Given...> <= MostParameters;

// Calls T's constructor with the arguments given and then services: for a new object, or in memory that is there.
template <class T, class... Given, std::size_t... I>
T* New(std::index_sequence<I...>, Container& services, Given&&... given) {
    return new T(std::forward<Given>(given)..., ArgumentAt<T, I>{services}...);
}
template <class T, class... Given, std::size_t... I>
void NewAt(void* memory, std::index_sequence<I...>, Container& services, Given&&... given) {
    ::new (memory) T(std::forward<Given>(given)..., ArgumentAt<T, I>{services}...);
}

} // namespace Detail
} // namespace Vantor
