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

    // Returns at once. The work may use the driver, and nothing that the game changes meanwhile; it does not throw.
    // Where no other thread gets the context, the work is done when that is taken back.
    void Lend(std::function<void()> work);
    bool IsBusy() const;

    // Waits for the end of that work. It comes first wherever the driver is called outside the drawing of a frame.
    // Throws when the driver keeps the context back.
    static void TakeBack();
    static bool TryTakeBack(); // for destructors

private:
    static inline thread_local GlContext* _lent = nullptr; // by this thread

    SDL_Window& _window;
    void* const _context;
    std::function<void()> _work; // until it is done
    std::future<void> _borrower;
};

} // namespace Engine
