#pragma once

#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/chests/chest_reward_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance_test.h"
#include "harness/real_game.h"

namespace Client {

// Stands for the screen on which chests open. It notes them among what the window of rewards has shown.
struct ChestWindow : BaseNoticeProcessor<ChestOpenNotice> {
    explicit ChestWindow(std::vector<std::string>& shown) : Shown(shown) {}
    Task<> NotifyAsync(const ChestOpenNotice& notice, CancellationToken token) override {
        Shown.push_back(ToText(*notice.Reward));
        Contents = notice.ActualRewards;
        return RealDelay(1, token);
    }

    std::vector<std::string>& Shown;
    std::vector<RewardPtr> Contents; // of the last one
};

struct RewardWithoutProcessor : IReward {};

// The real game with those two windows. It is noon.
class CatalogueTest : public testing::Test {
protected:
    CatalogueTest() {
        _game.Replace<INoticeProcessor>(_rewards);
        _game.Replace<INoticeProcessor>(_chests);
    }

    template <class T> const T* Row(const char* id) { return Configs().Get<T>(DbEntityId(id)); }
    template <class T> T& Edit(const char* id) { return const_cast<T&>(*Row<T>(id)); } // until the game ends
    const BankItemDefinition* Item(const char* id) { return Row<BankItemDefinition>(id); }

    const IDbContext& Configs() { return _game.Get<const IDbContext>(); }
    BankItemController& Bank() { return _game.Get<BankItemController>(); }
    FinanceModel& Model() { return _game.Get<FinanceModel>(); }
    FinanceProcessor& Finance() { return _game.Get<FinanceProcessor>(); }

    const GameResourceId Coins = GameResourceId::SoftCurrency, Pearls = GameResourceId::HardCurrency,
                         Cogs = GameResourceId::UpgradeCurrency;

    RewardWindow _rewards;
    ChestWindow _chests{_rewards.Shown};
    RealGame _game;
};

} // namespace Client
