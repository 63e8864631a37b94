#include "scene/views/production/phases/color_view.h"

#include "base/math/color_extensions.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/scene/scene_object.h"

namespace Client {

using namespace Engine;

void ProductionVisualColorObject::BeginProduction(float, float) {
    const auto light = [this](float share) {
        constexpr Color dark = {0.3f, 0.3f, 0.3f};
        for (const ColorInfo& lamp : _colorInfos)
            lamp.Renderer->OwnMaterial().SetColor("_Color", Mix(dark, lamp.InProductionColor, share));
    };
    _blink.Kill();
    _blink = Tweens::Value(0, 1, 1, light).Loops(-1, Loop::YoYo);
}

// Between two cycles the crew needs a moment, most of a second where a bonus has cut the cycle short. That holds
// nothing up, and the lamps shall not flicker for it.
void ProductionVisualColorObject::PaintSoon(Color ColorInfo::* color) {
    constexpr float seconds = 1;
    _blink.Kill();
    _blink = Tweens::Call(seconds, [this, color] { Paint(color); });
}

void ProductionVisualColorObject::Paint(Color ColorInfo::* color) {
    _blink.Kill();
    for (const ColorInfo& lamp : _colorInfos) lamp.Renderer->OwnMaterial().SetColor("_Color", lamp.*color);
}

} // namespace Client
