/*
 * Passes one OpenGL ES context between the thread that owns it and a task that borrows it. Lend
 * gives the context up and starts the work; TryTakeBack waits for the task, makes the context
 * current again and does the work itself if the task could not. What is lent is noted for each
 * thread, so inside the task TakeBack finds nothing lent and returns at once.
 */
#include "engine/drawing/surfaces/gl_context.h"

#include "base/error.h"
#include "base/log.h"
#include "base/text/format.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <chrono>
#include <utility>

namespace Engine {

namespace {

void GLAPIENTRY LogFault(GLenum, GLenum type, GLuint, GLenum, GLsizei, const GLchar* text, const void*) {
    if (type == GL_DEBUG_TYPE_ERROR_KHR) Log::Error("Drawing: {0}", text);
}

// Only the game's own thread may write to the log.
void SetFaultsLogged(bool areLogged) {
    if (epoxy_has_gl_extension("GL_KHR_debug")) glDebugMessageCallbackKHR(areLogged ? LogFault : nullptr, nullptr);
}

} // namespace

GlContext::GlContext(SDL_Window& window) : _window(window), _context(SDL_GL_CreateContext(&window)) {
    if (!_context) throw Error(Text::Format("There is no OpenGL ES 3.0: {0}", SDL_GetError()));
    if (epoxy_has_gl_extension("GL_KHR_debug")) {
        glEnable(GL_DEBUG_OUTPUT_KHR);
        glEnable(GL_DEBUG_OUTPUT_SYNCHRONOUS_KHR); // or a thread of the driver may tell the faults
    }
    SetFaultsLogged(true);
}

GlContext::~GlContext() {
    // If the driver refuses, the note has to go nonetheless, or it would point to a context that
    // is gone.
    if (!TryTakeBack()) _lent = nullptr;
    SDL_GL_DeleteContext(_context);
}

void GlContext::Lend(std::function<void()> work) {
    TakeBack();
    SetFaultsLogged(false);
    SDL_GL_MakeCurrent(&_window, nullptr);
    _work = std::move(work);
    // Where the work is deferred instead of getting a thread, the get() in TryTakeBack runs it on
    // the calling thread. An exception from the work would end the program.
    _borrower = std::async(std::launch::async | std::launch::deferred, [this]() noexcept {
        if (SDL_GL_MakeCurrent(&_window, _context) == 0) {
            std::exchange(_work, nullptr)();
            SDL_GL_MakeCurrent(&_window, nullptr);
        }
        SDL_TLSCleanup(); // what SDL notes about a thread, it frees only for those that it has started
    });
    _lent = this;
}

bool GlContext::IsBusy() const {
    // Deferred work reports another status than a timeout, so it does not count as busy.
    return _borrower.valid() && _borrower.wait_for(std::chrono::seconds(0)) == std::future_status::timeout;
}

void GlContext::TakeBack() {
    if (!TryTakeBack()) throw Error(Text::Format("The graphics driver has stopped drawing: {0}", SDL_GetError()));
}

bool GlContext::TryTakeBack() {
    if (!_lent) return true;
    GlContext& lent = *_lent;
    // get() leaves the future invalid, so another try after a failure below does not wait again.
    if (lent._borrower.valid()) lent._borrower.get();
    if (SDL_GL_MakeCurrent(&lent._window, lent._context) != 0) return false;
    // Cleared before the work is done here, so that a TakeBack within it returns at once.
    _lent = nullptr;
    SetFaultsLogged(true);
    if (lent._work) std::exchange(lent._work, nullptr)();
    return true;
}

} // namespace Engine
