#include "game/missions/types.h"

#include "core/types/types.h"
#include "ecs/components/describe_components.h"
#include "game/missions/components.h"
#include "game/missions/set_tutorial_completed_update_action.h"

namespace Client {

void DescribeMissions(TypeRegistry& types) {
    QEcs::DescribeComponents<CMissionChanging>(types, "Client.Mission.Components", QEcs::In::System);
    QEcs::DescribeComponents<CActivatedBonusesCount>(types, "Client.Mission.Components", QEcs::In::Game);

    types
        .Describe<SetTutorialCompletedUpdateActionDef>(
            "Client.Core.UpdateActions.Definitions.SetTutorialCompletedUpdateActionDef",
            "5f8cc953-f3ce-4ac1-9176-b9581d0796ca")
        .Base<IUpdateActionDefinition>();
}

} // namespace Client
