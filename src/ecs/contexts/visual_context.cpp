#include "ecs/contexts/visual_context.h"

#include "base/error.h"
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/types/enums.h"

namespace QEcs {

VisualContext::VisualContext(ComponentClasses& classes)
    : Context("VisualCtx", In::Visual, classes),
      _visualsWithId(
          AllOf<VLogicRefId, VLogicType>(), [](const Entity& visual) { return visual.GetValue<VLogicRefId>(); }) {}

void VisualContext::LinkViewsToLogic(Entity& logicEntity, const DbEntityId& logicId, LogicType type) {
    EntityList visuals;
    for (Entity& visual : GetVisuals(logicId)) {
        if (type == LogicType::None || visual.GetValue<VLogicType>() == type) visuals.Add(visual);
    }
    if (visuals.Count() == 0) {
        throw InvalidOperationError(Text::Format("Cannot bind logic entity '{0}' to visual with search args: {1} {2}",
            logicEntity, logicId, Enums::Name(type)));
    }
    for (Entity& visual : visuals) LinkViewToLogic(logicEntity, visual);
}

void VisualContext::LinkViewToLogic(Entity& logicEntity, Entity& visual) {
    visual.Set<VLogicERef>(logicEntity);
    const auto visuals = logicEntity.Change<CVisualERef>();
    if (!visuals->Value.Contains(visual)) visuals->Value.Add(visual);
}

void VisualContext::ThrowNoView(const std::type_info& component, const Entity& logicEntity) {
    throw KeyNotFoundError(Text::Format("Failed to locate component of type: '{0}' for entity #{1}:\n{2}",
        TypeName(component), logicEntity.CreationIndex(), Text::Join(logicEntity.ComponentNames(), "\n")));
}

} // namespace QEcs
