#pragma once

#include "base/log.h"
#include "base/text/type_name.h"
#include "ecs/systems/system.h"

namespace QEcs {

// Takes one step of one system. Whatever goes wrong stays there.
template <auto Step> void TakeStep(System& system) {
    try {
        (system.*Step)();
    } catch (...) {
        Log::Exception(TypeName(typeid(system)));
    }
}

} // namespace QEcs
