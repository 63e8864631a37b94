#pragma once

#include "base/math/color.h"
#include "base/math/vector.h"
#include "core/json/json_forms.h"
#include "engine/scene/ref.h"

#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Engine {

struct AssetFile;
class Shader;
class Texture;

// What a surface looks like: a shader and the values of its properties. Files in content/materials name what differs
// from the shader's usual values:
//
//     { "shader": "flat", "queue": 3100, "_Color": "#FFFFFF80", "_Saturation": 0 }
//
// Renderers share a material, or change one of their own: renderer->OwnMaterial().SetColor("_Color", red).
class Material : public Identity {
public:
    static constexpr std::string_view Folders = "materials";
    explicit Material(const AssetFile& file);
    explicit Material(std::string_view shader);
    Material(const Material& other)
        : _shader(other._shader), _queue(other._queue), _properties(other._properties), _keywords(other._keywords) {}

    const std::string& ShaderName() const { return _shader; }

    // Lower ones are drawn first. Up to LastSolid nothing shines through, above it things mix with what is behind them.
    static constexpr int LastSolid = 2500;
    int Queue() const { return _queue; }

    // Properties that the shader does not have are passed over; they read as white and 0.
    bool Has(std::string_view property) const;
    Vantor::Color ColorOf(std::string_view property) const;
    float NumberOf(std::string_view property) const;
    void SetColor(std::string_view property, Vantor::Color color);
    void SetNumber(std::string_view property, float number);
    void SetTexture(std::string_view property, std::shared_ptr<const Texture> texture);
    void SetTexturePlace(std::string_view property, Vec2 scale, Vec2 offset); // how often it repeats, and from where on

    // Its shader is made with these defined, besides those for all.
    void SetKeyword(std::string_view keyword, bool isOn);
    const std::set<std::string, std::less<>>& Keywords() const { return _keywords; }

    void ApplyTo(const Shader& shader) const; // which is in use

private:
    struct TexturePlace {
        std::shared_ptr<const Engine::Texture> Texture;
        Vec2 Scale{1}, Offset;
    };
    struct Property {
        std::string Name;
        std::variant<float, Vantor::Color, TexturePlace> Value;
    };
    struct Kind;
    static const Kind* FindKind(std::string_view shader);

    Material(const AssetFile& file, const Json& document);
    void Read(const std::string& name, const Json& value);
    template <class T> T* Value(std::string_view name);
    template <class T> const T* Value(std::string_view name) const;

    std::string _shader;
    int _queue;
    std::vector<Property> _properties;
    std::set<std::string, std::less<>> _keywords;
};

} // namespace Engine
