#include "bonuses/video/types.h"

#include "bonuses/video/channels/channels_ecs_model.h"
#include "bonuses/video/components.h"
#include "bonuses/video/island/boosted_state_views.h"
#include "bonuses/video/notice/feedback_notice_view.h"
#include "bonuses/video/panel/channel_panel_view.h"
#include "bonuses/video/window/video_bonus_view.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"

using namespace Engine;

namespace Client {

void VideoBonusWidget::Describe(TypeRegistry& types) {
    BehaviourType<VideoBonusWidget>(types, "Client.VideoBonuses.UI.Widgets.VideoBonusWidget")
        .Field("_desc", &VideoBonusWidget::_desc)
        .Field("_imageActor", &VideoBonusWidget::_imageActor)
        .Field("_shortDesc", &VideoBonusWidget::_shortDesc)
        .Field("_improveInfo", &VideoBonusWidget::_improveInfo);
}

void ButtonsWidget::Describe(TypeRegistry& types) {
    BehaviourType<ButtonsWidget>(types, "Client.VideoBonuses.UI.Widgets.ButtonsWidget")
        .Field("_btPay", &ButtonsWidget::_btPay)
        .Field("_btWatch", &ButtonsWidget::_btWatch)
        .Field("_goMultiplier", &ButtonsWidget::_goMultiplier)
        .Field("_txtMultiplier", &ButtonsWidget::_txtMultiplier);
}

void VideoBonusView::Describe(TypeRegistry& types) {
    BehaviourType<VideoBonusView, UIPopupView>(types, "Client.VideoBonuses.UI.VideoBonus.VideoBonusView")
        .Field("_widgets", &VideoBonusView::_widgets)
        .Field("_wgButtons", &VideoBonusView::_wgButtons);
}

void VideoBonusFeedbackNoticeView::Describe(TypeRegistry& types) {
    using View = VideoBonusFeedbackNoticeView;
    BehaviourType<View, UIPopupView>(types, "Client.VideoBonuses.UI.Notice.VideoBonusFeedbackNoticeView")
        .Field("_btContinue", &View::_btContinue)
        .Field("_txtHeader", &View::_txtHeader)
        .Field("_goldenHeader", &View::_goldenHeader)
        .Field("_glowsViews", &View::_glowsViews)
        .Field("_goBottomText", &View::_goBottomText)
        .Field("_txtBottomText", &View::_txtBottomText)
        .Field("_goBottomTextWithImg", &View::_goBottomTextWithImg)
        .Field("_txtBottomTextWithImage", &View::_txtBottomTextWithImage)
        .Field("_imgBottom", &View::_imgBottom)
        .Field("_cardFx", &View::_cardFx);
}

void RightPanelWidget::Describe(TypeRegistry& types) {
    BehaviourType<RightPanelWidget>(types, "Client.VideoBonuses.UI.RightPanel.Widgets.RightPanelWidget")
        .Field("_icon", &RightPanelWidget::_icon)
        .Field("_btClick", &RightPanelWidget::_btClick)
        .Field("_id", &RightPanelWidget::_id)
        .Field("_progressBar", &RightPanelWidget::_progressBar)
        .Field("_goOffer", &RightPanelWidget::_goOffer)
        .Field("_timer", &RightPanelWidget::_timer)
        .Field("_animation", &RightPanelWidget::_animation)
        .Field("_text", &RightPanelWidget::_text)
        .Field("_offerSound", &RightPanelWidget::_offerSound)
        .Inject(&RightPanelWidget::Construct);
}

void ChannelPanelView::Describe(TypeRegistry& types) {
    BehaviourType<ChannelPanelView, UIView>(types, "Client.VideoBonuses.UI.RightPanel.ChannelPanelView")
        .Field("_pRoot", &ChannelPanelView::_pRoot)
        .Field("_panelWidgets", &ChannelPanelView::_panelWidgets);
}

void BoostMarkersEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<BoostMarkersEcsComponent>(types, "Client.VideoBonuses.Visual.BoostMarkersEcsComponent")
        .Field("_richer", &BoostMarkersEcsComponent::_richer)
        .Field("_faster", &BoostMarkersEcsComponent::_faster);
}

void DescribeVideoBonuses(TypeRegistry& types) {
    const std::string space = "Client.VideoBonuses.";
    types.Describe<BonusStorage>(space + "Storage.BonusStorage")
        .Member("Id", &BonusStorage::Id)
        .Member("StepNumber", &BonusStorage::StepNumber);
    types.Describe<ChannelStorage>(space + "Storage.ChannelStorage")
        .Member("Id", &ChannelStorage::Id)
        .Member("State", &ChannelStorage::State)
        .Member("BonusSteps", &ChannelStorage::BonusSteps);
    types.Describe<ChannelsStorage>(space + "Storage.ChannelsStorage", "7ec46885-1239-49d0-9db6-8ceb9cbf3a79")
        .Base<IProfileStorageSegment>()
        .Member("Channels", &ChannelsStorage::Channels);

    DescribeComponents<CBonusSteps, CWaitNextOfferPassed, CPurchaseTakeBonus, CGameResReward, CResourcesCount,
        CManagerCardReward, CBankItemBonus, CReward, CManagerChestReward>(types, space + "Components", In::Game);
    DescribeComponents<VProductionIncreaseStateView, VDurationDecreaseStateView>(types, space + "Visual", In::Visual);

    VideoBonusWidget::Describe(types);
    ButtonsWidget::Describe(types);
    VideoBonusView::Describe(types);
    VideoBonusFeedbackNoticeView::Describe(types);
    RightPanelWidget::Describe(types);
    ChannelPanelView::Describe(types);
    BoostMarkersEcsComponent::Describe(types);
}

} // namespace Client
