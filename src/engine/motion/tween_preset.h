#pragma once

#include "engine/motion/tween.h"
#include "engine/scene/behaviour.h"

#include <optional>

namespace Engine {

// A tween of its own object that a file sets up and code only switches: a lid that opens, a new look that pops.
//
//     { "type": "TweenPreset", "_kind": "Scale", "_from": [0.6, 0.6, 0.6], "_to": [1, 1, 1], "_ease": "OutBack" }
class TweenPreset : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // All in the parent's space. A punch swings out by `_to` and comes back.
    enum class Kind { Move, Turn, Scale, PunchPosition, PunchTurn, PunchScale };

    void Play(); // goes on after a pause; one that has played to its end stays there until it is rewound
    void Pause() const { _tween.SetPaused(true); }
    void Rewind(); // stops, with the object as it was before
    void Kill();   // stops where it stands; the next Play begins there

private:
    void OnEnable() override;
    void OnDisable() override;
    Tween Start() const;

    Kind _kind = Kind::Move;
    std::optional<Vec3> _from; // instead of where it stands
    Vec3 _to;
    bool _isRelative = false;
    float _seconds = 1;
    float _delay = 0;
    Ease _ease = Ease::OutQuad;
    int _loops = 1; // -1 is without end
    Loop _loopKind = Loop::Restart;
    bool _playsAtOnce = false; // whenever it is enabled, and only for so long

    Tween _tween;
    std::optional<Vec3> _before; // from Play until it is rewound or killed
};

} // namespace Engine
