/*
 * Shows what a chest holds at least and, unless the chest came as a Reward, sells it. ShowAsync
 * finds the chest and keeps it in _chest, or closes the window again. OnShow fills the view
 * through SetView, which reads _chest untested, and sets up the button, whose click leads to Buy.
 */
#include "shop/offers/chest/bank_item_chest_description_screen.h"

#include "base/log.h"
#include "buildings/managers/managers_card_chest_conditional.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_reward.h"
#include "economy/chests/chest_reward_controller.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "game/adaptive/location_adaptive_items_service.h"

namespace Client {

Task<> BankItemChestDescriptionScreen::ShowAsync() {
    const BankItemDefinition* item = Arguments().Definition;
    // A given Reward goes before the item's own. Without one the Definition must be set, since it
    // is read here untested.
    const RewardPtr& reward = Arguments().Reward ? Arguments().Reward : item->MainReward();
    const auto* chest = dynamic_cast<const ChestReward*>(reward.get());
    _chest = chest ? _configs.Get<ChestDefinition>(chest->ChestId) : nullptr;
    if (_chest) return UIWindow::ShowAsync();

    Log::Error("This is not chest definition you want to show: bankItem={0}", item ? ToText(*item) : "");
    // As _chest is null, HideAsync returns an empty task and does not try to hide what was not
    // shown.
    GoBack();
    return {};
}

void BankItemChestDescriptionScreen::OnShow() {
    SetView();
    View().BtMain()->SetActive(!Arguments().Reward);
    // Without a button to sell with, _btMain stays empty, and Tick tests for that.
    if (Arguments().Reward) return;

    _btMain.emplace(_finance, View().BtMain(), _bank, _game);
    _btMain->SetupBankItem(Arguments().Definition, false);
    Listen(View().BtMain()->Click, [this] { Buy(); });
}

void BankItemChestDescriptionScreen::SetView() {
    using namespace ChestRewardController;
    const LocationItemsType location = Arguments().LocationView;
    const ChestConditionalCtx ctx{_system, _game, _configs, OpenedBefore()};
    ChestInfoViewModel contents;
    contents.TxtUpgradeCurrency = GetConditionalMinCountSum(*_chest, typeid(UpgradeCurrencyChestConditional), ctx);
    contents.CurrencyImage = _items.GetSprite(UpgradeCurrencyIconId, location);
    contents.CurrencyName = _items.GetTranslationTerm(UpgradeCurrencyTermId, location);
    contents.TxtCardReward = GetConditionalMinCountSum(*_chest, typeid(ManagersCardChestConditional), ctx);
    contents.CardsCount = GetChestCardConditionalsMinCount<ManagersCardChestConditional>(*_chest, ctx);

    // The chest's icon follows the current location or comes straight from the assets, while the
    // currency's picture and name follow LocationView.
    const auto icon = Arguments().IsAdaptive ? _items.GetSprite(_chest->IconId, LocationItemsType::Current)
                                             : _assets.GetSprite(_chest->IconId);
    View().Set(LocalizationHelper::GetTranslation(_chest->TitleTerm), icon, contents);
    SetAdaptiveIcons(_items, View().AdaptiveImages(), location);
}

// The chests of a pack open one after the other. Cards that lie in it by themselves would not count; no pack has any.
std::vector<const ChestDefinition*> BankItemChestDescriptionScreen::OpenedBefore() const {
    const BankItemDefinition* item = Arguments().Definition;
    const auto* pack = item ? dynamic_cast<const PackReward*>(item->MainReward().get()) : nullptr;
    if (!pack) return {};

    std::vector<const ChestDefinition*> before;
    for (const RewardPtr& reward : pack->Rewards) {
        // The described chest itself is left out. In a pack of chests A, B and C with C as the
        // Reward, the result is A and B; with A it is empty.
        if (reward == Arguments().Reward) break;
        if (const auto* chest = dynamic_cast<const ChestReward*>(reward.get()))
            before.push_back(_configs.Get<ChestDefinition>(chest->ChestId));
    }
    return before;
}

// The window goes first, so that it is not the chest's own that is closed.
void BankItemChestDescriptionScreen::Buy() {
    const BankItemDefinition* item = Arguments().Definition;
    // Only a price in game resources is tested here. With any other kind isShort is false, and the
    // purchase is started.
    const bool isShort = dynamic_cast<const GameResourcePrice*>(item->Price.get()) && !_finance.IsEnough(item->Price);
    if (isShort) Arguments().Result = WindowResultType::NotEnough;
    GoBack();
    if (!isShort) _bank.BuyItemAsync(item, {}, {.ScreenType = "BankScreen"}).Forget();
}

} // namespace Client
