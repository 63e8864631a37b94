/*
 * Fills the start window from the event entity and keeps it in step with that entity's components.
 * A change of state refills the whole window, or closes it once rewards wait, while a change of
 * time redraws only the timer. The main button closes the window first, then starts the event if
 * it is not running yet, and last hands over to the mission change.
 */
#include "hud/events/start/event_start_screen.h"

#include "data/definitions/db_context.h"
#include "ecs/contexts/ecs_contexts.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/time_extensions.h"
#include "game/events/event_components.h"
#include "game/events/event_services.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "game/world/skin_definition.h"
#include "hud/events/progress/event_process_screen.h"

namespace Client {

EventStartScreen::EventStartScreen(QEcs::EcsContexts& contexts, const IDbContext& configs, IEventController& controller,
    MissionChangeController& change, const EventPrizes& prizes, const LocationAdaptiveItemsService& items)
    : _contexts(contexts),
      _configs(configs),
      _controller(controller),
      _change(change),
      _prizes(prizes),
      _items(items),
      _states(contexts.Game.AllOf<CEvent, CEventState>()),
      _timers(contexts.Game.AllOf<CEvent, CEventTime>()) {}

void EventStartScreen::OnShow() {
    Listen(View().ButtonClick(), [this] { EventStartAsync().Forget(); });
    Listen(View().RewardClick(), [this] { Screens().ShowAsync<EventProcessScreen>({}).Forget(); });
    Listen(_timers.OnEntityAdded, [this](Entity& event, AnyComponent) { ShowTime(event); });
    Listen(_states.OnEntityAdded, [this](Entity& event, AnyComponent changed) {
        // Only the state component matters here; time has a listener of its own above, which
        // spares a full refill.
        if (changed.As<CEventState>()) OnStateChanged(event);
    });
    // Draws an event that is already there, without waiting for one of the listeners to be called.
    if (const Entity* event = _states.First()) SetView(*event);
}

void EventStartScreen::OnStateChanged(const Entity& event) {
    if (event.GetValue<CEventState>() != EventState::RewardNotReceived) return SetView(event);
    Screens().HideAsync(*this, true).Forget(); // the list of prizes may lie over it
}

void EventStartScreen::SetView(const Entity& event) {
    // EventStartScreenPopupSystem reads this flag and drops its request when it is set, so a
    // window opened in another way also counts as shown.
    _contexts.Game.SetFlag<CEventScreenWasShown>(true);
    const auto* location = _configs.Get<LocationDefinition>(event.GetExisting<CEventData>().EventId);
    const auto* skin = _configs.Get<SkinDefinition>(_contexts.Game.GetValue<CEventSkin>());
    // A skin without a description changes neither text, so the title stays as it was as well.
    if (!skin->DescTerm.empty()) {
        View().SetTitleTerm(skin->TitleTerm);
        View().SetDescText(LocalizationHelper::GetTranslation(skin->DescTerm));
    }

    std::vector<EventPrize> prizes;
    for (const MissionDefinition* stage : StagesOf(*location)) prizes.push_back(_prizes.Of(stage->LocationReward));
    View().SetRewards(prizes);
    View().SetButtonInteractable(IsOpen(event.GetValue<CEventState>()));
    // An event may have no time yet; the timer is then filled by the listener on _timers.
    if (event.Has<CEventTime>()) ShowTime(event);
    SetAdaptiveIcons(_items, View().AdaptiveImages(), LocationItemsType::Event);
}

void EventStartScreen::ShowTime(const Entity& event) {
    const Color green{0.33f, 0.54f, 0.17f, 1};
    // Only an event that is not available yet counts down to its start. In all other states the
    // time is that left until the end.
    const bool isToCome = event.GetValue<CEventState>() == EventState::EventNotAvailable;
    const std::string left = RichTag::Colored(green, ToShortLocalizedTime(event.GetValue<CEventTime>()));
    View().SetTimerText(
        LocalizationHelper::GetTranslation(isToCome ? StartTerm : EndTerm) + " " + RichTag::RelScale(120, left));
}

Task<> EventStartScreen::EventStartAsync() {
    // Held weakly, because the entity may be gone by the time the window has closed.
    const EntityWeakRef event = _states.First();
    co_await GoBackAsync();
    if (!event || !IsOpen(event->GetValue<CEventState>())) co_return; // it has ended while the window went
    // An event already under way skips this and is simply entered. The start has to come before
    // EnterEventAsync.
    if (event->GetValue<CEventState>() == EventState::EventNotRunning) {
        _controller.StartGeneratedEvent();
        _contexts.System.SetFlag<CCanNotShowOfferInStart>(true);
    }
    _change.EnterEventAsync().Forget();
}

} // namespace Client
