#include "economy/finance/rewards/basic_rewards.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/reward_notice.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/game_tags.h"
#include "harness/real_game.h"
#include "harness/shortcuts/own_quests.h"

using namespace Client;
using namespace std::chrono_literals;

namespace {

// What opens by itself when the player has been away for so long.
struct Unasked {
    std::string Window;
    const GameTag* Allowed; // none for a notice
    std::chrono::minutes Away;
    int FramesPerSecond;
    friend void PrintTo(const Unasked& it, std::ostream* out) { *out << it.Window << it.FramesPerSecond; }
};

const Unasked All[] = {
    {"OfferBonusWindowView", &GameTags::Visibility::Offers, 10min, 10}, // the trader is still there
    {"OfferBonusWindowView", &GameTags::Visibility::Offers, 2h, 144},   // his time is over
    {"GetRewardsView", nullptr, 10min, 17},
    {"WelcomeBackView", &GameTags::Visibility::WelcomeBack, 10min, 60},
    {"DailyBonusView", &GameTags::Visibility::DailyBonus, 10min, 23},
};

class UnaskedWindow : public testing::TestWithParam<Unasked> {
protected:
    UnaskedWindow() {
        SetQuests(_game, {{"3-01", "OpenTraps", {{"targetValue", 9}}}});
        _game.Start();
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
        _game.Run(1);
        _game.AllowWelcome();
        _game.AllowOffers();
    }
    void StayAway() {
        using namespace GameTags::Visibility;
        for (const GameTag* tag : {&Offers, &WelcomeBack, &DailyBonus})
            _game.Get<GameTagsModel>().Set(*tag, tag == GetParam().Allowed);
        if (!GetParam().Allowed)
            _game.Get<NoticeController>().Enqueue(std::make_shared<RewardNotice>(GameResourceReward::Hard(1), ""));
        _game.StayAway(GetParam().Away);
        _game.Run(2);
    }
    bool IsOpen() { return _game.IsShown(GetParam().Window); }

    RealGame _game{{.FramesPerSecond = GetParam().FramesPerSecond}};
};

// Between the journal and the window that its guide leads to, the main screen is on top for a moment.
TEST_P(UnaskedWindow, WaitsForTheOneThatAGuideIsAboutToOpen) {
    _game.TapSoon("MainView/../Quests/Button");
    StayAway();
    _game.TapSoon("_buttonHelper");
    _game.RunUntil([&] { return IsOpen() || _game.IsShown("_arrowRoot"); });
    _game.Run(1);
    EXPECT_TRUE(_game.IsShown("OceanSectorView"));
    EXPECT_FALSE(IsOpen());

    _game.Back();
    _game.RunUntil([&] { return IsOpen(); }, 3);
}

INSTANTIATE_TEST_SUITE_P(, UnaskedWindow, testing::ValuesIn(All), testing::PrintToStringParamName());

} // namespace
