#pragma once

#include "base/text/type_name.h"
#include "core/types/types.h"
#include "ecs/components/component_classes.h"

#include <new>

namespace QEcs {

struct CTimer;

namespace Detail {

template <Component T> IComponent* Make(void* memory) { return new (memory) T(); }

template <Component T> void* End(IComponent& component) {
    T& own = static_cast<T&>(component);
    own.~T();
    return &own;
}

template <Component T> constexpr decltype(ComponentMark::Copy) CopierOf() {
    if constexpr (std::is_copy_assignable_v<T>)
        return [](IComponent& to, const IComponent& from) { static_cast<T&>(to) = static_cast<const T&>(from); };
    else
        return nullptr;
}

template <Component T> void Describe(TypeRegistry& types, const std::string& space, In contexts) {
    types.Describe<T>(space + "." + TypeName<T>())
        .MarkType(ComponentMark{contexts, UniqueComponent<T>, std::is_base_of_v<CTimer, T>,
            std::is_trivially_destructible_v<T>, std::is_base_of_v<IComponentWithParentInHierarchy, T>, &PlaceOf<T>,
            sizeof(T), alignof(T), Make<T>, End<T>, CopierOf<T>()});
}

} // namespace Detail

// Makes component classes known; for the types.cpp of a feature. An entity loses its components in the order of their
// full names, so those are part of the game's rules.
//
//     DescribeComponents<COpened, CLevelIncome, COwner>(types, "Client.Buildings.Components", In::Game);
template <Component... T> void DescribeComponents(TypeRegistry& types, const std::string& space, In contexts) {
    (Detail::Describe<T>(types, space, contexts), ...);
}

} // namespace QEcs
