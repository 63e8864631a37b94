/*
 * Maps one part of the main screen to the tag that switches it.
 */
#include "game/world/game_tags.h"

#include "base/error.h"

namespace Client {

const GameTag& GameTags::Visibility::ToTag(UIVisibilityType type) {
    switch (type) {
    case UIVisibilityType::MainUI: return MainUI;
    case UIVisibilityType::Offers: return Offers;
    case UIVisibilityType::Quests: return Quests;
    case UIVisibilityType::Settings: return Settings;
    case UIVisibilityType::Managers: return Managers;
    case UIVisibilityType::VideoBonuses: return VideoBonuses;
    case UIVisibilityType::WelcomeBack: return WelcomeBack;
    case UIVisibilityType::QuestHelper: return QuestHelper;
    case UIVisibilityType::DailyBonus: return DailyBonus;
    case UIVisibilityType::Orders: return Orders;
    case UIVisibilityType::Shop: return Shop;
    case UIVisibilityType::QuestPanel: return QuestPanel;
    case UIVisibilityType::MissionProgress: return MissionProgress;
    }
    // The values are flags, so a combination fits no case: Offers and Quests together are 6 and
    // end up here, as does 0. Without a default label, compilers can warn when a new part has no
    // case.
    throw OutOfRangeError("type must be one part of the screen, not '" + Enums::Name(type) + "'");
}

} // namespace Client
