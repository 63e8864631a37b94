/*
 * Adds the tag to the profile's raw TagsStorage instead of going through GameTagsModel, and is
 * finished before it returns its task.
 */
#include "framework/state/set_game_tag_update_action.h"

#include "core/collections.h"
#include "framework/state/game_tags_model.h"

namespace Vantor {

Task<> SetGameTagUpdateAction::ExecuteAsync(const SetGameTagUpdateActionDef& action, CancellationToken) {
    const auto saved = _profile.GetRawOrNew<TagsStorage>();
    AddOnce(saved->Tags, action.Tag);
    _profile.SetRaw(saved);
    return {};
}

} // namespace Vantor
