#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "ui/buttons/ui_button.h"
#include "ui/controls/loop_scroll_model_source.h"

#include <functional>

namespace Client {

enum class StageItemStates { Completed, Current, Disabled };

// A row of the event's progress: one of its missions, or a place on its ladder.
struct EventStageItemViewModel {
    std::string Title;
    Engine::Asset<Engine::Sprite> RewardIcon;
    std::string RewardText;        // a chest has none
    std::function<void()> OnClick; // and only a chest has this

    // A mission
    int LevelNum = 0, CurrLevelNum = 0; // its own number, and that of the one which the player has reached
    int FinishedQuestsNum = 0, QuestCountTotal = 0;
    bool IsEventOver = false; // the rewards wait: no mission is being played any more

    // A place
    std::string PlaceName; // empty for a mission
    bool IsPlaceReached = false;
};

class StageView : public Engine::Behaviour, public ILoopScrollItemView<EventStageItemViewModel> {
public:
    static constexpr auto CompletedTerm = "Window/MissionCompleted/Title";
    static constexpr auto CompletedQuestTerm = "Window/QuestWindow/QuestPanel/Status/CountQuests";
    static void Describe(TypeRegistry& types);

    void UpdateView(const EventStageItemViewModel& row, int index) override;

private:
    // How a row looks in one of the StageItemStates.
    struct Look {
        Color Frame, RewardFrame, Badge, Title;
    };

    void Check() const;
    void ShowStage(const EventStageItemViewModel& row);
    void ShowPlace(const EventStageItemViewModel& row);
    void ShowReward(const EventStageItemViewModel& row);
    void SetLook(StageItemStates state);

    std::vector<Look> _looks;
    Color _textColor{0.99f, 0.99f, 0, 1}; // of the count of quests

    Engine::Ref<UIButton> _btClick;
    Engine::Ref<Engine::Image> _imBgFrame, _imRewardFrame, _imBadge, _imRewardIcon, _imRewardChestIcon;
    Engine::Ref<Engine::Label> _txtLevel, _txtTitle, _txtReward, _txtQuestCompleted, _txtMissionCompleted;
    Engine::Ref<Engine::SceneObject> _stageInactiveGO, _yourRatingGO;

    Subscription _clicked;
};

} // namespace Client
