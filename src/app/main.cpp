#include "app/options.h"
#include "app/types.h"
#include "engine/app.h"
#include "engine/drawing.h"
#include "engine/scenes.h"
#include "engine/touch.h"
#include "engine/window.h"

#include <cstdio>

using namespace Client;
using namespace Engine;

namespace {

// Time that passes only while the program waits for the next frame, and then at once.
class EvenTime : public MachineTime {
public:
    double Seconds() override { return _seconds; }
    void Sleep(double seconds) override { _seconds += seconds; }

private:
    double _seconds = 0;
};

// The water off Pebble Quay
void PaintSea() {
    constexpr const char *deep = "#1F6F8B", *middle = "#2E93A6", *shallow = "#7CCFC4", *foam = "#F3FBF6";
    const std::pair<const char*, const char*> colors[] = {{"ColorMain", deep}, {"ColorMainMasked", middle},
        {"FadeColor", middle}, {"FadeColorMasked", shallow}, {"FoamColor", foam}, {"FoamColorMasked", foam},
        {"OnWaterFoamColor", middle}, {"OnWaterFoamColorMasked", shallow}};
    for (const auto& [name, color] : colors) Shader::SetForAll(name, ToLight(*Color::Parse(color)));
}

Task<> LoadScene(std::string name) {
    co_await Scenes::Load(name, LoadMode::Single);
    Scenes::Wake();
}

Task<> LoadIsland() {
    co_await Scenes::Load("Shore_1", LoadMode::Single);
    co_await Scenes::Load("Works_1", LoadMode::Additive);
    Scenes::Wake();
}

void Play(const Options& options, ITimeSource& time) {
    if (options.Size) App::ScreenSize = *options.Size;
    FrameLoop loop(time);
    Touch touch(loop);
    Window window(loop, touch, options.Offscreen ? Screen::Memory : Screen::Real);
    const Drawing drawing(loop);
    TypeRegistry types;
    DescribeTypes(types);
    const Scenes scenes(loop, types);
    PaintSea();
    if (std::getenv("SCENE"))
        LoadScene(std::getenv("SCENE")).Forget();
    else
        LoadIsland().Forget();

    while (!loop.Finished()) {
        loop.Step();
        if (Clock::Frame() == options.Frames) loop.Finish();
        if (loop.Finished() && !options.Picture.empty()) Picture::OfFrame(App::ScreenSize).SavePng(options.Picture);
        window.Show(time);
    }
    App::Quitting.Raise();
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
