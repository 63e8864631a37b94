#pragma once

#include "ecs/contexts/context.h"
#include "ecs/dormant/object_cache.h"
#include "engine/scene/scene_object.h"

#include <map>

namespace QEcs {

// For whoever looks for a fault: shows a context as a tree of scene objects, one for each entity and named like it.
// It catches up once a frame.
//
//     [Context] GameCtx (2 entities, 0 reusable, 1 groups)
//         CBuilding                                           (an IComponentWithParentInHierarchy)
//             Entity_2(CBuilding, COpened)
//         Entity_1(CTick)
class ContextObserver : public Engine::Behaviour {
public:
    // Its object outlasts the scenes, until somebody destroys it. The context must be there for as long.
    static Engine::Ref<ContextObserver> Observe(Context& context);

    // Those made since it began, until RemoveAll makes the context forget its handlers.
    const std::vector<const Group*>& Groups() const { return _groups; }

private:
    struct View {
        EntityWeakRef Shown;
        Engine::Ref<Engine::SceneObject> Object;
    };

    void Update() override;
    void OnDestroy() override { _groupCreated.End(); }
    void Show(Entity& entity);
    Engine::Transform& ParentFor(const Entity& entity);
    std::string Title() const;

    Context* _context = nullptr;
    std::vector<const Group*> _groups;
    Subscription _groupCreated;
    std::map<const Entity*, View> _views;
    std::map<const ComponentPlace*, Engine::Ref<Engine::SceneObject>> _parents; // null until it is needed
    Caching::ObjectPool<Engine::Ref<Engine::SceneObject>> _unused{[this] { return Engine::NewObject("", &Tm()); }};
};

} // namespace QEcs
