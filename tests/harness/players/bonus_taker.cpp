/*
 * Adds bonuses to the moves of an ordinary player: each override tries its own wishes first and
 * then hands over to the base class. On the island it opens offers and special orders, in a window
 * it prefers the buttons for videos. Whether it is saving for a purchase decides if the shop's
 * time rewards are wanted.
 */
#include "harness/players/bonus_taker.h"

#include "bonuses/ladder/production_bonus_controller.h"
#include "bonuses/video/components.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/components/timer.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "scene/bubbles/components.h"

using namespace Client;

namespace {

// Below this the ladder is topped up even when it stands at its top.
constexpr float LadderIsLow = 300; // seconds

} // namespace

// Moves

void BonusTaker::ActOnIsland() {
    // Until the tutorial is completed they move like the plain player.
    const bool hasLearnt = _game.Get<GameTagsModel>().Has(GameTags::TutorialCompleted);
    if (hasLearnt && OpenOffer()) return;
    if (hasLearnt && IsOrderWaiting(_game, TradeOrderType::Special) && Open("Orders")) return;
    Player::ActOnIsland();
}

bool BonusTaker::ActInWindow() {
    // Tried in this order, one tap a move. A button that is hidden, covered or grey is passed
    // over, and without a hit the base class goes on.
    for (const char* button : {"VideoBonusView/../_btWatch/_btWatchAds", "WelcomeBackView/../_btAdvert/_btWatchAds",
             "_multiplyReward/_btWatchAds", "_selectionPanel/../_btWatchAds", "_specialChapter/../_takeReward",
             "_specialPanel/../_btWatchAds"})
        if (Tap(button)) return true;
    return Player::ActInWindow();
}

bool BonusTaker::OpenOffer() {
    for (const Entity& channel : _game.Mission().AllOf<CChannelState>())
        if (channel.GetValue<CChannelState>() == ChannelState::WaitCurrentOffer &&
            Tap("ChannelPanelView/../" + channel.GetValue<CChannel>()->Id.Id() + "/_btClick"))
            return true;
    // TapOnIsland may only drag the island nearer. That uses up the move as well, and the next one
    // looks again.
    for (const Entity& building : _game.Mission().AllOf<CManagerBonusChannel>())
        if (TapOnIsland(GetBuildingSlotDef(building)->SlotId.Id() + "/../Manager/../_button")) return true;
    return false;
}

// What is to be done

bool BonusTaker::IsSaving() const {
    const auto next = NextPurchase();
    // With 200 coins and a next purchase of 500 that raises income they save; with 500 coins they
    // simply buy.
    return next && next->RaisesIncome() && next->Coins > _game.Coins();
}

bool BonusTaker::IsLadderWanted() const {
    const auto& ladder = _game.Get<ProductionBonusController>();
    // The index counts from 0: with 5 steps the top is index 4.
    const bool isAtTop = ladder.GetActiveBonusIndex() + 1 == std::ssize(ladder.GetDefinitions());
    return Player::IsLadderWanted() || !isAtTop || ladder.CanGetChest() ||
           _game.Mission().GetSingleEntity<CProductionBonus>()->Get<CTimer>()->Current < LadderIsLow;
}

const BankItemDefinition* BonusTaker::WantedInShop() const {
    const auto& shop = _game.Get<BankItemController>();
    // Asked once, before the loop, because the answer goes through everything on sale.
    const bool wantsTime = IsSaving();
    for (const BankItemDefinition* item : _game.Get<IDbContext>().All<BankItemDefinition>()) {
        const bool isGift = CostOf(item->Price) == 0;
        const bool isTime = dynamic_cast<const IdleTimeReward*>(item->MainReward().get());
        // The first item that fits is taken. It has to be free, or give time while they save, and
        // besides be on view, purchasable and affordable.
        if (item->ShopType == ShopType::Resources && (isGift || (isTime && wantsTime)) && shop.CanView(item, true) &&
            shop.CanPurchase(item) && _game.Get<FinanceProcessor>().IsEnough(item->Price))
            return item;
    }
    return nullptr;
}
