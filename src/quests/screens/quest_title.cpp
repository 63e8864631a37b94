/*
 * Builds the title that panel, banners and journal share: the quest's own where its type asks for
 * that, otherwise the type's text for the current location with the quest's argument put in.
 */
#include "quests/screens/quest_title.h"

#include "base/text/format.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "quests/quest.h"

namespace Client {

std::string QuestTitle(const IQuestTask& quest, const LocationAdaptiveItemsService& items) {
    const QuestTypeDefinition& type = quest.QuestType();
    if (type.CreateTitleDifferently) return quest.GetTitle();
    return Text::Format(
        items.GetTranslationTerm(type.TitleTerm, LocationItemsType::Current), quest.GetTitleConcreteArg());
}

} // namespace Client
