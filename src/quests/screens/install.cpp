/*
 * Registers the journal, the panel and the popup of the quests with the container of a mission.
 */
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "framework/state/game_tags_model.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world/core_model.h"
#include "quests/floor.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "quests/screens/quest_panel_mediator.h"
#include "quests/screens/quest_popup_mediator.h"
#include "quests/screens/quests_journal_screen.h"
#include "ui/screens/screen_manager.h"

namespace Client {

void InstallQuestScreens(Container& mission) {
    BindScreen<QuestsJournalScreen>(mission);
    // The panel can be asked for by its own type and is also found among the tutorial objects,
    // while the popup is bound as a mediator only.
    mission.Bind<QuestPanelMediator>().AsSelf().As<IUIMediator, ITutorialObject>();
    mission.Bind<QuestPopupMediator>().As<IUIMediator>();
}

} // namespace Client
