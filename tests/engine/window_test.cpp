#include "engine/window.h"

#include "harness/manual_time.h"

#include <SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

void Send(SDL_WindowEventID change) {
    SDL_Event event = {};
    event.window = {.type = SDL_WINDOWEVENT, .event = static_cast<Uint8>(change)};
    SDL_PushEvent(&event);
}

} // namespace

TEST(Window, TellsTheLoopAndTheAppWhatHappensToIt) {
    ManualTime time;
    FrameLoop loop(time);
    App app;
    app.ScreenSize = {90, 160};
    Window window(app, loop, Screen::None);
    loop.Step();
    EXPECT_EQ(app.ScreenSize, glm::ivec2(90, 160));

    // The frame stands still until the window is back.
    std::vector<bool> notices;
    const Subscription paused = app.Paused.Subscribe([&](bool isPaused) { notices.push_back(isPaused); });
    Send(SDL_WINDOWEVENT_MINIMIZED);
    Send(SDL_WINDOWEVENT_MOVED);
    Send(SDL_WINDOWEVENT_RESTORED);
    loop.Step();
    EXPECT_THAT(notices, testing::ElementsAre(true, false));

    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 120, 200);
    loop.Step();
    EXPECT_EQ(app.ScreenSize, glm::ivec2(120, 200));

    // The player may also close it while it is minimised.
    Send(SDL_WINDOWEVENT_MINIMIZED);
    SDL_Event quit = {.type = SDL_QUIT};
    SDL_PushEvent(&quit);
    loop.Step();
    EXPECT_TRUE(loop.Finished());
}

TEST(Window, ShowsFramesAtTheRateOfTheApp) {
    ManualTime time;
    FrameLoop loop(time);
    App app;
    app.ScreenSize = {16, 16};
    Window window(app, loop, Screen::None);
    app.FrameRate = 30;
    for (int frame = 0; frame < 3; ++frame) {
        time.Sleep(0.01); // what the frame itself needs
        window.Show(time);
    }
    EXPECT_NEAR(time.Seconds(), 0.1, 1e-6);
    time.Sleep(0.5);
    window.Show(time);
    EXPECT_NEAR(time.Seconds(), 0.6, 1e-6); // a late frame waits for nothing, and the next ones do not hurry
}
