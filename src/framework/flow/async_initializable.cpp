/*
 * Runs the start-up loading of services one at a time, remembering in _called which have had their
 * turn, so that repeated calls reach just the new ones.
 */
#include "framework/flow/async_initializable.h"

#include "base/log.h"
#include "base/services/container.h"
#include "engine/scene/scenes.h"

#include <algorithm>

namespace Vantor {

Task<> AsyncInitializableHelper::InitializeAsync(CancellationToken token) {
    token.ThrowIfCancelled(); // the player may have left while something was loading
    // Entries of ended containers go first: a new service could get the address of a dead one and
    // would then pass for known.
    std::erase_if(_called, [](const Item& item) { return item.Lifetime.IsCancelled(); });
    const std::vector<Item> items = FindNew();
    // Noted before the first await, so one that fails or is cancelled is not tried again.
    _called.insert(_called.end(), items.begin(), items.end());
    for (const Item& item : items) {
        // The wait for the one before may have outlasted this container, and Service with it.
        item.Lifetime.ThrowIfCancelled();
        Log::Info("InitializeAsync: {0}", TypeName(typeid(*item.Service)));
        co_await item.Service->InitializeAsync(token);
    }
}

std::vector<AsyncInitializableHelper::Item> AsyncInitializableHelper::FindNew() const {
    std::vector<Item> items;
    for (Container* services : {&_project, Engine::Scenes::Services()}) {
        for (IAsyncInitializable* service : services->All<IAsyncInitializable>()) {
            const bool isKnown = std::ranges::count(_called, service, &Item::Service) > 0 ||
                                 std::ranges::count(items, service, &Item::Service) > 0;
            if (!isKnown) items.push_back({service, services->Lifetime()});
        }
    }
    return items;
}

} // namespace Vantor
