#pragma once

#include "data/updates/update_actions.h"
#include "framework/state/game_tag.h"

namespace Vantor {

// Sets a tag in the saves of older builds.
struct SetGameTagUpdateActionDef : UpdateActionDefinitionAt<LifeTime::Startup> {
    GameTag Tag;
};

class SetGameTagUpdateAction : public UpdateActionOf<SetGameTagUpdateActionDef> {
public:
    explicit SetGameTagUpdateAction(PlayerProfileService& profile) : _profile(profile) {}
    Task<> ExecuteAsync(const SetGameTagUpdateActionDef& action, CancellationToken token) override;

private:
    PlayerProfileService& _profile;
};

} // namespace Vantor
