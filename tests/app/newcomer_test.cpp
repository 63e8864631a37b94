// The quests alone carry somebody who buys nothing but what the quest on the main screen asks for.
#include "harness/players/player.h"
#include "harness/players/quest_wish.h"
#include "quests/quests_controller.h"

#include <gtest/gtest.h>

using namespace Client;

namespace {

// Orders, managers and rewards call them by their badges.
class Newcomer : public Player {
public:
    using Player::Player;

private:
    std::optional<Buyer::Purchase> NextPurchase(const std::string&) const override {
        const IQuestTask* quest = _game.Get<QuestsController>().GetFollowedTask();
        for (const Buyer::Purchase& it : Buyer().OnSale())
            if (quest->Status() == QuestTaskStatus::Process && AsksFor(quest->QuestTaskDef(), it)) return it;
        return {};
    }
};

} // namespace

TEST(Newcomer, IsNeverLeftAloneByTheQuests) {
    RealGame game({.Tutorial = true, .FramesPerSecond = 10});
    game.Start();
    Newcomer newcomer(game);
    Player expert(game); // brings them to the next island
    for (const int island : {1, 2, 3}) {
        if (island > 1) {
            expert.PlayUntil([&] { return expert.IsReadyToSail(); }, 100 * 60);
            expert.Sail();
        }
        double last = Clock::Real(), longest = 0; // from one quest that is done to the next
        const double end = last + (island == 1 ? 30 : 10) * 60;
        const auto note = [&] { longest = std::max(longest, Clock::Real() - std::exchange(last, Clock::Real())); };
        const Subscription watching =
            game.Get<QuestsController>().QuestChangeStatus.Subscribe([&](IQuestTask&, QuestTaskStatus status) {
                if (status == QuestTaskStatus::Completed) note();
            });
        newcomer.PlayUntil([&] { return Clock::Real() > end; }, 40 * 60);
        note();
        EXPECT_LE(longest, 8 * 60) << "island " << island;
    }
}
