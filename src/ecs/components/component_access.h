#pragma once

#include "ecs/components/component_place.h"

#include <cstdint>
#include <optional>
#include <utility>

namespace QEcs {

// Reading and writing components by their class. Entities and contexts have this in common; a context speaks of its
// unique components.
template <class Owner> class ComponentAccess {
public:
    template <Component T> bool Has() const { return Own().template Get<T>() != nullptr; }

    // The value of a component, or a plain default where there is none.
    template <Component T> const ValueOf<T>& GetValue() const {
        static const ValueOf<T> none{};
        const T* component = Own().template Get<T>();
        return component ? component->Value : none;
    }
    template <Component T> ValueOf<T> GetValue(ValueOf<T> whenAbsent) const {
        const T* component = Own().template Get<T>();
        return component ? component->Value : std::move(whenAbsent);
    }

    // Writes the value, adds the component where it is missing, and tells the groups.
    template <Component T> void Set(ValueOf<T> value) {
        if (!Has<T>()) Own().template Add<T>();
        if (T* component = Own().template Get<T>()) { // a handler may have taken it away again
            component->Value = std::move(value);
            Own().template CommitChanges<T>();
        }
    }
    // No value removes the component.
    template <Component T, class V>
        requires std::same_as<V, ValueOf<T>>
    void Set(std::optional<V> value) {
        value ? Set<T>(std::move(*value)) : Own().template Remove<T>();
    }
    // A moment as ticks; none below 1 exists, and removes the component.
    template <Component T> void SetFromTicks(std::int64_t ticks) {
        ticks >= 1 ? Set<T>(ValueOf<T>(ticks)) : Own().template Remove<T>();
    }
    // Adds to the value.
    template <Component T, class Delta> void Change(const Delta& delta) {
        Set<T>(static_cast<ValueOf<T>>(GetValue<T>() + delta));
    }
    template <Component T> void SetFlag(bool on) {
        if (on)
            Own().template Add<T>();
        else
            Own().template Remove<T>();
    }

private:
    const Owner& Own() const { return static_cast<const Owner&>(*this); }
    Owner& Own() { return static_cast<Owner&>(*this); }
};

} // namespace QEcs
