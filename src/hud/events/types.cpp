/*
 * Registers the components of the event windows with the type registry, tying names given as
 * strings to member pointers. DescribeEventWindows is the way in and calls the Describe of each
 * class in turn. The strings stand apart from the C++ names: renaming a member does not change the
 * name it is registered under, and a new field is not registered until it gets a line here.
 */
#include "engine/scene/behaviour_type.h"
#include "hud/events/leaving/event_back_to_campaign_screen.h"
#include "hud/events/leaving/event_finished_screen.h"
#include "hud/events/progress/event_process_view.h"
#include "hud/events/start/event_start_view.h"
#include "hud/floor.h"

using namespace Engine;

namespace Client {

// Describe is a static member of the class, which is what lets it take pointers to private fields.
void EventRewardWidget::Describe(TypeRegistry& types) {
    BehaviourType<EventRewardWidget>(types, "Client.GameEvent.UI.EventRewardWidget")
        .Field("_imChestReward", &EventRewardWidget::_imChestReward)
        .Field("_imReward", &EventRewardWidget::_imReward)
        .Field("_txtAmount", &EventRewardWidget::_txtAmount);
}

// UIPopupView is named as the second type because the view derives from it; EventRewardWidget
// derives straight from Behaviour and names only itself. The number of entries in _rewards sets
// how many prizes SetRewards can show.
void EventStartView::Describe(TypeRegistry& types) {
    BehaviourType<EventStartView, UIPopupView>(types, "Client.GameEvent.UI.EventStartView")
        .Field("_btMain", &EventStartView::_btMain)
        .Field("_btReward", &EventStartView::_btReward)
        .Field("_txtTimer", &EventStartView::_txtTimer)
        .Field("_txtDesc", &EventStartView::_txtDesc)
        .Field("_rewards", &EventStartView::_rewards)
        .Field("_adaptiveImage", &EventStartView::_adaptiveImage);
}

void EventFinishedView::Describe(TypeRegistry& types) {
    BehaviourType<EventFinishedView, UIPopupView>(types, "Client.GameEvent.UI.EventFinishedView")
        .Field("_button", &EventFinishedView::_button)
        .Field("_finishImage", &EventFinishedView::_finishImage)
        .Field("_finishTxt", &EventFinishedView::_finishTxt);
}

void EventBackToCampaignView::Describe(TypeRegistry& types) {
    BehaviourType<EventBackToCampaignView, UIPopupView>(types, "Client.GameEvent.UI.EventBackToCampaignView")
        .Field("_btBack", &EventBackToCampaignView::_btBack)
        .Field("_txtTimer", &EventBackToCampaignView::_txtTimer);
}

void StageView::Describe(TypeRegistry& types) {
    // Look is described ahead of StageView, whose _looks field is made of it. It is a private
    // nested type, so this has to be done from inside StageView. Its registered names begin with a
    // small letter, unlike the members.
    types.Describe<Look>("Client.GameEvent.UI.Stage.StageLook")
        .Member("frame", &Look::Frame)
        .Member("rewardFrame", &Look::RewardFrame)
        .Member("badge", &Look::Badge)
        .Member("title", &Look::Title);
    // Besides the fields this registers Check, which throws unless there are exactly three looks.
    BehaviourType<StageView>(types, "Client.GameEvent.UI.Stage.StageView")
        .Field("_looks", &StageView::_looks)
        .Field("_textColor", &StageView::_textColor)
        .Field("_btClick", &StageView::_btClick)
        .Field("_imBgFrame", &StageView::_imBgFrame)
        .Field("_imRewardFrame", &StageView::_imRewardFrame)
        .Field("_imBadge", &StageView::_imBadge)
        .Field("_imRewardIcon", &StageView::_imRewardIcon)
        .Field("_imRewardChestIcon", &StageView::_imRewardChestIcon)
        .Field("_txtLevel", &StageView::_txtLevel)
        .Field("_txtTitle", &StageView::_txtTitle)
        .Field("_txtReward", &StageView::_txtReward)
        .Field("_txtQuestCompleted", &StageView::_txtQuestCompleted)
        .Field("_txtMissionCompleted", &StageView::_txtMissionCompleted)
        .Field("_stageInactiveGO", &StageView::_stageInactiveGO)
        .Field("_yourRatingGO", &StageView::_yourRatingGO)
        .Check(&StageView::Check);
}

// The entries of _tabs must stand in the order of EventViewTabType, stages at 0 and rating at 1,
// because TabClick and SetTabButtonActive go by that index. _itemOffset is registered too, so the
// 5 in the class is only its default.
void EventProcessView::Describe(TypeRegistry& types) {
    BehaviourType<EventProcessView, UIPopupView>(types, "Client.GameEvent.UI.EventProcessView")
        .Field("_tabs", &EventProcessView::_tabs)
        .Field("_btGetRewards", &EventProcessView::_btGetRewards)
        .Field("_scrollList", &EventProcessView::_scrollList)
        .Field("_itemOffset", &EventProcessView::_itemOffset)
        .Field("_adaptiveImageComponent", &EventProcessView::_adaptiveImageComponent);
}

// A new event component has to be added here as well as getting its own Describe. Parts stand
// ahead of the windows that use them: the reward widget before the start view, the stage row
// before the progress view.
void DescribeEventWindows(TypeRegistry& types) {
    EventRewardWidget::Describe(types);
    EventStartView::Describe(types);
    EventFinishedView::Describe(types);
    EventBackToCampaignView::Describe(types);
    StageView::Describe(types);
    EventProcessView::Describe(types);
}

} // namespace Client
