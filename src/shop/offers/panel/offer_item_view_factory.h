#pragma once

#include "framework/flow/async_initializable.h"
#include "shop/offers/panel/offer_item_widget.h"

#include <map>

namespace Vantor {
class AssetProvider;
class IDbContext;
} // namespace Vantor

namespace Client {

struct BankItemDefinition;

// Makes the buttons of the side panel from the templates that the offers name, in whatever letter case.
class OfferItemViewFactory : public IAsyncInitializable {
public:
    OfferItemViewFactory(AssetProvider& assets, const IDbContext& configs) : _assets(assets), _configs(configs) {}

    Task<> InitializeAsync(CancellationToken token) override;

    // Null for an item that names no template. Throws KeyNotFoundError for one that was not loaded.
    Engine::Ref<OfferItemWidget> CreateView(const BankItemDefinition& item, Engine::Transform& parent) const;
    static void DestroyView(Engine::Ref<OfferItemWidget> view);

private:
    AssetProvider& _assets;
    const IDbContext& _configs;
    std::map<std::string, Engine::Ref<OfferItemWidget>> _prefabs; // by their names in small letters
};

} // namespace Client
