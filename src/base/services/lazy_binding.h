#pragma once

#include "base/services/container.h"

namespace Vantor {

// Lets a service of the project reach one of the loaded scene. The project binds it like a service; the scene fills it
// when it is initialized and empties it when it is disposed.
template <class T> class LazyBinding {
public:
    // Takes the service from the scene's container, or forgets it where there is none.
    void Resolve(Container* scene) { _service = scene ? &scene->Get<T>() : nullptr; }

    T* Get() const { return _service; } // null while no scene fills it

private:
    T* _service = nullptr;
};

// The same for all bindings of an interface; an empty list while no scene fills it.
template <class I> class LazyBinding<std::vector<I*>> {
public:
    void Resolve(Container* scene) { _services = scene ? scene->All<I>() : std::vector<I*>(); }

    const std::vector<I*>& Get() const { return _services; }

private:
    std::vector<I*> _services;
};

} // namespace Vantor
