#pragma once

#include "base/namespace.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace Vantor {

// Frees objects that coroutines may still run in. A member coroutine goes on using its object after every wait, also
// when the object's owner (a service container, a scene) has ended meanwhile. So such owners do not delete their
// objects but leave them here.
class FlowMemory {
public:
    struct Object {
        const void* Start;
        std::size_t Size;
        bool Contains(const void* address) const;
    };

    // Lets go of `memory` when nobody else holds it and no coroutine is a member of the objects in it: now, or at the
    // end of a later frame.
    static void Release(std::shared_ptr<const void> memory, std::vector<Object> objects);

    template <class T> static void Delete(T* object) { Release(std::shared_ptr<T>(object), {{object, sizeof(T)}}); }

    // For the frame loop.
    static void FreeUnused();
};

} // namespace Vantor
