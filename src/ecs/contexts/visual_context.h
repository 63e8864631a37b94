#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/contexts/context.h"
#include "ecs/entities/entity_index.h"

namespace QEcs {

// The kinds of things that have views.
enum class LogicType { None, Object, Building, Storage, Transporter, GPoint, SectorWorker };

// What the entity of a view knows of the thing that it shows. The scene says the id and the kind; the entity is there
// once the two are linked.
struct VLogicRefId : ValueComponent<DbEntityId> {};
struct VLogicType : ValueComponent<LogicType> {};
struct VLogicERef : EntityRefComponent {};

// What a thing knows of its views: their entities, first linked first.
struct CVisualERef : EntityListComponent {};

// The views of the loaded mission. Each has an entity here, and components for all that can be done with it in the
// scene. It is linked to the thing that it shows, which has an entity of its own in the game's context.
//
//     _visualContext.LinkViewsToLogic(storage, id, LogicType::Storage);
//     for (Entity& visual : storage.GetValue<CVisualERef>()) …
//     for (const auto& view : VisualContext::EnumerateViewsFor<VOpenStateView>(storage)) view->SetOpened(true, false);
class VisualContext : public Context {
public:
    explicit VisualContext(ComponentClasses& classes);

    // The views that the scene marks with an id.
    const EntityList& GetVisuals(const DbEntityId& logicId) const { return _visualsWithId.GetEntities(logicId); }

    // Links a thing to all views that the scene marks with that id and kind; None stands for any kind. Throws
    // InvalidOperationError when there are none.
    void LinkViewsToLogic(Entity& logicEntity, const DbEntityId& logicId, LogicType type);
    static void LinkViewToLogic(Entity& logicEntity, Entity& visual);

    // The same where there may be none, and with all views of a kind, whatever their ids.
    void TryLinkViewsToLogic(Entity& logicEntity, const DbEntityId& logicId, LogicType type);
    void LinkViewsToLogic(Entity& logicEntity, LogicType type);

    // One half of a link: the thing learns of views, each once, and they do not learn of it.
    static void PopulateLogicRefsDistinct(Entity& logicEntity, const EntityList& visuals);

    // Finding the views of a thing by a component that they have, first linked first.
    template <Component T> static std::vector<ValueOf<T>> EnumerateViewsFor(const Entity& logicEntity) {
        std::vector<ValueOf<T>> views;
        for (const Entity& visual : logicEntity.GetValue<CVisualERef>()) {
            if (const T* view = visual.Get<T>()) views.push_back(view->Value);
        }
        return views;
    }
    template <Component T> static Entity* FirstOrDefaultEntity(const Entity& logicEntity) {
        for (Entity& visual : logicEntity.GetValue<CVisualERef>()) {
            if (visual.Has<T>()) return &visual;
        }
        return nullptr;
    }
    template <Component T> static bool HasView(const Entity& logicEntity) {
        return FirstOrDefaultEntity<T>(logicEntity);
    }
    template <Component T> static ValueOf<T> FirstOrDefaultView(const Entity& logicEntity) {
        const Entity* visual = FirstOrDefaultEntity<T>(logicEntity);
        return visual ? visual->GetValue<T>() : ValueOf<T>();
    }
    template <Component T> static ValueOf<T> FirstView(const Entity& logicEntity) { // throws KeyNotFoundError
        const Entity* visual = FirstOrDefaultEntity<T>(logicEntity);
        if (!visual) ThrowNoView(typeid(T), logicEntity);
        return visual->GetValue<T>();
    }

private:
    [[noreturn]] static void ThrowNoView(const std::type_info& component, const Entity& logicEntity);

    EntityIndex<DbEntityId> _visualsWithId;
};

} // namespace QEcs
