#pragma once

#include "game/missions/tutorial_object.h"
#include "game/quests/mission_task_definition.h"
#include "guides/base_action.h"
#include "guides/pointing/arrow_place.h"
#include "quests/quest_storage.h"

namespace Client {

// What the bar of a quest shows.
struct QuestLabel {
    std::string Value;  // "7/10"
    float Progress = 0; // 1 is a full bar
};

// An arrow at a button of the main screen, for a player who does nothing.
struct QuestHint {
    TutorialObject Anchor;
    TutorialArrowSide Side;

    bool operator==(const QuestHint&) const = default;
};
inline constexpr std::optional<QuestHint> NoHint;
inline constexpr std::optional AtPanel = QuestHint{TutorialObject::Quest, TutorialArrowSide::Bottom};

// One quest of the loaded mission, as screens see it. It lives as long as the mission, also once it is finished.
class IQuestTask {
public:
    virtual ~IQuestTask() = default;

    // What it is
    virtual const MissionTaskDefinition& Definition() const = 0;
    const DbEntityId& Id() const { return Definition().Id; }
    const IQuestTaskDefinition& QuestTaskDef() const { return *Definition().Task; }
    const QuestTypeDefinition& QuestType() const { return *QuestTaskDef().QuestType; }
    const RewardPtr& Reward() const { return Definition().Reward; }
    int Score() const { return Definition().Score.value_or(0); }

    // How it stands
    virtual QuestTaskStatus Status() const = 0;
    virtual bool Visible() const = 0;
    virtual QuestLabel GetLabel() const = 0;

    // The title is the type's term with the argument, unless the type says that the quest makes it.
    virtual std::string GetTitleConcreteArg() const { return {}; }
    virtual std::string GetTitle() const { return {}; }
    virtual std::string GetIcon() const { return QuestType().Icon; } // sprite
    virtual bool NeedMaterial() const { return false; }              // the icon is a vehicle's, to be drawn white

    // The way to the place where the player can do something for it. Empty when there is nothing to do now.
    virtual GuideActions HandleQuestViewClick() const { return {}; }

    // What an idle player is pointed at while it is not completed, if something can be done for it now.
    virtual std::optional<QuestHint> Hint() const = 0;
};

} // namespace Client
