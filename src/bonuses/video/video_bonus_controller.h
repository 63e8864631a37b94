#pragma once

#include "base/services/service_hooks.h"
#include "economy/notices/notice.h"
#include "ecs/contexts/game_context.h"
#include "scene/bubbles/video_bonus_controller.h"

namespace Vantor {
class ScreenManager;
}

namespace Client {

class ChannelStateController;
class NoticeController;
class OfflineBonusesController;
class VideoBonusRewardDeliveryController;
class WidgetsViewFactory;
enum class ActionResultType;

// Opens the window of an offer, and acts on the player's answer. What the window shows is what the player gets: it
// closes when its offer leaves the side panel or gives way to the next one, and a payment under way is waited for.
// The bonus is given in the frame in which it is paid for, and told of when the window has gone.
class VideoBonusController : public IVideoBonusController, public IDisposable {
public:
    VideoBonusController(GameContext& game, const WidgetsViewFactory& widgets, ChannelStateController& states,
        VideoBonusRewardDeliveryController& delivery, ScreenManager& screens, NoticeController& notices,
        OfflineBonusesController& offline);

    Task<> OpenWindowAsync(EntityWeakRef channel) override; // nothing while another offer awaits its answer
    Task<> CloseWindowAsync();                              // nothing when it is not open

    void Dispose() override { _stateChanged.End(); }

private:
    void OnStateChanged(const Entity& channel);
    void ActOn(ActionResultType result, Entity& channel);

    const WidgetsViewFactory& _widgets;
    ChannelStateController& _states;
    VideoBonusRewardDeliveryController& _delivery;
    ScreenManager& _screens;
    NoticeController& _notices;
    OfflineBonusesController& _offline;

    EntityWeakRef _asking; // the channel whose offer awaits its answer
    NoticeCollector _told; // of its bonus
    Subscription _stateChanged;
};

} // namespace Client
