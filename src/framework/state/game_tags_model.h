#pragma once

#include "base/event.h"
#include "data/save/player_profile_model.h"
#include "framework/state/game_tag.h"

#include <set>

namespace Vantor {

struct TagsStorage : IProfileStorageSegment {
    std::vector<GameTag> Tags;
};

// The tags that are set. One for this run and a saved one of the same name are two different switches.
class GameTagsModel : public PlayerProfileModel<TagsStorage, LifeTime::Startup> {
public:
    bool Has(const GameTag& tag) const {
        return tag.RuntimeOnly ? _runtimeTags.contains(tag) || _heldTags.contains(tag) : _persistentTags.contains(tag);
    }
    void Set(const GameTag& tag, bool enabled);
    std::vector<GameTag> ActiveTags() const; // those of this run first

    Event<> TagsChanged;

    std::shared_ptr<TagsStorage> Save() override;
    bool Load(std::shared_ptr<TagsStorage> saved) override;

private:
    friend class TagHold;

    std::set<GameTag> _runtimeTags, _persistentTags;
    std::multiset<GameTag> _heldTags; // of this run
};

// Keeps a tag of this run set as long as it lives, whoever else sets, clears or holds it.
//
//     const TagHold notSaving(_tags, GameTags::DisableSaving);
class [[nodiscard]] TagHold {
public:
    TagHold(GameTagsModel& tags, const GameTag& tag);
    ~TagHold();
    TagHold(const TagHold&) = delete;
    TagHold& operator=(const TagHold&) = delete;

private:
    GameTagsModel& _tags;
    const GameTag _tag;
};

} // namespace Vantor
