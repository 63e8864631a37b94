#pragma once

#include "base/math/color.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/motion/tween.h"
#include "scene/views/production/phases/phase_decoration.h"

namespace Client {

// Lamps: blinking during the cycle, one colour while a unit waits to get in or out, and one at rest.
class ProductionVisualColorObject : public PhaseDecoration {
public:
    static void Describe(TypeRegistry& types);

    void BeginPrecycleBeforeLoad() override { PaintSoon(&ColorInfo::PrecycleColor); }
    void BeginProduction(float totalSec, float leftSec) override;
    void BeginPostCycleBeforeUnload() override { PaintSoon(&ColorInfo::PrecycleColor); }
    void BeginPostCycleAfterUnload() override { _blink.Kill(); } // room in time: no new colour
    void EndPostCycle() override { PaintSoon(&ColorInfo::IdleColor); }

private:
    struct ColorInfo {
        Engine::Ref<Engine::Renderer> Renderer;
        Color InProductionColor, PrecycleColor, IdleColor;
    };

    void OnCreate() override { Paint(&ColorInfo::IdleColor); }
    void OnDestroy() override { _blink.Kill(); }
    void Paint(Color ColorInfo::* color);
    void PaintSoon(Color ColorInfo::* color);

    std::vector<ColorInfo> _colorInfos;

    Engine::Tween _blink;
};

} // namespace Client
