/*
 * Decides what the quest strip of the main screen shows and answers its taps. A change of tags,
 * quests or language leads to Refresh, which reads everything anew instead of tracking what
 * changed. The taps ask the controller again for the followed quest, so they act on the one of
 * that moment. The subscriptions last from ShowAsync until HideAsync or Dispose.
 */
#include "quests/screens/quest_panel_mediator.h"

#include "engine/text/texts.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "guides/actions/arrow_actions.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "quests/screens/quest_title.h"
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
    // The events tell only of later changes, so the first state is filled in by hand before the
    // view is shown.
    Refresh();
    return View().ShowAsync();
}

Task<> QuestPanelMediator::HideAsync() {
    _subscriptions.clear();
    return View().HideAsync();
}

QuestPanelView& QuestPanelMediator::View() const {
    // Looked up at first use, by whichever method comes first, and kept from then on.
    if (!_view) _view = _views.Find<QuestPanelView>();
    return *_view;
}

void QuestPanelMediator::Refresh() {
    if (_quests.AllTasks().empty()) return View().ShowNextLevel(Engine::Texts::Get(NextLevelTerm));

    const IQuestTask* quest = _quests.GetFollowedTask();
    const bool isVisible = quest && _tags.Has(GameTags::Visibility::QuestPanel);
    View().SetPanelVisible(isVisible);
    if (!isVisible) return;

    const bool isCompleted = quest->Status() == QuestTaskStatus::Completed;
    View().SetCanComplete(isCompleted);
    // The collect button has taken the place of the progress button, so title and bar can stay as
    // they are.
    if (isCompleted) return;
    const auto [text, fill] = quest->GetLabel();
    View().SetTotalProgress(QuestTitle(*quest, _items), text, fill);
}

void QuestPanelMediator::Collect() {
    const IQuestTask* quest = _quests.GetFollowedTask();
    if (!quest || quest->Status() != QuestTaskStatus::Completed) return;
    _quests.FinishTaskAsync(quest->Id()).Forget();
}

void QuestPanelMediator::ShowTheWay() {
    if (const IQuestTask* quest = _quests.GetFollowedTask())
        _helper.ExecuteActionsAsync(quest->HandleQuestViewClick()).Forget();
}

void QuestPanelMediator::PointAtMap() {
    const auto arrow = std::make_shared<ShowArrowAction>(TutorialObject::MapButton, TutorialArrowSide::Top, 0);
    _helper.ExecuteActionsAsync({arrow}).Forget();
}

Engine::Ref<Engine::Transform> QuestPanelMediator::GetObject(TutorialObject anchor, std::optional<int>) const {
    // Any other anchor gets an empty reference.
    if (anchor != TutorialObject::Quest) return {};
    return View().QuestButton().Tm();
}

} // namespace Client
