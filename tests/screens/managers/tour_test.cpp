/*
 * Walks through the manager windows and rewards in a running game and stops at the views worth
 * seeing. Managers are put into chosen states first, so that one walk meets them without a
 * building, at the top level, untouched, ready to hire and short of cards or cogs. It makes no
 * checks of its own beyond what the harness does in its steps.
 */
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_processor.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "harness/tour.h"
#include "ui/locker/screen_locker.h"

using namespace Client;

namespace {

void SetManager(RealGame& game, const char* id, int level, int cards) {
    Entity& manager = game.Manager(id);
    manager.Set<CManagerLevel>(level);
    manager.Set<CCardCount>(cards);
}

} // namespace

// The order counts: hiring uses up Wren's 3 cards, so the next press on the same button leads to
// the missing cards.
TEST_P(Tour, Managers) {
    Game.Start();
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::Managers, true);
    TapOnIsland("Shredder_01/../_buyButton");
    Game.Run(3);
    Game.Slot("Shredder_01").Set<CLevelIncome>(55); // for long numbers
    SetManager(Game, "Wren", 0, 3);
    SetManager(Game, "Bram", 2, 7);
    SetManager(Game, "Joss", 5, 0);
    SetManager(Game, "Neva", 4, 90);
    SetManager(Game, "Tobin", 0, 7);
    const auto open = [this](const std::string& id) { Tap("ManagersListView/../" + id + "/_btClick"); };
    const auto close = [this](const std::string& view) { Tap(view + "/../Close"); };

    Tap("MainView/../Managers/Button");
    Look("managers", "ManagersListView");
    open("Neva");
    Look("manager-without-building", "ManagerDetailView");
    close("ManagerDetailView");
    open("Joss");
    Look("manager-at-the-top", "ManagerDetailView");
    close("ManagerDetailView");

    // Ilka is the one opened here whose state has not been set.
    open("Ilka");
    Look("manager-unknown", "ManagerDetailView");
    close("ManagerDetailView");

    open("Wren");
    Look("manager-to-hire", "ManagerDetailView");
    Tap("ManagerDetailView/../_btUpgrade");
    // Catches the presentation midway; the parameter's name keeps the pictures apart.
    Game.Run(1.9);
    Game.Picture("manager-level-up-" + GetParam().Name());
    Game.RunUntil([&] { return !Game.Get<ScreenLocker>().IsLocked(); });
    Look("manager-hired", "ManagerDetailView");
    Tap("ManagerDetailView/../_btUpgrade");
    Look("manager-missing-cards", "PurchaseManagerView");
    close("PurchaseManagerView");
    Game.Run(1);

    // Changed behind the open window, which now offers training. The cards suffice, so the press
    // asks for cogs.
    SetManager(Game, "Wren", 1, 8);
    Look("manager-to-train", "ManagerDetailView");
    Tap("ManagerDetailView/../_btUpgrade");
    Look("manager-missing-cogs", "PurchaseResourceView");
}

// One level granted twice shows the same screen for a new manager and for a risen one.
TEST_P(Tour, ManagersAsRewards) {
    Game.Start();
    const auto level = std::make_shared<ManagersLevelReward>();
    level->Id = DbEntityId("Dorrit");
    level->LvlCount = 1;
    for (const char* picture : {"manager-new", "manager-risen"}) {
        Game.Get<FinanceProcessor>().ProcessAsync(RewardPtr(level)).Forget();
        Game.Run(2);
        Look(picture, "GetRewardsView");
        Tap("GetRewardsView/../Take");
        Game.Run(1);
    }

    Game.Get<FinanceProcessor>()
        .ProcessAsync(RewardPtr(std::make_shared<ChestReward>(DbEntityId("chest_large"))))
        .Forget();
    Game.RunUntil([&] { return Game.CanTouch("OpenChestView/../_btBegin"); });
    Tap("OpenChestView/../_btBegin");
    Game.Run(8);
    Look("manager-cards-in-a-chest", "OpenChestView");
}
