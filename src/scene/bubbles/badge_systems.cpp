#include "scene/bubbles/badge_systems.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "scene/bubbles/components.h"
#include "ui/screens/screen_manager.h"

namespace Client {

BadgeManagersUpdateSystem::BadgeManagersUpdateSystem(GameContext& game, GameTagsModel& tags, ScreenManager& screens,
    const FinanceProcessor& finance, FinanceModel& wallet)
    : _game(game),
      _tags(tags),
      _screens(screens),
      _finance(finance),
      _wallet(wallet),
      _managers(game.AllOf<CManager, CCardCount, CManagerLevel>()),
      _opened(game.AllOf<CBuilding, COpened>()) {}

void BadgeManagersUpdateSystem::Subscribe() {
    OnAdded(_managers, [this] { Update(); });
    OnAdded(_opened, [this] { Update(); });
    _cogsChanged = _wallet.AddResourceChanged(GameResourceId::UpgradeCurrency, [this](auto&&...) { Update(); });
    _screenHidden = _screens.AfterScreenHidden.Subscribe([this](const UIScreen& screen) {
        if (dynamic_cast<const IManagersListScreen*>(&screen)) OnListClosed();
    });
}

void BadgeManagersUpdateSystem::TearDown() {
    _screenHidden = {};
    _cogsChanged = {};
    _game.Remove<CManagersWithUpgrade>();
}

void BadgeManagersUpdateSystem::Update() {
    auto& seen = _game.Add<CManagersWithUpgrade>().Value;
    bool hasNews = false;
    for (const Entity& manager : _managers) {
        const DbEntityId& id = GetManagerDef(manager)->Id;
        if (CanBuyManagerLevel(_game, manager, _finance)) {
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

void BadgeBankUpdateSystem::Subscribe() {
    _screenHidden = _screens.AfterScreenHidden.Subscribe([this](const UIScreen& screen) {
        if (dynamic_cast<const IShopScreen*>(&screen)) Update(true);
    });
}

void BadgeBankUpdateSystem::Execute() {
    if (_refresh.HasPassed()) Update(false);
}

void BadgeBankUpdateSystem::Update(bool isShopClosing) {
    bool hasNews = false;
    _bank.ForEachVisibleItem<IViewFilterHasDuration>(true, [&](const BankItemDefinition* item) {
        const bool isThere = _bank.GetRemainTimeSec(item) <= 0;
        const bool isReady = isThere && _finance.IsEnough(item->Price);
        if (!isThere || (isReady && isShopClosing)) _tags.Set(item->SeenTagId, isThere);
        _tags.Set(item->BadgeTagId, isReady);
        hasNews |= isReady && !_tags.Has(item->SeenTagId);
    });
    _tags.Set(BankGameTags::BankItemBadge, hasNews);
}

} // namespace Client
