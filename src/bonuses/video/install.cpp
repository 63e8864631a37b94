/*
 * Registers the classes of the video bonuses with a mission's container. The second group builds
 * on the first: the delivery controller takes the BonusSetting and ChannelStateController that
 * InstallVideoChannels binds, so a mission that delivers bonuses needs both calls.
 */
#include "analytics/triggers.h"
#include "bonuses/floor.h"
#include "bonuses/video/channels/channel_state_controller.h"
#include "bonuses/video/channels/channels_ecs_model.h"
#include "bonuses/video/channels/smart_bonus_controller.h"
#include "bonuses/video/channels/video_bonus_logger.h"
#include "bonuses/video/delivery_controller.h"
#include "bonuses/video/island/video_bonus_bubble_controller.h"
#include "bonuses/video/notice/feedback_notice_screen.h"
#include "bonuses/video/panel/channel_panel_mediator.h"
#include "bonuses/video/video_bonus_controller.h"
#include "bonuses/video/window/video_bonus_screen.h"
#include "bonuses/video/window/widgets_view_factory.h"

namespace Client {

void InstallVideoChannels(Container& mission) {
    mission.Bind<ChannelsEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<BonusSetting>().AsSelf();
    mission.Bind<VideoBonusLogger>().AsSelf();
    // Its constructor takes the setting and the logger bound above, and ChannelStateController
    // below takes it in turn.
    mission.Bind<SmartBonusController>().AsSelf();
    mission.Bind<ChannelStateController>().AsSelf();
}

void InstallVideoBonuses(Container& mission) {
    mission.Bind<VideoBonusController>().AsSelf().As<IVideoBonusController>();
    mission.Bind<VideoBonusRewardDeliveryController>().AsSelf();

    mission.Bind<WidgetsViewFactory>().AsSelf();
    BindScreen<VideoBonusScreen>(mission);
    mission.Bind<VideoBonusFeedbackNoticeProcessor>().As<INoticeProcessor>();
    BindScreen<VideoBonusFeedbackNoticeScreen>(mission);
    mission.Bind<ChannelPanelMediator>().AsSelf().As<IUIMediator>();
    // Eager because it works through the subscription made in its constructor: until it exists, it
    // links no building to an offer.
    mission.Bind<VideoBonusBubbleController>().AsSelf().Eager();
}

} // namespace Client
