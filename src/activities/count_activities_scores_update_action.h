#pragma once

#include "data/updates/update_actions.h"

namespace Client {

// Gives the players of a build without wind what their island would have raised by now.
struct CountActivitiesScoresUpdateActionDef : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {};
class CountActivitiesScoresUpdateAction : public UpdateActionOf<CountActivitiesScoresUpdateActionDef> {
public:
    Task<> ExecuteAsync(const CountActivitiesScoresUpdateActionDef& action, CancellationToken token) override;
};

} // namespace Client
