/*
 * Carries one press of the upgrade button from the checks to the celebration. RunAsync looks at
 * the cards first, then at the price, and opens a purchase window for what is missing. After those
 * waits it checks the token, the level and the price again, since much can change while a window
 * is open. Only then does it take payment and hand over to RaiseAsync, which raises the level
 * before it looks at the token again.
 */
#include "screens/managers/detail/manager_upgrade_flow.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_processor.h"
#include "ecs/entities/flag_hold.h"
#include "engine/input/first_sight.h"
#include "framework/text/localization_helper.h"
#include "scene/effects/scene_fx_controller.h"
#include "screens/managers/detail/manager_detail_view.h"
#include "screens/managers/detail/manager_level_offers.h"
#include "screens/managers/level_up/manager_level_up_screen.h"
#include "screens/managers/purchase/purchase_screens.h"
#include "screens/managers/purchase/resource_purchase_factory.h"
#include "shop/bank/bank_screen.h"
#include "ui/locker/screen_lock.h"

using namespace Engine;

namespace Client {

Task<> ManagerUpgradeFlow::RunAsync(EntityWeakRef manager, Ref<ManagerDetailView> window, CancellationToken token) {
    const ManagerDefinition& definition = *GetManagerDef(*manager);
    // Kept to compare after the waits: next and its price hold for this level only.
    const int level = manager->GetValue<CManagerLevel>();
    const ManagerLevelDefinition* next = definition.GetLevel(level + 1, false);
    if (!next) co_return;

    const PricePtr cards = std::make_shared<ManagersCardPrice>(definition.Id, next->RequiredCards);
    if (!_finance.IsEnough(cards)) {
        // Choosing to go and get cards is not enough to continue; the count is checked again, as
        // the player may come back with too few.
        if (!co_await AskForCardsAsync(manager, token) || !_finance.IsEnough(cards))
            co_return Log::Info("Not enough cards");
    }
    // Nothing is created when no resource has to be asked for. Whatever the window answers, the
    // flow goes on to the price check below; skipping it only adds an offer.
    if (const auto missing = _resourceFactory.Create(next->Price)) {
        const auto args = std::make_shared<PurchaseResourceArgs>(*missing);
        co_await _screens.ShowAndWaitAsync<PurchaseResourceScreen>(args, token);
        if (args->Result == ResultPurchaseManagerTypes::SkipWindow) _offers.TryShowOffer(manager);
    }

    // The last place where a closed window stops the upgrade. Nothing has been taken yet.
    token.ThrowIfCancelled();
    if (manager->GetValue<CManagerLevel>() != level) co_return; // a reward has come in between
    if (!_finance.IsEnough(next->Price)) co_return Log::Info("Not enough upgrade currency");

    // Price and cards go in one call, and it gets no token, so closing the window does not cancel
    // it.
    co_await _helper.ProcessAsync({next->Price, cards}, definition.Id.Id());
    if (manager) co_await RaiseAsync(manager, window, token);
}

Task<bool> ManagerUpgradeFlow::AskForCardsAsync(EntityWeakRef manager, CancellationToken token) {
    const auto args = std::make_shared<PurchaseManagerArgs>();
    args->Model = _managers.ToViewModel(*manager);
    // Set on the copy of the model in the arguments, for this window alone.
    args->Model.AlwaysEnabled = true;
    // Needs a next level, which RunAsync has made sure of. With 3 cards of 8 the window asks for
    // 5.
    const int missing = args->Model.NextCardCount.value() - args->Model.CurrentCardCount;
    args->Amount = missing;
    args->Description = LocalizationHelper::GetTranslation("Window/InsufficientFunds/Cards/Required", missing);
    args->Label = LocalizationHelper::GetTranslation("Window/InsufficientFunds/Cards/ToBank");
    args->BankCategory = BankScreen::Chests;

    co_await _screens.ShowAndWaitAsync<PurchaseManagerScreen>(args, token);
    if (args->Result == ResultPurchaseManagerTypes::SkipWindow) _offers.TryShowOffer(manager);
    co_return args->Result == ResultPurchaseManagerTypes::OpenNextWindow;
}

Task<> ManagerUpgradeFlow::RaiseAsync(EntityWeakRef manager, Ref<ManagerDetailView> window, CancellationToken token) {
    const ManagerDefinition& definition = *GetManagerDef(*manager);
    // Read before the upgrade, so that the multipliers below are those of the old level and the
    // one after it: from level 2 they are those of 2 and 3.
    const int level = manager->GetValue<CManagerLevel>();
    const EntityWeakRef building = GetSlotForManager(_game, *manager);

    const ScreenLock lock(_locker, ScreenLockTag("ManagerLevelUp"));
    // Only a hire, at level 0, passes the building. Like the lock, this lives to the end of the
    // coroutine, so it spans the celebration and ends also when a cancelled token throws.
    const FlagHold<CManagerNew> welcome(level == 0 ? building.Get() : nullptr);
    co_await _managers.UpgradeManagerAsync(*manager, false, 1);

    // The level has been given by now; cancelling from here on only cuts the celebration short.
    token.ThrowIfCancelled();
    window->PlayUpgradeVFX();
    co_await RealDelay(0.4f, token);
    // The reference is weak, and the presentation reads the building at once.
    if (!building) co_return;

    // Level 0 has the record of level 1: the badge of a hire shows what they bring from the start.
    const std::int64_t before = definition.GetLevel(level, true)->Multiplier;
    const std::int64_t after = definition.GetLevel(level + 1, true)->Multiplier;
    co_await _levelUp.PlayAnimationAsync({building, manager, before, after}, token);
    FirstSight::Begin(window->GetButtonTransform().Object()); // it has come back by itself, with another price
    _sceneFx.PlayFxAsync(GameResourceId::ActivityCurrency, {}, Ref(window->GetButtonTransform())).Forget();
}

} // namespace Client
