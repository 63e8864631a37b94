/*
 * Opens a window without a visible screen and checks what it does with frames, time, events and
 * the graphics context. Most tests either draw with real driver calls and read the pixels back, or
 * push events and step the loop, which takes them from the queue of SDL. Time stands still unless
 * a test or the window sleeps, so frame rates can be measured exactly. Screen size, loading flag
 * and frame rate are static, and tests that change them put them back.
 */
#include "base/error.h"
#include "base/files/files.h"
#include "engine/app.h"
#include "engine/drawing/surfaces/picture.h"
#include "engine/drawing/surfaces/shader.h"
#include "engine/drawing/surfaces/texture.h"
#include "engine/input/touch.h"
#include "engine/window.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_folder.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <gmock/gmock.h>

#include <atomic>
#include <csignal>
#include <future>
#include <thread>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class WindowTest : public testing::Test {
protected:
    WindowTest() { GlContext::TakeBack(); } // tests call the driver themselves
    ~WindowTest() override { App::ScreenSize = _usualSize; }

    // Goes through the queue of SDL, so it takes effect with the next step of the loop and with
    // the window's own picture area. Tests that need another area call _touch.Take instead.
    static void Send(SDL_Event event) { SDL_PushEvent(&event); }
    static void Send(SDL_WindowEventID change) {
        SDL_Event event = {.type = SDL_WINDOWEVENT};
        event.window.event = static_cast<Uint8>(change);
        Send(event);
    }

    // Declared first, so the small size is in force before the window is built.
    const glm::ivec2 _usualSize = std::exchange(App::ScreenSize, {90, 160});
    ManualTime _time;
    FrameLoop _loop{_time};
    Touch _touch{_loop};
    Window _window{_loop, _touch, Screen::None};
};

TEST(PictureArea, KeepsAPhonesShapeInTheMiddleOfTheWindow) {
    // The shape may lie between 540 by 960 and 540 by 1170, and bars fill the rest. At 1920 by
    // 1080 the width is 1080 * 540 / 960 = 607.5, rounded to 608, which leaves 656 on each side.
    // At 360 by 1000 the height is 360 * 1170 / 540 = 780, with 110 below and above. An empty
    // window still gives one pixel.
    const struct {
        glm::ivec2 Window, Corner, Size;
    } cases[] = {
        {{540, 960}, {0, 0}, {540, 960}},
        {{540, 1170}, {0, 0}, {540, 1170}},
        {{571, 1016}, {0, 0}, {571, 1016}},
        {{1920, 1080}, {656, 0}, {608, 1080}},
        {{360, 1000}, {0, 110}, {360, 780}},
        {{0, 0}, {0, 0}, {1, 1}},
    };
    for (const auto& [window, corner, size] : cases) {
        EXPECT_EQ(PictureArea::In(window).Corner, corner) << window.x;
        EXPECT_EQ(PictureArea::In(window).Size, size) << window.x;
    }
}

TEST_F(WindowTest, HurriesWhileTheGameLoadsButGoesOnShowingIt) {
    App::IsLoading = true;
    const double start = _time.Seconds();
    int frames = 0, seen = 0;
    for (; _time.Seconds() - start < 1; ++frames) {
        // Read before Show, as the flag is about the frame that is now being made. About 20 seen
        // frames in a second mean one every 0.05 seconds, while the others pass almost without
        // waiting.
        seen += App::IsFrameSeen;
        _window.Show(_time);
    }
    EXPECT_GT(frames, 500);
    EXPECT_NEAR(seen, 20, 2);

    _time.Sleep(3); // a question stands on the loading screen
    // After a gap of three seconds frames are no longer skipped: three in a row are seen.
    for (int i = 0; i < 3; ++i) {
        _window.Show(_time);
        EXPECT_TRUE(App::IsFrameSeen);
    }
    App::IsLoading = false;
}

TEST_F(WindowTest, PlayersSeeTheFrameAndNoBlackWindow) {
    glClearColor(0, 1, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    _window.Show(_time);
    // Framebuffer 0 is the window's own. Without this the check would read the buffer that the
    // game draws into, which is green anyway.
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    EXPECT_THAT(Picture::OfFrame(App::ScreenSize).At(45, 80), ElementsAre(0, 255, 0, 255));
}

TEST_F(WindowTest, APictureShownWhileTheGameLoadsStaysAsItIs) {
    App::IsLoading = true;
    glClearColor(0, 1, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    _window.Show(_time);
    App::IsLoading = false;
    EXPECT_THAT(Picture::OfFrame(App::ScreenSize).At(0, 159), ElementsAre(0, 255, 0, 255));
    EXPECT_FALSE(FrameBuffer::InUse().HasKept());

    const LogLines errors;
    glEnable(GL_ONE);
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("glEnable"))) << "faults are told again";
}

TEST_F(WindowTest, WhatIsFreedWhileTheContextIsLentWaitsForIt) {
    GLuint id;
    glGenBuffers(1, &id);
    // A name from glGenBuffers becomes a buffer only when it is first bound. Without this
    // glIsBuffer would be false from the start and the last check would prove nothing.
    glBindBuffer(GL_ARRAY_BUFFER, id);
    {
        // Destroyed at the end of the block, while the context is still lent and this thread
        // cannot call the driver. The deletion has to wait until the context is taken back.
        const GlObject buffer(id, [](unsigned own) { glDeleteBuffers(1, &own); });
        App::IsLoading = true;
        _window.Show(_time);
        App::IsLoading = false;
    }
    GlContext::TakeBack();
    EXPECT_FALSE(glIsBuffer(id));
}

TEST_F(WindowTest, AContextThatDoesNotComeBackIsAnError) {
    // Remembered because the context made below becomes current in place of the usual one, which
    // the window needs again at the end.
    SDL_Window* const window = SDL_GL_GetCurrentWindow();
    const SDL_GLContext usual = SDL_GL_GetCurrentContext();
    {
        GlContext context(*window);
        const SDL_GLContext own = SDL_GL_GetCurrentContext();
        // Lent for work that does nothing. Once it is no longer busy, no thread holds the context
        // and the thief can take it.
        context.Lend([] {});
        while (context.IsBusy()) std::this_thread::yield();
        // The first promise tells that the thief holds the context, the second lets it go. Without
        // them the checks could run too early or too late.
        std::promise<void> taken, checked;
        std::jthread thief([&] {
            SDL_GL_MakeCurrent(window, own);
            taken.set_value();
            checked.get_future().wait();
            // A context stays current in its thread until it is released, and no other thread can
            // take it before that.
            SDL_GL_MakeCurrent(window, nullptr);
            // Frees what SDL keeps for this thread, since the thread was not made by SDL.
            SDL_TLSCleanup();
        });
        taken.get_future().wait();
        EXPECT_FALSE(GlContext::TryTakeBack());
        EXPECT_THROW(_window.Show(_time), Error) << "or the window would stay black";
        checked.set_value();
        // Only after the join is the context surely released, so the next attempt must succeed.
        thief.join();
        EXPECT_TRUE(GlContext::TryTakeBack());
    }
    SDL_GL_MakeCurrent(window, usual);
}

TEST(SmoothEdges, ComeAndGoWhileTheGameRuns) {
    ManualFrames frames;
    Touch touch(frames.Loop);
    const Window window(frames.Loop, touch, Screen::Memory);
    for (const bool isSmooth : {false, true}) {
        App::SmoothEdges = isSmooth;
        // The setting takes effect with a frame, so one has to run before the driver is asked.
        frames.Run();
        GLint samples;
        glGetIntegerv(GL_SAMPLES, &samples);
        EXPECT_EQ(samples > 1, isSmooth);
    }
}

TEST(SmoothEdges, WhatFollowsTheSolidsIsDrawnOverTheirMean) {
    ManualFrames frames;
    Touch touch(frames.Loop);
    const Window window(frames.Loop, touch, Screen::Memory);
    FrameBuffer::InUse().Begin(true);
    glClearColor(1, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    // From here the bound buffer has no samples of its own, yet already holds the red drawn
    // before. The driver reports 0 or 1 for such a buffer.
    FrameBuffer::InUse().EndSolids();
    GLint samples;
    glGetIntegerv(GL_SAMPLES, &samples);
    EXPECT_LE(samples, 1);
    EXPECT_EQ(Picture::OfFrame(App::ScreenSize).At(5, 5), (Picture::Pixel{255, 0, 0, 255}));
}

TEST_F(WindowTest, FingersBeginInThePictureAndMayLeaveIt) {
    SDL_Event press = {.type = SDL_MOUSEBUTTONDOWN}, move = {.type = SDL_MOUSEMOTION}, touch = {.type = SDL_FINGERDOWN};
    press.button.button = SDL_BUTTON_LEFT;
    // The picture is 90 wide in a window of 290, which leaves bars of 100 on both sides.
    const PictureArea wide = PictureArea::In({290, 160});
    // Both events are still at x = 0, on the left bar, and so begin no finger.
    for (const SDL_Event& onBar : {press, touch}) _touch.Take(onBar, wide);
    _loop.Step();
    EXPECT_TRUE(Touch::Fingers().empty());

    // 110 less the bar of 100 is pixel 10, whose centre is 10.5. The touch in the middle of the
    // window is at 145, so at 45 in the picture.
    press.button.x = 110;
    touch.tfinger.x = touch.tfinger.y = 0.5f;
    for (const SDL_Event& event : {press, touch}) _touch.Take(event, wide);
    _loop.Step();
    ASSERT_EQ(Touch::Fingers().size(), 2u);
    EXPECT_EQ(Touch::Fingers()[0].Position, Vec2(10.5f, 159.5f));
    EXPECT_EQ(Touch::Fingers()[1].Position, Vec2(45, 80));

    Send(move); // this window has no bars
    _loop.Step();
    EXPECT_EQ(Touch::Fingers()[0].Position, Vec2(0.5f, 159.5f));
    // The same move, measured in the wide window: 0 - 100 + 0.5 = -99.5. A finger that is already
    // down is followed out of the picture.
    _touch.Take(move, wide);
    _loop.Step();
    EXPECT_EQ(Touch::Fingers()[0].Position, Vec2(-99.5f, 159.5f));
}

TEST_F(WindowTest, HoldsTheFrameWhileItIsMinimised) {
    // A step before subscribing, so the notices hold only what the events below cause.
    _loop.Step();
    std::vector<bool> notices;
    const Subscription paused = App::Paused.Subscribe([&](bool isPaused) { notices.push_back(isPaused); });
    // All three are queued before the step, which would otherwise wait for a restore that never
    // comes. The pause and its end are told within that one step.
    Send(SDL_WINDOWEVENT_MINIMIZED);
    Send(SDL_WINDOWEVENT_MOVED);
    Send(SDL_WINDOWEVENT_RESTORED);
    _loop.Step();
    EXPECT_THAT(notices, ElementsAre(true, false));

    Send(SDL_WINDOWEVENT_MINIMIZED);
    // Quitting ends the wait too, or a minimised game could not be closed.
    Send({.type = SDL_QUIT});
    _loop.Step();
    EXPECT_TRUE(_loop.Finished());
}

TEST_F(WindowTest, NoFrameRunsUntilItIsFetchedBack) {
    std::atomic<bool> isBack = false;
    // Would fail if a frame began while the window is still minimised.
    const Subscription input = _loop.At(FrameStep::Input).Subscribe([&] { EXPECT_TRUE(isBack); });
    Send(SDL_WINDOWEVENT_MINIMIZED);
    // The step below blocks this thread, so the restore has to come from another. isBack is set
    // before the event is sent, so a frame that the restore wakes finds it true.
    const std::jthread player([&] {
        Send(SDL_WINDOWEVENT_MOVED); // other news wake no frame
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        isBack = true;
        Send(SDL_WINDOWEVENT_RESTORED);
    });
    _loop.Step();
    EXPECT_TRUE(isBack);
}

// Killed by either, the game would go without its last save.
TEST_F(WindowTest, AClosedTerminalEndsTheFramesAndAClosedPipeNothing) {
    std::raise(SIGPIPE);
    _loop.Step();
    EXPECT_FALSE(_loop.Finished());
    // The signal is handled before raise returns, but the loop finishes only with its next step.
    std::raise(SIGHUP);
    _loop.Step();
    EXPECT_TRUE(_loop.Finished());
}

TEST_F(WindowTest, ShowsFramesAtAnEvenRate) {
    App::FrameRate = 30;
    // Sets the beat from which the next frames are counted.
    _window.Show(_time);
    const double start = _time.Seconds();
    for (const double work : {0.01, 0.02, 0.5, 0.01}) { // after the late one the next does not hurry
        _time.Sleep(work);
        _window.Show(_time);
    }
    App::FrameRate = 60;
    // The first two and the last frame each fill up to 1/30 of a second. The one of 0.5 seconds is
    // shown at once and starts a new beat, so its delay is not made up for.
    EXPECT_NEAR(_time.Seconds() - start, 3.0 / 30 + 0.5, 1e-6);

    // Without the focus the rate falls to 30, and with it returns to 60.
    for (const auto& [change, rate] :
        {std::pair(SDL_WINDOWEVENT_FOCUS_LOST, 30), std::pair(SDL_WINDOWEVENT_FOCUS_GAINED, 60)}) {
        Send(change);
        _loop.Step();
        // Brings the time onto the beat, so that the next Show takes exactly one frame.
        _window.Show(_time);
        const double shown = _time.Seconds();
        _window.Show(_time);
        EXPECT_NEAR(_time.Seconds() - shown, 1.0 / rate, 1e-6);
    }
}

TEST_F(WindowTest, PicturesOfTheFrameBeginAtItsTop) {
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);
    // OpenGL counts rows from the bottom, so row 159 is the top one. The scissor also limits
    // glClear, which therefore colours just this pixel.
    glScissor(0, 159, 1, 1);
    glClearColor(1, 0.5f, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    const Picture picture = Picture::OfFrame(App::ScreenSize);
    // Half of 255 may round either way. The alpha was cleared to 0 but reads as 255, so pictures
    // of the frame are opaque.
    EXPECT_THAT(picture.At(0, 0), ElementsAre(255, testing::AnyOf(127, 128), 0, 255));
    EXPECT_THAT(picture.At(0, 159), ElementsAre(0, 0, 0, 255));
}

TEST_F(WindowTest, ImagesThatMoveAheadInPiecesArriveWhole) {
    constexpr glm::ivec2 size(600, 300); // three pieces
    const auto draw = [=] {
        Picture picture(size);
        for (int y = 0; y < size.y; ++y)
            for (int x = 0; x < size.x; ++x) picture.At(x, y) = {Uint8(x), Uint8(y), Uint8(x / 256 + y / 256 * 4), 255};
        return picture;
    };
    GLuint frame;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    // No piece, some of them, and more than there are. Whatever has not moved ahead must be there
    // when Id is asked for.
    for (const int pieces : {0, 2, 9}) {
        const Texture image(draw, std::launch::async);
        std::this_thread::sleep_for(std::chrono::milliseconds(50)); // until it is drawn, most likely
        for (int i = 0; i < pieces; ++i) Texture::MoveAhead();
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, image.Id(), 0);
        const Picture arrived = Picture::OfFrame(size), drawn = draw();
        // The first row of the image lies at the bottom in OpenGL, while OfFrame starts at the
        // top, so the rows are compared in reverse.
        for (int y = 0; y < size.y; ++y) ASSERT_EQ(arrived.At(500, size.y - 1 - y), drawn.At(500, y)) << pieces << y;
    }
    glDeleteFramebuffers(1, &frame);
}

TEST_F(WindowTest, FaultsOfDrawingAreTold) {
    const LogLines errors;
    glEnable(GL_ONE); // which is nothing to enable
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("glEnable")));

    const TestFolder folder;
    // The second line uses a name that is not declared, so compiling fails there. The error must
    // count lines as the file does, whatever is put before its text.
    Files::Write(folder / "foggy.glsl", "void main() {\n    fog = 1.0;\n}\n");
    try {
        Shader({"foggy", folder / "foggy.glsl"});
        FAIL();
    } catch (const FormatError& error) {
        EXPECT_THAT(error.what(), HasSubstr("'foggy'"));
        EXPECT_THAT(error.what(), HasSubstr("0:2")); // the line
    }
}

} // namespace
