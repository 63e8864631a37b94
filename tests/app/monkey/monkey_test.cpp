// Nothing that a player or a phone can do breaks the game. MONKEY=1-40:30 plays those seeds for so many minutes each.
#include "app/monkey/monkey.h"
#include "app/monkey/soundness.h"
#include "base/tasks/flow.h"
#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "harness/checks/used_memory.h"
#include "harness/players/player.h"
#include "ui/locker/screen_locker.h"

#include <gmock/gmock.h>

#include <cstdio>
#include <cstdlib>
#include <iostream>

using namespace Client;

namespace {

constexpr int MinutesInARound = 30; // after each the monkey calms down, and says how heavy the game has become
constexpr std::size_t MostFlowsAtRest = 100;

struct Plan {
    int FirstSeed = 1, LastSeed = 3, Minutes = 4;
};

Plan ReadPlan() {
    Plan plan;
    const char* wish = std::getenv("MONKEY");
    if (wish && std::sscanf(wish, "%d-%d:%d", &plan.FirstSeed, &plan.LastSeed, &plan.Minutes) != 3)
        throw FormatError("MONKEY wants the first seed, the last one and the minutes for each: 1-40:30");
    return plan;
}

// By itself the monkey would spend all its time in the first lessons, so every other one takes over at a later one.
void BeginAnew(RealGame& game, Monkey& monkey, int seed) {
    game.Launch();
    if (seed % 2 == 0) monkey.FollowArrowsFor(Random(seed).Float(60, 300));
}

void BeginLate(RealGame& game, Monkey& monkey, int island) {
    game.Start();
    if (island > 1)
        game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(std::to_string(island))));
    monkey.CalmDown();
    monkey.StrikeItRich(400);
}

// Wherever the monkey has left it, somebody who plays on comes to its end.
void FinishTutorial(RealGame& game, Monkey& monkey) {
    const auto isCompleted = [&] { return game.Get<GameTagsModel>().Has(GameTags::TutorialCompleted); };
    Player(game).PlayUntil(isCompleted, 700 + game.OrderPause());
    monkey.CalmDown();
}

void PlayRounds(RealGame& game, Monkey& monkey, int minutes) {
    for (int played = 0; played < minutes;) {
        const int round = std::min(MinutesInARound, minutes - played);
        monkey.Play(60 * round);
        monkey.CalmDown();
        played += round;
        const std::vector<std::string> flows = Detail::Flow::OpenFlows();
        std::cout << Text::Format("Minute {0}, island {1}, {2} restarts: {3} KB, {4} flows, {5} subscriptions", played,
                         game.Get<CoreModel>().CurMissionNumber(), monkey.Restarts(), UsedMemory() / 1024, flows.size(),
                         Subscription::Places().size())
                  << std::endl;
        if (flows.size() > MostFlowsAtRest) throw Error("Flows pile up: " + flows.back());
    }
}

void LetLoose(bool isNewProfile) {
    const Plan plan = ReadPlan();
    std::map<std::string, int> screensSeen;
    for (int seed = plan.FirstSeed; seed <= plan.LastSeed; ++seed) {
        const std::string again = Text::Format("MONKEY={0}-{0}:{1}", seed, plan.Minutes);
        std::cout << again << std::endl; // for a crash, which prints nothing more
        SCOPED_TRACE(again);
        RealGame game({.Seed = static_cast<std::uint64_t>(seed),
            .Language = seed % 4 == 0 ? "Russian" : "English",
            .Tutorial = isNewProfile});
        game.AllowWelcome();
        game.AllowOffers();
        Monkey monkey(game, seed);
        try {
            if (isNewProfile)
                BeginAnew(game, monkey, seed);
            else
                BeginLate(game, monkey, 1 + seed % 3);
            PlayRounds(game, monkey, plan.Minutes);
            FinishTutorial(game, monkey);
        } catch (...) {
            ADD_FAILURE() << ToText(std::current_exception()) << "\nThe last moves:\n" << monkey.LastMoves();
            if (std::getenv("PICTURES")) game.Picture(Text::Format("monkey-{0}", seed));
        }
        for (const auto& [screen, times] : monkey.ScreensSeen()) screensSeen[screen] += times;
    }
    for (const auto& [screen, times] : screensSeen) std::cout << times << " moves have ended in " << screen << "\n";
}

TEST(Monkey, CannotBreakANewProfile) { LetLoose(true); }

TEST(Monkey, CannotBreakALateProfile) { LetLoose(false); }

TEST(Monkey, WouldNoticeAnErrorADebtAndALock) {
    RealGame game;
    game.Start();
    Monkey(game, 1).CalmDown();

    Log::Error("A planted error");
    EXPECT_THAT(Soundness::Fault(game), testing::HasSubstr("A planted error"));
    game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, -1);
    EXPECT_EQ(Soundness::Fault(game), "A negative amount of UpgradeCurrency");
    game.Get<ScreenLocker>().LockScreen(ScreenLockTag("Forgotten"));
    EXPECT_EQ(Soundness::Unrest(game), "the screen stays locked");
}

} // namespace
