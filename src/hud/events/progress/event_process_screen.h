#pragma once

#include "ecs/contexts/game_context.h"
#include "hud/events/event_prizes.h"
#include "hud/events/progress/event_process_view.h"
#include "ui/screens/ui_window.h"

#include <optional>

namespace Vantor {
class PlayerProfileService;
}

namespace Client {

class CoreModel;
class EventStateController;

struct EventProcessArgs {
    std::optional<EventViewTabType> TabType = {}; // else the stages
};

// How far the player has come in the timed event, and what that is worth: its missions on one tab, its ladder on the
// other. After the event it has the button that pays. It shows things as they were when the tab was opened.
class EventProcessScreen : public UIWindow<EventProcessView, EventProcessArgs> {
public:
    EventProcessScreen(GameContext& game, const IDbContext& configs, const CoreModel& core,
        const PlayerProfileService& profile, EventStateController& states, const EventPrizes& prizes,
        const LocationAdaptiveItemsService& items);

    ScreenStyle Style() const override { return ScreenStyle::Default | ScreenStyle::HideCounters; }

private:
    void OnShow() override;
    void ShowTab(EventViewTabType tab);
    void ShowStages();
    void ShowRating();
    EventStageItemViewModel RowOf(std::string_view titleTerm, const RewardPtr& reward);
    int CountFinishedQuests(const MissionDefinition& mission) const;
    bool HasRewardsWaiting() const;

    void GetRewards();
    void ShowChestDescription(RewardPtr chest);

    GameContext& _game;
    const IDbContext& _configs;
    const CoreModel& _core;
    const PlayerProfileService& _profile;
    EventStateController& _states;
    const EventPrizes& _prizes;
    const LocationAdaptiveItemsService& _items;
    const Group& _events;
};

} // namespace Client
