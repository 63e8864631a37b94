/*
 * Builds row models for one scrolling list, afresh each time a tab is shown. Both tabs start a row
 * with RowOf, which fills the title and the prize, and then add the fields of their own kind; a
 * filled PlaceName is what makes StageView draw a place instead of a mission. The event entity
 * decides whether the pay button shows, and the save supplies the counts of finished quests.
 */
#include "hud/events/progress/event_process_screen.h"

#include "data/definitions/db_context.h"
#include "data/save/player_profile_service.h"
#include "framework/text/localization_helper.h"
#include "game/events/event_components.h"
#include "game/events/lifecycle/event_state_controller.h"
#include "game/events/rating_definition.h"
#include "game/world/core_model.h"
#include "quests/quest_storage.h"
#include "shop/offers/chest/bank_item_chest_description_screen.h"

#include <algorithm>

namespace Client {

EventProcessScreen::EventProcessScreen(GameContext& game, const IDbContext& configs, const CoreModel& core,
    const PlayerProfileService& profile, EventStateController& states, const EventPrizes& prizes,
    const LocationAdaptiveItemsService& items)
    : _game(game),
      _configs(configs),
      _core(core),
      _profile(profile),
      _states(states),
      _prizes(prizes),
      _items(items),
      _events(game.AllOf<CEvent>()) {}

void EventProcessScreen::OnShow() {
    SetAdaptiveIcons(_items, View().AdaptiveImages(), LocationItemsType::Event);
    for (const EventViewTabType tab : {EventViewTabType::Stages, EventViewTabType::Raiting})
        Listen(View().TabClick(tab), [this, tab] { ShowTab(tab); });
    Listen(View().GetRewardsClick(), [this] { GetRewards(); });
    View().SetRewardButtonActive(HasRewardsWaiting());
    ShowTab(Arguments().TabType.value_or(EventViewTabType::Stages));
}

// The list

void EventProcessScreen::ShowTab(EventViewTabType tab) {
    View().SetTabButtonActive(tab);
    if (tab == EventViewTabType::Stages)
        ShowStages();
    else
        ShowRating();
}

void EventProcessScreen::ShowStages() {
    const MissionDefinition* reached = _core.GetCurrentEventMissionDefinition();
    // Without a reached mission the list is emptied, so that the rows of the other tab do not stay
    // under this one.
    if (!reached) return View().UpdateList({}, 0);
    const LocationDefinition& location = *_configs.Get<LocationDefinition>(reached->LocationId);
    const int reachedNumber = location.GetMissionNumber(reached->Id);

    std::vector<EventStageItemViewModel> rows;
    for (const MissionDefinition* stage : StagesOf(location)) {
        EventStageItemViewModel& row = rows.emplace_back(RowOf(stage->TitleTerm, stage->LocationReward));
        row.LevelNum = location.GetMissionNumber(stage->Id);
        row.CurrLevelNum = reachedNumber;
        row.FinishedQuestsNum = CountFinishedQuests(*stage);
        row.QuestCountTotal = stage->QuestsToNextLevel;
        // The same for all rows, as it depends on the event and not on the stage. When it is true,
        // StageView draws even the reached stage as disabled.
        row.IsEventOver = HasRewardsWaiting();
    }
    View().UpdateList(std::move(rows), reachedNumber);
}

void EventProcessScreen::ShowRating() {
    const RatingDefinition* reached = _game.GetValue<CEventRatingCurrentDefinition>();
    std::vector<EventStageItemViewModel> rows;
    for (const RatingDefinition* place : _configs.All<RatingDefinition>()) {
        EventStageItemViewModel& row = rows.emplace_back(RowOf(place->TitleTerm, place->Reward));
        row.PlaceName = LocalizationHelper::GetTranslation(place->PlaceTerm);
        // Compared by address: the component has to hold the very definition object that the
        // configs hand out, not a copy of it.
        row.IsPlaceReached = place == reached;
    }
    View().UpdateList(std::move(rows), reached ? reached->Index : 0);
}

EventStageItemViewModel EventProcessScreen::RowOf(std::string_view titleTerm, const RewardPtr& reward) {
    const EventPrize prize = _prizes.Of(reward);
    EventStageItemViewModel row;
    row.Title = LocalizationHelper::GetTranslation(titleTerm);
    row.RewardIcon = prize.Sprite;
    // The card text wins over the label. An empty result has a meaning of its own, since StageView
    // takes a row without reward text for a chest.
    row.RewardText = prize.CardText.empty() ? prize.Label : prize.CardText;
    // The reward is captured by copy because the row outlives this call. The handler also holds
    // this screen, which must still exist when the row is clicked.
    if (prize.IsChest) row.OnClick = [this, reward] { ShowChestDescription(reward); };
    return row;
}

// From the save, which has them wherever the player is.
int EventProcessScreen::CountFinishedQuests(const MissionDefinition& mission) const {
    const std::shared_ptr<QuestStorage> saved = _profile.GetRaw<QuestStorage>(mission.Id);
    // A mission with nothing saved counts as none finished.
    if (!saved) return 0;
    return static_cast<int>(
        std::ranges::count(saved->QuestItemsList, QuestTaskStatus::Finished, &QuestItemStorage::Status));
}

bool EventProcessScreen::HasRewardsWaiting() const {
    const Entity* event = _events.First();
    // No event at all also means that nothing waits, so the state is read only from an entity that
    // exists.
    return event && event->GetValue<CEventState>() == EventState::RewardNotReceived;
}

// The buttons

// The window goes first, so that it does not lie under a chest's when it is closed.
void EventProcessScreen::GetRewards() {
    GoBack();
    _states.ReceiveRewardAsync().Forget();
}

void EventProcessScreen::ShowChestDescription(RewardPtr chest) {
    ScreenArgsWithBankItem args{{.LocationView = LocationItemsType::Campaign}, std::move(chest)};
    Screens().ShowAsync<BankItemChestDescriptionScreen>(std::move(args)).Forget();
}

} // namespace Client
