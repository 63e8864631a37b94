/*
 * Registers the quest views with the type registry, each under a name and with its fields. Every
 * field is a pair of a text name and a member pointer, through which the registry can reach the
 * widgets and assets that the view's methods use without creating them. The Describe methods are
 * static members because the fields are private. DescribeQuestScreens is the single entry that
 * runs them all.
 */
#include "engine/scene/behaviour_type.h"
#include "quests/floor.h"
#include "quests/screens/quest_panel_view.h"
#include "quests/screens/quest_popup_view.h"
#include "quests/screens/quests_journal_view.h"

using namespace Engine;

namespace Client {

void QuestPanelView::Describe(TypeRegistry& types) {
    // The second template argument names the base view. The card and the banner further down are
    // described without one.
    BehaviourType<QuestPanelView, UIView>(types, "Client.Quests.UI.QuestPanelView")
        .Field("_fullPanel", &QuestPanelView::_fullPanel)
        .Field("_finishButton", &QuestPanelView::_finishButton)
        .Field("_goProgressPrent", &QuestPanelView::_goProgressPrent)
        .Field("_imTotalProgress", &QuestPanelView::_imTotalProgress)
        .Field("_txtTitle", &QuestPanelView::_txtTitle)
        .Field("_btNextLevel", &QuestPanelView::_btNextLevel)
        .Field("_txtNextLvl", &QuestPanelView::_txtNextLvl);
}

void QuestsJournalView::Describe(TypeRegistry& types) {
    // The number of cards in this list is the number of quests that the journal can show at once.
    // With more, the screen throws.
    BehaviourType<QuestsJournalView, UIPopupView>(types, "Client.Quests.UI.QuestsJournalView")
        .Field("_items", &QuestsJournalView::_items)
        .Field("_pWin", &QuestsJournalView::_pWin);
}

void QuestJournalItemView::Describe(TypeRegistry& types) {
    BehaviourType<QuestJournalItemView>(types, "Client.Quests.UI.QuestJournalItemView")
        .Field("_button", &QuestJournalItemView::_button)
        .Field("_buttonHelper", &QuestJournalItemView::_buttonHelper)
        .Field("_checkBox", &QuestJournalItemView::_checkBox)
        .Field("_barProgress", &QuestJournalItemView::_barProgress)
        .Field("_txtTask", &QuestJournalItemView::_txtTask)
        .Field("_checkboxMark", &QuestJournalItemView::_checkboxMark)
        .Field("_questIcon", &QuestJournalItemView::_questIcon)
        .Field("_whiteMaterial", &QuestJournalItemView::_whiteMaterial)
        .Field("_chestImg", &QuestJournalItemView::_chestImg)
        .Field("_txtReward1", &QuestJournalItemView::_txtReward1)
        .Field("_txtReward2", &QuestJournalItemView::_txtReward2);
}

void QuestPopupView::Describe(TypeRegistry& types) {
    // Likewise, this list limits how many banners can be out together.
    BehaviourType<QuestPopupView, UIView>(types, "Client.Quests.UI.QuestPopupView")
        .Field("_widgets", &QuestPopupView::_widgets);
}

void QuestPopupWidget::Describe(TypeRegistry& types) {
    // The sound player and the usual height are left out, as Construct and OnCreate supply them at
    // run time.
    BehaviourType<QuestPopupWidget>(types, "Client.Quests.UI.QuestPopupWidget")
        .Field("_card", &QuestPopupWidget::_card)
        .Field("_questImage", &QuestPopupWidget::_questImage)
        .Field("_questName", &QuestPopupWidget::_questName)
        .Field("_sound", &QuestPopupWidget::_sound);
}

// Each type is called by name, so a new one has to be added here to be registered along with the
// others.
void DescribeQuestScreens(TypeRegistry& types) {
    QuestPanelView::Describe(types);
    QuestsJournalView::Describe(types);
    QuestJournalItemView::Describe(types);
    QuestPopupView::Describe(types);
    QuestPopupWidget::Describe(types);
}

} // namespace Client
