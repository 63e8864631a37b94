#pragma once

#include "base/namespace.h"

#include <cstddef>
#include <memory>

namespace Vantor {

// Memory that coroutines run in. A coroutine that is a member function goes on using its object after every wait, also
// when the object's owner (a service container, a scene) has ended meanwhile. So owners announce their objects here,
// and such a coroutine holds on to the owner of its object until it ends.
class FlowMemory {
public:
    static void Announce(const void* object, std::size_t size, std::weak_ptr<const void> owner);
    static void Withdraw(const void* object);

    // Keeps the memory that `object` lies in; null where nobody announced it.
    static std::shared_ptr<const void> Hold(const void* object);
};

} // namespace Vantor
