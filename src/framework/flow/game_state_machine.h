#pragma once

#include "base/event.h"
#include "base/services/container.h"
#include "base/tasks/task.h"

#include <any>
#include <concepts>
#include <functional>

namespace Vantor {

// A part of the game's flow, such as loading a mission or playing it. What happens in it stands in its OnEnterAsync,
// which may want to be told more than the token:
//
//     class UnloadMissionState : public IGameState {
//     public:
//         Task<> OnEnterAsync(ReloadMissionType reload, CancellationToken token);
//     };
//
// States are services: container.Bind<UnloadMissionState>().As<IGameState>().
class IGameState {
public:
    virtual ~IGameState() = default;
    virtual Task<> OnExitAsync(CancellationToken) { return {}; }
};

// The state machine cannot do what it is asked to.
class StateException : public Error {
    using Error::Error;
};

// From which state to which; from none in the beginning. A state that has gone with its scene is null.
struct StateChange {
    const std::type_info* FromType;
    const std::type_info& ToType;
    IGameState *From, *To;
    const std::any& Payload;
};

// Leads the game from one state to the next:
//
//     co_await _states.EnterAsync<UnloadMissionState>(ReloadMissionType::Default, token);
//
// Most states enter the next one at the end of their own OnEnterAsync and await that. So the game is one chain, and a
// failure anywhere in it reaches whoever has begun it.
class GameStateMachine {
public:
    explicit GameStateMachine(Container& project) : _project(project) {}

    // In the next frame it leaves the present state and enters T; if T is the present one, nothing happens. The task
    // ends with T's OnEnterAsync. States of the project come before those of the loaded scenes.
    template <std::derived_from<IGameState> T> Task<> EnterAsync(CancellationToken token) {
        return ChangeTo(
            typeid(T), [=](IGameState& state) { return static_cast<T&>(state).OnEnterAsync(token); }, {}, token);
    }
    template <std::derived_from<IGameState> T, class Payload>
    Task<> EnterAsync(Payload payload, CancellationToken token) {
        return ChangeTo(
            typeid(T), [=](IGameState& state) { return static_cast<T&>(state).OnEnterAsync(payload, token); }, payload,
            token);
    }

    template <std::derived_from<IGameState> T> bool IsActive() const { return _current && *_current == typeid(T); }
    const std::type_info* CurrentStateType() const { return _current; } // null in the beginning
    IGameState* CurrentState() const { return Find(_current); }

    Event<const StateChange&> OnBeforeStateChanged; // nothing has happened yet
    Event<const StateChange&> OnAfterStateChanged;  // the new state's OnEnterAsync has ended

private:
    Task<> ChangeTo(const std::type_info& next, std::function<Task<>(IGameState& state)> enter, std::any payload,
        CancellationToken token);
    IGameState* Find(const std::type_info* type) const;
    IGameState& Get(const std::type_info& type) const;

    Container& _project;
    const std::type_info* _current = nullptr;
};

} // namespace Vantor
