#include "framework/flow/game_state_machine.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "engine/scene/scenes.h"

namespace Vantor {

Task<> GameStateMachine::ChangeTo(
    const std::type_info& next, std::function<Task<>(IGameState& state)> enter, CancellationToken token) {
    co_await NextFrame(token);
    const std::type_info* last = _current;
    if (last && *last == next) co_return;

    IGameState* old = last ? &Find(*last) : nullptr;
    Find(next); // or everything stays as it is
    Log::Info("[IGameState] Change state {0} -> {1}", last ? TypeName(*last) : "n/a", TypeName(next));
    OnBeforeStateChanged.Raise(last, next);
    if (old) co_await old->OnExitAsync(token);
    _current = &next;
    co_await enter(Find(next));
    OnAfterStateChanged.Raise(last, next);
}

IGameState& GameStateMachine::Find(const std::type_info& type) const {
    for (Container* services : {&_project, Engine::Scenes::Services()}) {
        if (IGameState* state = services ? services->TryGet<IGameState>(type) : nullptr) return *state;
    }
    throw KeyNotFoundError("Cannot find game state " + TypeName(type) + "!");
}

} // namespace Vantor
