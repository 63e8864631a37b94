#include "framework/state/game_tags_model.h"

namespace Vantor {

void GameTagsModel::Set(const GameTag& tag, bool enabled) {
    if (Has(tag) == enabled) return;
    std::set<GameTag>& tags = tag.RuntimeOnly ? _runtimeTags : _persistentTags;
    if (enabled)
        tags.insert(tag);
    else
        tags.erase(tag);
    TagsChanged.Raise();
}

std::vector<GameTag> GameTagsModel::ActiveTags() const {
    std::vector<GameTag> tags(_runtimeTags.begin(), _runtimeTags.end());
    tags.insert(tags.end(), _persistentTags.begin(), _persistentTags.end());
    return tags;
}

std::shared_ptr<TagsStorage> GameTagsModel::Save() {
    auto record = std::make_shared<TagsStorage>();
    record->Tags.assign(_persistentTags.begin(), _persistentTags.end());
    return record;
}

bool GameTagsModel::Load(std::shared_ptr<TagsStorage> saved) {
    _persistentTags.clear();
    if (saved) _persistentTags.insert(saved->Tags.begin(), saved->Tags.end());
    TagsChanged.Raise();
    return true;
}

} // namespace Vantor
