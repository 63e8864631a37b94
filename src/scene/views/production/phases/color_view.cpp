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

// Between two cycles a worker needs a moment, which holds nothing up. The lamps shall not flicker for that.
void ProductionVisualColorObject::PaintSoon(Color ColorInfo::* color) {
    _blink.Kill();
    _blink = Tweens::Call(0.5f, [this, color] { Paint(color); });
}

void ProductionVisualColorObject::Paint(Color ColorInfo::* color) {
    _blink.Kill();
    for (const ColorInfo& lamp : _colorInfos) lamp.Renderer->OwnMaterial().SetColor("_Color", lamp.*color);
}

} // namespace Client
