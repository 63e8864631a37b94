#pragma once

#include "base/event.h"
#include "engine/scene/behaviour.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Figure;

// Plays the clips of the figure on its object as code asks for them, where an animator's states would be too much.
//
//     { "type": "ClipPlayer", "_clip": "idle", "_events": [{ "clip": "dig", "at": 0.4, "name": "Dust" }] }
class ClipPlayer : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // From the clip's beginning, whose pose shows at once. Both throw KeyNotFoundError for one that the rig lacks.
    void Play(std::string clip, bool loops);
    float Length(std::string_view clip) const;

    // What plays now. Its time goes round in a loop, and else stops at the end.
    const std::string& Clip() const { return _clip; } // empty for none
    float Time() const { return _time; }
    float TimeLeft() const;
    void SetTime(float seconds); // passes over the events between
    float Speed = 1;             // 0 holds the pose

    // A named moment of the clip has come.
    Event<const std::string&> OnEvent;

    void SetLook(std::string_view address);
    void SetMirrored(bool isMirrored); // it faces the other way than the file has it

private:
    struct Moment {
        std::string Clip;
        float At = 0; // seconds
        std::string Name;
    };

    void OnEnable() override;
    void OnDisable() override { _frame = {}; }
    void Advance();
    void Tell(float from, float before) const;
    Figure& OwnFigure() const;

    std::string _clip;
    bool _loops = true;
    std::vector<Moment> _events;

    float _time = 0;
    bool _isMirrored = false;
    Subscription _frame;
};

} // namespace Engine
