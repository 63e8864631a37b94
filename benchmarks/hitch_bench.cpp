#include "app/scratch_folder.h"
#include "base/error.h"
#include "base/text/format.h"
#include "compare.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <future>
#include <map>

using namespace Vantor;

namespace {

// Each is a process of its own, and all play the same. So the least that a frame has taken in any of them is its own
// cost, with all that it loads and waits for, and without what the machine did besides.
constexpr int Runs = 4;

// A play in which one of these stays closed measures too little.
constexpr const char* UsualScreens[] = {"BankScreen", "BuildingUpgradeScreen", "GetRewardsScreen", "LanguagesScreen",
    "ManagerDetailScreen", "ManagersListScreen", "MapScreen", "OceanSectorScreen", "OpenChestScreen", "OrdersScreen",
    "ProductionBonusScreen", "QuestsJournalScreen", "SettingsScreen", "TransportUpgradeScreen",
    "WarehouseUpgradeScreen"};
const std::map<std::string, std::vector<std::string>> ScreensOf = { // by profile, besides those
    {"new", {"TutorialDialogScreen", "TutorialTooltipScreen"}},
    {"late", {"IdleTimeScreen", "OfferBonusWindowScreen", "VideoBonusScreen", "WelcomeBackScreen"}}};

struct PlayedFrame {
    double Seconds = 0;
    std::string Screen; // on top after it
};
using PlayedFrames = std::vector<PlayedFrame>;

PlayedFrames PlayOnce(const std::string& profile) {
    const Client::ScratchFolder folder;
    const auto program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("ten_minutes");
    const auto file = folder.Path / "frames";
    if (std::system(Text::Format("'{0}' {1} '{2}'", program.native(), profile, file.native()).c_str()) != 0)
        throw Error("The play has failed");
    PlayedFrames frames;
    std::ifstream lines(file);
    for (PlayedFrame frame; lines >> frame.Seconds >> frame.Screen;) frames.push_back(frame);
    return frames;
}

PlayedFrames QuickestOfEachFrame(const std::string& profile) {
    PlayedFrames frames = PlayOnce(profile);
    const auto expect = [&](const std::string& screen) {
        if (std::ranges::count(frames, screen, &PlayedFrame::Screen) == 0)
            throw Error("The player has not opened the " + screen);
    };
    std::ranges::for_each(UsualScreens, expect);
    std::ranges::for_each(ScreensOf.at(profile), expect);
    for (int run = 1; run < Runs; ++run) {
        const PlayedFrames again = PlayOnce(profile);
        if (!std::ranges::equal(frames, again, {}, &PlayedFrame::Screen, &PlayedFrame::Screen))
            throw Error("Two plays have gone different ways");
        for (std::size_t i = 0; i < frames.size(); ++i)
            frames[i].Seconds = std::min(frames[i].Seconds, again[i].Seconds);
    }
    return frames;
}

// Each profile is played once, for the first who asks. A failure is kept too.
const PlayedFrames& SortedFrames(const std::string& profile) {
    static std::map<std::string, std::shared_future<PlayedFrames>> played;
    const auto play = [profile] {
        PlayedFrames frames = QuickestOfEachFrame(profile);
        std::ranges::sort(frames, {}, &PlayedFrame::Seconds);
        return frames;
    };
    return played.try_emplace(profile, std::async(std::launch::deferred, play)).first->second.get();
}

// Tells the frame of that rank: 0.5 is the median, 1 the slowest.
void TellFrame(benchmark::State& state, const std::string& profile, double rank) try {
    const PlayedFrames& frames = SortedFrames(profile);
    const PlayedFrame& frame = frames[static_cast<std::size_t>(rank * static_cast<double>(frames.size() - 1))];
    for (auto _ : state) state.SetIterationTime(frame.Seconds);
} catch (const Error& error) {
    state.SkipWithError(error.what());
}

void SlowestOfNew(benchmark::State& state) { TellFrame(state, "new", 1); }
void MedianOfNew(benchmark::State& state) { TellFrame(state, "new", 0.5); }
void SlowestOfLate(benchmark::State& state) { TellFrame(state, "late", 1); }
void MedianOfLate(benchmark::State& state) { TellFrame(state, "late", 0.5); }

} // namespace

void RegisterHitchBenchmarks() {
    Compare("Slowest frame of the first ten minutes, to median", 200, SlowestOfNew, MedianOfNew, Counts::Told);
    Compare("Slowest frame of ten late minutes, to median", 200, SlowestOfLate, MedianOfLate, Counts::Told);
}
