/*
 * Clears the visibility tags behind windows that open unasked, through the GameTagsModel of the
 * project's container.
 */
#include "harness/shortcuts/unasked_windows.h"

#include "base/services/container.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"

using namespace Client;

void KeepWelcomeAway(Container& project) {
    for (const GameTag& tag : {GameTags::Visibility::WelcomeBack, GameTags::Visibility::DailyBonus})
        project.Get<GameTagsModel>().Set(tag, false);
}

void KeepOffersAway(Container& project) {
    project.Get<GameTagsModel>().Set(GameTags::Visibility::Offers, false);
    // Clearing the tag is not enough by itself, so CNotifyScreen is also put in its default state.
    project.Get<QEcs::GameContext>().Set<CNotifyScreen>({}); // the tutorial sets the tag again
}
