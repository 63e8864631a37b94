#pragma once

#include "core/json/json_forms.h"

#include <glm/fwd.hpp>

// What basic values look like in documents.
namespace Vantor {

class BigInt;
struct Color;

void WriteJson(JsonWriter& json, const BigInt& number); // "6AM=": its bytes as Base64
void ReadJson(const Json& json, BigInt& number);

void WriteJson(JsonWriter& json, const glm::vec2& vector); // [1.5, -2]
void WriteJson(JsonWriter& json, const glm::vec3& vector);
void WriteJson(JsonWriter& json, const glm::vec4& vector);
void ReadJson(const Json& json, glm::vec2& vector);
void ReadJson(const Json& json, glm::vec3& vector);
void ReadJson(const Json& json, glm::vec4& vector);

void WriteJson(JsonWriter& json, const glm::quat& rotation); // [0, 90, 0]: Euler angles
void ReadJson(const Json& json, glm::quat& rotation);

void WriteJson(JsonWriter& json, const Color& color); // [255, 128, 0, 255]
void ReadJson(const Json& json, Color& color);        // also "#FF8000" and "#FF8000FF"

// A part of a document that is kept as it came and written back unchanged; null where there was none.
using RawJson = std::shared_ptr<const Json>;
void WriteJson(JsonWriter& json, const RawJson& part);
void ReadJson(const Json& json, RawJson& part);

} // namespace Vantor
