/*
 * Gathers the sprites of all atlases into one map and answers by name from it. The keys are
 * lowered both when stored and when sought, and the two must stay alike.
 */
#include "framework/assets/asset_provider.h"

#include "base/error.h"
#include "base/text/text.h"

using namespace Engine;

namespace Vantor {

Task<> AssetProvider::InitializeAsync(CancellationToken token) {
    co_await Assets::Turn();
    token.ThrowIfCancelled();
    for (const std::string& address : Assets::Addresses<SpriteAtlas>()) {
        const Asset<SpriteAtlas> atlas = Assets::Get<SpriteAtlas>(address);
        // Where two names are equal once lowered, the first one met stays and the later is
        // dropped.
        for (const auto& [name, piece] : atlas->Pieces())
            _sprites.try_emplace(Text::ToLower(name), Assets::Get<Sprite>(name));
    }
}

Asset<Sprite> AssetProvider::GetSprite(std::string_view name) const {
    const auto sprite = _sprites.find(Text::ToLower(name));
    if (sprite != _sprites.end()) return sprite->second;
    Log::Error("Cannot load sprite '{0}': atlas not loaded or not found!", name);
    return {};
}

void AssetProvider::CheckKey(const std::string& key) {
    if (key.empty()) throw Error("key is null or empty");
}

} // namespace Vantor
