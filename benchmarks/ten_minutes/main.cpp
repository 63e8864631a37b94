// Ten minutes of play by taps, in a process that has loaded and laid out nothing yet. `ten_minutes new FILE` begins a
// new profile, with its tutorial. `ten_minutes late FILE` comes back after a night to the third island with all its
// buildings, in Russian. FILE gets a line for each frame: its seconds, and the screen on top after it.
#include "../built_island.h"
#include "base/files/preferences.h"
#include "base/log.h"
#include "data/save/player_profile_service.h"
#include "engine/sound/speaker.h"
#include "harness/players/player.h"
#include "ui/screens/screen_manager.h"

#include <chrono>
#include <fstream>

using namespace Client;
using namespace std::chrono_literals;

namespace {

constexpr int FramesPerSecond = 60;

// What a player opens out of curiosity, tap by tap.
const std::vector<std::vector<std::string>> Walks = {
    {"OffersPanelView/../_button", "OfferBonusWindowView/../_btOpenRewards"},
    {"_btSettings", "_btLanguage"},
    {"MainView/../Bank/Button", "_pTabs/Offers"},
    {"MainView/../Managers/Button", "ManagersListView/../_btClick"},
    {"MainView/../X2Bonus/Button", "ProductionBonusView/../_btWatchAds"},
    {"MainView/../Map/Button"},
    {"MainView/../Orders/Button"},
    {"MainView/../Quests/Button"},
};

void LookAround(RealGame& game, Player& player) {
    for (const auto& walk : Walks) {
        player.CloseWindows();
        for (const std::string& button : walk)
            if (player.Tap(button)) game.Run(1);
    }
}

void TakeVideoBonus(RealGame& game, Player& player) {
    if (!game.IsShown("panel_1/_btClick")) return;
    player.CloseWindows();
    player.Tap("panel_1/_btClick");
    game.Run(1);
    player.Tap("VideoBonusView/../_btWatch/_btWatchAds");
}

void Play(RealGame& game) {
    Player player(game);
    const double start = Clock::Real();
    for (int second = 20; second <= 600; second += 20) {
        player.PlayUntil([&] { return Clock::Real() > start + second; }, 600);
        if (second % 240 == 0) LookAround(game, player);
        TakeVideoBonus(game, player);
    }
}

void BuildAndSleep(RealGame& game) {
    game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
    BuyEverything();
    game.Run(1);
    game.Quit();
    game.Pass(20h);
    game.Start();
}

// Frames follow each other at once here. Between them the sound device and the disk do what they would have had time
// for, so that a save ends in the same frame of every run.
void TimeFrames(RealGame& game, Engine::Speaker& speaker, std::ostream& lines) {
    game.Frames().Step = [&] {
        const auto start = std::chrono::steady_clock::now();
        game.Frames().Loop.Step();
        const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
        const UIScreen* top = game.Get<ScreenManager>().TopScreen();
        lines << time.count() << ' ' << (top ? TypeName(typeid(*top)) : "-") << '\n';
        speaker.Record(44'100 / FramesPerSecond);
        game.Get<PlayerProfileService>().Flush();
        game.Get<Preferences>().Flush();
    };
}

} // namespace

int main(int count, char** arguments) {
    if (count != 3) return 2;
    Vantor::Log::SetFilter(Vantor::LogLevel::Warning);
    const bool isNew = arguments[1] == std::string_view("new");
    std::ofstream lines(arguments[2]);
    RealGame game({.Language = isNew ? "English" : "Russian", .Tutorial = isNew, .FramesPerSecond = FramesPerSecond});
    Engine::Speaker speaker(game.Frames().Loop, Engine::Speaker::Output::Memory);
    game.AllowWelcome();
    game.AllowOffers();
    game.Start();
    if (!isNew) BuildAndSleep(game);
    TimeFrames(game, speaker, lines);
    bool hasSaved = false;
    const Subscription saves = game.Get<PlayerProfileService>().SaveCompleted.Subscribe([&] { hasSaved = true; });
    Play(game);
    return hasSaved && game.TakeErrors().empty() ? 0 : 1;
}
