#pragma once

#include "base/namespace.h"

// What a service container calls on its services. A service takes part by implementing one of these; its binding need
// not mention them.
namespace Vantor {

class Container;

// Called once, when all services that the container makes at its start exist.
class IInitializable {
public:
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0;
};

// Called once a frame, before tweens and animators move.
class ITickable {
public:
    virtual ~ITickable() = default;
    virtual void Tick() = 0;
};

// Called once a frame, when everything has moved.
class ILateTickable {
public:
    virtual ~ILateTickable() = default;
    virtual void LateTick() = 0;
};

// Called once, when the container ends: the place to leave the events and lists of services that live on.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

// Binds the services of one part of the program. It is initialized before them and disposed before any service.
class IInstaller : public IInitializable, public IDisposable {
public:
    virtual void Install(Container& container) = 0;
    void Initialize() override {}
    void Dispose() override {}
};

} // namespace Vantor
