#pragma once

#include "framework/dormant/models_cache_service.h"

namespace Vantor {

// What a ModelsCacheService is to load, in its order. The model is the asset itself, or what `modelOf` finds in it or
// makes of it: AsSingle<TidesHolder>("Tides", &TidesHolder::Item).
class ModelsCacheOptions {
public:
    // All assets with a label, only so that they are in memory.
    template <class T> ModelsCacheOptions& PreloadOnly(std::string label) {
        _requests.push_back(
            [=](AssetProvider& assets, ModelsCacheService&) { return assets.LoadByLabelAsync<T>(label); });
        return *this;
    }

    template <class T, class KeyOf> ModelsCacheOptions& AsList(std::string label, KeyOf keyOf) {
        return AsList<T>(std::move(label), std::identity(), keyOf);
    }
    template <class T, class ModelOf, class KeyOf>
    ModelsCacheOptions& AsList(std::string label, ModelOf modelOf, KeyOf keyOf) {
        _requests.push_back([=](AssetProvider& assets, ModelsCacheService& cache) {
            return CacheList(assets.LoadByLabelAsync<T>(label), &cache, modelOf, keyOf);
        });
        return *this;
    }

    template <class T, class ModelOf = std::identity>
    ModelsCacheOptions& AsSingle(std::string address, ModelOf modelOf = {}) {
        _requests.push_back([=](AssetProvider& assets, ModelsCacheService& cache) {
            return CacheSingle(assets.LoadAsync<T>(address), &cache, modelOf);
        });
        return *this;
    }

private:
    friend class ModelsCacheService;
    using Request = std::function<Task<>(AssetProvider& assets, ModelsCacheService& cache)>;

    // A model that is a part of its asset keeps that in memory.
    template <class T, class ModelOf> static auto Keep(const Engine::Asset<T>& asset, const ModelOf& modelOf) {
        using Result = std::invoke_result_t<const ModelOf&, const T&>;
        using Model = const std::remove_cvref_t<Result>;
        if constexpr (std::is_lvalue_reference_v<Result>)
            return std::shared_ptr<Model>(std::shared_ptr<const T>(asset), &std::invoke(modelOf, *asset));
        else
            return std::make_shared<Model>(std::invoke(modelOf, *asset));
    }

    template <class T, class ModelOf>
    static Task<> CacheSingle(Task<Engine::Asset<T>> load, ModelsCacheService* cache, ModelOf modelOf) {
        cache->AddSingle(Keep(co_await load, modelOf));
    }

    template <class T, class ModelOf, class KeyOf>
    static Task<> CacheList(
        Task<std::vector<Engine::Asset<T>>> load, ModelsCacheService* cache, ModelOf modelOf, KeyOf keyOf) {
        const std::vector<Engine::Asset<T>> assets = co_await load;
        std::vector<decltype(Keep(assets.front(), modelOf))> models;
        for (const Engine::Asset<T>& asset : assets) models.push_back(Keep(asset, modelOf));
        cache->AddList(models, keyOf);
    }

    std::vector<Request> _requests;
};

} // namespace Vantor
