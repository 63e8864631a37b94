#include "ecs/components/describe_components.h"
#include "ecs/components/frame_components.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/floor.h"
#include "ecs/scene_binding.h"

namespace QEcs {

void DescribeEcs(TypeRegistry& types) {
    DescribeComponents<CTick, CPaused, CCleanup, CTimer, CTimerPaused>(types, "Vantor.Client.Ecs.Components", In::All);
    DescribeComponents<CGlobalTimer>(types, "Vantor.Client.Ecs.Components", In::Game);

    const std::string links = "Vantor.Client.Ecs.Components.LogicBinding";
    DescribeComponents<CVisualERef>(types, links, In::All);
    DescribeComponents<VLogicRefId, VLogicType, VLogicERef>(types, links, In::Visual);

    SceneEcsEntity::Describe(types);
    SceneEcsRoot::Describe(types);

    types.Describe<CTimerStorage>("Vantor.Client.Ecs.Storage.CTimerStorage")
        .Member("Current", &CTimerStorage::Current)
        .Member("Max", &CTimerStorage::Max)
        .Member("RemoveOnComplete", &CTimerStorage::RemoveOnComplete);
}

} // namespace QEcs
