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
    if (epoxy_has_gl_extension("GL_KHR_debug")) glEnable(GL_DEBUG_OUTPUT_KHR);
    SetFaultsLogged(true);
}

GlContext::~GlContext() {
    TakeBack();
    SDL_GL_DeleteContext(_context);
}

void GlContext::Lend(std::function<void()> work) {
    TakeBack();
    SetFaultsLogged(false);
    SDL_GL_MakeCurrent(&_window, nullptr);
    _work = std::move(work);
    _isDone = std::async(std::launch::async | std::launch::deferred, [this] {
        if (SDL_GL_MakeCurrent(&_window, _context) != 0) return false;
        _work();
        SDL_GL_MakeCurrent(&_window, nullptr);
        return true;
    });
    _lent = this;
}

bool GlContext::IsBusy() const {
    return _isDone.valid() && _isDone.wait_for(std::chrono::seconds(0)) == std::future_status::timeout;
}

void GlContext::TakeBack() {
    GlContext* const lent = std::exchange(_lent, nullptr);
    if (!lent) return;
    const bool isDone = lent->_isDone.get();
    SDL_GL_MakeCurrent(&lent->_window, lent->_context);
    SetFaultsLogged(true);
    if (!isDone) lent->_work(); // the driver has refused the other thread
}

} // namespace Engine
