/*
 * Moves the game from one state to the next: the old one exits, _current changes, and the entering
 * of the new one is awaited. As a state may enter another from there, changes nest, and the
 * innermost raises OnAfterStateChanged first.
 */
#include "framework/flow/game_state_machine.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "engine/scene/scenes.h"

namespace Vantor {

Task<> GameStateMachine::ChangeTo(const std::type_info& next, std::function<Task<>(IGameState& state)> enter,
    std::any payload, CancellationToken token) {
    co_await NextFrame(token);
    const std::type_info* last = _current;
    if (last && *last == next) co_return;

    IGameState* old = last ? &Get(*last) : nullptr;
    IGameState& wanted = Get(next); // or everything stays as it is
    Log::Info("[IGameState] Change state {0} -> {1}", last ? TypeName(*last) : "n/a", TypeName(next));
    OnBeforeStateChanged.Raise({last, next, old, &wanted, payload});
    if (old) co_await old->OnExitAsync(token);
    // Set before entering, so that a change begun from within finds this state as the one to
    // leave. If the exit fails, the old one stays current.
    _current = &next;
    // Looked up again, since the exit may have ended the scenes that held it.
    co_await enter(Get(next));
    OnAfterStateChanged.Raise({last, next, Find(last), Find(&next), payload});
}

IGameState* GameStateMachine::Find(const std::type_info* type) const {
    if (!type) return nullptr;
    for (Container* services : {&_project, Engine::Scenes::Services()}) {
        if (IGameState* state = services ? services->TryGet<IGameState>(*type) : nullptr) return state;
    }
    return nullptr;
}

IGameState& GameStateMachine::Get(const std::type_info& type) const {
    if (IGameState* state = Find(&type)) return *state;
    throw StateException("Cannot find game state " + TypeName(type) + "!");
}

} // namespace Vantor
