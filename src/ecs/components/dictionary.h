#pragma once

#include "base/error.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace QEcs {

// A few values by key, in the order in which the keys came.
//
//     for (const auto& [size, order] : variants) …
template <class Key, class Value> class Dictionary {
public:
    int Count() const { return static_cast<int>(_entries.size()); }

    // Null for an unknown key.
    const Value* Find(const Key& key) const { return const_cast<Dictionary*>(this)->Find(key); }
    Value* Find(const Key& key) {
        const auto found = std::ranges::find(_entries, key, &std::pair<Key, Value>::first);
        return found == _entries.end() ? nullptr : &found->second;
    }
    // The plain default for an unknown key.
    Value Get(const Key& key) const {
        const Value* value = Find(key);
        return value ? *value : Value();
    }
    const Value& At(const Key& key) const {
        if (const Value* value = Find(key)) return *value;
        throw KeyNotFoundError("The dictionary has no such key");
    }

    void Set(const Key& key, Value value) {
        if (Value* known = Find(key))
            *known = std::move(value);
        else
            _entries.emplace_back(key, std::move(value));
    }
    void Add(const Key& key, Value value) {
        if (Find(key)) throw ArgumentError("The dictionary has this key already", "key");
        _entries.emplace_back(key, std::move(value));
    }
    void Change(const Key& key, const Value& delta) { Set(key, Get(key) + delta); }
    bool Remove(const Key& key) {
        return std::erase_if(_entries, [&](const auto& entry) { return entry.first == key; }) > 0;
    }
    void Clear() { _entries.clear(); }

    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

private:
    std::vector<std::pair<Key, Value>> _entries;
};

} // namespace QEcs
