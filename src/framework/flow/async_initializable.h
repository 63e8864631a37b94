#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <vector>

namespace Vantor {

class Container;

// A service that has to load something before it can be used, such as pictures or a list of sounds. The game waits for
// it behind the loading screen: for one of the project when the definitions are there, for one of a mission when its
// scenes are.
class IAsyncInitializable {
public:
    virtual ~IAsyncInitializable() = default;
    virtual Task<> InitializeAsync(CancellationToken token) = 0;
};

// Has these services initialize themselves.
class AsyncInitializableHelper {
public:
    explicit AsyncInitializableHelper(Container& project) : _project(project) {}

    // Calls those of the project and the loaded scenes that have not been called before: one after the other, in the
    // order of their binding. The first failure ends it, and none of them is called a second time.
    Task<> InitializeAsync(CancellationToken token);

private:
    struct Item {
        IAsyncInitializable* Service;
        CancellationToken Lifetime; // of its container
    };
    std::vector<Item> FindNew() const;

    Container& _project;
    std::vector<Item> _called;
};

} // namespace Vantor
