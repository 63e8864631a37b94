#pragma once

#include "base/event.h"
#include "core/json/json_values.h"
#include "engine/assets.h"
#include "engine/scene/behaviour.h"

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace Engine {

class Animator;

// Something that comes to life in one state of an animator, and belongs to that animator alone. `share` is how much of
// the state has been played: 1 at its end, more in loops.
class StateBehaviour {
public:
    virtual ~StateBehaviour() = default;
    virtual void OnStateEnter(Animator&, float /*share*/) {}
    virtual void OnStateUpdate(Animator&, float /*share*/) {}
    virtual void OnStateExit(Animator&, float /*share*/) {}
};

// Shows clips by name: a figure, for example. The animator looks for one on its object.
class IClipPlayer {
public:
    virtual ~IClipPlayer() = default;
    virtual float ClipLength(std::string_view clip) const = 0; // 0 for one that it does not have
    virtual void ShowClip(std::string_view clip, float seconds) = 0;
};

// The states of an animator, from content/animators:
//
//     { "states": { "idle": { "clip": "idle", "loop": true },
//                   "wave": { "clip": "wave", "next": "idle", "on": { "Play": true, "Mood": 2 } } } }
//
// The first one is where it begins. Each can be entered from every other: by the trigger of its own name or, where it
// has an "on", when all that stands there holds, triggers and whole numbers. `next` follows when the clip ends.
struct AnimatorState {
    std::string Name;
    std::string Clip;
    float Seconds = 0; // of a state without a clip
    bool Loops = false;
    std::string Next;
    std::string Start;         // a number parameter: the share of the clip at which it begins
    RawJson On;                // null: the trigger of its own name
    std::vector<RawJson> With; // state behaviours
};

class AnimatorController {
public:
    static constexpr std::string_view Folders = "animators";
    explicit AnimatorController(const AssetFile& file);

    std::vector<AnimatorState> States;
};

// Plays one state at a time. There is no blending.
class Animator : public Behaviour {
public:
    static void Describe(TypeRegistry& types);
    ~Animator() override;

    // Parameters go by the hash of their names. Setting one that the controller does not have does nothing.
    static int Hash(std::string_view name);
    void SetTrigger(int id); // stays set until a state takes it
    void ResetTrigger(int id);
    void SetInteger(int id, int value);
    void SetFloat(int id, float value);

    struct StateInfo {
        int NameHash = 0;
        float Length = 0; // seconds
        bool Loops = false;
        float Share = 0;
    };
    // Takes a waiting trigger first, so that whoever has just set one learns of the new state. Only state behaviours do
    // not: while they are called, the state stays.
    StateInfo Current();

    std::vector<StateBehaviour*> StateBehaviours() const;

    float Speed = 1;

private:
    struct State;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _frame = {}; }
    void Advance();

    bool TakeTransition();
    bool Fits(const State& state) const;
    void Enter(State& state);
    void Exit();
    void Tell(const State& state, void (StateBehaviour::*hook)(Animator&, float), float share);
    float Length(const State& state) const;

    Asset<AnimatorController> _controller;

    IClipPlayer* _player = nullptr;
    std::vector<std::unique_ptr<State>> _states;
    std::unordered_map<int, float> _parameters;
    State* _current = nullptr;
    double _seconds = 0;
    bool _isTelling = false; // state behaviours; the state stays as it is meanwhile
    Subscription _frame;
};

} // namespace Engine
