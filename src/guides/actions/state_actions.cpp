/*
 * Sets game tags, the clock's speed and the player's coins at once, and returns a finished task.
 * For the visibility of the main screen, setting and IsDone both read Tags, so a step counts as
 * done just when it would change nothing.
 */
#include "guides/actions/state_actions.h"

#include "base/time/clock.h"
#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"

#include <algorithm>

namespace Client {

std::vector<GameTag> ChangeUIVisibilityAction::Tags() const {
    std::vector<GameTag> tags;
    for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
        if (!_parts || Enums::Has(*_parts, part)) tags.push_back(GameTags::Visibility::ToTag(part));
    return tags;
}

bool ChangeUIVisibilityAction::IsDone(const GameTagsModel& tags) const {
    // One tag that differs is enough for false.
    return std::ranges::all_of(Tags(), [&](const GameTag& tag) { return tags.Has(tag) == _isVisible; });
}

Task<> ChangeUIVisibilityAction::ExecuteAsync(Container& mission, CancellationToken) const {
    for (const GameTag& tag : Tags()) mission.Get<GameTagsModel>().Set(tag, _isVisible);
    return {};
}

Task<> EnableSerializationAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<GameTagsModel>().Set(GameTags::TutorialSaveEnabled, _isEnabled);
    return {};
}

Task<> SetGameSpeedAction::ExecuteAsync(Container&, CancellationToken) const {
    Clock::SetTimeScale(_gameSpeed);
    return {};
}

Task<> EnsureSoftAction::ExecuteAsync(Container& mission, CancellationToken) const {
    auto& finance = mission.Get<FinanceModel>();
    // With a minimum of 500 and 320 coins, 180 are added. With 700 coins the difference is -200,
    // and nothing is taken away.
    const BigInt missing = BigInt(_minimalSoft) - finance.Get(GameResourceId::SoftCurrency);
    if (missing > 0) finance.Change(GameResourceId::SoftCurrency, missing);
    return {};
}

} // namespace Client
