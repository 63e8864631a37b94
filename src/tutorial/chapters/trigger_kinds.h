#pragma once

#include "base/event.h"

#include <functional>
#include <string_view>
#include <vector>

namespace Vantor {
class Container;
}

namespace Client {

// Something that happens in a mission, after which a step looks at its conditions again.
struct TriggerKind {
    using Fire = std::function<void()>;
    using Subscriptions = std::vector<Subscription>;

    std::string_view Type; // of its node: "QuestFinishedNode"
    std::string_view Name; // in the log: "QuestFinishedTrigger"
    void (*Listen)(Container& mission, const Fire& fire, Subscriptions& listening);
};

const TriggerKind* FindTriggerKind(std::string_view type); // null when the type is no trigger's

} // namespace Client
