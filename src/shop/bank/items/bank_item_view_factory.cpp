/*
 * Turns item definitions into filled cards. CreateView finds the template by ViewId, spawns a
 * pooled copy and fills it with texts, icon, amount, label and effect; DestroyView gives it back.
 * Templates of cards and effects share one cache, which Load fills on demand and nothing here
 * empties.
 */
#include "shop/bank/items/bank_item_view_factory.h"

#include "base/tasks/waits.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/text/localization_helper.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "shop/bank/items/bank_item_pack_widget.h"
#include "shop/rewards/reward_icons.h"

using namespace Engine;

namespace Client {

Task<> BankItemViewFactory::PrewarmAsync(CancellationToken token) {
    std::map<std::string, int> cards; // by their template
    for (const BankItemDefinition* item : _configs.All<BankItemDefinition>()) {
        if (item->ViewId.empty()) continue;
        co_await NextFrame(token);
        // The count grows with each item of the same template: three items sharing a ViewId ask
        // for pools of 1, 2 and then 3.
        ObjectPool::CreatePool(PrefabOf(*item)->Object(), ++cards[item->ViewId]);
    }
}

Ref<BankItemWidget> BankItemViewFactory::CreateView(const BankItemDefinition& item, Transform& parent) {
    if (item.ViewId.empty()) return {};
    const Ref<BankItemWidget> view = ObjectPool::Spawn(PrefabOf(item), &parent);
    try {
        view->Object().SetName(Text::Format("{0} - {1}", item.ViewId, item));
        Fill(*view, item);
    } catch (...) {
        // A card that could not be filled goes back to the pool before the error is passed on,
        // since the caller never receives it.
        DestroyView(view);
        throw;
    }
    return view;
}

void BankItemViewFactory::DestroyView(Ref<BankItemWidget> view) {
    if (view) ObjectPool::Recycle(view);
}

Ref<BankItemWidget> BankItemViewFactory::PrefabOf(const BankItemDefinition& item) {
    try {
        // Loaded here first so that a failure names both the view and the item; the second call
        // below finds the template in the cache.
        Load(item.ViewId);
    } catch (const std::exception&) {
        throw KeyNotFoundError(Text::Format("View '{0}' not found for bankItem {1}", item.ViewId, item));
    }
    return GetExistingComponent<BankItemWidget>(Load(item.ViewId));
}

SceneObject& BankItemViewFactory::Load(const std::string& address) {
    // A new address gets an empty entry first. If loading throws, the entry stays empty and the
    // next call tries again.
    Asset<Template>& loaded = _templates[address];
    if (!loaded) loaded = Assets::Get<Template>(address);
    return loaded->Object();
}

void BankItemViewFactory::Fill(BankItemWidget& view, const BankItemDefinition& item) {
    const auto translate = [this](const std::string& term) {
        return term.empty() ? "" : _items.GetTranslationTerm(term, LocationItemsType::Current);
    };
    const RewardPtr& reward = item.MainReward();
    // Every setter is called even when there is nothing to show, because a pooled card may still
    // hold the texts of its last item.
    view.SetTitle(translate(item.TitleTerm));
    view.SetDescription(translate(item.DescriptionTerm));
    view.SetIcon(_icons.Of(*reward));
    view.SetAmount(_finance.GetLabel(reward, view.AmountTextOptions()));

    // Needs a multiplier on the item and no recorded in-app purchase at all, not just none of this
    // item.
    const bool isFirstBuy = item.MultiplierFirstPurchase && !_model.HasRecordedInAppPurchase();
    view.SetLabel(isFirstBuy ? LocalizationHelper::GetTranslation(FirstBuyTerm, *item.MultiplierFirstPurchase) : "");

    // A name of only spaces or tabs counts as no effect; the null then clears what the card showed
    // before.
    const bool hasEffect = reward->ViewVfx.find_first_not_of(" \t") != std::string::npos;
    view.SetVfx(hasEffect ? &Load(reward->ViewVfx) : nullptr);

    if (auto* pack = dynamic_cast<BankItemPackWidget*>(&view)) FillPack(*pack, item);
}

void BankItemViewFactory::FillPack(BankItemPackWidget& view, const BankItemDefinition& item) const {
    const auto* pack = dynamic_cast<const PackReward*>(item.MainReward().get());
    std::vector<BankItemChestViewData> entries;
    // An item whose main reward is not a pack is shown as a single entry.
    for (const RewardPtr& reward : pack ? pack->Rewards : std::vector{item.MainReward()}) {
        // A chest is always counted as one here, and other rewards get their plain label.
        const bool isChest = dynamic_cast<const ChestReward*>(reward.get()) != nullptr;
        entries.push_back(
            {.Icon = _icons.Of(*reward), .Amount = isChest ? "x1" : _finance.GetLabel(reward, LabelOptions::NonRich)});
    }
    view.SetPackItems(entries);
}

} // namespace Client
