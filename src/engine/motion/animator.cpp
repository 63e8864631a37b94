/*
 * Plays the states of a controller file and moves between them. In each frame Advance adds the
 * time, lets Current take the transitions that are due, follows a finished state to its Next,
 * shows the clip and tells the state's behaviours. Triggers and numbers share one table of floats,
 * where a trigger is set when it is not 0. OnCreate fills that table and has to run before
 * anything is played.
 */
#include "engine/motion/animator.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/member_filler.h"
#include "engine/scene/scenes.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <cstdint>

namespace Engine {

AnimatorController::AnimatorController(const AssetFile& file) {
    const Json document = ParseFile(file);
    MemberFiller members(file.Address);
    const Type& type = Scenes::Types().Get<AnimatorState>();
    for (const auto& [name, entries] : document.at("states").items()) {
        AnimatorState& state = States.emplace_back();
        state.Name = name;
        members.Fill(type, &state, entries);
    }
    // Waits until all states are read, as Next may name one further down.
    for (const AnimatorState& state : States) {
        if (!state.Next.empty() && !std::ranges::count(States, state.Next, &AnimatorState::Name))
            members.Fault(state.Name, ": there is no state '" + state.Next + "'");
    }
    // Faults are only reported, and the animator works with what could be read. Just a file
    // without any state is refused.
    for (const std::string& fault : members.Faults) Log::Error("{0}", fault);
    if (States.empty()) throw FormatError(file.Address + ": an animator needs a state");
}

// One state with what comes to life in it.
struct Animator::State {
    // Refers into the controller's own list, which therefore has to outlive this state and must
    // not be changed.
    const AnimatorState& File;
    int NameHash;
    std::vector<int> Triggers = {}; // all of them set, and all numbers as they are here
    std::vector<std::pair<int, int>> Numbers = {};
    std::vector<std::unique_ptr<StateBehaviour>> With = {};
};

Animator::~Animator() = default;

void Animator::Describe(TypeRegistry& types) {
    types.Describe<StateBehaviour>("Engine.StateBehaviour");
    types.Describe<AnimatorState>("Engine.AnimatorState")
        .Member("clip", &AnimatorState::Clip)
        .Member("seconds", &AnimatorState::Seconds)
        .Member("loop", &AnimatorState::Loops)
        .Member("next", &AnimatorState::Next)
        .Member("start", &AnimatorState::Start)
        .Member("on", &AnimatorState::On)
        .Member("with", &AnimatorState::With);
    BehaviourType<Animator>(types, "Engine.Animator")
        .Field("_controller", &Animator::_controller)
        .Field("_speed", &Animator::Speed);
}

// FNV-1a with 32 bits: the same name gives the same id in every run. The cast to unsigned keeps
// letters above 127 from changing the upper bits by their sign.
int Animator::Hash(std::string_view name) {
    std::uint32_t hash = 2166136261u;
    for (const char letter : name) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619u;
    return static_cast<int>(hash);
}

void Animator::OnCreate() {
    _player = Object().Find<IClipPlayer>().Get();
    if (!_controller) return;
    for (const AnimatorState& file : _controller->States) {
        // Each state has its own allocation, so _current stays valid however the list is moved.
        State& state = *_states.emplace_back(std::make_unique<State>(State{file, Hash(file.Name)}));
        // Without "on", a state is entered by a trigger of its own name. An empty "on" is
        // something else: it asks for nothing, so the state always fits.
        if (!file.On) state.Triggers.push_back(state.NameHash);
        const Json conditions = file.On ? *file.On : Json::object();
        for (const auto& [name, value] : conditions.items()) {
            // A whole number is a value to compare with; anything else, such as true, makes the
            // name a trigger.
            if (value.is_number_integer())
                state.Numbers.emplace_back(Hash(name), value.get<int>());
            else
                state.Triggers.push_back(Hash(name));
        }
        // Every name that a state asks for gets an entry here, which Fits relies on. Names shared
        // by several states keep one entry.
        for (const int trigger : state.Triggers) _parameters.emplace(trigger, 0.0f);
        for (const auto& [id, value] : state.Numbers) _parameters.emplace(id, 0.0f);
        if (!file.Start.empty()) _parameters.emplace(Hash(file.Start), 0.0f);

        MemberFiller members(_controller.Address());
        for (const RawJson& entries : file.With) {
            const std::string name = entries->value("type", "");
            const Type& base = Scenes::Types().Get<StateBehaviour>();
            const Type* type = FindClass(base, name);
            if (!type || !type->CanMake()) {
                members.Fault(file.Name, ": there is no state behaviour '" + name + "'");
                continue;
            }
            void* made = type->Make();
            // The object is owned through its base, whose address may differ from the object's
            // own. Fill works on the described type and so gets the address from Make.
            state.With.emplace_back(static_cast<StateBehaviour*>(type->CastTo(base, made)));
            members.Fill(*type, made, *entries);
        }
        for (const std::string& fault : members.Faults) Log::Error("{0}", fault);
    }
}

// Parameters

void Animator::SetTrigger(int id) { SetFloat(id, 1); }
void Animator::ResetTrigger(int id) { SetFloat(id, 0); }
void Animator::SetInteger(int id, int value) { SetFloat(id, static_cast<float>(value)); }

void Animator::SetFloat(int id, float value) {
    // Ids that no state asks for are ignored, so callers may set the same parameters on animators
    // with different controllers.
    if (const auto parameter = _parameters.find(id); parameter != _parameters.end()) parameter->second = value;
}

std::vector<StateBehaviour*> Animator::StateBehaviours() const {
    std::vector<StateBehaviour*> all;
    for (const auto& state : _states) {
        for (const auto& behaviour : state->With) all.push_back(behaviour.get());
    }
    return all;
}

// Playing

void Animator::OnEnable() {
    _frame = Scenes::At(FrameStep::Animators).Subscribe([this] { Advance(); });
}

float Animator::Length(const State& state) const {
    // The clip's own length wins; the file's seconds serve where there is no player, no clip or no
    // length.
    const float clip = _player && !state.File.Clip.empty() ? _player->ClipLength(state.File.Clip) : 0;
    return clip > 0 ? clip : state.File.Seconds;
}

Animator::StateInfo Animator::Current() {
    // The condition does the work. Whoever asks right after SetTrigger already hears of the new
    // state, without waiting for the frame. While behaviours are being told, transitions wait, or
    // the state would change in the middle of their round.
    while (!_isTelling && TakeTransition()) {
    }
    if (!_current) return {};
    const float length = Length(*_current);
    // Goes on past 1: 5 seconds into a length of 2 are 2.5. A state without length counts as
    // finished at once.
    const float share = length > 0 ? static_cast<float>(_seconds / length) : 1;
    return {_current->NameHash, length, _current->File.Loops, share};
}

void Animator::Advance() {
    if (_states.empty()) return;
    // The file's first state starts, unless a call of Current has already chosen one.
    if (!_current) Enter(*_states.front());
    _seconds += Clock::Delta() * Speed;
    StateInfo now = Current();
    if (now.Share >= 1 && !now.Loops && !_current->File.Next.empty()) {
        const auto next =
            std::ranges::find(_states, _current->File.Next, [](const auto& state) { return state->File.Name; });
        if (next != _states.end()) {
            // Exit comes first, because it still reads the old state and its time. Time beyond the
            // end is not carried over; Enter sets the clock anew.
            Exit();
            Enter(**next);
            // Asks again, since the new state has its own length and its entry may have made
            // another transition due.
            now = Current();
        }
    }
    if (_player && !_current->File.Clip.empty()) {
        // A loop drops its whole rounds: a share of 2.5 with a length of 2 shows the clip at
        // second 1. A state without loop stays at its last moment.
        const float whole = now.Loops ? std::floor(now.Share) : 0;
        _player->ShowClip(_current->File.Clip, std::min(now.Share - whole, 1.0f) * now.Length);
    }
    Tell(*_current, &StateBehaviour::OnStateUpdate, now.Share);
}

bool Animator::Fits(const State& state) const {
    const auto isSet = [&](int trigger) { return _parameters.at(trigger) != 0; };
    const auto holds = [&](const auto& number) {
        return _parameters.at(number.first) == static_cast<float>(number.second);
    };
    return std::ranges::all_of(state.Triggers, isSet) && std::ranges::all_of(state.Numbers, holds);
}

bool Animator::TakeTransition() {
    // Goes by the order in the file. If A and B both fit by numbers and A comes first, then A
    // stays when it is current and takes over when B is. Without this the two would alternate, and
    // the loop in Current would not end.
    bool isSettled = false; // of the states that numbers alone choose, the first one stays
    const auto next = std::ranges::find_if(_states, [&](const auto& state) {
        if (!Fits(*state)) return false;
        if (!state->Triggers.empty()) return true;
        isSettled = isSettled || state.get() == _current;
        return !isSettled;
    });
    if (next == _states.end()) return false;
    if (_current) Exit();
    Enter(**next);
    return true;
}

void Animator::Enter(State& state) {
    // Used up before the behaviours are told, so one that sets the same trigger again in
    // OnStateEnter is not undone. This also happens when the state is reached through Next.
    for (const int trigger : state.Triggers) _parameters[trigger] = 0;
    _current = &state;
    // The parameter is a share of the length: 0.25 of 2 seconds starts at 0.5.
    const float start = state.File.Start.empty() ? 0 : _parameters[Hash(state.File.Start)];
    _seconds = start * Length(state);
    Tell(state, &StateBehaviour::OnStateEnter, start);
}

void Animator::Exit() {
    const float length = Length(*_current);
    const float share = length > 0 ? static_cast<float>(_seconds / length) : 1;
    Tell(*_current, &StateBehaviour::OnStateExit, share);
}

void Animator::Tell(const State& state, void (StateBehaviour::*hook)(Animator&, float), float share) {
    _isTelling = true;
    for (const auto& behaviour : state.With) {
        // One behaviour that throws is logged and the others still get their turn. It also makes
        // sure that the flag below is cleared, without which no transition would be taken again.
        try {
            (behaviour.get()->*hook)(*this, share);
        } catch (...) {
            Log::Exception("State '" + state.File.Name + "' of '" + _controller.Address() + "'");
        }
    }
    _isTelling = false;
}

} // namespace Engine
