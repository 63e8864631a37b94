/*
 * Keeps one chosen look for each resource and answers questions about names, sprites and labels
 * from it. SetLocationViewId fills the table from the definitions and must run before the rest is
 * of use. The getters pass a pointer to the wanted field down to GetName or GetSprite, which share
 * the lookup in FindLook. HasNotice and CheckResource read the definitions instead.
 */
#include "economy/finance/resources/game_resource_service.h"

#include "base/log.h"
#include "data/definitions/db_context.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/scientific_notation.h"

#include <algorithm>

namespace Client {

namespace {

// The result refers into the definition itself and is no copy. For a Location resource with looks
// A and B, variation B gives B, and an unknown C falls back to A.
const ResourceVariantDefinition& ChooseLook(const ResourceDefinition& resource, const DbEntityId& variationId) {
    const auto& looks = resource.ViewVariants;
    if (looks.empty()) throw InvalidOperationError(Text::Format("Resource '{0}' has no view variant", resource.Id));
    switch (resource.StorageType) {
    case ResourceStorageType::Global: return looks.front();
    case ResourceStorageType::Location:
        const auto found = std::ranges::find(looks, variationId, &ResourceVariantDefinition::VariationId);
        return found == looks.end() ? looks.front() : *found;
    }
    // Reached by a value that is neither Global nor Location, such as the zero that StorageType
    // has when a definition does not set it.
    throw InvalidOperationError(Text::Format("Unknown storage type '{0}'", Enums::Name(resource.StorageType)));
}

} // namespace

// Cleared first because emplace keeps an entry that is already there, which would leave the old
// skin in place. The table holds pointers into the definitions, so these must outlive it or be
// followed by another call.
void GameResourceService::SetLocationViewId(const DbEntityId& id) {
    _looks.clear();
    for (const ResourceDefinition* resource : _configs.All<ResourceDefinition>())
        _looks.emplace(resource->ResourceId(), &ChooseLook(*resource, id));
}

std::string GameResourceService::FormatLabel(const GameResourceId& id, double amount, LabelOptions options) const {
    return Label(id, ScientificNotation::ToShortString(amount), options);
}

std::string GameResourceService::FormatLabel(
    const GameResourceId& id, const BigInt& amount, LabelOptions options) const {
    return Label(id, ScientificNotation::ToShortString(amount), options);
}

std::string GameResourceService::GetSymbol(const GameResourceId& id) const {
    return GetName(id, &ResourceVariantDefinition::Symbol, "empty symbol");
}

std::string GameResourceService::GetTerm(const GameResourceId& id) const {
    return GetName(id, &ResourceVariantDefinition::Term, "empty term");
}

std::string GameResourceService::GetDefaultViewId(const GameResourceId& id) const {
    return GetName(id, &ResourceVariantDefinition::DefaultViewId, "empty view id");
}

Engine::Asset<Engine::Sprite> GameResourceService::GetDefaultViewSprite(const GameResourceId& id) const {
    return GetSprite(id, &ResourceVariantDefinition::DefaultViewId);
}

Engine::Asset<Engine::Sprite> GameResourceService::GetSpriteForNotEnoughWindow(const GameResourceId& id) const {
    return GetSprite(id, &ResourceVariantDefinition::ImageForNotEnoughWindow);
}

Engine::Asset<Engine::Sprite> GameResourceService::GetCurrencyViewSprite(const GameResourceId& id) const {
    return GetSprite(id, &ResourceVariantDefinition::CurrencyViewId);
}

// With no looks chosen the answer is false before the definitions are asked, so even an unknown id
// does not throw then.
bool GameResourceService::HasNotice(const GameResourceId& id) const {
    return !_looks.empty() && _configs.Get<ResourceDefinition>(id.ToDbEntity())->HasNotice;
}

// The empty id is tested first, since ToDbEntity would throw ArgumentError for it. This way both
// cases end in KeyNotFoundError.
void GameResourceService::CheckResource(const GameResourceId& id) const {
    if (id.IsEmpty() || !_configs.TryGet<ResourceDefinition>(id.ToDbEntity()))
        throw KeyNotFoundError(Text::Format("Unknown resource '{0}'", id));
}

// The text in `otherwise` only tells the log what the caller will return instead; the result here
// is null.
const ResourceVariantDefinition* GameResourceService::FindLook(
    const GameResourceId& id, std::string_view otherwise) const {
    if (const auto found = _looks.find(id); found != _looks.end()) return found->second;
    Log::Error("GameResource with ID {0} not found in current location resources. Return {1}", id, otherwise);
    return nullptr;
}

std::string GameResourceService::GetName(const GameResourceId& id, Name name, std::string_view otherwise) const {
    const ResourceVariantDefinition* look = FindLook(id, otherwise);
    return look ? look->*name : std::string();
}

// The field holds a sprite's name, which the asset provider turns into the sprite. Without a look
// the provider is not asked.
Engine::Asset<Engine::Sprite> GameResourceService::GetSprite(const GameResourceId& id, Name name) const {
    const ResourceVariantDefinition* look = FindLook(id, "null sprite");
    return look ? _assets.GetSprite(look->*name) : Engine::Asset<Engine::Sprite>();
}

// Symbol "soft" and number "15.0 a" give "<sprite name=soft>15.0 a". A NonRich label never looks
// up the symbol, so it works without a look and logs nothing.
std::string GameResourceService::Label(
    const GameResourceId& id, const std::string& number, LabelOptions options) const {
    return Enums::Has(options, LabelOptions::NonRich) ? number : "<sprite name=" + GetSymbol(id) + ">" + number;
}

} // namespace Client
