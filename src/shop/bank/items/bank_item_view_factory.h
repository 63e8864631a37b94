#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/scene/template.h"
#include "shop/bank/items/bank_item_widget.h"

#include <map>

namespace Vantor {
class IDbContext;
}

namespace Client {

class BankItemPackWidget;
class FinanceModel;
class FinanceProcessor;
class LocationAdaptiveItemsService;
class RewardIcons;
struct BankItemDefinition;

// Makes the cards of the shop's items. They come from the pool, and their templates stay loaded from the first use on.
class BankItemViewFactory {
public:
    static constexpr auto FirstBuyTerm = "Finance/FirstBuy";

    BankItemViewFactory(const IDbContext& configs, const FinanceProcessor& finance,
        const LocationAdaptiveItemsService& items, const FinanceModel& model, const RewardIcons& icons)
        : _configs(configs), _finance(finance), _items(items), _model(model), _icons(icons) {}

    // Puts a card for every item into the pool, one in a frame, so that the shop opens without a stutter.
    Task<> PrewarmAsync(CancellationToken token);

    // Filled, and last below its parent. Null for an item without a ViewId.
    Engine::Ref<BankItemWidget> CreateView(const BankItemDefinition& item, Engine::Transform& parent);
    void DestroyView(Engine::Ref<BankItemWidget> view);

private:
    Engine::Ref<BankItemWidget> PrefabOf(const BankItemDefinition& item);
    Engine::SceneObject& Load(const std::string& address);

    void Fill(BankItemWidget& view, const BankItemDefinition& item);
    void FillPack(BankItemPackWidget& view, const BankItemDefinition& item) const;

    const IDbContext& _configs;
    const FinanceProcessor& _finance;
    const LocationAdaptiveItemsService& _items;
    const FinanceModel& _model;
    const RewardIcons& _icons;
    std::map<std::string, Engine::Asset<Engine::Template>> _templates;
};

} // namespace Client
