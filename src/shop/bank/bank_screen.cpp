/*
 * Runs the shop screen: tabs choose a page, and the page's visible items become cards within their
 * category sections. UpdateAllItems is the centre, called on opening a page and after a purchase;
 * it compares the wanted items with _spawnedItems, drops and adds cards, then refreshes sections
 * and badges. Tick removes expired offers in between. Clicks on a card lead to a purchase, to a
 * description or, when the player is short of currency, to the pearls.
 */
#include "shop/bank/bank_screen.h"

#include "base/log.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/state/game_tags_model.h"
#include "shop/bank/items/bank_item_pack_widget.h"
#include "shop/bank/items/bank_item_view_factory.h"
#include "shop/chests/tooltip_model_factory.h"
#include "shop/offers/chest/bank_item_chest_description_screen.h"
#include "ui/locker/screen_lock.h"
#include "ui/tooltips/tooltip_manager.h"

#include <algorithm>

using namespace Engine;

namespace Client {

namespace {

constexpr auto BankAsRootWindow = "Vantor.Client.Finance.UI.Bank.BankScreen"; // for the reports

} // namespace

void BankScreen::OnShow() {
    SetAdaptiveTerm(_adaptive, View().AdaptiveTerms(), LocationItemsType::Current);
    SetUpTabs();
    OpenPage(Arguments().Type.value_or(ShopType::Resources));
    // Must follow OpenPage, which resets the scroll and creates the cards.
    View().ScrollToView(Arguments().Category);

    Listen(_bank.ItemPurchased, [this](const BankItemDefinition&) { UpdateAllItems(); });
    Listen(_tags.TagsChanged, [this] { UpdateBadges(); });
}

Task<> BankScreen::HideAsync() {
    // The cards go after the base class has finished hiding, so the list does not empty before the
    // player's eyes.
    co_await UIWindow::HideAsync();
    RemoveItems([](const BankItemInstance&) { return true; });
}

void BankScreen::Tick() {
    // Expired offers go first, so the loop below does not update a timer that has run out of view.
    // Cards without a timer are left to UpdateAllItems.
    RemoveItems(
        [this](const BankItemInstance& shown) { return shown.HasTimer && !_bank.CanView(shown.Definition, true); });
    for (BankItemInstance& shown : _spawnedItems)
        if (shown.HasTimer) shown.UpdateTimer();
}

Ref<Transform> BankScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    if (anchor != TutorialObject::TakeShopChestButton && anchor != TutorialObject::TakeShopHardButton) return {};
    const BankCategory& category = anchor == TutorialObject::TakeShopChestButton ? Chests : Hard;
    // The first shown card of the category that has a buy button serves as the anchor. With none
    // on the current page the result is empty.
    for (const BankItemInstance& shown : _spawnedItems)
        if (shown.Definition->CategoryId == category && shown.View->BtBuy()) return shown.View->BtBuy()->ShownButton();
    return {};
}

// The list

std::vector<const BankItemDefinition*> BankScreen::ItemsOf(ShopType page) {
    std::vector<const BankItemDefinition*> items = _bank.GetVisibleItems(true);
    // Items without a ViewId have no card to show, so they must not make a tab or section look
    // filled.
    std::erase_if(
        items, [=](const BankItemDefinition* item) { return item->ShopType != page || item->ViewId.empty(); });
    return items;
}

void BankScreen::SetUpTabs() {
    int pages = 0;
    for (const Ref<BankShopTypeWidget>& tab : View().ShopTypes()) {
        const bool hasItems = !ItemsOf(tab->Type()).empty();
        pages += hasItems;
        tab->SetActive(hasItems);
        // The page is captured by value, because the loop variable is gone when the click comes.
        Listen(tab->Click(), [this, page = tab->Type()] { OpenPage(page); });
    }
    // A single page needs no choice, so the bar appears from two filled pages on.
    View().SetTabBarActive(pages > 1);
}

void BankScreen::OpenPage(ShopType page) {
    // Set before UpdateAllItems, which reads the page from this field.
    _currShopType = page;
    for (const Ref<BankShopTypeWidget>& tab : View().ShopTypes()) tab->SetChosen(tab->Type() == page);
    View().ResetScroll();
    UpdateAllItems();
}

// It never waits, so no refresh can meet another.
void BankScreen::UpdateAllItems() {
    std::vector<const BankItemDefinition*> missing = ItemsOf(_currShopType);
    // The test also strikes the shown item from the missing ones. With A and B shown and B and C
    // wanted, A is not found and its card goes, B is struck and stays, and C remains to be added.
    RemoveItems([&](const BankItemInstance& shown) { return std::erase(missing, shown.Definition) == 0; });
    for (BankItemInstance& kept : _spawnedItems) {
        if (_model.HasRecordedInAppPurchase()) kept.View->SetLabel({});
        kept.Refresh();
    }
    for (const BankItemDefinition* item : missing) {
        // A faulty item, such as one whose category has no section, costs its own card and not the
        // rest of the shop.
        try {
            AddItem(item);
        } catch (...) {
            Log::Exception(Text::Format("[BankScreen] {0} is left out", *item));
        }
    }

    for (const Ref<BankCategoryWidget>& section : View().Categories()) {
        // A section without cards is hidden with its heading, so this must run after cards were
        // removed and added.
        section->Object().SetActive(std::ranges::any_of(_spawnedItems,
            [&](const BankItemInstance& shown) { return shown.Definition->CategoryId == section->Category(); }));
    }
    View().SetSoldOut(_spawnedItems.empty());
    UpdateBadges();
}

void BankScreen::AddItem(const BankItemDefinition* item) {
    const Ref<BankCategoryWidget> section = View().FindCategory(item->CategoryId);
    // Checked before a card is created, so a failure here leaves nothing behind.
    if (!section) throw KeyNotFoundError(Text::Format("The shop has no section '{0}'", item->CategoryId.Id()));

    const Ref<BankItemWidget> card = _cards.CreateView(*item, section->Root());
    // The content handler below keeps this reference, so _spawnedItems must be a container whose
    // elements stay in place while others are added or erased.
    BankItemInstance& shown = _spawnedItems.emplace_back(item, card, _finance, _bank, _game);
    shown.BuyClicked = card->BuyClick.Subscribe([this, item] { Buy(item); });
    shown.ContentClicked = card->ContentClick.Subscribe([this, &shown](int entry) { OnContentClick(shown, entry); });
}

template <class Test> void BankScreen::RemoveItems(Test isGone) {
    for (auto shown = _spawnedItems.begin(); shown != _spawnedItems.end();) {
        // Copied out because erase destroys the instance that holds it, and the card is destroyed
        // after that.
        const Ref<BankItemWidget> card = shown->View;
        // Asked exactly once per card, which matters because the test in UpdateAllItems changes
        // its list.
        if (isGone(*shown)) {
            shown = _spawnedItems.erase(shown);
            _cards.DestroyView(card);
        } else {
            ++shown;
        }
    }
}

void BankScreen::UpdateBadges() {
    for (const BankItemInstance& shown : _spawnedItems) {
        // The badge needs both a timer and the item's tag; cards without a buy button are passed
        // over.
        if (const Ref<PurchaseButtonWidget> button = shown.View->BtBuy())
            button->SetBadgeActive(shown.HasTimer && _tags.Has(shown.Definition->BadgeTagId));
    }
}

// What the player does

void BankScreen::Buy(const BankItemDefinition* item) {
    // Only a price in game resources can be found too low here. Other prices go straight to the
    // bank.
    if (dynamic_cast<const GameResourcePrice*>(item->Price.get()) && !_finance.IsEnough(item->Price))
        MoveScrollAsync().Forget();
    else
        _bank.BuyItemAsync(item, {}, {.ScreenType = "BankScreen"}).Forget();
}

// To the pearls, which stand on the first page.
Task<> BankScreen::MoveScrollAsync() {
    // Lives in the coroutine's frame, so the screen stays locked until the scroll's delay is over
    // or cancelled.
    const ScreenLock lock(_locker, ScreenLockTag("BankScreen"));
    // The Hard section is filled on this page, so the page must be open before the scroll starts.
    if (_currShopType != ShopType::Resources) OpenPage(ShopType::Resources);
    View().ScrollToViewAnim(Hard);
    co_await RealDelay(View().ScrollSpeed(), WhileShown());
}

void BankScreen::OnContentClick(const BankItemInstance& shown, int entry) {
    if (!shown.Definition->Window || !Screens().IsOnTop<BankScreen>()) return; // the shop is going
    if (dynamic_cast<BankItemPackWidget*>(shown.View.Get()))
        ShowChestOfPack(shown.Definition, entry);
    else if (auto* card = dynamic_cast<BankItemClickableWidget*>(shown.View.Get()))
        ShowDescriptionAsync(shown.Definition, Ref(*card)).Forget();
}

void BankScreen::ShowChestOfPack(const BankItemDefinition* item, int entry) {
    const auto* pack = dynamic_cast<const PackReward*>(item->MainReward().get());
    // Guards the index from the card: with three rewards, entries 0 to 2 pass. An item that is no
    // pack ends here too.
    if (!pack || entry < 0 || entry >= std::ssize(pack->Rewards)) return;
    // Other rewards in a pack have no window, so a click on them does nothing.
    if (!dynamic_cast<const ChestReward*>(pack->Rewards[entry].get())) return;

    const ScreenArgsWithBankItem args{
        {.Definition = item, .RootWindow = BankAsRootWindow, .IsAdaptive = true}, pack->Rewards[entry]};
    Screens().ShowAsync<BankItemChestDescriptionScreen>(args).Forget();
}

Task<> BankScreen::ShowDescriptionAsync(const BankItemDefinition* item, Ref<BankItemClickableWidget> card) {
    // Taken before the first wait, so it belongs to the showing in which the player clicked.
    const CancellationToken token = WhileShown();
    if (const auto* chest = dynamic_cast<const ChestReward*>(item->MainReward().get())) {
        // If the list had to move, a frame passes before TooltipPos is read, so that the tooltip
        // meets the card at its new place.
        if (View().RevealTop(RectTransform::Of(card->Object()))) co_await NextFrame(token);
        _tooltips.ShowTooltip(_tooltipModels.CreateChestDescTooltip(*chest), card->TooltipPos());
        co_return;
    }
    const WindowResultType result = co_await _bank.ShowDescriptionWindowAsync(item, BankAsRootWindow);
    // The shop may have been closed while the description was open, and must not scroll then.
    token.ThrowIfCancelled();
    // Ends as Buy does when the currency is short: at the pearls.
    if (result == WindowResultType::NotEnough) co_await MoveScrollAsync();
}

} // namespace Client
