/*
 * Applies the stored quality to shader detail and edge smoothing, once on construction and again
 * after each real change.
 */
#include "game/quality/quality_service.h"

#include "engine/app.h"
#include "engine/drawing/surfaces/shader.h"

namespace Client {

QualityService::QualityService(Preferences& preferences) : _quality(preferences, "Quality", QualityType::High) {
    ApplyToEngine();
}

void QualityService::SetQuality(QualityType quality) {
    if (quality == Quality()) return;
    _quality.SetValue(quality);
    ApplyToEngine();
    // Raised last, so listeners already find the new value stored and the engine set.
    QualityChanged.Raise(quality);
}

void QualityService::ApplyToEngine() const {
    const bool isHigh = Quality() == QualityType::High;
    Engine::Shader::SetDetailLevel(isHigh ? 500 : 200);
    Engine::App::SmoothEdges = isHigh;
}

} // namespace Client
