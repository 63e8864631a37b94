#pragma once

#include "base/tasks/task.h"
#include "buildings/managers/manager_item_view_model.h"
#include "economy/notices/notice.h"
#include "ecs/contexts/game_context.h"

namespace Client {

class LocationAdaptiveItemsService;
class NoticeController;

// A manager has been hired, or has risen.
struct ManagerNotice : INotice {
    EntityWeakRef Manager;
    bool IsNew = false;
    std::int64_t PreviousMultiplier = 0; // of a new one, that of the first level
    std::int64_t CurrentMultiplier = 0;
};

// Raises the levels of managers, and says how their cards look.
class ManagersController {
public:
    ManagersController(GameContext& game, NoticeController& notices, const LocationAdaptiveItemsService& items)
        : _game(game), _notices(notices), _items(items) {}

    // These take no payment, and stop at the last level. The first gives the notice, where one is wanted; the second
    // has it presented, and ends when the player has seen it.
    static NoticePtr UpgradeManager(Entity& manager, bool enableNotify, int levelCount);
    Task<> UpgradeManagerAsync(Entity& manager, bool enableNotify, int levelCount);

    // The card as it is now, or would be at another level.
    ManagerItemViewModel ToViewModel(const Entity& manager, std::optional<int> forceLevel = {}) const;

private:
    GameContext& _game;
    NoticeController& _notices;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
