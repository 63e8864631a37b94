#pragma once

#include "base/text/type_name.h"
#include "framework/assets/asset_provider.h"

#include <algorithm>
#include <any>
#include <functional>
#include <typeindex>

namespace Vantor {

class ModelsCacheOptions;

// Keeps settings that have been loaded in one pass at hand by their class: one model of it, or a list with keys.
//
//     co_await cache.ApplyAsync(ModelsCacheOptions().AsList<Dock>("Docks", &Dock::Name).AsSingle<Tides>("Tides"));
//     const Dock* north = cache.GetByKey<Dock>("North");
//
// A class that is not cached throws KeyNotFoundError; one that is cached twice, or asked for in the other form,
// InvalidOperationError.
class ModelsCacheService {
public:
    explicit ModelsCacheService(AssetProvider& assets) : _assets(assets) {}

    Task<> ApplyAsync(ModelsCacheOptions options); // request by request; a failure leaves what has come before it

    template <class T> const T* GetSingle() const {
        return static_cast<const T*>(EntryOf(typeid(T), false, "from list").Models.front().get());
    }
    template <class T> std::vector<const T*> GetList(const std::function<bool(const T&)>& filter = {}) const { // by key
        std::vector<const T*> list;
        for (const auto& kept : EntryOf(typeid(T), true, "as list").Models) {
            const T* model = static_cast<const T*>(kept.get());
            if (!filter || filter(*model)) list.push_back(model);
        }
        return list;
    }
    template <class T, class Key> const T* GetByKey(const Key& key) const { // null for an unknown one
        const auto* lookup = std::any_cast<Lookup<Key, T>>(&EntryOf(typeid(T), true, "by key").ByKey);
        if (!lookup) return nullptr;
        const auto found = lookup->find(key);
        return found == lookup->end() ? nullptr : found->second.get();
    }

    template <class T> void AddSingle(std::shared_ptr<const T> model) { Add(typeid(T), {{std::move(model)}, {}}); }
    template <class T, class KeyOf> void AddList(const std::vector<std::shared_ptr<const T>>& models, KeyOf keyOf) {
        Lookup<std::invoke_result_t<KeyOf&, const T&>, T> lookup;
        for (const auto& model : models) {
            if (!lookup.emplace(std::invoke(keyOf, *model), model).second)
                throw InvalidOperationError("Two models " + TypeName<T>() + " have the same key!");
        }
        Entry entry{{}, lookup};
        for (const auto& [key, model] : lookup) entry.Models.push_back(model);
        Add(typeid(T), std::move(entry));
    }

private:
    template <class Key, class T> // all kinds of text are the same key
    using Lookup =
        std::map<std::conditional_t<std::is_convertible_v<Key, std::string_view>, std::string, std::decay_t<Key>>,
            std::shared_ptr<const T>, std::less<>>;
    struct Entry {
        std::vector<std::shared_ptr<const void>> Models;
        std::any ByKey; // a Lookup; empty for a single model
    };

    void Add(const std::type_info& type, Entry entry);
    const Entry& EntryOf(const std::type_info& type, bool isList, std::string_view how) const;

    AssetProvider& _assets;
    std::unordered_map<std::type_index, Entry> _cache;
};

} // namespace Vantor
