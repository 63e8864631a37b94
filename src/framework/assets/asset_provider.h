#pragma once

#include "base/log.h"
#include "base/tasks/waits.h"
#include "engine/assets.h"
#include "engine/drawing/surfaces/sprite.h"

#include <map>
#include <set>
#include <unordered_map>

namespace Vantor {

// Loads assets and keeps them loaded, each once, until their category is released.
//
//     _crate = co_await _assets.LoadAsync<Template>("Unit - Boards");
//     _icon->SetSprite(_assets.GetSprite("soft"));
class AssetProvider {
public:
    static constexpr auto Persistent = "Persistent"; // the category of what stays until the end

    // Draws all sprites. Until then there are none.
    Task<> InitializeAsync(CancellationToken token);

    // An asset by its address, or all that carry a label. What fails is logged, and the caller hears of it too. A
    // sprite comes as from GetSprite.
    template <class T> Task<Engine::Asset<T>> LoadAsync(std::string key, std::string category = Persistent);
    template <class T>
    Task<std::vector<Engine::Asset<T>>> LoadByLabelAsync(std::string label, std::string category = Persistent);
    // Several at once, in the order of their keys.
    template <class T>
    Task<std::vector<Engine::Asset<T>>> LoadAllAsync(
        const std::vector<std::string>& keys, const std::string& category = Persistent) {
        std::vector<Task<Engine::Asset<T>>> loads;
        for (const std::string& key : keys) loads.push_back(LoadAsync<T>(key, category));
        return WhenAll(std::move(loads));
    }

    void Unload(const std::string& category) { _kept.erase(category); }

    // At once, whatever the letter case. One that does not exist is logged, and the answer is empty.
    Engine::Asset<Engine::Sprite> GetSprite(std::string_view name) const;

private:
    static void CheckKey(const std::string& key);

    std::unordered_map<std::string, Engine::Asset<Engine::Sprite>> _sprites; // by their names in small letters
    std::map<std::string, std::set<std::shared_ptr<const void>>> _kept;      // by category
};

template <class T> Task<Engine::Asset<T>> AssetProvider::LoadAsync(std::string key, std::string category) {
    CheckKey(key);
    if constexpr (std::is_same_v<T, Engine::Sprite>) co_return GetSprite(key);
    try {
        const Engine::Asset<T> asset = co_await Engine::Assets::Load<T>(key);
        _kept[category].insert(std::shared_ptr<const T>(asset));
        co_return asset;
    } catch (...) {
        Log::Exception("Error loading asset '" + key + "'");
        throw;
    }
}

template <class T>
Task<std::vector<Engine::Asset<T>>> AssetProvider::LoadByLabelAsync(std::string label, std::string category) {
    CheckKey(label);
    try {
        const std::vector<Engine::Asset<T>> assets = co_await Engine::Assets::LoadLabel<T>(label);
        for (const Engine::Asset<T>& asset : assets) _kept[category].insert(std::shared_ptr<const T>(asset));
        co_return assets;
    } catch (...) {
        Log::Exception("Error loading assets by label '" + label + "'");
        throw;
    }
}

} // namespace Vantor
