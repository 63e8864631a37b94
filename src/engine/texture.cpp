/*
 * Hands pictures and tables of numbers to OpenGL, but not before somebody needs them. A
 * constructor of Texture only stores a function; the first Id() runs it in the current context and
 * lets go of it, and of the pixels it held. A GrowingTexture begins as bare storage: Changed()
 * gathers the rows that are out of date, and its next Id() copies them from memory that it does
 * not own.
 */
#include "engine/texture.h"

#include <epoxy/gl.h>

#include <algorithm>

namespace Engine {

namespace {

// Makes a texture and selects it, so that the calls which follow fill it.
GlObject MakeTexture(GLint edge, GLint smaller) {
    GLuint id;
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller);
    return {id, [](unsigned texture) { glDeleteTextures(1, &texture); }};
}

} // namespace

// Colours that already hold their share of the whole: those of see-through points do not show at the edges.
static Picture Weighted(Picture picture) {
    for (int y = 0; y < picture.Size().y; ++y) {
        for (int x = 0; x < picture.Size().x; ++x) {
            Picture::Pixel& pixel = picture.At(x, y);
            // Rounds to the nearest step: 200 with an alpha of 128 gives (25600 + 127) / 255 =
            // 100. An alpha of 255 leaves the colour as it is, and 0 makes it black.
            for (int i = 0; i < 3; ++i) pixel[i] = static_cast<std::uint8_t>((pixel[i] * pixel[3] + 127) / 255);
        }
    }
    return picture;
}

Texture::Texture(Picture source, Kind kind)
    : _load([picture = Weighted(std::move(source)), kind] {
          GlObject texture = kind == Kind::Pattern ? MakeTexture(GL_REPEAT, GL_LINEAR)
                                                   : MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR_MIPMAP_LINEAR);
          const glm::ivec2 size = picture.Size();
          glTexImage2D(
              GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels().data());
          // Must go with the filter chosen above: a texture that is to be read through mipmaps
          // counts as incomplete without its smaller levels.
          if (kind == Kind::Image) glGenerateMipmap(GL_TEXTURE_2D);
          return texture;
      }) {}

Texture::Texture(glm::ivec2 size, std::vector<float> values)
    : _load([size, values = std::move(values)] {
          GlObject texture = MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR);
          glTexImage2D(GL_TEXTURE_2D, 0, GL_R16F, size.x, size.y, 0, GL_RED, GL_FLOAT, values.data());
          return texture;
      }) {}

unsigned Texture::Id() const {
    // The exchange empties _load, and the function it returns ends with this statement, so the
    // pixels are freed once they are uploaded.
    if (!_texture) _texture = std::exchange(_load, nullptr)();
    return _texture->Id();
}

// Keeps only the pointer to the points, one byte each and row by row, so they must stay in place
// for as long as Id() may read them.
GrowingTexture::GrowingTexture(glm::ivec2 size, const std::uint8_t* points)
    : Texture([size] {
          GlObject texture = MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR);
          glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, size.x, size.y, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
          return texture;
      }),
      _size(size),
      _points(points),
      _endChanged(size.y) {}

void GrowingTexture::Changed(int firstRow, int endRow) {
    // Equal ends mean that nothing is waiting. Without this case the zeros that Id() leaves would
    // pull in all rows from the top. Otherwise the range grows to hold both: 40 to 48 and then 10
    // to 20 make 10 to 48.
    const bool wasCurrent = _firstChanged == _endChanged;
    _firstChanged = wasCurrent ? firstRow : std::min(firstRow, _firstChanged);
    _endChanged = wasCurrent ? endRow : std::max(endRow, _endChanged);
}

unsigned GrowingTexture::Id() const {
    const unsigned id = Texture::Id();
    if (_firstChanged < _endChanged) {
        glBindTexture(GL_TEXTURE_2D, id);
        // Rows lie close together here, while OpenGL expects each to begin at a multiple of 4
        // bytes: it would step 8 bytes for a width of 5. The default comes back afterwards, for it
        // holds for all uploads.
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, _firstChanged, _size.x, _endChanged - _firstChanged, GL_RED,
            GL_UNSIGNED_BYTE, _points + std::size_t(_firstChanged) * _size.x);
        glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
        _firstChanged = _endChanged = 0;
    }
    return id;
}

} // namespace Engine
