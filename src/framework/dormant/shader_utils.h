#pragma once

#include "engine/drawing/surfaces/material.h"

// Carry a property from one material over to another, where both have it.
namespace Vantor::ShaderUtils {

inline void CopyColorFrom(Engine::Material& target, std::string_view property, const Engine::Material& source) {
    if (source.Has(property)) target.SetColor(property, source.ColorOf(property));
}
inline void CopyFloatFrom(Engine::Material& target, std::string_view property, const Engine::Material& source) {
    if (source.Has(property)) target.SetNumber(property, source.NumberOf(property));
}

} // namespace Vantor::ShaderUtils
