#include "guides/actions/state_actions.h"

#include "base/time/clock.h"
#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"

namespace Client {

Task<> ChangeUIVisibilityAction::ExecuteAsync(CancellationToken) {
    for (const UIVisibilityType part : Enums::Values<UIVisibilityType>()) {
        if (!_parts || Enums::Has(*_parts, part))
            Service<GameTagsModel>().Set(GameTags::Visibility::ToTag(part), _isVisible);
    }
    return {};
}

Task<> EnableGameTagAction::ExecuteAsync(CancellationToken) {
    Service<GameTagsModel>().Set(_tag, _isEnabled);
    return {};
}

Task<> EnableSerializationAction::ExecuteAsync(CancellationToken) {
    Service<GameTagsModel>().Set(GameTags::TutorialSaveEnabled, _isEnabled);
    return {};
}

Task<> SetGameSpeedAction::ExecuteAsync(CancellationToken) {
    Clock::SetTimeScale(_gameSpeed);
    return {};
}

Task<> EnsureSoftAction::ExecuteAsync(CancellationToken) {
    auto& finance = Service<FinanceModel>();
    const BigInt missing = BigInt(_minimalSoft) - finance.Get(GameResourceId::SoftCurrency);
    if (missing > 0) finance.Change(GameResourceId::SoftCurrency, missing);
    return {};
}

} // namespace Client
