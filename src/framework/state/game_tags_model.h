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
    bool Has(const GameTag& tag) const { return (tag.RuntimeOnly ? _runtimeTags : _persistentTags).contains(tag); }
    void Set(const GameTag& tag, bool enabled);
    std::vector<GameTag> ActiveTags() const; // those of this run first

    Event<> TagsChanged;

    std::shared_ptr<TagsStorage> Save() override;
    bool Load(std::shared_ptr<TagsStorage> saved) override;

private:
    std::set<GameTag> _runtimeTags, _persistentTags;
};

} // namespace Vantor
