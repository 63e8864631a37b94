#include "engine/window.h"

#include "base/error.h"
#include "base/log.h"
#include "base/text/format.h"
#include "engine/app.h"
#include "engine/input/touch.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <string_view>

namespace Engine {

namespace {

// A window's frame and the system's bars need some room too.
constexpr float LargestPart = 0.9f;

[[noreturn]] void Fail(std::string_view what) { throw Error(Text::Format("{0}: {1}", what, SDL_GetError())); }

glm::ivec2 FittingSize(glm::ivec2 size) {
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return size;
    const float scale = std::min({1.f, LargestPart * room.w / size.x, LargestPart * room.h / size.y});
    return glm::ivec2(glm::vec2(size) * scale);
}

void StartSdl(Screen screen) {
    if (screen != Screen::Real) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (SDL_Init(SDL_INIT_VIDEO) != 0) Fail("There is no screen");
    // Where SDL finds no screen it may draw in memory unasked, and nobody could end the game.
    if (screen == Screen::Real && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
        throw Error("There is no screen");
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT); // of an earlier window

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    // Holds the driver until the program ends. Else every window would load it anew, and it leaks memory each time.
    if (SDL_GL_LoadLibrary(nullptr) != 0) Fail("There is no OpenGL ES");
}

SDL_Window* OpenWindow(glm::ivec2 size, bool smooth) {
    for (const int samples : {smooth ? 4 : 0, 0}) { // not every driver has smooth edges
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        SDL_Window* window = SDL_CreateWindow("Driftmill", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x,
            size.y, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (window) return window;
    }
    Fail("The window does not open");
}

void GLAPIENTRY LogFault(GLenum, GLenum type, GLuint, GLenum, GLsizei, const GLchar* text, const void*) {
    if (type == GL_DEBUG_TYPE_ERROR_KHR) Log::Error("Drawing: {0}", text);
}

} // namespace

Window::Window(FrameLoop& loop, Touch& touch, Screen screen)
    : _loop(loop), _touch(touch), _window(nullptr, SDL_DestroyWindow), _context(nullptr, SDL_GL_DeleteContext) {
    StartSdl(screen);
    _window.reset(
        OpenWindow(screen == Screen::Real ? FittingSize(App::ScreenSize) : App::ScreenSize, screen != Screen::None));
    _context.reset(SDL_GL_CreateContext(_window.get()));
    if (!_context) Fail("There is no OpenGL ES 3.0");

    if (epoxy_has_gl_extension("GL_KHR_debug")) {
        glEnable(GL_DEBUG_OUTPUT_KHR);
        glDebugMessageCallbackKHR(LogFault, nullptr);
    }
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);

    Measure();
    _notices = loop.At(FrameStep::Notices).Subscribe([this] { TakeNotices(); });
}

void Window::TakeNotices() {
    SDL_Event event;
    while (_hidden && !_loop.Finished() ? SDL_WaitEvent(&event) : SDL_PollEvent(&event)) Take(event);
    Measure();
}

void Window::Take(const SDL_Event& event) {
    _touch.Take(event);
    if (event.type == SDL_QUIT) _loop.Finish();
    if (event.type != SDL_WINDOWEVENT) return;
    switch (event.window.event) {
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN: return SetHidden(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN: return SetHidden(false);
    }
}

void Window::SetHidden(bool hidden) {
    _hidden = hidden;
    App::Paused.Raise(hidden);
}

void Window::Measure() {
    glm::ivec2 pixels, points;
    SDL_GL_GetDrawableSize(_window.get(), &pixels.x, &pixels.y);
    SDL_GetWindowSize(_window.get(), &points.x, &points.y);
    App::ScreenSize = pixels;
    App::PixelDensity = static_cast<float>(pixels.x) / points.x;
}

void Window::Show(ITimeSource& time) {
    if (SDL_GL_GetSwapInterval() != App::VerticalSync) SDL_GL_SetSwapInterval(App::VerticalSync);
    SDL_GL_SwapWindow(_window.get());
    glFinish(); // where no screen holds them up, frames would pile up in memory
    const double now = time.Seconds();
    _nextFrame = std::max(_nextFrame + 1.0 / App::FrameRate, now);
    time.Sleep(_nextFrame - now);
}

} // namespace Engine
