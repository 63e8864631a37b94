/*
 * Draws frames into renderbuffers of its own and copies the result to the window. With smooth
 * edges, a frame with solids goes into the multisampled sheet until EndSolids averages it into the
 * plain one, where the rest is drawn; CopyToWindow reads the plain sheet. Keep and Restore copy
 * colours and depth between the sheet with depth and a third one, whose edges wrap round, so a
 * moved view shifts a corner and not the pixels. Copying and making sheets change the bound frame,
 * hence the calls of Select.
 */
#include "engine/drawing/surfaces/frame_buffer.h"

#include "engine/drawing/surfaces/gl_context.h"

#include <epoxy/gl.h>
#include <glm/common.hpp>

namespace Engine {

namespace {

constexpr int SmoothSamples = 4; // every driver of OpenGL ES 3.0 has as many

GlObject MakeFrame() {
    GLuint id;
    glGenFramebuffers(1, &id);
    glBindFramebuffer(GL_FRAMEBUFFER, id);
    return {id, [](unsigned frame) { glDeleteFramebuffers(1, &frame); }};
}

// For the frame that was made last.
GlObject Attach(GLenum place, GLenum format, glm::ivec2 size, int samples) {
    GLuint id;
    glGenRenderbuffers(1, &id);
    glBindRenderbuffer(GL_RENDERBUFFER, id);
    // With 0 samples this gives ordinary storage, so that one call serves both kinds of sheet.
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, id);
    return {id, [](unsigned buffer) { glDeleteRenderbuffers(1, &buffer); }};
}

void Copy(GLuint from, GLuint to, glm::ivec2 size, glm::ivec2 corner) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    const glm::ivec2 end = corner + size;
    // The same call averages samples and places the picture in the window. From a source with
    // several samples, OpenGL ES demands equal formats and the same rectangle on both sides, so
    // such copies pass the corner 0, 0.
    glBlitFramebuffer(0, 0, size.x, size.y, corner.x, corner.y, end.x, end.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

} // namespace

// Frame is declared before Colors, so the new frame is already bound when the buffers are
// attached. It remains bound afterwards.
FrameBuffer::Sheet::Sheet(glm::ivec2 size, int samples, bool hasDepth)
    : Frame(MakeFrame()), Colors(Attach(GL_COLOR_ATTACHMENT0, GL_RGBA8, size, samples)) {
    if (hasDepth) Depth = Attach(GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8, size, samples);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

// Just one of the two sheets has a depth, the one that WithDepth picks. Keeping needs
// glCopyImageSubData, which belongs to OpenGL ES from 3.2 on; epoxy tells that version as 32.
FrameBuffer::FrameBuffer(glm::ivec2 size, bool isSmooth)
    : _size(size), _plain(size, 0, !isSmooth), _isOnSmooth(isSmooth), _canKeep(epoxy_gl_version() >= 32) {
    if (isSmooth) _smooth.emplace(size, SmoothSamples, true);
    _inUse = this;
    Select();
}

FrameBuffer::~FrameBuffer() {
    // A newer buffer may have taken the place before the old one goes.
    if (_inUse == this) _inUse = nullptr;
}

FrameBuffer& FrameBuffer::InUse() {
    GlContext::TakeBack();
    return *_inUse;
}

void FrameBuffer::Begin(bool hasSolids) {
    _isOnSmooth = hasSolids && _smooth;
    Select();
}

void FrameBuffer::EndSolids() {
    CopySamples();
    _isOnSmooth = false;
    Select();
}

void FrameBuffer::PrepareForSolids() {
    if (_smooth && !_trial) // a driver without a graphics card compiles a program for the first copy of samples
        Copy(_smooth->Frame.Id(), _trial.emplace(glm::ivec2(1), 0, false).Frame.Id(), {1, 1}, {0, 0});
    if (_canKeep) MakeRoomToKeep();
    Select();
}

void FrameBuffer::MakeRoomToKeep() {
    // The copy between renderbuffers needs equal numbers of samples on both sides.
    if (!_kept) _kept.emplace(_size, _smooth ? SmoothSamples : 0, true);
}

void FrameBuffer::Keep(const PixelArea& part) {
    MakeRoomToKeep();
    Select();
    CopyKept(Kept::Take, part);
    _hasKept = true;
}

void FrameBuffer::Restore(glm::ivec2 way) {
    // The remainder of a negative way is negative, so the size is added before the last one. With
    // a width of 100, a corner at 10 and a way of -30 this gives 80: what lay at the left edge now
    // appears at 30, as (30 + 80) % 100 is 10.
    _keptCorner = (_keptCorner + way % _size + _size) % _size;
    CopyKept(Kept::Give, {{0, 0}, _size});
}

void FrameBuffer::CopyKept(Kept direction, const PixelArea& part) const {
    struct Place {
        const Sheet& On;
        glm::ivec2 Corner;
    };
    const auto copy = [](const Place& from, const Place& to, glm::ivec2 size) {
        const auto copyOne = [&](const GlObject& source, const GlObject& target) {
            glCopyImageSubData(source.Id(), GL_RENDERBUFFER, 0, from.Corner.x, from.Corner.y, 0, target.Id(),
                GL_RENDERBUFFER, 0, to.Corner.x, to.Corner.y, 0, size.x, size.y, 1);
        };
        copyOne(from.On.Colors, to.On.Colors);
        copyOne(*from.On.Depth, *to.On.Depth);
    };
    const glm::ivec2 end = part.Corner + part.Size;
    glm::ivec2 size;
    // Splits the part where the kept picture wraps round, into four pieces at most if it is no
    // larger than the frame. With a width of 100 and the kept corner at 80, the first piece is 20
    // wide and goes with 80 to 99, the second is 80 wide and goes with 0 to 79.
    for (int y = part.Corner.y; y < end.y; y += size.y) {
        for (int x = part.Corner.x; x < end.x; x += size.x) {
            const Place frame{WithDepth(), {x, y}}, kept{*_kept, (frame.Corner + _keptCorner) % _size};
            size = glm::min(end - frame.Corner, _size - kept.Corner);
            direction == Kept::Take ? copy(frame, kept, size) : copy(kept, frame, size);
        }
    }
}

void FrameBuffer::CopySamples() const {
    if (_isOnSmooth) Copy(_smooth->Frame.Id(), _plain.Frame.Id(), _size, {0, 0});
}

// Works before EndSolids, too, as the samples are copied first. Afterwards the window is bound for
// drawing, so Select or Begin has to come before anything else is drawn into this buffer.
void FrameBuffer::CopyToWindow(glm::ivec2 corner) const {
    CopySamples();
    Copy(_plain.Frame.Id(), 0, _size, corner);
}

void FrameBuffer::Select() const { glBindFramebuffer(GL_FRAMEBUFFER, (_isOnSmooth ? *_smooth : _plain).Frame.Id()); }

} // namespace Engine
