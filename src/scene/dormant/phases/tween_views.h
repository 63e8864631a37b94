#pragma once

#include "engine/motion/tween_preset.h"
#include "scene/views/production/phases/phase_decoration.h"

namespace Client {

// Tweens that play during the cycle. Once it has been hidden they wait for the next one.
class ProductionVisualTweenPresetObjects : public PhaseDecoration {
public:
    static void Describe(TypeRegistry& types);

    void BeginProduction(float, float) override {
        for (const auto& tween : _tweens) tween->Play();
    }
    void EndProduction() override { Pause(); }

private:
    void OnEnable() override { Pause(); }
    void OnDisable() override { Pause(); }
    void Pause() const {
        for (const auto& tween : _tweens) {
            if (!tween) continue;
            if (_resetOnPause) tween->Rewind();
            tween->Pause();
        }
    }

    std::vector<Engine::Ref<Engine::TweenPreset>> _tweens;
    bool _resetOnPause = false;
};

// One tween that plays during the cycle, also when it is shown in the middle of it.
class ProductionVisualTweenAnimationObject : public PhaseDecoration {
public:
    static void Describe(TypeRegistry& types);

    void BeginProduction(float, float) override { Animate(true); }
    void EndProduction() override { Animate(false); }

private:
    void OnEnable() override { Animate(_isAnimating); }
    void OnStart() override { Animate(_isAnimating); } // a tween that plays at once may have been enabled later
    void Animate(bool isAnimating) {
        _isAnimating = isAnimating;
        isAnimating ? _anim->Play() : _anim->Pause();
    }

    Engine::Ref<Engine::TweenPreset> _anim;

    bool _isAnimating = false;
};

} // namespace Client
