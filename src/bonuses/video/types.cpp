/*
 * Tells the type registry of everything the video bonuses consist of: scene behaviours,
 * definitions, saved state and components. DescribeVideoBonuses calls all the other functions
 * here, the definitions first and the behaviours last. Each entry ties a text name to a C++ type
 * or to a pointer to a member. The compiler checks the pointer but not the text, so a misspelt
 * name still builds, and renaming a C++ member leaves its text as it was.
 */
#include "bonuses/floor.h"
#include "bonuses/video/channels/channels_ecs_model.h"
#include "bonuses/video/components.h"
#include "bonuses/video/island/boosted_state_views.h"
#include "bonuses/video/kinds/kinds.h"
#include "bonuses/video/notice/feedback_notice_view.h"
#include "bonuses/video/panel/channel_panel_view.h"
#include "bonuses/video/window/video_bonus_view.h"
#include "data/definitions/references.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "game/world/mission_definition.h"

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

// A static member, because the fields are private and a free function could not take their
// addresses. The class itself never assigns these Refs, yet SetHeader and the other setters use
// them without a test, so a new Ref field needs its line here as well.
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

// _id is what ties a widget to its channel: ChannelPanelView::FindWidget compares it with the
// channel's id. _sounds and _state are left out, since Construct and SetState fill them at run
// time.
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
        .Field("_offerSound", &RightPanelWidget::_offerSound);
}

// FindWidget searches this list and nothing else. A widget that stands in the scene but is not in
// _panelWidgets counts as missing, both for the mediator and for CheckVideoBonuses.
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

// Goes from the general to the particular: the info, the base of all bonuses, the timed base, the
// single kinds, and last the channel that holds them.
static void DescribeBonusDefinitions(TypeRegistry& types) {
    const std::string space = "Client.VideoBonuses.Definitions.";
    types.Describe<BonusInfoDefinition>(space + "BonusInfoDefinition", "15fb8ca4-8898-42a1-8088-65a7f3c59f90")
        .Base<IDbEntity>()
        .Member("Id", &BonusInfoDefinition::Id)
        .Member("ShortDescTerm", &BonusInfoDefinition::ShortDescTerm)
        .Member("DescTerm", &BonusInfoDefinition::DescTerm)
        .Member("Icon", &BonusInfoDefinition::Icon)
        .Member("GlyphIcon", &BonusInfoDefinition::GlyphIcon)
        .Member("NoticeIcon", &BonusInfoDefinition::NoticeIcon)
        .Member("IconPanel", &BonusInfoDefinition::IconPanel)
        .Member("IconWidget", &BonusInfoDefinition::IconWidget)
        .Member("Widgets", &BonusInfoDefinition::Widgets)
        .Member("NoticeGlow", &BonusInfoDefinition::NoticeGlow);
    // A mark follows the member it belongs to, so a member put between OnlyOnLevels and its
    // ForeignKey would part the two. Info is computed, with InfoId as its key: the data carries
    // the id, and the text in KeyValue has to match the member name given above.
    types.Describe<BonusBaseDefinition>(space + "BonusBaseDefinition")
        .Member("BonusId", &BonusBaseDefinition::BonusId)
        .Member("InfoId", &BonusBaseDefinition::InfoId)
        .Member("Chance", &BonusBaseDefinition::Chance)
        .Member("AnotherPrice", &BonusBaseDefinition::AnotherPrice)
        .Member("OfferDurationSec", &BonusBaseDefinition::OfferDurationSec)
        .Member("OnlyOnLevels", &BonusBaseDefinition::OnlyOnLevels)
        .Mark(ForeignKey{typeid(MissionDefinition)})
        .Member("Type", &BonusBaseDefinition::Type)
        .Member("AnalyticsId", &BonusBaseDefinition::AnalyticsId)
        .Member("HardRewardMultiplier", &BonusBaseDefinition::HardRewardMultiplier)
        .Member("Location", &BonusBaseDefinition::Location)
        .Computed("Info", &BonusBaseDefinition::Info)
        .Mark(KeyValue{"InfoId"});
    // With BonusBaseDefinition named as the base, only the two members that a lasting bonus adds
    // are listed.
    types.Describe<TimedBonusDefinition>(space + "TimedBonusDefinition")
        .Base<BonusBaseDefinition>()
        .Member("AppliedDurationSec", &TimedBonusDefinition::AppliedDurationSec)
        .Member("Multiplier", &TimedBonusDefinition::Multiplier);
    // The describers are taken as plain function pointers, so all of them need the same signature.
    // A new kind of bonus has to join this list, as declaring its describer does not call it.
    for (const auto describe : {DescribeCurrencyBonuses, DescribeManagerCardsBonus, DescribeDriftWasteBonus,
             DescribeNewOrdersBonus, DescribeShorterCyclesBonuses, DescribeMoreIncomeBonuses})
        describe(types);
    // The channel holds its bonuses in VideoBonuses, while an info is found by its id. That is why
    // a BonusId need only be unique within its channel, which CheckVideoBonuses tests.
    types.Describe<ChannelDefinition>(space + "ChannelDefinition", "f6012dbb-b555-4d9e-9ecf-f43ddd05a50e")
        .Base<IDbEntity>()
        .Member("Id", &ChannelDefinition::Id)
        .Member("ViewType", &ChannelDefinition::ViewType)
        .Member("IntervalToNextOfferAfterSkip", &ChannelDefinition::IntervalToNextOfferAfterSkip)
        .Member("IntervalToNextOfferAfterGetEvent", &ChannelDefinition::IntervalToNextOfferAfterGetEvent)
        .Member("VideoBonuses", &ChannelDefinition::VideoBonuses);
}

void DescribeVideoBonuses(TypeRegistry& types) {
    DescribeBonusDefinitions(types);
    // A shorter prefix than the one in DescribeBonusDefinitions, which ends in Definitions; each
    // name below adds its own group.
    const std::string space = "Client.VideoBonuses.";
    // The saved state is nested: ChannelsStorage keeps the channels, and each of these keeps its
    // state and the steps of its bonuses. Only the outermost is described as a segment of the
    // profile. A changed name or member here also concerns profiles that have already been saved.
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

    // Components are described for one context at a time: those of the game here, those of the
    // visuals below. A new component goes into the list of the context whose entities carry it;
    // ChannelPanelMediator, for one, looks up CChannelState through the game context.
    DescribeComponents<CChannel, CChannelState, CBonus, CBonusSteps, CWaitNextOfferPassed, CPurchaseTakeBonus,
        CGameResReward, CResourcesCount, CManagerCardReward, CBuildingAffected, CLastBubbleCycleAffectedBuilding,
        CBankItemBonus, CManagerChestReward>(types, space + "Components", In::Game);
    DescribeComponents<VProductionIncreaseStateView, VDurationDecreaseStateView>(types, space + "Visual", In::Visual);

    // Nothing calls a Describe by itself, so a new behaviour of the video bonuses needs its line
    // here too.
    VideoBonusWidget::Describe(types);
    ButtonsWidget::Describe(types);
    VideoBonusView::Describe(types);
    VideoBonusFeedbackNoticeView::Describe(types);
    RightPanelWidget::Describe(types);
    ChannelPanelView::Describe(types);
    BoostMarkersEcsComponent::Describe(types);
}

} // namespace Client
