#pragma once

#include "core/types/enums.h"
#include "framework/state/game_tag.h"

namespace Client {

// The parts of the main screen that the tutorial shows and hides.
enum class UIVisibilityType {
    MainUI = 1,
    Offers = 2,
    Quests = 4,
    Settings = 8,
    Managers = 16,
    VideoBonuses = 32,
    WelcomeBack = 64,
    QuestHelper = 128,
    DailyBonus = 256,
    Orders = 512,
    Shop = 1024,
    QuestPanel = 2048,
    MissionProgress = 4096,
};

} // namespace Client

template <> inline constexpr bool Vantor::IsFlags<Client::UIVisibilityType> = true;

// The switches of this game, for the GameTagsModel.
namespace Client::GameTags {

// Kept in the save
inline const GameTag TutorialSaveEnabled{"TutorialSaveEnabled"}; // the game does not save by itself before
inline const GameTag TutorialCompleted{"TutorialCompleted"};
inline const GameTag StartCameraPosition{"StartCameraPosition"}; // the camera starts at the scene's own marker

// For this run only
inline const GameTag DisableSaving{"DisableSaving", true}; // no mission is played, or something is half done (TagHold)
inline const GameTag GoingToNewFarm{"GoingToNewFarm", true};
inline const GameTag ManagersBadge{"Badge.Managers", true};
inline const GameTag BadgeQuestCompleted{"Badge.QuestCompleted", true};
inline const GameTag BadgeOrders{"Badge.Orders", true};

// Each shows its part of the main screen, or lets its feature run. All are kept in the save.
namespace Visibility {

inline const GameTag MainUI{"Visibility.MainUI"};
inline const GameTag Offers{"Visibility.Offers"};
inline const GameTag Quests{"Visibility.Quests"};
inline const GameTag Settings{"Visibility.Settings"};
inline const GameTag Managers{"Visibility.Managers"};
inline const GameTag VideoBonuses{"Visibility.VideoBonuses"};
inline const GameTag DailyBonus{"Visibility.DailyBonus"};
inline const GameTag WelcomeBack{"Visibility.WelcomeBack"};
inline const GameTag QuestHelper{"Visibility.QuestHelper"};
inline const GameTag Events{"Visibility.Events"}; // not the tutorial's: it comes with the progress in the campaign
inline const GameTag Orders{"Visibility.Orders"};
inline const GameTag Shop{"Visibility.Shop"};
inline const GameTag QuestPanel{"Visibility.QuestPanel"};
inline const GameTag MissionProgress{"Visibility.MissionProgress"};

// The tag of one part. No part, or several, throw OutOfRangeError.
const GameTag& ToTag(UIVisibilityType type);

} // namespace Visibility
} // namespace Client::GameTags
