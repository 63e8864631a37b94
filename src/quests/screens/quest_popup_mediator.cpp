/*
 * Watches the visible quests and sends each newly completed one to a free banner, unless it is the
 * followed one. The set of quests already dealt with outlives HideAsync, so showing the view again
 * repeats no banner.
 */
#include "quests/screens/quest_popup_mediator.h"

#include "base/log.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "quests/quests_controller.h"
#include "quests/screens/quest_title.h"
#include "ui/views/view_manager.h"

namespace Client {

Task<> QuestPopupMediator::ShowAsync() {
    _view = _views.Find<QuestPopupView>();
    _questsChanged = _quests.OnVisibleTasksChange.Subscribe([this] { PopCompleted(); });
    return _view->ShowAsync(UIShowFlags::StayOnTop);
}

Task<> QuestPopupMediator::HideAsync() {
    _questsChanged.End();
    return _view->HideAsync();
}

void QuestPopupMediator::PopCompleted() {
    const IQuestTask* followed = _quests.GetFollowedTask();
    for (const IQuestTask* quest : _quests.GetVisibleTasks()) {
        if (quest->Status() != QuestTaskStatus::Completed || _poppedUpQuests.contains(quest->Id())) continue;
        // Marked before the followed quest is left out, so it gets no banner later either, when
        // the player follows another. A quest that finds no free banner is marked as well.
        _poppedUpQuests.insert(quest->Id());
        if (quest != followed) Pop(*quest);
    }
}

void QuestPopupMediator::Pop(const IQuestTask& quest) {
    QuestPopupWidget* widget = _view->FreeWidget();
    if (!widget) return Log::Error("Can not popup quest because no available widgets");
    widget->SetInfo({_items.GetSprite(quest.GetIcon(), LocationItemsType::Current), QuestTitle(quest, _items)});
    widget->Pop();
}

} // namespace Client
