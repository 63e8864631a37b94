#pragma once

#include "base/event.h"
#include "engine/drawing/shapes/rig.h"
#include "engine/scene/behaviour.h"

namespace Engine {

// Plays a little scene with the objects below its own. The scene is a rig's clip "timeline": each part of the rig is
// the path of an object, and is placed, turned and sized as the clip says.
class TimelinePlayer : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Play(); // the one that it has, once, from the beginning
    void Play(Asset<Rig> timeline);

    float Time() const { return _time; } // stops at the end
    float Length() const;                // 0 without a timeline

private:
    void OnDisable() override { _frame = {}; }
    void Show(float seconds);
    const Rig::Clip* Clip() const { return _timeline ? _timeline->FindClip("timeline") : nullptr; }

    Asset<Rig> _timeline;

    float _time = 0;
    Subscription _frame;
};

} // namespace Engine
