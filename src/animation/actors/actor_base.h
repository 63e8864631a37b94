#pragma once

#include "base/event.h"
#include "base/namespace.h"
#include "base/tasks/task.h"
#include "engine/scene/behaviour.h"

#include <string_view>

namespace Client {

enum class ActorEventId {
    Start,    // an animator's state with named points has begun or ended
    Complete, // a timeline is through; actors never raise it, their end is that of their task
    Trigger,  // a named point has come
};

// The name is that of a trigger's point, and else empty.
using ActorEvent = Event<ActorEventId, std::string_view>;

// Performs one kind of animation: a gesture, a walk, a turn, some smoke. Each has a `PlayAsync` that takes what its
// kind needs to know, and a token whose cancellation ends the wait. Timelines put actors together.
class ActorBase : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Ends what it shows at once, where it stands.
    virtual void Stop() = 0;

    ActorEvent OnEvent;
};

} // namespace Client
