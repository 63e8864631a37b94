#pragma once

#include "ecs/components/describe_components.h"
#include "ecs/contexts/ecs_contexts.h"
#include "ecs/floor.h"

// The game's contexts, for the components that all parts of the game build on and for some of a test.
template <class... Own> QEcs::EcsContexts MakeContexts() {
    Vantor::TypeRegistry types;
    QEcs::DescribeEcs(types);
    if constexpr (sizeof...(Own) > 0) QEcs::DescribeComponents<Own...>(types, "Tests", QEcs::In::All);
    return QEcs::EcsContexts(types);
}
