// The whole game, from the first tap to the last building, and its pace for each kind of player. SEED=17 plays it with
// other luck.
#include "base/text/text.h"
#include "buildings/model/child_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/storage_components.h"
#include "data/definitions/db_context.h"
#include "economy/ads/components.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/finance/prices/resource_prices.h"
#include "framework/state/game_tags_model.h"
#include "game/quests/mission_task_definition.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "harness/players/bonus_taker.h"
#include "harness/players/quest_follower.h"
#include "harness/players/quest_kind.h"
#include "harness/players/quest_wish.h"
#include "harness/shipped.h"
#include "quests/quests_controller.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <gmock/gmock.h>

#include <cstdlib>
#include <map>
#include <numeric>
#include <random>
#include <ranges>
#include <set>
#include <typeindex>

using namespace Client;
using namespace std::chrono_literals;

namespace {

constexpr double BetweenLooks = 0.5; // seconds
constexpr double LongestAlone = 10;  // minutes with a single quest

template <class Kind> std::unique_ptr<Player> Invite(RealGame& game) { return std::make_unique<Kind>(game); }

// On each island they leave once, for a while, and those who sleep at any minute.
struct Habits {
    const char* Name;
    std::unique_ptr<Player> (*Arrive)(RealGame&);
    bool KnowsWorks;                              // else quests have to lead them
    int OneInSoMany;                              // of the quests may have been done when it shows
    int LongestStay[std::size(Shipped::Islands)]; // minutes on each island
    double EarliestLeave, LatestLeave;            // minutes after they have landed
    std::chrono::hours Away;                      // none is a restart
    int FramesPerSecond;                          // with bonuses cycles are so short that a frame costs much of them
    friend void PrintTo(const Habits& habits, std::ostream* out) { *out << habits.Name; }
};
constexpr Habits Players[] = {{"TakesNoBonus", Invite<Player>, true, 4, {65, 65, 65}, 15, 15, 0h, 10},
    {"TakesEveryBonus", Invite<BonusTaker>, true, 5, {65, 65, 65}, 15, 15, 1h, 15},
    {"SleepsNineHours", Invite<Player>, true, 4, {65, 65, 65}, 2, 30, 9h, 10},
    {"FollowsQuests", Invite<QuestFollower>, false, 10, {80, 95, 85}, 15, 15, 0h, 10},
    {"DoesWhatQuestsSay", Invite<DutifulPlayer>, false, 10, {80, 95, 85}, 15, 15, 0h, 10},
    {"OverlooksAMachine", Invite<OverlookingPlayer>, false, 10, {80, 95, 85}, 15, 15, 0h, 10}};

// For how many seconds something has held.
struct Stretch {
    void Note(bool holds, double seconds) { // since the last look
        Current = holds ? Current + seconds : 0;
        Total += holds ? seconds : 0;
        Longest = std::max(Longest, Current);
    }
    double Current = 0, Longest = 0, Total = 0;
};

// It goes on while the player looks on.
bool IsWait(const IQuestTaskDefinition& task) {
    const std::string kind = KindOf(task);
    return kind == "EarnedPerBuildings" || kind == "EarnedSoft";
}

bool IsFull(const Entity& storage) {
    return std::ssize(storage.GetValue<CStoredResources>()) >= storage.GetValue<CWeightCapacity>();
}

// A building that waits with a full store shows the player why.
bool StandsWithoutReason(const Entity& building) {
    return building.Has<COpened>() && building.GetValue<CProductionState>() != ProductionState::Cycle &&
           std::ranges::none_of(building.GetValue<CChildStorages>(), IsFull);
}

struct QuestNotes {
    std::string Label;                 // "12/40", when it has first shown
    std::optional<double> Shown, Done; // after so many minutes on the island
};

// What somebody with a stopwatch notes during the stay on one island.
struct Pace {
    void Watch(RealGame& game) {
        const double seconds = Clock::Real() - LastLook;
        WatchQuests(game, Minutes + seconds / 60); // some are collected at once
        if (seconds < BetweenLooks) return;
        LastLook += seconds;
        Minutes += seconds / 60;

        auto& works = game.Mission();
        HasEarned |= game.Coins() > 0;
        FirstCoins.Note(!HasEarned && !works.AllOf<CGPoint, COpened>().IsEmpty(), seconds);
        const auto quests = game.Get<QuestsController>().AllTasks();
        NoQuest.Note(quests.empty(), seconds);
        OneQuest.Note(quests.size() == 1, seconds);
        OnlyWaits.Note(!quests.empty() && std::ranges::all_of(quests,
                                              [](const IQuestTask* quest) {
                                                  return quest->Status() == QuestTaskStatus::Completed ||
                                                         IsWait(quest->QuestTaskDef());
                                              }),
            seconds);
        WindAt.emplace(game.Amount(GameResourceId::ActivityCurrency).ToDouble(), Minutes);

        const double worked = Clock::Time() - std::exchange(LastWork, Clock::Time()); // not while a video plays
        Shown += works.GetValue<CSummaryIncomePerSec>() * worked;
        const std::vector<Buyer::Purchase> onSale = Buyer().OnSale();
        BigInt all = 0;
        for (const Buyer::Purchase& it : onSale) all += it.Coins;
        if (Minutes < 10) NothingToBuy.Note(game.Coins() < onSale.at(0).Coins, seconds);
        NothingRaisesIncome.Note(std::ranges::none_of(onSale, &Buyer::Purchase::RaisesIncome), seconds);
        CoinsBuyAll.Note(game.Coins() >= all, worked);
        NoAim.Note(std::ranges::none_of(onSale, [&](const auto& it) { return IsAskedFor(game, it); }), seconds);

        for (const Entity& building : works.AllOf<CBuildingProdType>())
            Standstills[GetBuildingSlotDef(building)->SlotId.Id()].Note(StandsWithoutReason(building), worked);
    }

    void WatchQuests(RealGame& game, double now) {
        const auto& controller = game.Get<QuestsController>();
        for (const IQuestTask* quest : controller.AllTasks())
            if (quest->Status() == QuestTaskStatus::Completed && !Quests[quest->Id()].Done)
                Quests[quest->Id()].Done = now;
        std::map<std::pair<std::type_index, DbEntityId>, DbEntityId> counted;
        for (const IQuestTask* quest : controller.GetVisibleTasks()) {
            if (QuestNotes& notes = Quests[quest->Id()]; !notes.Shown) {
                notes.Shown = now;
                notes.Label = quest->GetLabel().Value;
            }
            const IQuestTaskDefinition& task = quest->QuestTaskDef();
            const auto& [other, isNew] = counted.try_emplace({typeid(task), task.Subject()}, quest->Id());
            if (!isNew) LikeQuests.insert(Text::Format("{0} and {1}", other->second, quest->Id()));
        }
    }

    void NoteIncome(double coins) {
        Came += coins;
        if (Minutes < 60) CameInFirstHour += coins;
    }

    double ShareThatCame() const { return Came / Shown; }

    // How many have been on show, and how many of these had been done before.
    std::pair<int, int> CountQuests() const {
        std::pair<int, int> counts;
        for (const auto& [id, quest] : Quests) {
            counts.first += quest.Shown.has_value();
            counts.second += quest.Shown && quest.Done && *quest.Done <= *quest.Shown;
        }
        return counts;
    }
    // "1-26 12/40 4-7", in the order in which they have shown. One that was left behind ends at "4-".
    std::string TellOfQuests() const {
        std::multimap<double, std::string> lines;
        for (const auto& [id, quest] : Quests) {
            if (!quest.Shown) continue;
            const std::string done = quest.Done ? fmt::format("{:.0f}", *quest.Done) : "";
            lines.emplace(*quest.Shown, fmt::format("{} {} {:.0f}-{}", id.Id(), quest.Label, *quest.Shown, done));
        }
        return fmt::format("{}", fmt::join(lines | std::views::values, ", "));
    }

    // How many minutes each tenth of the sail took to fill. None where there is no sail.
    std::vector<double> TenthsOfSail(const MissionDefinition& mission) const {
        if (!mission.NextMissionPrice) return {};
        const double whole = CostOf(mission.NextMissionPrice).ToDouble();
        std::vector<double> minutes;
        double before = 0;
        for (int tenth = 1; tenth <= 10; ++tenth) {
            const auto at = WindAt.lower_bound(whole * tenth / 10);
            const double reached = at == WindAt.end() ? Minutes : at->second;
            minutes.push_back(reached - std::exchange(before, reached));
        }
        return minutes;
    }

    double LastLook = Clock::Real(), LastWork = Clock::Time(), Minutes = 0;
    double Shown = 0, Came = 0; // coins: by the stated income, and from machines and traps
    double CameInFirstHour = 0;
    bool HasEarned = false;
    Stretch FirstCoins;          // from the first trap on
    Stretch NothingToBuy;        // in the first ten minutes
    Stretch NothingRaisesIncome; // of what is on sale
    Stretch CoinsBuyAll;         // that is on sale
    Stretch NoQuest, OneQuest;   // left
    Stretch OnlyWaits;           // are left of the quests
    Stretch NoAim;               // no quest on show asks for anything on sale
    std::map<DbEntityId, QuestNotes> Quests;
    std::set<std::string> LikeQuests;           // two on show that count the same, whatever number each asks for
    std::map<std::string, Stretch> Standstills; // by slot
    std::map<double, double> WindAt;            // the minute in which so much had been raised
};

class Campaign : public testing::TestWithParam<Habits> {
protected:
    Campaign() {
        _game.AllowWelcome();
        _game.AllowOffers();
    }

    // That the player has filled orders and hired, the quests prove.
    Pace PlayIsland(const std::function<bool()>& isDone) {
        Pace pace;
        const double leave = std::uniform_real_distribution(GetParam().EarliestLeave, GetParam().LatestLeave)(_luck);
        const auto playUntil = [&](const std::function<bool()>& isTime) {
            const Subscription watching =
                _game.Frames().Loop.At(FrameStep::Notices).Subscribe([&] { pace.Watch(_game); });
            const Subscription earning =
                _game.Mission().AllOf<CIncomeVfxSum>().OnEntityAdded.Subscribe([&](Entity& earner, QEcs::AnyComponent) {
                    pace.NoteIncome(earner.GetValue<CIncomeVfxSum>().ToDouble());
                });
            _player->PlayUntil(isTime, 100 * 60);
        };
        playUntil([&] { return pace.Minutes > leave && Buyer().OnSale().at(0).Coins > 0; }); // takes what is free
        if (GetParam().Away > 1h)
            Sleep(GetParam().Away);
        else
            QuitAndReturn(GetParam().Away);
        playUntil(isDone);
        Judge(pace);
        return pace;
    }

    // What holds on every island.
    void Judge(const Pace& pace) {
        const auto& [slot, standstill] =
            *std::ranges::max_element(pace.Standstills, {}, [](const auto& it) { return it.second.Longest; });
        const auto questsLeft = _game.Get<QuestsController>().AllTasks().size();
        const auto [shown, doneFirst] = pace.CountQuests();
        const std::vector<double> tenths = pace.TenthsOfSail(*_game.Get<CoreModel>().CurrentMissionDef());
        fmt::print("{:15} seed {:2} island {}: {:3.0f} min | came {:2.0f} % | nothing raises income {:4.1f} min, "
                   "{:4.1f} at a stretch | "
                   "coins buy all {:4.1f}, {:4.1f} | {:3} videos, {:3} pearls left | no quest {:2.0f} s, "
                   "one {:4.1f} min, no aim {:4.1f} min, {:4.1f} at a stretch, {} left, {} of {} were done | nothing "
                   "to buy {:2.0f} s | {} stood {:2.0f} s | "
                   "tenths of the sail {:.1f} | first hour {:.2g}\n",
            GetParam().Name, Seed(), _game.Get<CoreModel>().CurMissionNumber(), pace.Minutes,
            pace.ShareThatCame() * 100, pace.NothingRaisesIncome.Total / 60, pace.NothingRaisesIncome.Longest / 60,
            pace.CoinsBuyAll.Total / 60, pace.CoinsBuyAll.Longest / 60,
            _game.Mission().GetValue<CShowedAdsCount>() - _videosBefore,
            _game.Amount(GameResourceId::HardCurrency).ToDouble(), pace.NoQuest.Longest, pace.OneQuest.Longest / 60,
            pace.NoAim.Total / 60, pace.NoAim.Longest / 60, questsLeft, doneFirst, shown, pace.NothingToBuy.Longest,
            slot, standstill.Longest, fmt::join(tenths, " "), pace.CameInFirstHour);
        fmt::print("{:15} seed {:2} quests: {}\n", GetParam().Name, Seed(), pace.TellOfQuests());
        EXPECT_LE(pace.Minutes, GetParam().LongestStay[_game.Get<CoreModel>().CurMissionNumber() - 1])
            << "docs/economy.md has what moves with a number";
        EXPECT_GE(pace.ShareThatCame(), 0.9);
        EXPECT_LE(pace.NothingRaisesIncome.Longest, 120);
        EXPECT_LT(pace.NothingRaisesIncome.Total / 60, pace.Minutes / 20);
        EXPECT_LE(pace.CoinsBuyAll.Longest, 120);
        EXPECT_LE(pace.NothingToBuy.Longest, 30);
        if (GetParam().KnowsWorks) EXPECT_LT(standstill.Longest, 30);
        EXPECT_LE(doneFirst * GetParam().OneInSoMany, shown) << "quests must lead, and not follow";
        EXPECT_LE(pace.NoQuest.Longest, 120);
        EXPECT_LE(pace.NoAim.Longest, 300) << "no quest asks for anything on sale";
        EXPECT_LE(pace.OnlyWaits.Longest, 60);
        if (!tenths.empty()) {
            const double all = std::accumulate(tenths.begin(), tenths.end(), 0.);
            EXPECT_LE((tenths[8] + tenths[9]) * 5, all * 2) << "the end drags";
            EXPECT_LE(tenths[9] * 10, all * 2) << "the last tenth drags";
        }
        EXPECT_LE(pace.OneQuest.Longest / 60, LongestAlone);
        EXPECT_THAT(pace.LikeQuests, testing::IsEmpty()) << "two on show count the same";
        _videosBefore = _game.Mission().GetValue<CShowedAdsCount>();
    }

    void QuitAndReturn(std::chrono::hours away) {
        const std::vector<std::string> before = WhatIsOnSale();
        _game.Restart(away);
        EXPECT_EQ(WhatIsOnSale(), before);
    }

    void Sleep(std::chrono::hours night) {
        const BigInt before = _game.Coins();
        QuitAndReturn(night);
        _game.Run(2);
        _player->CloseWindows();
        EXPECT_GT(_game.Coins(),
            before + BigInt(std::llround(_game.Mission().GetValue<CSummaryIncomePerSecIgnoreBonus>() * 600)));
    }

    // The last trap clears the sea, and the farewell comes right behind it. No quest may be left then.
    void ExpectToEndWithTheLastTrap(const Pace& pace) {
        const auto& [id, last] =
            *std::ranges::max_element(pace.Quests, {}, [](const auto& it) { return it.second.Done; });
        const auto* quest = _game.Get<IDbContext>().Get<MissionTaskDefinition>(id);
        EXPECT_EQ(KindOf(*quest->Task), "OpenTraps");
        EXPECT_GT(last.Done, last.Shown) << "it was done before it showed";
    }

    bool IsEverythingDone() {
        return _game.Get<QuestsController>().AllTasks().empty() &&
               std::ranges::all_of(_game.Mission().AllOf<CBuilding>(), &Entity::Has<COpened>) &&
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

    static std::uint64_t Seed() { return std::getenv("SEED") ? std::stoull(std::getenv("SEED")) : 1; }

    RealGame _game{{.Seed = Seed(), .Tutorial = true, .FramesPerSecond = GetParam().FramesPerSecond}};
    const std::unique_ptr<Player> _player = GetParam().Arrive(_game);
    int _videosBefore = 0;
    std::mt19937_64 _luck{Seed()};
};

} // namespace

TEST_P(Campaign, IsPlayedThroughByTapsAtAGoodPace) {
    _game.Start();
    const auto isReadyToSail = [&] { return _player->IsReadyToSail(); };
    const Pace first = PlayIsland(isReadyToSail);
    EXPECT_TRUE(_game.Get<GameTagsModel>().Has(GameTags::TutorialCompleted));
    EXPECT_GT(first.FirstCoins.Longest, 0) << "the coins must be the trap's";
    EXPECT_LE(first.FirstCoins.Longest, 10);
    EXPECT_GE(first.Minutes, 30);
    _player->Sail(); // in the same sitting: no quest may need a night

    const Pace second = PlayIsland(isReadyToSail);
    EXPECT_GE(second.Minutes, 30);
    Sleep(20h);
    _player->Sail();

    const Pace third = PlayIsland([&] { return IsEverythingDone(); });
    ExpectToEndWithTheLastTrap(third);
    Sleep(20h); // whoever leaves in the middle of the farewell sees the rest now
    EXPECT_TRUE(IsEverythingDone());
    const auto hasHeardLastWord = [&] {
        return std::ranges::count(_game.Mission().GetValue<CPassedTutorialSteps>(), 400) > 0;
    };
    _player->PlayUntil(hasHeardLastWord, 300);
    EXPECT_TRUE(_game.Mission().GetValue<CLastChanceAll>().Get(DbEntityId("offer_trader")))
        << "the trader has not called";
}

INSTANTIATE_TEST_SUITE_P(, Campaign, testing::ValuesIn(Players), testing::PrintToStringParamName());
