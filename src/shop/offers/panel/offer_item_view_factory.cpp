/*
 * Loads the templates that the offers name ahead of time, so that buttons can later be made
 * without waiting. InitializeAsync must have ended before CreateView, which only looks a template
 * up. Buttons come from ObjectPool and return to it through DestroyView, so CreateView sets the
 * name, icon and timer of each one anew.
 */
#include "shop/offers/panel/offer_item_view_factory.h"

#include "base/text/text.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_definition.h"
#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/game_object_extensions.h"

using namespace Engine;

namespace Client {

Task<> OfferItemViewFactory::InitializeAsync(CancellationToken token) {
    for (const BankItemDefinition* item : _configs.All<BankItemDefinition>()) {
        if (!item->Offer || item->Offer->Prefab.empty()) continue;
        const std::string key = Text::ToLower(item->Offer->Prefab);
        // Offers that name "Side" and "side" share one entry: the first spelling is loaded, and
        // the second finds the key taken.
        if (_prefabs.contains(key)) continue;
        const Asset<Template> loaded = co_await _assets.LoadAsync<Template>(item->Offer->Prefab);
        token.ThrowIfCancelled();
        _prefabs[key] = GetExistingComponent<OfferItemWidget>(loaded->Object());
    }
}

Ref<OfferItemWidget> OfferItemViewFactory::CreateView(const BankItemDefinition& item, Transform& parent) const {
    if (!item.Offer || item.Offer->Prefab.empty()) return {};
    const auto prefab = _prefabs.find(Text::ToLower(item.Offer->Prefab));
    if (prefab == _prefabs.end())
        throw KeyNotFoundError(Text::Format("View '{0}' not found for bankItem {1}", item.Offer->Prefab, item));

    const Ref<OfferItemWidget> view = ObjectPool::Spawn(prefab->second, &parent);
    view->Object().SetName(item.Id.Id());
    // An item without an image sets an empty sprite, so that a reused button does not keep its
    // former icon.
    view->SetIcon(item.Offer->Image.empty() ? Asset<Sprite>() : _assets.GetSprite(item.Offer->Image));
    view->SetTimerActive(item.Has<IViewFilterHasDuration>());
    return view;
}

void OfferItemViewFactory::DestroyView(Ref<OfferItemWidget> view) {
    if (view) ObjectPool::Recycle(view);
}

} // namespace Client
