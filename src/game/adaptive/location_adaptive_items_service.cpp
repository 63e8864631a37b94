/*
 * Turns an item's id into the sprite, term or template name that the campaign's look gives it.
 * InitAllLocationAdaptiveData fills _variants from one variation of the table, and the getters
 * read that map through Resolve, each asking for its own kind. Until it has run, or when the
 * variation is not found, the map is empty and each id stands for itself.
 */
#include "game/adaptive/location_adaptive_items_service.h"

#include "data/definitions/db_context.h"
#include "ecs/contexts/system_context.h"
#include "engine/scene/template.h"
#include "engine/text/texts.h"
#include "framework/assets/asset_provider.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void LocationAdaptiveItemsService::InitAllLocationAdaptiveData() {
    _variants.clear();
    const DbEntityId& variationId = _system.GetValue<CCampaignItemsVariantId>();
    const auto* items = _configs.Unique<LocationItemsDefinition>();
    const auto& variations = items->LocationItemDefinitions;
    const auto variation = std::ranges::find(variations, variationId, &LocationItemDefinition::LocationId);
    if (variation == variations.end())
        return Log::Error("Location variation id {0} not found in items definition", variationId);

    // Names and items are matched by position: with three items and two names, the third item gets
    // no variant and keeps its id. A list longer than the items makes at() throw.
    for (std::size_t i = 0; i < variation->ItemsVariationNames.size(); ++i) {
        const PrimaryKeyData& item = items->IconsDbId.at(i);
        // try_emplace keeps the first entry of a repeated id; the later one is logged and the loop
        // goes on.
        if (!_variants.try_emplace(item.TermId.Id(), variation->ItemsVariationNames[i], item.Type).second)
            Log::Error("Dictionary already contains item with key: Id:{0}, LocType:Campaign", item.TermId);
    }
}

Asset<Sprite> LocationAdaptiveItemsService::GetSprite(std::string_view id, LocationItemsType where) const {
    return _assets.GetSprite(Resolve(id, where, LocationItemType::Sprite));
}

std::string LocationAdaptiveItemsService::GetTerm(std::string_view id, LocationItemsType where) const {
    return Resolve(id, where, LocationItemType::Term);
}

std::string LocationAdaptiveItemsService::GetTranslationTerm(std::string_view id, LocationItemsType where) const {
    return Texts::Get(GetTerm(id, where));
}

std::string LocationAdaptiveItemsService::GetPrefabName(std::string_view id, LocationItemsType where) const {
    return Resolve(id, where, LocationItemType::PrefabName);
}

// The id is taken by value, because the coroutine may outlive the caller's string.
Task<Asset<Template>> LocationAdaptiveItemsService::GetPrefab(std::string id, LocationItemsType where) {
    try {
        // The name is resolved inside the try as well, so an id of the wrong kind is logged and
        // gives an empty asset.
        co_return co_await _assets.LoadAsync<Template>(GetPrefabName(id, where));
    } catch (...) {
        Log::Exception("[LocationAdaptiveItemsService] Loading '" + id + "'");
        co_return {};
    }
}

bool LocationAdaptiveItemsService::IsCampaign(LocationItemsType where) const {
    if (where == LocationItemsType::Current) return _system.GetValue<CCurrentLocationType>() == LocationType::Campaign;
    return where == LocationItemsType::Campaign;
}

std::string LocationAdaptiveItemsService::Resolve(
    std::string_view id, LocationItemsType where, LocationItemType kind) const {
    // Outside the campaign the map is not searched at all, so the kind is not checked there
    // either.
    const auto variant = IsCampaign(where) ? _variants.find(id) : _variants.end();
    if (variant == _variants.end()) return std::string(id);

    const auto& [value, type] = variant->second;
    if (type != kind) {
        throw InvalidOperationError(
            Text::Format("ID:'{0}' Found value type {1} != {2}", id, Enums::Name(type), Enums::Name(kind)));
    }
    return value;
}

} // namespace Client
