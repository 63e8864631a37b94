#pragma once

#include "engine/assets.h"
#include "framework/state/location_components.h"
#include "game/adaptive/location_items_definition.h"

#include <map>

namespace QEcs {
class SystemContext;
}
namespace Engine {
class Sprite;
class Template;
} // namespace Engine
namespace Vantor {
class AssetProvider;
class IDbContext;
} // namespace Vantor

namespace Client {

// Knows what a sprite, a text or a template is in each location. The game asks by one name; an item that has no
// variant there is that name itself.
//
//     _icon->SetSprite(_items.GetSprite(chest->IconId, LocationItemsType::Current));
//
// Asking for an item as another kind than its row says throws InvalidOperationError.
class LocationAdaptiveItemsService {
public:
    LocationAdaptiveItemsService(const IDbContext& configs, AssetProvider& assets, const SystemContext& system)
        : _configs(configs), _assets(assets), _system(system) {}

    // Reads the variants anew: those of the campaign's skin. In an event every item is its own name.
    void InitAllLocationAdaptiveData();

    Engine::Asset<Engine::Sprite> GetSprite(std::string_view id, LocationItemsType where) const;

    std::string GetTerm(std::string_view id, LocationItemsType where) const;
    std::string GetTranslationTerm(std::string_view id, LocationItemsType where) const; // in the player's language

    // The template stays loaded. Whatever fails is logged, and the answer is empty.
    std::string GetPrefabName(std::string_view id, LocationItemsType where) const;
    Task<Engine::Asset<Engine::Template>> GetPrefab(std::string id, LocationItemsType where);

private:
    struct AdaptiveData {
        std::string Value;
        LocationItemType Type;
    };

    bool IsCampaign(LocationItemsType where) const;
    std::string Resolve(std::string_view id, LocationItemsType where, LocationItemType kind) const;

    const IDbContext& _configs;
    AssetProvider& _assets;
    const SystemContext& _system;
    std::map<std::string, AdaptiveData, std::less<>> _variants; // the campaign's, by the id of the item
};

} // namespace Client
