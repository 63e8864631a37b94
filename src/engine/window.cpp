#include "engine/window.h"

#include "base/error.h"
#include "base/math/color.h"
#include "base/text/format.h"
#include "base/text/text.h"
#include "engine/app.h"
#include "engine/device/device.h"
#include "engine/input/touch.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <glm/common.hpp>

#include <algorithm>
#include <csignal>
#include <string_view>
#include <utility>

namespace Engine {

namespace {

constexpr glm::ivec2 SmallestWindow(270, 480); // the writing can still be read
constexpr int TitleRoom = 64;                  // for what the system puts around a window
constexpr Color Bars{0.075f, 0.129f, 0.161f, 1};

[[noreturn]] void Fail(std::string_view what) { throw Error(Text::Format("{0}: {1}", what, SDL_GetError())); }

glm::ivec2 HighestWindow() {
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return App::ScreenSize;
    const int height = room.h - TitleRoom;
    return PictureArea::In({std::min<int>(room.w, height * PictureArea::WidestShape), height}).Size;
}

// Neither a closed terminal nor a closed pipe may kill the game before its last save. The first ends it in good order,
// as SDL does with SIGTERM, unless the player has asked for it to go on. The second only silences the log.
void OutliveTheTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    std::signal(SIGPIPE, SIG_IGN);
}

// Unless somebody handles them, errors of X11 end the program at once: without its last save, and without a box for the
// player when there is no graphics driver.
void OutliveErrorsOfX11() {
    using Handler = int (*)(void* screen, void* error);
    using SetHandler = Handler (*)(Handler);
    void* const library = SDL_LoadObject("libX11.so.6");
    void* const set = library ? SDL_LoadFunction(library, "XSetErrorHandler") : nullptr;
    if (set) reinterpret_cast<SetHandler>(set)([](void*, void*) { return 0; });
}

void StartSdl(Screen screen) {
    if (screen == Screen::Real)
        OutliveErrorsOfX11();
    else
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    // By default SDL keeps the screen lit, and has the desktop drop its effects as if a game filled the whole screen.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) Fail("There is no screen");
    OutliveTheTerminal();
    // Where SDL finds no screen it may draw in memory unasked, and nobody could end the game.
    if (screen == Screen::Real && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
        throw Error("There is no screen");
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT); // of an earlier window

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0); // it only takes finished frames
    // Holds the driver until the program ends. Else every window would load it anew, and it leaks memory each time.
    if (SDL_GL_LoadLibrary(nullptr) != 0) Fail("There is no graphics driver with OpenGL ES 3.0");
    // For each function that is called for the first time, epoxy asks this library whether the context is its own. It
    // searches the disk for it every time, unless it is loaded. Where there is none, all goes as without this.
    SDL_LoadObject("libGL.so.1");
}

SDL_Window* OpenWindow(glm::ivec2 size) {
    SDL_Window* window = SDL_CreateWindow(Product::Name, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
        SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) Fail("The window cannot be opened");
    return window;
}

} // namespace

Window::Window(FrameLoop& loop, Touch& touch, Screen screen, std::optional<glm::ivec2> size)
    : _loop(loop), _touch(touch), _screen(screen), _window(nullptr, SDL_DestroyWindow) {
    StartSdl(screen);
    if (screen == Screen::Real) {
        _window.reset(OpenWindow(glm::max(size.value_or(HighestWindow()), SmallestWindow)));
        SDL_SetWindowMinimumSize(_window.get(), SmallestWindow.x, SmallestWindow.y);
    } else {
        if (size) App::ScreenSize = PictureArea::In(*size).Size;
        _window.reset(OpenWindow(App::ScreenSize));
    }
    _context.emplace(*_window);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);

    _frameKind = Measure();
    _notices = loop.At(FrameStep::Notices).Subscribe([this] { TakeNotices(); });
    // The frame's memory takes as long to get as the game takes to make its services.
    _context->Lend([this, kind = _frameKind] { _frame.emplace(kind.Size, kind.IsSmooth); });
}

Window::~Window() {
    GlContext::TryTakeBack();
    App::IsFrameSeen = true;
}

void Window::TakeNotices() {
    SDL_Event event;
    while (_hidden && !_loop.Finished() ? SDL_WaitEvent(&event) : SDL_PollEvent(&event)) Take(event);
    if (const FrameKind kind = Measure(); kind != _frameKind) {
        GlContext::TakeBack();
        _frameKind = kind;
        _frame.emplace(kind.Size, kind.IsSmooth);
    }
}

void Window::Take(const SDL_Event& event) {
    _touch.Take(event, _area);
    if (event.type == SDL_QUIT) _loop.Finish();
    if (event.type != SDL_WINDOWEVENT) return;
    switch (event.window.event) {
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN: return SetHidden(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN: return SetHidden(false);
    case SDL_WINDOWEVENT_FOCUS_LOST: _hasFocus = false; break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: _hasFocus = true; break;
    }
}

void Window::SetHidden(bool hidden) {
    _hidden = hidden;
    App::Paused.Raise(hidden);
    if (hidden) GlContext::TakeBack(); // the other thread might read the system's news while this one waits for them
}

Window::FrameKind Window::Measure() {
    if (_screen == Screen::Real) {
        glm::ivec2 pixels, points;
        SDL_GL_GetDrawableSize(_window.get(), &pixels.x, &pixels.y);
        SDL_GetWindowSize(_window.get(), &points.x, &points.y);
        _area = PictureArea::In(pixels);
        App::ScreenSize = _area.Size;
        App::PixelDensity = static_cast<float>(pixels.x) / points.x;
    } else {
        _area = PictureArea::Whole(App::ScreenSize);
    }
    return {_area.Size, App::SmoothEdges && _screen != Screen::None};
}

void Window::Show(ITimeSource& time) {
    constexpr double betweenPictures = 0.05, shortRest = 0.001; // seconds, in a hurry
    constexpr double longestHurry = 3;                          // then it waits for the network, or for the player
    constexpr int rateWithoutFocus = 30;                        // the player looks at something else
    if (!App::IsLoading)
        _loadingSince.reset();
    else if (!_loadingSince)
        _loadingSince = time.Seconds();
    const bool hurries = _loadingSince && time.Seconds() - *_loadingSince < longestHurry;
    if (App::IsFrameSeen) Present(hurries);
    const double now = time.Seconds();
    if (App::IsFrameSeen) _unseenUntil = now + betweenPictures;
    const bool isStillShowing = _screen == Screen::Real && _context->IsBusy(); // in memory all runs go alike
    App::IsFrameSeen = !hurries || (now >= _unseenUntil && !isStillShowing);
    const int rate = _hasFocus ? App::FrameRate : std::min(App::FrameRate, rateWithoutFocus);
    _nextFrame = hurries ? now + shortRest : std::max(_nextFrame + 1.0 / rate, now);
    time.Sleep(_nextFrame - now);
}

// In a hurry the game does not wait for the driver or the screen: the next frames are not drawn anyway.
void Window::Present(bool hurries) {
    GlContext::TakeBack();
    if (SDL_GL_GetSwapInterval() != App::VerticalSync) SDL_GL_SetSwapInterval(App::VerticalSync);
    if (!hurries) return CopyToScreen(_area);
    _context->Lend([this, area = _area] {
        CopyToScreen(area);
        _frame->PrepareForSolids();
    });
}

void Window::CopyToScreen(const PictureArea& area) const {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glClearColor(Bars.R, Bars.G, Bars.B, 1);
    if (area.Size != area.Window) glClear(GL_COLOR_BUFFER_BIT);
    _frame->CopyToWindow(area.Corner);
    SDL_GL_SwapWindow(_window.get());
    _frame->Select();
    glFinish(); // where no screen holds them up, frames would pile up in memory
}

void Window::ShowLastWords(const std::string& reason) {
    SDL_Quit(); // gives the signals back, so that they end the program while the box waits
    const std::string lines = Text::Replace(reason, ": ", ":\n"); // the box breaks none itself
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, Product::Name, lines.c_str(), nullptr);
}

} // namespace Engine
