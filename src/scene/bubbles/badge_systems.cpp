#include "scene/bubbles/badge_systems.h"

#include "base/time/clock.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_processor.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "ui/screens/screen_manager.h"

namespace Client {

BadgeManagersUpdateSystem::BadgeManagersUpdateSystem(GameContext& game, GameTagsModel& tags, ScreenManager& screens)
    : _game(game),
      _tags(tags),
      _screens(screens),
      _managers(game.AllOf<CManager, CCardCount>()),
      _opened(game.AllOf<CBuilding, COpened>()) {}

void BadgeManagersUpdateSystem::Subscribe() {
    OnAdded(_managers, [this] { Update(); });
    OnAdded(_opened, [this] { Update(); });
    _screenHidden = _screens.AfterScreenHidden.Subscribe([this](const UIScreen& screen) {
        if (dynamic_cast<const IManagersListScreen*>(&screen)) OnListClosed();
    });
}

void BadgeManagersUpdateSystem::Update() {
    bool hasNews = false;
    for (const Entity& manager : _managers) {
        const std::optional<int> required = GetRequiredCardCount(manager);
        if (required && manager.GetInt<CCardCount>() >= *required && IsManagerSlotOpened(_game, manager)) {
            const auto seen = _seenAtLevel.find(&manager);
            hasNews |= seen == _seenAtLevel.end() || seen->second != manager.GetInt<CManagerLevel>();
        } else {
            _seenAtLevel.erase(&manager);
        }
    }
    _tags.Set(GameTags::ManagersBadge, hasNews);
}

void BadgeManagersUpdateSystem::OnListClosed() {
    for (const Entity& manager : _managers) _seenAtLevel[&manager] = manager.GetInt<CManagerLevel>();
    Update(); // keeps only those that could be raised, so that the others are news when their cards come
}

void BadgeBankUpdateSystem::Execute() {
    constexpr double interval = 0.1;
    if (Clock::Real() - _lastUpdateTime < interval) return;
    _lastUpdateTime = Clock::Real();

    bool isAnyReady = false;
    for (const BankItemDefinition* item : _bank.GetVisibleItems<IViewFilterHasDuration>(true)) {
        const bool isReady = _bank.GetRemainTimeSec(item) <= 0 && _finance.IsEnough(item->Price);
        _tags.Set(item->BadgeTagId, isReady);
        isAnyReady |= isReady;
    }
    _tags.Set(BankGameTags::BankItemBadge, isAnyReady);
}

} // namespace Client
