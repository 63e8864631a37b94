#include "economy/finance/finance_model.h"
#include "engine/sound/sound_source.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// That every button clicks is checked at each stop of the Tour.
TEST(Sounds, AnswerWhatThePlayerDoes) {
    constexpr auto upgrade = "_incomeUpgrade/../_btHold";
    std::vector<std::string> heard;
    RealGame game;
    const Subscription started = Mixer::Started.Subscribe([&](const auto& sound) {
        for (const auto* name : {"Click", "Hold", "Refusal", "Window_In", "Window_Out", "Building_Opened"})
            if (sound->Clip == Assets::Get<SoundClip>(name)) heard.push_back(name);
    });
    const auto listen = [&] {
        game.Run(1);
        return std::exchange(heard, {});
    };
    game.Start();
    EXPECT_THAT(listen(), IsEmpty());

    game.Tap("Shredder_01/../_buyButton");
    EXPECT_THAT(listen(), ElementsAre("Click", "Building_Opened"));
    game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 8);
    game.Tap("Shredder_01");
    EXPECT_THAT(listen(), testing::UnorderedElementsAre("Click", "Window_In"));

    game.Tap(upgrade); // takes the last coin
    EXPECT_THAT(listen(), ElementsAre("Hold"));
    game.Tap(upgrade);
    EXPECT_THAT(listen(), ElementsAre("Refusal"));

    game.Back();
    EXPECT_THAT(listen(), ElementsAre("Window_Out"));
}

} // namespace
