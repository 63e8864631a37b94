#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/contexts/game_context.h"
#include "guides/base_action.h"
#include "quests/screens/quests_journal_view.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class IDbContext;
class ITutorialStepController;
} // namespace Vantor

namespace Client {

class FinanceProcessor;
class IQuestTask;
class LocationAdaptiveItemsService;
class QuestHelperController;
class QuestsController;

// The list of the visible quests. The player chooses here which one to follow. It closes to show them the way to one,
// or what they get for one.
class QuestsJournalScreen : public UIWindow<QuestsJournalView> {
public:
    QuestsJournalScreen(QuestsController& quests, QuestHelperController& helper, GameContext& game,
        const IDbContext& configs, const FinanceProcessor& finance, const LocationAdaptiveItemsService& items,
        const ITutorialStepController& tutorial)
        : _quests(quests),
          _helper(helper),
          _game(game),
          _configs(configs),
          _finance(finance),
          _items(items),
          _tutorial(tutorial) {}

    ScreenStyle Style() const override {
        return ScreenStyle::HandleAndroidBackButton | ScreenStyle::PauseInput | ScreenStyle::PauseGame;
    }

private:
    // A quest keeps its card for as long as it is visible.
    struct ButtonData {
        Engine::Ref<QuestJournalItemView> View;
        DbEntityId QuestId;
    };

    void OnShow() override;
    void Refresh();
    QuestJournalItemView& CardFor(const IQuestTask& quest);
    void Fill(QuestJournalItemView& card, const IQuestTask& quest) const;
    IQuestTask* FindVisible(const DbEntityId& id) const;
    GuideActions WayTo(const DbEntityId& id) const; // empty unless the quest counts, and has a place to lead to now

    Task<> CollectRewards(DbEntityId id);
    void SetFollowedTask(const DbEntityId& id);
    void ExecuteQuestHelper(const DbEntityId& id);

    QuestsController& _quests;
    QuestHelperController& _helper;
    GameContext& _game;
    const IDbContext& _configs;
    const FinanceProcessor& _finance;
    const LocationAdaptiveItemsService& _items;
    const ITutorialStepController& _tutorial;
    std::vector<ButtonData> _buttons;
};

} // namespace Client
