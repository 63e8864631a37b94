/*
 * Starts the program, either with the player's own data or offscreen in a scratch folder. The two
 * ways differ in time, folder and the handling of logged errors, and both end in Play, which steps
 * the frames until the loop has finished. Failures come up as exceptions, which main turns into a
 * message and an exit code.
 */
#include "app/game.h"
#include "app/options.h"
#include "app/scratch_folder.h"
#include "base/files/folder_lock.h"
#include "base/files/preferences.h"
#include "base/log.h"
#include "base/math/random.h"
#include "base/time/manual_time.h"
#include "engine/app.h"
#include "engine/drawing/drawing.h"
#include "engine/input/touch.h"
#include "engine/sound/speaker.h"
#include "engine/text/texts.h"
#include "engine/window.h"

#include <cstdio>
#include <random>

using namespace Client;
using namespace Engine;

namespace {

// Locals are destroyed in reverse order, so the game goes first and the loop, which the others
// were given, goes last.
void Play(const Options& options, ITimeSource& time, const DataFolder& data) {
    FrameLoop loop(time);
    Touch touch(loop);
    Window window(loop, touch, options.Offscreen ? Screen::Memory : Screen::Real, options.Size);
    const Drawing drawing(loop);
    std::optional<Speaker> speaker;
    if (!options.Offscreen) speaker.emplace(loop);
    Game game(loop, data);

    int frames = 0;
    while (!loop.Finished()) {
        loop.Step();
        // Counts only frames after the start. With Frames at 3, the step that first finds the game
        // started is 1, and two more follow; with 0 the count never matches.
        if (game.HasStarted() && ++frames == options.Frames) loop.Finish();
        // Asked after the limit above, so that the last frame is the one saved.
        if (loop.Finished() && !options.Picture.empty()) Picture::OfFrame(App::ScreenSize).SavePng(options.Picture);
        window.Show(time);
    }
    game.Quit();
}

// For the time before there is a game.
std::string InLanguageOfPlayer(const DataFolder& data, std::string_view term) {
    Preferences preferences(data);
    const LanguageChoice choice(preferences);
    return Texts::Get(term);
}

void PlayForReal(const Options& options) {
    // Only real play gets a new seed.
    Random::Global() = Random(std::random_device()());
    MachineTime time;
    const DataFolder data = DataFolder::OfPlayer();
    try {
        // Held until Play has returned or thrown.
        const FolderLock lock(data);
        Play(options, time, data);
    } catch (const FolderInUseError&) {
        throw Error(InLanguageOfPlayer(data, "Window/SystemDialog/RunningAlready"));
    }
}

// Time and chance are the same in every such run, and none of them touches the player's save. Nobody is watching,
// so an error that the game has got over still makes it fail.
void PlayOffscreen(const Options& options) {
    int errors = 0;
    const Subscription log =
        Log::Written().Subscribe([&](const LogLine& line) { errors += line.Level == LogLevel::Error; });
    ManualTime time;
    const ScratchFolder folder;
    Play(options, time, DataFolder(folder.Path));
    // Play has destroyed the game by now, so errors logged during its end count as well.
    if (errors > 0) throw Error(Text::Format("Errors in the log: {0}", errors));
}

} // namespace

int main(int count, char** arguments) {
    // Declared outside the try, because the last handler still asks whether the run was offscreen.
    Options options;
    try {
        options = Options::Read(count, arguments);
        if (options.WantsHelp)
            std::fputs(Options::Help, stdout);
        else if (options.Offscreen)
            PlayOffscreen(options);
        else
            PlayForReal(options);
        return 0;
    } catch (const WrongOptionError& error) {
        std::fprintf(stderr, "%s. --help lists what there is.\n", error.what());
        // Sets a wrong command line apart from a failed run, which returns 1.
        return 2;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        if (!options.Offscreen) Window::ShowLastWords(error.what());
        return 1;
    }
}
