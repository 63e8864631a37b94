#pragma once

#include "base/time/clock.h"
#include "base/time/frame_loop.h"
#include "engine/drawing/surfaces/frame_buffer.h"
#include "engine/drawing/surfaces/gl_context.h"
#include "engine/picture_area.h"

#include <memory>
#include <optional>
#include <string>

union SDL_Event;

namespace Engine {

class Touch;

enum class Screen {
    Real,   // the picture has its PictureArea in the window
    Memory, // frames look like real ones and are as large as App::ScreenSize says; no graphics card is needed
    None,   // the same, always with rough edges, for tests: quicker, and the driver leaks no memory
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
    // Without a size a real one is as high as the screen allows, and as wide as the picture can be.
    Window(FrameLoop& loop, Touch& touch, Screen screen, std::optional<glm::ivec2> size = {});
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    ~Window();

    // Brings the finished frame to the screen, and waits until the next one is due.
    void Show(ITimeSource& time);

    // Tells a player who has no terminal why the program ends, in a plain box of the system, and waits until that is
    // closed. For when no window is open any more; without a screen it does nothing.
    static void ShowLastWords(const std::string& reason);

private:
    struct FrameKind {
        glm::ivec2 Size;
        bool IsSmooth = false;

        bool operator==(const FrameKind&) const = default;
    };

    void TakeNotices();
    void Take(const SDL_Event& event);
    void SetHidden(bool hidden);
    FrameKind Measure();
    void Present(bool hurries);
    void CopyToScreen(const PictureArea& area) const;

    FrameLoop& _loop;
    Touch& _touch;
    const Screen _screen;
    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> _window;
    std::optional<GlContext> _context;
    PictureArea _area;
    FrameKind _frameKind;
    std::optional<FrameBuffer> _frame; // whoever has the context may use it
    Subscription _notices;
    bool _hidden = false, _hasFocus = true;
    double _nextFrame = 0;   // when it is due
    double _unseenUntil = 0; // while the game loads
    std::optional<double> _loadingSince;
};

} // namespace Engine
