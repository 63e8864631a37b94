// The whole game, from the first tap to the last building, and its pace. SEED=17 plays it with other luck.
#include "base/text/text.h"
#include "buildings/model/child_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/storage_components.h"
#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "harness/players/player.h"
#include "quests/quests_controller.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <iostream>
#include <map>

using namespace Client;
using namespace std::chrono_literals;

namespace {

constexpr double BetweenLooks = 0.5; // seconds

// The longest time for which something has held.
struct Stretch {
    void Note(bool holds) {
        if (!holds) Since = Clock::Real();
        Longest = std::max(Longest, Clock::Real() - Since);
    }
    double Since = Clock::Real(), Longest = 0;
};

bool IsFull(const Entity& storage) {
    return std::ssize(storage.GetValue<CStoredResources>()) >= storage.GetInt<CWeightCapacity>();
}

// A building that waits with a full store shows the player why.
bool StandsWithoutReason(const Entity& building) {
    return building.Has<COpened>() && building.GetValue<CProductionState>() != ProductionState::Cycle &&
           std::ranges::none_of(building.GetValue<CChildStorages>(), IsFull);
}

// What somebody with a stopwatch notes during the stay on one island.
struct Pace {
    void Watch(RealGame& game) {
        const double seconds = Clock::Real() - Landed;
        if (seconds < 60 * Minutes + BetweenLooks) return;
        Minutes = seconds / 60;

        auto& works = game.Get<GameContext>();
        HasEarned |= game.Get<FinanceModel>().Get(GameResourceId::SoftCurrency) > 0;
        FirstCoins.Note(!HasEarned && !works.AllOf<CGPoint, COpened>().IsEmpty());
        if (const Buyer buyer; Minutes < 10) NothingToBuy.Note(!buyer.CanAfford(buyer.OnSale().at(0)));
        NoQuest.Note(game.Get<QuestsController>().AllTasks().empty());
        for (const Entity& building : works.AllOf<CBuildingProdType>())
            Standstills[GetBuildingSlotDef(building)->SlotId.Id()].Note(StandsWithoutReason(building));
    }

    double Landed = Clock::Real(), Minutes = 0;
    bool HasEarned = false;
    Stretch FirstCoins;   // from the first trap on
    Stretch NothingToBuy; // in the first ten minutes
    Stretch NoQuest;
    std::map<std::string, Stretch> Standstills; // by slot
};

class Campaign : public testing::Test {
protected:
    Campaign() {
        _game.AllowWelcome();
        _game.AllowOffers();
    }

    // With a quit after a quarter of an hour. That the player has filled orders and hired, the quests prove.
    Pace PlayIsland(const std::function<bool()>& isDone) {
        Pace pace;
        const auto playUntil = [&](const std::function<bool()>& isTime) {
            const Subscription watching =
                _game.Frames().Loop.At(FrameStep::Notices).Subscribe([&] { pace.Watch(_game); });
            _player.PlayUntil(isTime, 100 * 60);
        };
        playUntil([&] { return pace.Minutes > 15; });
        QuitAndReturn();
        playUntil(isDone);
        _questsCollected += _game.Get<QuestsController>().GetProgressLabel().Finished;
        Judge(pace);
        return pace;
    }

    // What holds on every island.
    void Judge(const Pace& pace) {
        const auto& [slot, standstill] =
            *std::ranges::max_element(pace.Standstills, {}, [](const auto& it) { return it.second.Longest; });
        std::cout << Text::Format(
            "Island {0}: {1} minutes, {2} without a quest; nothing to buy for {3} s; {4} stood for {5} s\n",
            _game.Get<CoreModel>().CurMissionNumber(), std::lround(pace.Minutes),
            std::lround(pace.NoQuest.Longest / 60), std::lround(pace.NothingToBuy.Longest), slot,
            std::lround(standstill.Longest));
        EXPECT_LE(pace.NothingToBuy.Longest, 30);
        EXPECT_LT(standstill.Longest, 30);
        EXPECT_LE(pace.NoQuest.Longest / 60, pace.Minutes / 3);
    }

    void QuitAndReturn() {
        const std::vector<std::string> before = WhatIsOnSale();
        _game.Restart();
        EXPECT_EQ(WhatIsOnSale(), before);
    }

    // What a night earns would hide the pace, so it comes when an island is done.
    void SleepANight() {
        const BigInt before = Coins();
        _game.Quit();
        _game.Pass(20h);
        _game.Start();
        _game.Run(2);
        _player.CloseWindows();
        EXPECT_GT(Coins(), before + BigInt(std::llround(Works().GetDouble<CSummaryIncomePerSec>() * 600)));
    }

    bool IsEverythingDone() {
        return _game.Get<QuestsController>().AllTasks().empty() &&
               std::ranges::all_of(Works().AllOf<CBuilding>(), &Entity::Has<COpened>) &&
               std::ranges::all_of(
                   Buyer().OnSale(), [](const Buyer::Purchase& it) { return it.What.ends_with("level"); });
    }

    // The prices tell of every level that has been bought.
    static std::vector<std::string> WhatIsOnSale() {
        std::vector<std::string> lines;
        for (const Buyer buyer; const Buyer::Purchase& it : buyer.OnSale())
            lines.push_back(Text::Format("{0} for {1}", it.What, it.Coins));
        return lines;
    }

    GameContext& Works() { return _game.Get<GameContext>(); }
    BigInt Coins() { return _game.Get<FinanceModel>().Get(GameResourceId::SoftCurrency); }

    RealGame _game{{.Seed = std::getenv("SEED") ? std::stoull(std::getenv("SEED")) : 1, .Tutorial = true}};
    Player _player{_game};
    int _questsCollected = 0;
};

} // namespace

TEST_F(Campaign, IsPlayedThroughByTapsAtAGoodPace) {
    _game.Start();
    const auto isReadyToSail = [&] { return _player.IsReadyToSail(); };
    const Pace first = PlayIsland(isReadyToSail);
    std::cout << "First coins after " << std::lround(first.FirstCoins.Longest) << " s\n";
    EXPECT_TRUE(_game.Get<GameTagsModel>().Has(GameTags::TutorialCompleted));
    EXPECT_GT(first.FirstCoins.Longest, 0) << "the coins must be the trap's";
    EXPECT_LE(first.FirstCoins.Longest, 10);
    EXPECT_GE(first.Minutes, 30);
    EXPECT_LE(first.Minutes, 45);
    _player.Sail(); // in the same sitting: no quest may need a night

    const Pace second = PlayIsland(isReadyToSail);
    EXPECT_GE(second.Minutes, first.Minutes);
    EXPECT_LE(second.Minutes, 90);
    SleepANight();
    _player.Sail();

    const Pace third = PlayIsland([&] { return IsEverythingDone(); });
    EXPECT_GE(third.Minutes, second.Minutes);
    EXPECT_LE(third.Minutes, 90);
    EXPECT_EQ(_questsCollected, 24);
    SleepANight();
    EXPECT_TRUE(IsEverythingDone());
}
