/*
 * Compiles a shader file into a program and sends values to its inputs. The constructor links both
 * halves, which come from the same file, and notes where each input lies. Values for all shaders
 * are kept once with a version, and Use sends them again only to a program that has not seen the
 * latest. Set acts on the current program, so Use has to come first.
 */
#include "engine/drawing/surfaces/shader.h"

#include "base/error.h"
#include "base/text/format.h"
#include "engine/drawing/surfaces/gl_context.h"

#include <epoxy/gl.h>

#include <cmath>

namespace Engine {

namespace {

[[noreturn]] void Fail(const AssetFile& file, const char* log) {
    throw FormatError(Text::Format("The shader '{0}' does not work: {1}", file.Address, log));
}

std::string Defines(const Shader::Keywords& keywords) {
    std::string lines;
    for (const std::string& keyword : keywords) lines += "#define " + keyword + "\n";
    return lines;
}

GlObject Compile(GLenum half, const AssetFile& file, const std::string& defines) {
    const std::string source = std::string("#version 300 es\n#define ") +
                               (half == GL_VERTEX_SHADER ? "VERTEX" : "PIXEL") + "\n" + defines + "#line 1 1\n" +
                               Assets::File("shaders", "common").Read() + "\n#line 1 0\n" + file.Read();
    GlObject shader(glCreateShader(half), [](unsigned id) { glDeleteShader(id); });
    const char* text = source.c_str();
    glShaderSource(shader.Id(), 1, &text, nullptr);
    glCompileShader(shader.Id());
    GLint works;
    glGetShaderiv(shader.Id(), GL_COMPILE_STATUS, &works);
    if (works) return shader;
    char log[2000] = "";
    glGetShaderInfoLog(shader.Id(), sizeof(log), nullptr, log);
    Fail(file, log);
}

GlObject Link(const AssetFile& file, const std::string& defines) {
    // Compile relies on this as well, as it calls the driver without taking the context back
    // itself.
    GlContext::TakeBack();
    GlObject program(glCreateProgram(), [](unsigned id) { glDeleteProgram(id); });
    // Both halves are freed when this returns. The driver keeps what is attached until the program
    // itself goes.
    const GlObject corners = Compile(GL_VERTEX_SHADER, file, defines),
                   pixels = Compile(GL_FRAGMENT_SHADER, file, defines);
    glAttachShader(program.Id(), corners.Id());
    glAttachShader(program.Id(), pixels.Id());
    glLinkProgram(program.Id());
    GLint works;
    glGetProgramiv(program.Id(), GL_LINK_STATUS, &works);
    if (works) return program;
    char log[2000] = "";
    glGetProgramInfoLog(program.Id(), sizeof(log), nullptr, log);
    Fail(file, log);
}

struct {
    std::map<std::string, Shader::Value, std::less<>> Values;
    int Version = 0;
    Shader::Keywords Keywords;
} shared;

int detailLevel = 500;

} // namespace

// The defines are fixed at this moment: a later change of the detail level or of the keywords for
// all reaches only shaders made after it.
Shader::Shader(const AssetFile& file, const Keywords& own) : _program(Link(file, DefinesForAll() + Defines(own))) {
    // Needed for glUniform1i below, which writes to the program in use.
    glUseProgram(_program.Id());
    GLint count, textures = 0;
    glGetProgramiv(_program.Id(), GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char name[100];
        GLint length;
        GLenum type;
        glGetActiveUniform(_program.Id(), static_cast<GLuint>(i), sizeof(name), nullptr, &length, &type, name);
        const GLint place = glGetUniformLocation(_program.Id(), name);
        const bool isTexture = type == GL_SAMPLER_2D;
        // Each texture input gets a unit of its own for good, so that Set has only to bind a
        // texture there. Two of them get the units 0 and 1, in the order in which the driver lists
        // them.
        if (isTexture) glUniform1i(place, textures);
        _inputs[name] = {place, isTexture ? textures++ : 0};
    }
}

void Shader::SetForAll(std::string_view name, const Value& value) {
    shared.Values.insert_or_assign(std::string(name), value);
    // Programs get the new value at their next Use, even the one that is in use now.
    ++shared.Version;
}

void Shader::SetDetailLevel(int level) { detailLevel = level; }
int Shader::DetailLevel() { return detailLevel; }

void Shader::SetKeywordForAll(std::string_view keyword, bool isOn) {
    if (isOn)
        shared.Keywords.emplace(keyword);
    else
        shared.Keywords.erase(std::string(keyword));
}

std::string Shader::DefinesForAll() {
    return Text::Format("#define DETAIL {0}\n{1}", detailLevel, Defines(shared.Keywords));
}

void Shader::Use() const {
    glUseProgram(_program.Id());
    // Notes the new version and compares the old one in a single step. If a program last saw
    // version 3 and it is 5 by now, all shared values are sent once, not only the two changes.
    if (std::exchange(_sharedVersion, shared.Version) == shared.Version) return;
    for (const auto& [name, value] : shared.Values) Set(name, value);
}

void Shader::Set(std::string_view name, const Value& value) const {
    const auto input = _inputs.find(name);
    // Also the case for an input that the file declares but does not use, since the driver drops
    // those.
    if (input == _inputs.end()) return;
    // The type of the value picks the call, so it has to match the type declared in the shader.
    // Matrices go column by column, as glm stores them.
    struct {
        GLint Place;
        void operator()(float v) const { glUniform1f(Place, v); }
        void operator()(const Vec2& v) const { glUniform2fv(Place, 1, &v.x); }
        void operator()(const Vec3& v) const { glUniform3fv(Place, 1, &v.x); }
        void operator()(const Vec4& v) const { glUniform4fv(Place, 1, &v.x); }
        void operator()(const glm::mat4& v) const { glUniformMatrix4fv(Place, 1, GL_FALSE, &v[0].x); }
    } const put{input->second.Place};
    std::visit(put, value);
}

void Shader::Set(std::string_view name, const Texture& texture) const {
    const auto input = _inputs.find(name);
    if (input == _inputs.end()) return;
    glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + input->second.TextureUnit));
    glBindTexture(GL_TEXTURE_2D, texture.Id());
}

// Turns sRGB channels into linear light, in which colours can be added and mixed. It is a straight
// line up to 0.04045 and a power above: 0.5 becomes about 0.214. Alpha is a share and no
// brightness, so it stays.
Vec4 ToLight(const Color& color) {
    const auto light = [](float channel) {
        return channel <= 0.04045f ? channel / 12.92f : std::pow((channel + 0.055f) / 1.055f, 2.4f);
    };
    return {light(color.R), light(color.G), light(color.B), color.A};
}

} // namespace Engine
