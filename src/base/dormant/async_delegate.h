#pragma once

#include "base/tasks/waits.h"

namespace Vantor {

// Functions that are called with the same arguments and awaited, such as what has to be done before the program quits.
template <class... Arguments> using AsyncDelegate = std::vector<std::function<Task<>(Arguments...)>>;

// Calls each when the one before it has ended. The first failure ends the whole.
template <class... Arguments>
Task<> WaitSequenceAsync(AsyncDelegate<Arguments...> call, std::type_identity_t<Arguments>... arguments) {
    for (const auto& function : call) co_await function(arguments...);
}

// Calls all, then waits until all have ended, and fails with the first failure in the list.
template <class... Arguments>
Task<> WaitWhenAllAsync(AsyncDelegate<Arguments...> call, std::type_identity_t<Arguments>... arguments) {
    std::vector<Task<>> tasks;
    for (const auto& function : call) tasks.push_back(function(arguments...));
    co_await WhenAll(std::move(tasks));
}

} // namespace Vantor
