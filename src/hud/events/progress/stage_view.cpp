/*
 * Draws one row model into the widgets of a list cell. An empty PlaceName picks the mission
 * layout, otherwise the place layout is used, and the reward is drawn alike for both. Both layouts
 * set the same texts and markers, so nothing of an earlier row of the other kind is left when a
 * cell is filled again.
 */
#include "hud/events/progress/stage_view.h"

#include "base/error.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"

namespace Client {

void StageView::UpdateView(const EventStageItemViewModel& row, int) {
    _txtTitle->SetText(row.Title);
    if (row.PlaceName.empty())
        ShowStage(row);
    else
        ShowPlace(row);
    ShowReward(row);
}

void StageView::ShowStage(const EventStageItemViewModel& row) {
    using enum StageItemStates;
    using LocalizationHelper::GetTranslation;
    const bool isDone = row.LevelNum < row.CurrLevelNum, isCurrent = row.LevelNum == row.CurrLevelNum;
    // With mission 4 reached, 3 is completed, 4 is current and 5 is disabled. Once the event is
    // over, 4 becomes disabled too.
    const StageItemStates state = isDone ? Completed : isCurrent && !row.IsEventOver ? Current : Disabled;
    SetLook(state);
    _txtLevel->SetText(std::to_string(row.LevelNum));
    _stageInactiveGO->SetActive(state == Disabled);
    _yourRatingGO->SetActive(false);

    const std::string count =
        RichTag::Colored(_textColor, Text::Format("{0}/{1}", row.FinishedQuestsNum, row.QuestCountTotal));
    // Asks isCurrent and not the state, so the reached mission keeps its count of quests after the
    // event, although it then looks disabled.
    UIExtensions::SetText(*_txtQuestCompleted, isCurrent ? count + " " + GetTranslation(CompletedQuestTerm) : "");
    UIExtensions::SetText(*_txtMissionCompleted, isDone ? GetTranslation(CompletedTerm) : "");
}

void StageView::ShowPlace(const EventStageItemViewModel& row) {
    SetLook(row.IsPlaceReached ? StageItemStates::Current : StageItemStates::Disabled);
    _txtLevel->SetText(row.PlaceName);
    _stageInactiveGO->SetActive(false);
    _yourRatingGO->SetActive(row.IsPlaceReached);
    _txtQuestCompleted->Object().SetActive(false);
    _txtMissionCompleted->Object().SetActive(false);
}

void StageView::ShowReward(const EventStageItemViewModel& row) {
    const bool isChest = row.RewardText.empty();
    UIExtensions::SetSprite(isChest ? *_imRewardChestIcon : *_imRewardIcon, row.RewardIcon);
    // The icon that is not used is cleared, or a cell that showed the other kind of reward before
    // would show both.
    UIExtensions::SetSprite(isChest ? *_imRewardIcon : *_imRewardChestIcon, {});
    _txtReward->SetText(isChest ? "x1" : row.RewardText);
    _btClick->SetInteractable(row.OnClick != nullptr);
    // A row without a handler stores an empty subscription, so that the click of the row shown
    // earlier is not kept.
    _clicked = row.OnClick ? _btClick->Click.Subscribe(row.OnClick) : Subscription();
}

void StageView::SetLook(StageItemStates state) {
    const Look& look = _looks.at(static_cast<std::size_t>(state));
    _imBgFrame->SetColor(look.Frame);
    _imRewardFrame->SetColor(look.RewardFrame);
    _imBadge->SetColor(look.Badge);
    _txtTitle->SetColor(look.Title);
}

// SetLook indexes _looks by the value of StageItemStates, so the size must match that enum and the
// entries must follow its order.
void StageView::Check() const {
    if (_looks.size() != 3) throw InvalidOperationError("Needs three _looks: completed, current and disabled");
}

} // namespace Client
