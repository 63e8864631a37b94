/*
 * Builds the contexts over one shared ComponentClasses, binds them to the container and empties
 * two of them when a mission ends. The header declares _classes ahead of the contexts, so it is
 * ready before them and destroyed after them.
 */
#include "ecs/contexts/ecs_contexts.h"

#include "base/services/container.h"

namespace QEcs {

EcsContexts::EcsContexts(const TypeRegistry& types)
    : _classes(types), Game(_classes), System(_classes), Visual(_classes) {}

void EcsContexts::Bind(Container& container) {
    container.BindInstance(*this).AsSelf();
    container.BindInstance(Game).AsSelf();
    container.BindInstance(System).AsSelf();
    container.BindInstance(Visual).AsSelf();
}

void EcsContexts::RemoveAll() {
    std::exception_ptr failure;
    for (Context* context : {static_cast<Context*>(&Game), static_cast<Context*>(&Visual)}) {
        try {
            context->RemoveAll();
        } catch (...) {
            failure = std::current_exception(); // the other one is emptied all the same
        }
    }
    // Where both fail, Visual's exception has replaced Game's.
    if (failure) std::rethrow_exception(failure);
}

} // namespace QEcs
