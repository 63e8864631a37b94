#pragma once

#include "base/services/service_hooks.h"
#include "game/missions/tutorial_object.h"
#include "quests/screens/last_goal.h"
#include "quests/screens/quest_panel_view.h"
#include "ui/screens/ui_mediator.h"

namespace Vantor {
class GameTagsModel;
class ScreenManager;
} // namespace Vantor

namespace Client {

class CoreModel;
class LocationAdaptiveItemsService;
class QuestHelperController;
class QuestsController;

// Keeps the followed quest on the main screen. A tap shows where it can be done, or collects it once it is; while there
// is nowhere to go, it opens the journal. When no quest is left it points at the map. On the last island it then names
// what else there is to reach, and is gone when there is nothing.
class QuestPanelMediator : public IUIMediator, public ITutorialObject, public IDisposable {
public:
    QuestPanelMediator(ScreenManager& screens, QuestsController& quests, const CoreModel& core, GameContext& game,
        FinanceModel& wallet, GameTagsModel& tags, const LocationAdaptiveItemsService& items,
        QuestHelperController& helper)
        : _screens(screens),
          _quests(quests),
          _core(core),
          _game(game),
          _wallet(wallet),
          _tags(tags),
          _items(items),
          _helper(helper) {}

    Task<> ShowAsync() override;
    Task<> HideAsync() override;

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;
    void Dispose() override { _subscriptions.clear(); }

private:
    static constexpr const char* NextLevelTerm = "Window/QuestPanel/NextLevel";

    QuestPanelView& View() const;
    void Refresh();
    std::optional<LastGoal> FindGoal() const;
    void Collect();
    void ShowTheWay();
    void PointAtMap();

    ScreenManager& _screens;
    QuestsController& _quests;
    const CoreModel& _core;
    GameContext& _game;
    FinanceModel& _wallet;
    GameTagsModel& _tags;
    const LocationAdaptiveItemsService& _items;
    QuestHelperController& _helper;
    mutable Engine::Ref<QuestPanelView> _view;
    std::vector<Subscription> _subscriptions; // while it is shown
};

} // namespace Client
