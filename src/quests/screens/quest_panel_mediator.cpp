#include "quests/screens/quest_panel_mediator.h"

#include "base/text/format.h"
#include "economy/finance/finance_model.h"
#include "engine/text/texts.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "quests/screens/quest_title.h"
#include "quests/screens/quests_journal_screen.h"
#include "ui/screens/screen_manager.h"
#include "ui/views/view_manager.h"

namespace Client {

Task<> QuestPanelMediator::ShowAsync() {
    const auto listen = [this](Event<>& event, void (QuestPanelMediator::*answer)()) {
        _subscriptions.push_back(event.Subscribe([this, answer] { (this->*answer)(); }));
    };
    listen(_tags.TagsChanged, &QuestPanelMediator::Refresh);
    listen(_quests.OnVisibleTasksChange, &QuestPanelMediator::Refresh);
    listen(Engine::Texts::LanguageChanged, &QuestPanelMediator::Refresh);
    listen(View().FinishClick(), &QuestPanelMediator::Collect);
    listen(View().InfoClick(), &QuestPanelMediator::ShowTheWay);
    listen(View().NextLevelClick(), &QuestPanelMediator::PointAtMap);
    // Whatever brings a last goal nearer raises wind. This also takes a first look.
    _subscriptions.push_back(
        _wallet.AddResourceChanged(GameResourceId::ActivityCurrency, [this](auto&&...) { Refresh(); }));
    return View().ShowAsync();
}

Task<> QuestPanelMediator::HideAsync() {
    _subscriptions.clear();
    return View().HideAsync();
}

QuestPanelView& QuestPanelMediator::View() const {
    if (!_view) _view = _screens.Views().Find<QuestPanelView>();
    return *_view;
}

void QuestPanelMediator::Refresh() {
    const IQuestTask* quest = _quests.GetFollowedTask();
    const bool hasQuest = quest && !_quests.AllTasks().empty();
    const std::optional<LastGoal> goal = FindGoal();
    const bool leadsOn = hasQuest || goal || _core.CurrentMissionDef()->NextMissionPrice;
    const bool isVisible = leadsOn && _tags.Has(GameTags::Visibility::QuestPanel);
    View().SetPanelVisible(isVisible);
    if (!isVisible) return;
    if (!hasQuest && !goal) return View().ShowNextLevel(Engine::Texts::Get(NextLevelTerm));

    const bool isCompleted = !goal && quest->Status() == QuestTaskStatus::Completed;
    View().SetCanComplete(isCompleted);
    if (isCompleted) return;
    if (goal) {
        const float share = static_cast<float>(goal->Reached) / static_cast<float>(goal->Total);
        return View().SetTotalProgress(goal->Title, Text::Format("{0}/{1}", goal->Reached, goal->Total), share);
    }
    const auto [text, fill] = quest->GetLabel();
    View().SetTotalProgress(QuestTitle(*quest, _items), text, fill);
}

std::optional<LastGoal> QuestPanelMediator::FindGoal() const {
    const bool isDone = _quests.AllTasks().empty() && !_core.CurrentMissionDef()->NextMissionPrice;
    return isDone ? FindLastGoal(_game) : std::nullopt;
}

void QuestPanelMediator::Collect() {
    const IQuestTask* quest = _quests.GetFollowedTask();
    if (!quest || quest->Status() != QuestTaskStatus::Completed) return;
    _quests.FinishTaskAsync(quest->Id()).Forget();
}

void QuestPanelMediator::ShowTheWay() {
    if (const std::optional<LastGoal> goal = FindGoal()) return _helper.LeadTo(goal->Place);
    const IQuestTask* quest = _quests.GetFollowedTask();
    if (!quest) return;
    const GuideActions way = quest->HandleQuestViewClick();
    _helper.ExecuteActionsAsync(way).Forget();
    if (way.empty() && _tags.Has(GameTags::Visibility::Quests)) _screens.ShowAsync<QuestsJournalScreen>().Forget();
}

void QuestPanelMediator::PointAtMap() { _helper.PointAt({TutorialObject::MapButton, TutorialArrowSide::Top}); }

Engine::Ref<Engine::Transform> QuestPanelMediator::GetObject(TutorialObject anchor, std::optional<int>) const {
    if (anchor != TutorialObject::Quest) return {};
    return View().QuestButton().Tm();
}

} // namespace Client
