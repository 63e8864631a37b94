/*
 * Copies triangles into OpenGL buffers once and draws them from there. The vertex array remembers
 * the index buffer and where each input of a vertex lies, so Draw binds nothing else.
 */
#include "engine/mesh.h"

#include <epoxy/gl.h>

#include <cstddef>
#include <span>

namespace Engine {

namespace {

GlObject MakeLayout() {
    GLuint id;
    glGenVertexArrays(1, &id);
    // Stays bound on purpose: the index buffer and the inputs that follow are recorded in it. Mesh
    // therefore has to make its layout before its buffers, and the order of its members sees to
    // that.
    glBindVertexArray(id);
    return {id, [](unsigned layout) { glDeleteVertexArrays(1, &layout); }};
}

GlObject MakeBuffer(GLenum kind, std::span<const std::byte> data) {
    GLuint id;
    glGenBuffers(1, &id);
    glBindBuffer(kind, id);
    glBufferData(kind, static_cast<GLsizeiptr>(data.size()), data.data(), GL_STATIC_DRAW);
    return {id, [](unsigned buffer) { glDeleteBuffers(1, &buffer); }};
}

void DescribeInput(GLuint place, GLint count, GLenum type, std::size_t offset) {
    // Bytes reach the shader as fractions, 255 as 1.0; floats go through unchanged.
    const bool fromZeroToOne = type == GL_UNSIGNED_BYTE;
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, type, fromZeroToOne, sizeof(Vertex), reinterpret_cast<const void*>(offset));
}

} // namespace

Mesh::Mesh(const Triangles& triangles)
    : _layout(MakeLayout()),
      _vertices(MakeBuffer(GL_ARRAY_BUFFER, std::as_bytes(std::span(triangles.Vertices)))),
      _indices(MakeBuffer(GL_ELEMENT_ARRAY_BUFFER, std::as_bytes(std::span(triangles.Indices)))),
      _count(static_cast<int>(triangles.Indices.size())) {
    DescribeInput(0, 3, GL_FLOAT, offsetof(Vertex, Position));
    DescribeInput(1, 3, GL_FLOAT, offsetof(Vertex, Normal));
    DescribeInput(2, 2, GL_FLOAT, offsetof(Vertex, Uv));
    DescribeInput(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, Color));
}

void Mesh::Draw() const {
    glBindVertexArray(_layout.Id());
    glDrawElements(GL_TRIANGLES, _count, GL_UNSIGNED_INT, nullptr);
}

} // namespace Engine
