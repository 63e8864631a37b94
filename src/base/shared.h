#pragma once

#include "base/namespace.h"

#include <utility>

namespace Vantor {

// An object with several holders, all on the main thread. It goes with the last of them. The object counts them itself,
// in a member `int Holders = 0`.
template <class T> class Shared {
public:
    Shared() = default;
    explicit Shared(T* object) : _object(object) {
        if (_object) ++_object->Holders;
    }
    Shared(const Shared& other) : Shared(other._object) {}
    Shared(Shared&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    Shared& operator=(Shared other) noexcept {
        std::swap(_object, other._object);
        return *this;
    }
    ~Shared() {
        if (_object) Release(_object);
    }

    // One holder less.
    static void Release(T* object) {
        if (--object->Holders == 0) delete object;
    }

    T* Get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    explicit operator bool() const { return _object != nullptr; }

private:
    T* _object = nullptr;
};

} // namespace Vantor
