#pragma once

#include "base/type_name.h"
#include "core/types.h"
#include "ecs/component_classes.h"

#include <array>
#include <ranges>

namespace QEcs {

namespace Detail {

template <Component T> std::shared_ptr<void> MakeSome(std::vector<IComponent*>& made) {
    auto some = std::make_shared<std::array<T, UniqueComponent<T> ? 1 : 32>>();
    for (T& component : *some | std::views::reverse) made.push_back(&component);
    return some;
}

template <Component T> void Renew(IComponent& component) {
    std::destroy_at(static_cast<T*>(&component));
    std::construct_at(static_cast<T*>(&component));
}

} // namespace Detail

// Makes component classes known; for the types.cpp of a feature. An entity loses its components in the order of their
// full names, so those are part of the game's rules.
//
//     DescribeComponents<COpened, CLevelIncome, COwner>(types, "Client.Buildings.Components", In::Game);
template <Component... T> void DescribeComponents(TypeRegistry& types, const std::string& space, In contexts) {
    (types.Describe<T>(space + "." + TypeName<T>())
            .Mark(ComponentMark{contexts, UniqueComponent<T>, &PlaceOf<T>, Detail::MakeSome<T>, Detail::Renew<T>}),
        ...);
}

} // namespace QEcs
