/*
 * Holds the values that a shader's inputs get for one surface. A table gives each shader its queue
 * and its properties with their usual values; a material copies these, and its file or the setters
 * then change single ones. Neither can add a property or change its type. Before drawing, ApplyTo
 * sends all of them to a shader.
 */
#include "engine/drawing/surfaces/material.h"

#include "base/log.h"
#include "base/text/format.h"
#include "core/json/json_values.h"
#include "engine/drawing/surfaces/shader.h"
#include "engine/scene/member_filler.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Engine {

struct Material::Kind {
    std::string_view Shader;
    int Queue;
    std::vector<Property> Properties;
};

// The shaders below content/shaders, with what they can be told.
const Material::Kind* Material::FindKind(std::string_view shader) {
    constexpr Vantor::Color white{1, 1, 1, 1}, ink{0.137f, 0.196f, 0.239f, 1};
    // The type of the usual value decides what a property can hold, how it is read from a file and
    // how it is sent to the shader. The table is static, as FindKind hands out pointers into it.
    static const Kind kinds[] = {
        {"body", 2000, {{"_Color", white}, {"_OutlineColor", ink}, {"_OutlineWidth", 0.f}}},
        {"water", 2600, {{"Shore", TexturePlace()}, {"Pattern", TexturePlace()}}},
        {"shade", 2700, {{"_Color", ink}}},
        {"flat", 3000, {{"_Color", white}, {"_Saturation", 1.f}, {"_MainTex", TexturePlace()}}},
        {"glow", 3000, {{"_Color", white}, {"_AnimTime", 0.f}, {"_AnimVector0", white}, {"_MainTex", TexturePlace()}}},
        {"blur", 3000, {{"_Color", white}}},
        {"text", 3000,
            {{"_Color", white}, {"_Saturation", 1.f}, {"_Weight", 0.f}, {"_EdgeColor", ink}, {"_EdgeWidth", 0.f},
                {"_ShadeColor", Vantor::Color{0, 0, 0, 0}}, {"_Veil", Vantor::Color{0, 0, 0, 0}}}},
    };
    const auto kind = std::ranges::find(kinds, shader, &Kind::Shader);
    return kind == std::end(kinds) ? nullptr : kind;
}

// Null means either that there is no such property or that it holds another type. The setters thus
// pass over a number meant for a colour as they do an unknown name.
template <class T> T* Material::Value(std::string_view name) {
    const auto property = std::ranges::find(_properties, name, &Property::Name);
    return property == _properties.end() ? nullptr : std::get_if<T>(&property->Value);
}
template <class T> const T* Material::Value(std::string_view name) const {
    return const_cast<Material*>(this)->Value<T>(name);
}

// An unknown shader throws here, while the constructor for files puts "body" in its place and logs
// that.
Material::Material(std::string_view shader) : _shader(shader) {
    const Kind* kind = FindKind(shader);
    if (!kind) throw KeyNotFoundError(Text::Format("There is no shader '{0}'", shader));
    _queue = kind->Queue;
    // A copy, so that changes stay with this material and the table keeps its usual values.
    _properties = kind->Properties;
}

static std::string ShaderIn(const Json& document) {
    const auto shader = document.find("shader");
    return shader != document.end() && shader->is_string() ? shader->get<std::string>() : "";
}

// The document is parsed ahead because the shader's name in it must be known before the members
// can be set up.
Material::Material(const AssetFile& file) : Material(file, ParseFile(file)) {}

Material::Material(const AssetFile& file, const Json& document)
    : Material(FindKind(ShaderIn(document)) ? ShaderIn(document) : "body") {
    if (ShaderIn(document) != _shader) Log::Error("{0}: there is no shader '{1}'", file.Address, ShaderIn(document));
    for (const auto& [name, value] : document.items()) {
        // Caught for each entry, so that a bad one does not keep the others from being read. For
        // "glow" with "_AnimTime": "fast", the text is no number, so the fault is logged and the
        // property stays at 0.
        try {
            if (name != "shader") Read(name, value);
        } catch (const std::exception& error) {
            Log::Error("{0}: {1}: {2}", file.Address, name, error.what());
        }
    }
}

// The type that a property already has picks the way to read it. For a texture the file gives only
// its name; scale and offset keep their values.
void Material::Read(const std::string& name, const Json& value) {
    if (name == "queue")
        _queue = value.get<int>();
    else if (float* number = Value<float>(name))
        *number = value.get<float>();
    else if (auto* color = Value<Vantor::Color>(name))
        ReadJson(value, *color);
    else if (auto* place = Value<TexturePlace>(name))
        place->Texture = Assets::Get<Texture>(value.get<std::string>());
    else
        throw FormatError(Text::Format("the shader '{0}' has no such property", _shader));
}

bool Material::Has(std::string_view property) const {
    return std::ranges::find(_properties, property, &Property::Name) != _properties.end();
}

Color Material::ColorOf(std::string_view property) const {
    const auto* color = Value<Vantor::Color>(property);
    return color ? *color : Color{1, 1, 1, 1};
}

float Material::NumberOf(std::string_view property) const {
    const float* number = Value<float>(property);
    return number ? *number : 0;
}

void Material::SetColor(std::string_view property, Color color) {
    if (auto* own = Value<Vantor::Color>(property)) *own = color;
}

void Material::SetNumber(std::string_view property, float number) {
    if (float* own = Value<float>(property)) *own = number;
}

void Material::SetTexture(std::string_view property, std::shared_ptr<const Texture> texture) {
    if (auto* own = Value<TexturePlace>(property)) own->Texture = std::move(texture);
}

void Material::SetTexturePlace(std::string_view property, Vec2 scale, Vec2 offset) {
    if (auto* own = Value<TexturePlace>(property)) {
        own->Scale = scale;
        own->Offset = offset;
    }
}

// Changes only the set of names. ApplyTo does not send them, since they matter when a shader is
// compiled.
void Material::SetKeyword(std::string_view keyword, bool isOn) {
    if (isOn)
        _keywords.emplace(keyword);
    else
        _keywords.erase(std::string(keyword));
}

// The shader has to be in use, since uniforms go to the current program. Names that it does not
// have are passed over there.
void Material::ApplyTo(const Shader& shader) const {
    for (const auto& [name, value] : _properties) {
        if (const float* number = std::get_if<float>(&value)) {
            shader.Set(name, *number);
        } else if (const auto* color = std::get_if<Vantor::Color>(&value)) {
            shader.Set(name, Vec4(color->R, color->G, color->B, color->A));
        } else {
            const auto& place = std::get<TexturePlace>(value);
            if (place.Texture) shader.Set(name, *place.Texture);
            // The offset comes first, then the scale: a texture repeated 2 times from 0.5 on is
            // sent as 0.5, 0.5, 2, 2.
            shader.Set(name + "Place", Vec4(place.Offset, place.Scale));
        }
    }
}

} // namespace Engine
