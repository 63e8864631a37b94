#pragma once

#include "base/error.h"
#include "base/text/type_name.h"

#include <functional>
#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace QEcs::Caching {

// Keeps objects that have served, such as lists with their room, for whoever needs one next.
template <class T> class ObjectPool {
public:
    explicit ObjectPool(std::function<T()> make, std::function<void(T&)> reset = {})
        : _make(std::move(make)), _reset(std::move(reset)) {}

    // The one that came back last, or a new one.
    T Get() {
        if (_objects.empty()) return _make();
        T object = std::move(_objects.back());
        _objects.pop_back();
        return object;
    }
    void Push(T object) {
        if (_reset) _reset(object);
        _objects.push_back(std::move(object));
    }

private:
    std::function<T()> _make;
    std::function<void(T&)> _reset;
    std::vector<T> _objects;
};

// A pool for every class. Unless it was given another, that makes plain objects and takes them back as they are.
class ObjectCache {
public:
    template <class T> T Get() { return GetObjectPool<T>().Get(); }
    template <class T> void Push(T object) { GetObjectPool<T>().Push(std::move(object)); }

    template <class T> ObjectPool<T>& GetObjectPool() {
        std::shared_ptr<void>& pool = _pools[typeid(T)];
        if (!pool) pool = std::make_shared<ObjectPool<T>>([] { return T(); });
        return *static_cast<ObjectPool<T>*>(pool.get());
    }
    template <class T> void RegisterCustomObjectPool(ObjectPool<T> pool) {
        if (!_pools.emplace(typeid(T), std::make_shared<ObjectPool<T>>(std::move(pool))).second)
            throw ArgumentError(TypeName<T>() + " has a pool already", "pool");
    }

    void Reset() { _pools.clear(); }

private:
    std::unordered_map<std::type_index, std::shared_ptr<void>> _pools;
};

} // namespace QEcs::Caching
