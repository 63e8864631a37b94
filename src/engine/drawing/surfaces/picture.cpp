/*
 * Copies the bound frame into memory and saves pictures as PNG. OfFrame first copies into a frame
 * of its own with one sample for each pixel, since glReadPixels cannot read several, then turns
 * the rows round and makes all pixels opaque.
 */
#include "engine/drawing/surfaces/picture.h"

#include "base/error.h"
#include "engine/drawing/surfaces/gl_context.h"

#include <SDL_image.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <memory>
#include <string>

namespace Engine {

Picture Picture::OfFrame(glm::ivec2 size) {
    GlContext::TakeBack();
    // The frame may have several samples for each pixel; a copy of it has their mean.
    GLuint copy, pixels;
    GLint frame;
    // Remembered to be bound again at the end, for drawing and reading. The copy below takes its
    // pixels from the frame bound for reading, so the wanted one has to be bound there as well.
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &frame);
    glGenRenderbuffers(1, &pixels);
    glBindRenderbuffer(GL_RENDERBUFFER, pixels);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, size.x, size.y);
    glGenFramebuffers(1, &copy);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, copy);
    glFramebufferRenderbuffer(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, pixels);
    glDisable(GL_SCISSOR_TEST); // it would cut the copy, too
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, copy);
    Picture picture(size);
    // Pixels of four bytes leave no gaps at the ends of rows, so they fit the vector as they are.
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture._pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(frame));
    glDeleteFramebuffers(1, &copy);
    glDeleteRenderbuffers(1, &pixels);

    // With a height of 5, the rows 0 and 4 and the rows 1 and 3 change places, and row 2 stays.
    for (int y = 0; y < size.y / 2; ++y) // the driver begins at the bottom
        std::swap_ranges(&picture.At(0, y), &picture.At(0, y) + size.x, &picture.At(0, size.y - 1 - y));
    for (Pixel& pixel : picture._pixels) pixel[3] = 255; // a window is never see-through
    return picture;
}

void Picture::SavePng(const std::filesystem::path& file) const {
    auto* pixels = const_cast<Pixel*>(_pixels.data()); // only read
    // The surface borrows the pixels without copying them, so the picture has to outlive it. The
    // format names the order of the bytes, the same as in Pixel on every machine.
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(pixels, _size.x, _size.y, 32, 4 * _size.x, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0)
        throw Error("Cannot save the picture " + file.string() + ": " + SDL_GetError());
}

} // namespace Engine
