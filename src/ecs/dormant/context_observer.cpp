/*
 * Mirrors a context in scene objects by comparing afresh on each Update rather than by following
 * entity events. A pass first retires the objects of entities that are gone, then shows every
 * present entity, then renews the title. Only groups are followed through an event, since the
 * title counts them.
 */
#include "ecs/dormant/context_observer.h"

#include "base/text/format.h"
#include "ecs/components/component_classes.h"
#include "engine/scene/scenes.h"

namespace QEcs {

using namespace Engine;

Ref<ContextObserver> ContextObserver::Observe(Context& context) {
    const Ref<SceneObject> root = NewObject("");
    Scenes::KeepAcrossScenes(*root);
    ContextObserver& observer = *root->Add<ContextObserver>();
    observer._context = &context;
    observer._groupCreated =
        context.OnGroupCreated.Subscribe([&observer](Group& group) { observer._groups.push_back(&group); });
    // Only the keys are entered here; ParentFor makes the objects when an entity first needs them.
    for (const ComponentMark* mark : context.Classes()) {
        if (mark->IsParentInHierarchy) observer._parents[mark->Place] = {};
    }
    // Run once by hand, so that the tree is filled when the caller gets it.
    observer.Update();
    return observer;
}

void ContextObserver::Update() {
    // This precedes the showing, so objects freed here can serve new entities in the same pass.
    // The key may point to an entity that is gone, hence only Shown is asked.
    std::erase_if(_views, [&](const auto& entry) {
        const View& view = entry.second;
        if (!view.Object) return true; // somebody has destroyed it
        if (view.Shown) return false;
        view.Object->SetName("");
        view.Object->SetActive(false);
        _unused.Push(view.Object);
        return true;
    });
    for (Entity* entity : _context->GetEntities()) Show(*entity);
    Object().SetName(Title());
}

void ContextObserver::Show(Entity& entity) {
    // A new entity gets an empty view here, and the loop below draws from the pool until it meets
    // an object that has not been destroyed meanwhile.
    View& view = _views[&entity];
    while (!view.Object) view = {entity, _unused.Get()};
    view.Object->SetActive(true);
    view.Object->SetName(ToText(entity));
    Transform& parent = ParentFor(entity);
    if (view.Object->Tm().Parent() != &parent) view.Object->Tm().SetParent(&parent, Keep::Local);
}

// An entity with several such components goes under the first in the map's order; one with none
// hangs directly below the observer.
Transform& ContextObserver::ParentFor(const Entity& entity) {
    for (auto& [place, parent] : _parents) {
        if (!entity.Find(*place)) continue;
        if (!parent) {
            parent = NewObject(TypeName(place->Class), &Tm());
            parent->Tm().SetSiblingIndex(0);
        }
        return parent->Tm();
    }
    return Tm();
}

std::string ContextObserver::Title() const {
    const int retained = _context->RetainedEntitiesCount();
    // The retained count appears only above zero, as in "(2 entities, 0 reusable, 1 retained, 1
    // groups)".
    return Text::Format("[Context] {0} ({1} entities, {2} reusable, {3}{4} groups)", _context->Name(),
        _context->Count(), _context->ReusableEntitiesCount(),
        retained > 0 ? Text::Format("{0} retained, ", retained) : "", _groups.size());
}

} // namespace QEcs
