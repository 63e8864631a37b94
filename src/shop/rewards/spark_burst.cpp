#include "shop/rewards/spark_burst.h"

#include "engine/motion/tween.h"
#include "framework/helpers/game_object_extensions.h"

#include <cmath>
#include <numbers>

using namespace Engine;

namespace Client {

// They spread like the seeds of a sunflower: evenly, without a pattern that the eye finds, and without using up chance.
void SparkBurst::OnEnable() {
    constexpr float goldenAngle = 2 * std::numbers::pi_v<float> * (2 - std::numbers::phi_v<float>);
    const int count = Tm().ChildCount();
    for (int i = 0; i < count; ++i) {
        Transform& spark = Tm().Child(i);
        const float angle = static_cast<float>(i) * goldenAngle;
        const float reach = _reach.Lerp(static_cast<float>(i) / static_cast<float>(count));
        ResetPRS(spark);
        Tweens::MoveLocal(spark, reach * Vec3(std::cos(angle), std::sin(angle), 0), _seconds)
            .Ease(Ease::OutCubic)
            .RealTime();
        Tweens::TurnLocal(spark, {0, 0, i % 2 ? 120 : -120}, _seconds).RealTime();
        Tweens::Scale(spark, {0, 0, 1}, _seconds).Ease(Ease::InCubic).RealTime();
    }
}

void SparkBurst::OnDisable() { Tweens::KillAllBelow(Object()); }

} // namespace Client
