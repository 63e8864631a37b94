#pragma once

#include "base/math/big_int.h"
#include "economy/finance/resources/label_options.h"
#include "economy/finance/resources/resource_definition.h"
#include "engine/assets.h"

#include <unordered_map>

namespace Engine {
class Sprite;
}
namespace Vantor {
class AssetProvider;
class IDbContext;
} // namespace Vantor

namespace Client {

// How the resources look where the player is. One that has no look there is logged, and the answer is empty.
class GameResourceService {
public:
    GameResourceService(const IDbContext& configs, const AssetProvider& assets) : _configs(configs), _assets(assets) {}

    // Chooses the looks of a skin; until then there are none. Global resources look the same everywhere.
    void SetLocationViewId(const DbEntityId& id);

    // An amount as the player reads it: "<sprite name=soft>15.0 a".
    std::string FormatLabel(const GameResourceId& id, double amount, LabelOptions options = LabelOptions::None) const;
    std::string FormatLabel(
        const GameResourceId& id, const BigInt& amount, LabelOptions options = LabelOptions::None) const;

    // Names, as in ResourceVariantDefinition
    std::string GetSymbol(const GameResourceId& id) const;
    std::string GetTerm(const GameResourceId& id) const;
    std::string GetDefaultViewId(const GameResourceId& id) const;

    // Pictures
    Engine::Asset<Engine::Sprite> GetDefaultViewSprite(const GameResourceId& id) const;
    Engine::Asset<Engine::Sprite> GetSpriteForNotEnoughWindow(const GameResourceId& id) const;
    Engine::Asset<Engine::Sprite> GetCurrencyViewSprite(const GameResourceId& id) const;

    // Both throw for a resource that the definitions do not have.
    bool HasNotice(const GameResourceId& id) const; // false until there are looks
    void CheckResource(const GameResourceId& id) const;

private:
    using Name = std::string ResourceVariantDefinition::*;
    const ResourceVariantDefinition* FindLook(const GameResourceId& id, std::string_view otherwise) const;
    std::string GetName(const GameResourceId& id, Name name, std::string_view otherwise) const;
    Engine::Asset<Engine::Sprite> GetSprite(const GameResourceId& id, Name name) const;
    std::string Label(const GameResourceId& id, const std::string& number, LabelOptions options) const;

    const IDbContext& _configs;
    const AssetProvider& _assets;
    std::unordered_map<GameResourceId, const ResourceVariantDefinition*> _looks;
};

} // namespace Client
