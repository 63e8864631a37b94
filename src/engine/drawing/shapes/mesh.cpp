/*
 * Keeps triangles in main memory, copies them to OpenGL buffers at the first Draw and draws them
 * in many places with one call. Creating a mesh touches no OpenGL, but Draw needs a current
 * context. Change hands out the triangles and marks them, and the next Draw copies them again.
 * Append and Between work on plain triangles and vertices, before any of this.
 */
#include "engine/drawing/shapes/mesh.h"

#include <epoxy/gl.h>
#include <glm/matrix.hpp>

#include <cmath>
#include <cstddef>

namespace Engine {

namespace {

// Leaves the new layout bound, so that the index buffer and the inputs set up next are recorded in
// it.
GlObject MakeLayout() {
    GLuint id;
    glGenVertexArrays(1, &id);
    glBindVertexArray(id);
    return {id, [](unsigned layout) { glDeleteVertexArrays(1, &layout); }};
}

// Leaves the buffer bound, since Fill and Describe work on whichever is bound.
GlObject MakeBuffer(GLenum kind) {
    GLuint id;
    glGenBuffers(1, &id);
    glBindBuffer(kind, id);
    return {id, [](unsigned buffer) { glDeleteBuffers(1, &buffer); }};
}

template <class T> void Fill(GLenum kind, std::span<const T> data, GLenum use) {
    glBufferData(kind, static_cast<GLsizeiptr>(data.size_bytes()), data.data(), use);
}

// What the shaders read of each element in the buffer that was selected last.
struct Input {
    GLuint Place;
    GLint Count;
    GLenum Type;
    std::size_t Offset;
};

// T is the element whose size is the step from one to the next. OpenGL notes the buffer bound now
// for each input, so the right one must be bound before this call.
template <class T> void Describe(std::initializer_list<Input> inputs, bool oncePerInstance) {
    for (const auto& [place, count, type, offset] : inputs) {
        // Colour bytes reach the shader as 0 to 1, with 255 as 1; floats pass unchanged.
        const bool fromZeroToOne = type == GL_UNSIGNED_BYTE;
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, count, type, fromZeroToOne, sizeof(T), reinterpret_cast<const void*>(offset));
        glVertexAttribDivisor(place, oncePerInstance);
    }
}

} // namespace

Mesh::Mesh(Engine::Triangles triangles) : _triangles(std::move(triangles)) {
    for (const Vertex& vertex : _triangles.Vertices) _bounds.Add(vertex.Position);
}

Mesh::Buffers Mesh::Load(const Engine::Triangles& triangles) {
    GlObject layout = MakeLayout(), vertices = MakeBuffer(GL_ARRAY_BUFFER);
    Fill<Vertex>(GL_ARRAY_BUFFER, triangles.Vertices, GL_STATIC_DRAW);
    Describe<Vertex>({{0, 3, GL_FLOAT, offsetof(Vertex, Position)}, {1, 3, GL_FLOAT, offsetof(Vertex, Normal)},
                         {2, 2, GL_FLOAT, offsetof(Vertex, Uv)}, {3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, Color)}},
        false);
    // The layout remembers this binding, so Draw need not bind the indices again.
    GlObject indices = MakeBuffer(GL_ELEMENT_ARRAY_BUFFER);
    Fill<std::uint32_t>(GL_ELEMENT_ARRAY_BUFFER, triangles.Indices, GL_STATIC_DRAW);

    GlObject places = MakeBuffer(GL_ARRAY_BUFFER);
    // An input holds four numbers at most, so the matrix goes in as its four columns, at places 4
    // to 7. Its buffer stays empty until Draw fills it.
    constexpr std::size_t world = offsetof(Instance, World), column = sizeof(Vec3);
    Describe<Instance>({{4, 3, GL_FLOAT, world}, {5, 3, GL_FLOAT, world + column}, {6, 3, GL_FLOAT, world + 2 * column},
                           {7, 3, GL_FLOAT, world + 3 * column}, {8, 4, GL_FLOAT, offsetof(Instance, Part)},
                           {9, 4, GL_UNSIGNED_BYTE, offsetof(Instance, Tint)}},
        true);
    return {std::move(layout), std::move(vertices), std::move(indices), std::move(places)};
}

Triangles& Mesh::Change() {
    // The mark is set by the call, not by writing. Whoever keeps the reference past a Draw must
    // call this again before the next change.
    _hasChanged = true;
    return _triangles;
}

void Mesh::Draw(std::span<const Instance> places) const {
    const bool isNew = !_buffers;
    if (isNew) _buffers = Load(_triangles);
    glBindVertexArray(_buffers->Layout.Id());
    // A fresh load already holds the latest triangles. The exchange stands first so that the mark
    // is cleared in that case too.
    if (std::exchange(_hasChanged, false) && !isNew) {
        glBindBuffer(GL_ARRAY_BUFFER, _buffers->Vertices.Id());
        Fill<Vertex>(GL_ARRAY_BUFFER, _triangles.Vertices, GL_STREAM_DRAW);
        // This reaches the right indices only because the layout was bound above.
        Fill<std::uint32_t>(GL_ELEMENT_ARRAY_BUFFER, _triangles.Indices, GL_STREAM_DRAW);
    }
    glBindBuffer(GL_ARRAY_BUFFER, _buffers->Places.Id());
    Fill(GL_ARRAY_BUFFER, places, GL_STREAM_DRAW);
    glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(_triangles.Indices.size()), GL_UNSIGNED_INT, nullptr,
        static_cast<GLsizei>(places.size()));
}

void Append(Triangles& whole, const Triangles& piece, const glm::mat4& place) {
    // The inverse transpose keeps normals upright on their faces under uneven scaling, so the
    // place must have an inverse.
    const glm::mat3 facing = glm::transpose(glm::inverse(glm::mat3(place)));
    // Counted before any vertex is added: with 4 in the whole, index 2 of the piece becomes 6. The
    // two must be different objects, as one grows while the other is read.
    const auto first = static_cast<std::uint32_t>(whole.Vertices.size());
    for (const std::uint32_t index : piece.Indices) whole.Indices.push_back(first + index);
    for (Vertex vertex : piece.Vertices) {
        vertex.Position = Vec3(place * Vec4(vertex.Position, 1));
        vertex.Normal = glm::normalize(facing * vertex.Normal);
        whole.Vertices.push_back(vertex);
    }
}

Vertex Between(const Vertex& from, const Vertex& to, float share) {
    Vertex between = from;
    between.Position = glm::mix(from.Position, to.Position, share);
    between.Uv = glm::mix(from.Uv, to.Uv, share);
    // The added half rounds to the nearest: half way from 0 to 255 is 127.5 and becomes 128. The
    // share must lie between 0 and 1.
    for (std::size_t i = 0; i < between.Color.size(); ++i)
        between.Color[i] = static_cast<std::uint8_t>(std::lerp(float(from.Color[i]), float(to.Color[i]), share) + 0.5f);
    return between;
}

} // namespace Engine
