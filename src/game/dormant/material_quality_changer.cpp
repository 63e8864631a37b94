/*
 * Picks one of two materials by quality, once in Construct and again whenever QualityChanged
 * reports a new one.
 */
#include "game/dormant/material_quality_changer.h"

#include "base/log.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/surfaces/shader.h"
#include "framework/helpers/game_object_extensions.h"

namespace Client {

void MaterialQualityChanger::Construct(QualityService& quality) {
    ChangeMaterial(quality.Quality());
    // The lambda captures this, so the subscription is kept in the same object that it calls.
    _changed = quality.QualityChanged.Subscribe([this](QualityType changed) { ChangeMaterial(changed); });
}

void MaterialQualityChanger::ChangeMaterial(QualityType quality) {
    const bool isHigh = quality == QualityType::High;
    // Every quality other than High gets the low material.
    GetExistingComponent<Engine::Renderer>(Object())->SetSharedMaterial(isHigh ? _highMaterial : _lowMaterial);
    if (!isHigh) return;
    Engine::Shader::SetKeywordForAll("_OPENGLVERSION_ON", true);
    Log::Info("[Quality] Android device selected");
}

} // namespace Client
