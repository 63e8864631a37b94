#include "scene/views/production/phases/color_view.h"

#include "engine/drawing/surfaces/material.h"
#include "engine/scene/scene_object.h"

#include <cmath>

namespace Client {

using namespace Engine;

void ProductionVisualColorObject::BeginProduction(float, float) {
    const auto light = [this](float share) {
        constexpr float dark = 0.3f;
        for (const ColorInfo& lamp : _colorInfos) {
            const Color& lit = lamp.InProductionColor;
            lamp.Renderer->OwnMaterial().SetColor(
                "_Color", {std::lerp(dark, lit.R, share), std::lerp(dark, lit.G, share), std::lerp(dark, lit.B, share),
                              std::lerp(1.f, lit.A, share)});
        }
    };
    _blink.Kill();
    _blink = Tweens::Value(0, 1, 1, light).Loops(-1, Loop::YoYo);
}

// A building that has the next unit begins again at once, and its lamps shall not flicker in between.
void ProductionVisualColorObject::EndPostCycle() {
    _blink.Kill();
    _blink = Tweens::Call(0.1f, [this] { Paint(&ColorInfo::IdleColor); });
}

void ProductionVisualColorObject::Paint(Color ColorInfo::* color) {
    _blink.Kill();
    for (const ColorInfo& lamp : _colorInfos) lamp.Renderer->OwnMaterial().SetColor("_Color", lamp.*color);
}

} // namespace Client
