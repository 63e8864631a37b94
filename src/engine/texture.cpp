#include "engine/texture.h"

#include <epoxy/gl.h>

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

Texture::Texture(const Picture& picture, Kind kind)
    : _texture(kind == Kind::Pattern ? MakeTexture(GL_REPEAT, GL_LINEAR)
                                     : MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR_MIPMAP_LINEAR)) {
    const glm::ivec2 size = picture.Size();
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels().data());
    if (kind == Kind::Image) glGenerateMipmap(GL_TEXTURE_2D);
}

Texture::Texture(glm::ivec2 size, std::span<const float> values) : _texture(MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR)) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R16F, size.x, size.y, 0, GL_RED, GL_FLOAT, values.data());
}

} // namespace Engine
