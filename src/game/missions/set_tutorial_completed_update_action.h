#pragma once

#include "data/updates/update_actions.h"

namespace Client {

// Spares the players of an older build what is left of the tutorial.
struct SetTutorialCompletedUpdateActionDef : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {};
class SetTutorialCompletedUpdateAction : public UpdateActionOf<SetTutorialCompletedUpdateActionDef> {
public:
    Task<> ExecuteAsync(const SetTutorialCompletedUpdateActionDef& action, CancellationToken token) override;
};

} // namespace Client
