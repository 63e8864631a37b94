#include "app/morning_sea.h"
#include "app/options.h"
#include "base/log.h"
#include "engine/window.h"

#include <cstdio>

using namespace Client;

namespace {

// Time that passes only while the program waits for the next frame, and then at once.
class EvenTime : public MachineTime {
public:
    double Seconds() override { return _seconds; }
    void Sleep(double seconds) override { _seconds += seconds; }

private:
    double _seconds = 0;
};

void Play(const Options& options, ITimeSource& time) {
    Engine::App app;
    if (options.Size) app.ScreenSize = *options.Size;
    FrameLoop loop(time);
    Engine::Window window(app, loop, options.Offscreen ? Engine::Screen::None : Engine::Screen::Real);
    const MorningSea sea;
    const Subscription drawing = loop.At(FrameStep::Draw).Subscribe([&] { sea.Draw(app.ScreenSize); });

    while (!loop.Finished()) {
        loop.Step();
        if (Clock::Frame() == options.Frames) loop.Finish();
        if (loop.Finished() && !options.Picture.empty())
            Engine::Picture::OfFrame(app.ScreenSize).SavePng(options.Picture);
        window.Show(time);
    }
    app.Quitting.Raise();
}

} // namespace

int main(int count, char** arguments) {
    try {
        const Options options = Options::Read(count, arguments);
        MachineTime machineTime;
        EvenTime evenTime;
        if (options.WantsHelp)
            std::fputs(Options::Help, stdout);
        else
            Play(options, options.Offscreen ? evenTime : machineTime);
        return 0;
    } catch (const WrongOptionError& error) {
        std::fprintf(stderr, "%s. --help lists what there is.\n", error.what());
        return 2;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
