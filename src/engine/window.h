#pragma once

#include "base/time/clock.h"
#include "base/time/frame_loop.h"

#include <memory>

struct SDL_Window;
union SDL_Event;

namespace Engine {

class Touch;

enum class Screen {
    Real,
    Memory, // frames look like real ones, but nobody sees them; no graphics card is needed
    None,   // the same with rough edges, for tests: quicker, and the driver leaks no memory
};

// The window with its drawing context. At the start of each frame it tells App what has happened to it, and ends the
// loop when the player closes it; while it is minimised the frame stands still.
//
//     Window window(loop, touch, Screen::Real);
//     while (!loop.Finished()) {
//         loop.Step();
//         window.Show(time);
//     }
//
// Shaders, textures and meshes live in its context, so they end before it does.
class Window {
public:
    // As large as App::ScreenSize says, or less where the screen is smaller.
    Window(FrameLoop& loop, Touch& touch, Screen screen);
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // Brings the finished frame to the screen, and waits until the next one is due.
    void Show(ITimeSource& time);

private:
    void TakeNotices();
    void Take(const SDL_Event& event);
    void SetHidden(bool hidden);
    void Measure();

    FrameLoop& _loop;
    Touch& _touch;
    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> _window;
    std::unique_ptr<void, void (*)(void*)> _context;
    Subscription _notices;
    bool _hidden = false;
    double _nextFrame = 0; // when it is due
};

} // namespace Engine
