/*
 * Answers from three sets: saved tags, tags of this run, and a multiset with one entry per living
 * TagHold. Set and the holds raise TagsChanged just when the answer of Has flips. Load replaces
 * the saved set alone and raises the event even if nothing differs.
 */
#include "framework/state/game_tags_model.h"

namespace Vantor {

void GameTagsModel::Set(const GameTag& tag, bool enabled) {
    const bool had = Has(tag);
    std::set<GameTag>& tags = tag.RuntimeOnly ? _runtimeTags : _persistentTags;
    if (enabled)
        tags.insert(tag);
    else
        tags.erase(tag);
    // A run tag that is also held stays set after the erase, so nobody is told of a change.
    if (Has(tag) != had) TagsChanged.Raise();
}

std::vector<GameTag> GameTagsModel::ActiveTags() const {
    std::set<GameTag> ofThisRun = _runtimeTags;
    ofThisRun.insert(_heldTags.begin(), _heldTags.end());
    std::vector<GameTag> tags(ofThisRun.begin(), ofThisRun.end());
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

TagHold::TagHold(GameTagsModel& tags, const GameTag& tag) : _tags(tags), _tag(tag) {
    const bool had = _tags.Has(_tag);
    _tags._heldTags.insert(_tag);
    if (!had) _tags.TagsChanged.Raise();
}

TagHold::~TagHold() {
    // Erasing by iterator takes out one entry; erasing by value would end the other holds on this
    // tag too.
    _tags._heldTags.erase(_tags._heldTags.find(_tag));
    if (!_tags.Has(_tag)) _tags.TagsChanged.Raise();
}

} // namespace Vantor
