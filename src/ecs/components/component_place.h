#pragma once

#include "ecs/components/component.h"

#include <cstdint>
#include <typeinfo>

namespace QEcs {

// The contexts that a class of components is for.
enum class In : std::uint8_t { Nothing = 0, Game = 1, System = 2, Visual = 4, All = 7 };

constexpr bool operator&(In a, In b) { return (static_cast<int>(a) & static_cast<int>(b)) != 0; }

// Where entities keep their components of one class. Known while ComponentClasses exist; slot 0 is always empty.
struct ComponentPlace {
    const std::type_info& Class;
    int Slot = 0;
    In Contexts = In::Nothing;
};
template <Component T> inline ComponentPlace PlaceOf{typeid(T)};

// A component of any class, as events hand it over.
class AnyComponent {
public:
    AnyComponent(int slot, IComponent& component, IComponent* previous = nullptr)
        : _slot(slot), _component(&component), _previous(previous) {}

    // Null when it is of another class.
    template <Component T> T* As() const { return PlaceOf<T>.Slot == _slot ? static_cast<T*>(_component) : nullptr; }

    // The one whose place it has just taken (see ReplaceNew); else itself.
    AnyComponent Previous() const { return {_slot, _previous ? *_previous : *_component}; }

private:
    friend class Context;
    int _slot;
    IComponent* _component;
    IComponent* _previous;
};

} // namespace QEcs
