/*
 * Carries the state of the video channels over to the widgets of the side panel. ShowAsync finds
 * the view, subscribes to tags, channels and taps, and draws all once; after that a change to a
 * channel redraws its own widget through UpdateView. A tap goes the other way, from the widget to
 * its channel and on to the bonus controller.
 */
#include "bonuses/video/panel/channel_panel_mediator.h"

#include "analytics/triggers.h"
#include "bonuses/video/channels/channel_queries.h"
#include "ecs/components/timer.h"
#include "framework/state/game_tags_model.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/saving/mission_components.h"
#include "game/world/game_tags.h"
#include "scene/bubbles/video_bonus_controller.h"
#include "ui/views/view_manager.h"

namespace Client {

// There is no default case, so a compiler that checks switches over enums can point out a state
// added later. At run time such a value reaches the throw.
static RightPanelState ToPanelState(ChannelState state) {
    switch (state) {
    case ChannelState::WaitNextOffer: return RightPanelState::Hide;
    case ChannelState::WaitCurrentOffer: return RightPanelState::CommonShow;
    case ChannelState::OpenOfferWindow: return RightPanelState::Pause;
    case ChannelState::WaitAppliedOffer: return RightPanelState::AppliedShow;
    }
    throw ArgumentError("A channel has no such state", "state");
}

Task<> ChannelPanelMediator::ShowAsync() {
    _view = _views.Find<ChannelPanelView>();
    _listening.push_back(_tags.TagsChanged.Subscribe([this] { UpdateVisibility(); }));
    _listening.push_back(_game.AllOf<CChannelState>().OnEntityUpdated.Subscribe(
        [this](Entity& channel, AnyComponent) { UpdateView(channel); }));
    // The widgets count down by themselves, but time away is taken off the timers in one go, and during a payment
    // these stand still.
    _listening.push_back(_game.AllOf<CMissionOfflineUserSec>().OnEntityUpdated.Subscribe(
        [this](Entity&, AnyComponent) { UpdateAllViews(); }));
    _listening.push_back(_game.AllOf<CChannelState, CTimerPaused>().OnEntityRemoved.Subscribe(
        [this](Entity&, AnyComponent) { UpdateAllViews(); }));
    // The lambda copies the Ref, because the loop variable is gone by the time of a tap.
    for (const auto& widget : _view->PanelWidgets())
        _listening.push_back(widget->Click().Subscribe([this, widget] { OpenWindow(*widget); }));

    // The subscriptions tell only of later changes, so what holds now is drawn by hand before the
    // view appears.
    UpdateVisibility();
    UpdateAllViews();
    return _view->ShowAsync();
}

Task<> ChannelPanelMediator::HideAsync() {
    // Dropped on hiding, as ShowAsync subscribes anew; otherwise a second showing would answer
    // each tap twice.
    _listening.clear();
    return _view->HideAsync();
}

void ChannelPanelMediator::UpdateVisibility() { _view->SetVisible(_tags.Has(GameTags::Visibility::VideoBonuses)); }

void ChannelPanelMediator::UpdateAllViews() {
    for (const Entity& channel : _game.AllOf<CChannelState>()) UpdateView(channel);
}

void ChannelPanelMediator::UpdateView(const Entity& channel) {
    const ChannelDefinition& definition = *channel.GetValue<CChannel>();
    if (definition.ViewType != ViewType::RightPanel) return;
    const Engine::Ref<RightPanelWidget> widget = _view->FindWidget(definition.Id);
    if (!widget) {
        // insert tells whether the id is new, so a channel without a widget is logged at its first
        // update and not at each one.
        if (_withoutWidget.insert(definition.Id).second) Log::Error("Widget with ID '{0}' empty", definition.Id);
        return;
    }

    const RightPanelState state = ToPanelState(channel.GetValue<CChannelState>());
    // Compared before SetState stores the new state, so an offer is reported once and not at each
    // refresh. The widget ignores Pause and still holds CommonShow when the offer window closes,
    // so coming back from there is not reported again.
    if (state == RightPanelState::CommonShow && widget->State() != state)
        TellAll(_triggers, &IVideoTrigger::OnBonusShown, GetBonusDef(channel).AnalyticsId);
    widget->SetState(state);
    // Hidden, the widget has nothing to show; paused, it keeps the picture and text of its last
    // update.
    if (state == RightPanelState::Hide || state == RightPanelState::Pause) return;

    widget->SetInfo(GetPanelViewData(channel));
    if (const CTimer* timer = channel.Get<CTimer>())
        widget->UpdateTimer(timer->Current, timer->Max, state == RightPanelState::AppliedShow);
}

RightPanelViewData ChannelPanelMediator::GetPanelViewData(const Entity& channel) const {
    const BonusBaseDefinition& bonus = GetBonusDef(channel);
    return {.Sprite = _items.GetSprite(bonus.Info->IconPanel, LocationItemsType::Current),
        .Text = bonus.PanelText(channel)};
}

void ChannelPanelMediator::OpenWindow(const RightPanelWidget& widget) {
    // Only an offer can be opened; a tap on a bonus that is already running does nothing.
    if (widget.State() == RightPanelState::CommonShow)
        _bonuses.OpenWindowAsync(GetChannel(_game, widget.ID())).Forget();
}

} // namespace Client
