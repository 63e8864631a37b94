/*
 * Keeps two badges up to date through game tags. The one for managers is worked out anew on
 * events: a change in the groups of managers or opened buildings, or the closing of the managers
 * list. It compares present levels with those stored in CManagersWithUpgrade when the list was
 * last closed. The one for the bank is polled in Execute at a limited rate.
 */
#include "scene/bubbles/badge_systems.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_processor.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "scene/bubbles/components.h"
#include "ui/screens/screen_manager.h"

namespace Client {

BadgeManagersUpdateSystem::BadgeManagersUpdateSystem(GameContext& game, GameTagsModel& tags, ScreenManager& screens)
    : _game(game),
      _tags(tags),
      _screens(screens),
      _managers(game.AllOf<CManager, CCardCount, CManagerLevel>()),
      _opened(game.AllOf<CBuilding, COpened>()) {}

// The closed screen is recognised by its IManagersListScreen mark, so this code needs no knowledge
// of the concrete window.
void BadgeManagersUpdateSystem::Subscribe() {
    OnAdded(_managers, [this] { Update(); });
    OnAdded(_opened, [this] { Update(); });
    _screenHidden = _screens.AfterScreenHidden.Subscribe([this](const UIScreen& screen) {
        if (dynamic_cast<const IManagersListScreen*>(&screen)) OnListClosed();
    });
}

void BadgeManagersUpdateSystem::TearDown() {
    _screenHidden = {};
    _game.Remove<CManagersWithUpgrade>();
}

// A manager who can be raised is news without a stored level or with another one. Stored 3 and now
// 3 is no news; after a raise to 4, with cards for the next level too, it is news again. Whoever
// cannot be raised loses the entry.
void BadgeManagersUpdateSystem::Update() {
    auto& seen = _game.Add<CManagersWithUpgrade>().Value;
    bool hasNews = false;
    for (const Entity& manager : _managers) {
        const DbEntityId& id = GetManagerDef(manager)->Id;
        if (HasCardsForNextLevel(manager) && IsManagerSlotOpened(_game, manager)) {
            const int* level = seen.Find(id);
            hasNews |= !level || *level != manager.GetValue<CManagerLevel>();
        } else {
            seen.Remove(id);
        }
    }
    _tags.Set(GameTags::ManagersBadge, hasNews);
}

void BadgeManagersUpdateSystem::OnListClosed() {
    auto& seen = _game.Add<CManagersWithUpgrade>().Value;
    for (const Entity& manager : _managers) seen.Set(GetManagerDef(manager)->Id, manager.GetValue<CManagerLevel>());
    Update(); // keeps only those that could be raised, so that the others are news once they can
}

// An item is ready once its waiting time is down to 0 and its price can be paid. The common badge
// is set after the loop, so it goes out when no item is ready or none is visited.
void BadgeBankUpdateSystem::Execute() {
    if (!_refresh.HasPassed()) return;
    bool isAnyReady = false;
    _bank.ForEachVisibleItem<IViewFilterHasDuration>(true, [&](const BankItemDefinition* item) {
        const bool isReady = _bank.GetRemainTimeSec(item) <= 0 && _finance.IsEnough(item->Price);
        _tags.Set(item->BadgeTagId, isReady);
        isAnyReady |= isReady;
    });
    _tags.Set(BankGameTags::BankItemBadge, isAnyReady);
}

} // namespace Client
