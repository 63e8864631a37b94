#pragma once

#include <functional>
#include <future>

struct SDL_Window;

namespace Engine {

// A window's line to the graphics driver, with all that the driver keeps for us. Only one thread at a time can use it.
// That is the game's own, which may lend it to another while it has nothing to draw.
class GlContext {
public:
    explicit GlContext(SDL_Window& window);
    GlContext(const GlContext&) = delete;
    ~GlContext();

    // Returns at once. The work may use the driver, and nothing that the game changes meanwhile.
    void Lend(std::function<void()> work);
    bool IsBusy() const;

    // Waits for the end of that work. It comes first wherever the driver is called outside the drawing of a frame.
    static void TakeBack();

private:
    static inline thread_local GlContext* _lent = nullptr; // by this thread

    SDL_Window& _window;
    void* const _context;
    std::function<void()> _work;
    std::future<bool> _isDone;
};

} // namespace Engine
