#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/scene/template.h"
#include "shop/bank/items/bank_item_widget.h"

#include <map>

namespace Vantor {
class IDbContext;
class LocationAdaptiveItemsService;
} // namespace Vantor

namespace Client {

class BankItemPackWidget;
class FinanceModel;
class FinanceProcessor;
struct BankItemDefinition;
struct IReward;

// Makes the cards of the shop's items. They come from the pool, and their templates stay loaded from the first use on.
class BankItemViewFactory {
public:
    static constexpr auto FirstBuyTerm = "Finance/FirstBuy";

    BankItemViewFactory(const IDbContext& configs, const FinanceProcessor& finance,
        const LocationAdaptiveItemsService& items, const FinanceModel& model)
        : _configs(configs), _finance(finance), _items(items), _model(model) {}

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
    Engine::Asset<Engine::Sprite> IconOf(const IReward& reward) const;

    const IDbContext& _configs;
    const FinanceProcessor& _finance;
    const LocationAdaptiveItemsService& _items;
    const FinanceModel& _model;
    std::map<std::string, Engine::Asset<Engine::Template>> _templates;
};

} // namespace Client
