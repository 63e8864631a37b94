#pragma once

#include "base/math/color.h"
#include "base/math/vector.h"
#include "engine/assets.h"
#include "engine/drawing/surfaces/gl_object.h"
#include "engine/drawing/surfaces/texture.h"

#include <glm/mat4x4.hpp>

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

// A small program for the graphics card that says how triangles look. One file holds both of its halves: that for the
// corners, and that for the pixels between them.
//
//     Shader::SetForAll("Time", 0.5f);
//     auto body = Assets::Get<Shader>("body");
//     body->Use();
//     body->Set("Outline", 0.f);
//     crate.Draw(places);
class Shader {
public:
    static constexpr std::string_view Folders = "shaders";
    using Keywords = std::set<std::string, std::less<>>;
    explicit Shader(const AssetFile& file, const Keywords& own = {});

    using Value = std::variant<float, Vec2, Vec3, Vec4, glm::mat4>;

    // What every shader that knows the name gets when it is used: the camera, the time, the colours of the sea.
    static void SetForAll(std::string_view name, const Value& value);

    // What all shaders are made with: DETAIL is defined as the level, and a keyword while it is on. The usual level is
    // 500; below 300 they leave out what is dear. Those that were made before a change have to be made anew.
    static void SetDetailLevel(int level);
    static int DetailLevel();
    static void SetKeywordForAll(std::string_view keyword, bool isOn);
    static std::string DefinesForAll();

    void Use() const;

    // Values of the shader in use. They stay until they are set again, textures until another shader is used. A name
    // that the shader does not know is passed over.
    void Set(std::string_view name, const Value& value) const;
    void Set(std::string_view name, const Texture& texture) const;

private:
    struct Input {
        int Place;
        int TextureUnit;
    };

    GlObject _program;
    std::map<std::string, Input, std::less<>> _inputs;
    mutable int _sharedVersion = 0;
};

// What a colour is as light, which is how shaders reckon.
Vec4 ToLight(const Color& color);

} // namespace Engine
