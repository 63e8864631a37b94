/*
 * Registers the components of the shop. Each Describe gives a type its registered name and ties
 * the names of fields to the members that hold them, with Optional() for those that may be empty
 * and Check for a test of the whole. DescribeShop calls them all, along with the functions that
 * describe other parts of the shop. The names are plain strings, so renaming a class or a member
 * in C++ does not change them.
 */
#include "engine/scene/behaviour_type.h"
#include "shop/buttons/purchase_button_widget.h"
#include "shop/chests/chest_description_tooltip.h"
#include "shop/chests/chest_widget.h"
#include "shop/chests/open_chest_view.h"
#include "shop/dormant/floor.h"
#include "shop/floor.h"
#include "shop/rewards/chest_reward_view.h"
#include "shop/rewards/game_resource_reward_view.h"
#include "shop/rewards/get_rewards_view.h"
#include "shop/rewards/reward_before_after_widget.h"
#include "shop/rewards/spark_burst.h"

using namespace Engine;

namespace Client {

void DiscountBadgeWidget::Describe(TypeRegistry& types) {
    // The registered name has namespaces of its own: the class is Client::DiscountBadgeWidget in
    // C++. Moving the class is no reason to touch the string.
    BehaviourType<DiscountBadgeWidget>(types, "Vantor.Client.Finance.UI.Bank.Items.DiscountBadgeWidget")
        .Field("_discountText", &DiscountBadgeWidget::_discountText);
}

void PurchaseButtonWidget::Describe(TypeRegistry& types) {
    // Optional() belongs to the Field just before it, so the order within the chain matters.
    // _btBuy, _btHold, _priceText, _discountText, _discountBadge and _badge may be empty; the
    // other seven may not. A new Field put between one of these and its Optional() would take that
    // over and make the old one required.
    BehaviourType<PurchaseButtonWidget>(types, "Vantor.Client.Finance.UI.Bank.Items.PurchaseButtonWidget")
        .Field("_btBuy", &PurchaseButtonWidget::_btBuy)
        .Optional()
        .Field("_btHold", &PurchaseButtonWidget::_btHold)
        .Optional()
        .Field("_lbBuy", &PurchaseButtonWidget::_lbBuy)
        .Field("_btWatchAds", &PurchaseButtonWidget::_btWatchAds)
        .Field("_videoCaption", &PurchaseButtonWidget::_videoCaption)
        .Field("_lbTitle", &PurchaseButtonWidget::_lbTitle)
        .Field("_adsIcon", &PurchaseButtonWidget::_adsIcon)
        .Field("_timerIcon", &PurchaseButtonWidget::_timerIcon)
        .Field("_goButtonBuyInactive", &PurchaseButtonWidget::_goButtonBuyInactive)
        .Field("_priceText", &PurchaseButtonWidget::_priceText)
        .Optional()
        .Field("_discountText", &PurchaseButtonWidget::_discountText)
        .Optional()
        .Field("_discountBadge", &PurchaseButtonWidget::_discountBadge)
        .Optional()
        .Field("_badge", &PurchaseButtonWidget::_badge)
        .Optional()
        .Check(&PurchaseButtonWidget::Check);
}

void RewardBeforeAfterWidget::Describe(TypeRegistry& types) {
    // _pHideAfter is a list, so several objects can go away with the second text. _txtAfter is
    // required even where that text stays empty, because SetInfo writes to it without a test.
    BehaviourType<RewardBeforeAfterWidget>(types, "Vantor.Client.RewardItems.RewardBeforeAfterWidget")
        .Field("_txtBefore", &RewardBeforeAfterWidget::_txtBefore)
        .Field("_txtAfter", &RewardBeforeAfterWidget::_txtAfter)
        .Field("_pHideAfter", &RewardBeforeAfterWidget::_pHideAfter);
}

void RewardViewItem::Describe(TypeRegistry& types) {
    // _pBack may be missing, and SetOpened tests it before use. _pAnimRoot is dereferenced without
    // a test by AnimRoot, SetOpened and Destroy, so it must not become optional.
    BehaviourType<RewardViewItem>(types, "Vantor.Client.RewardItems.RewardViewItem")
        .Field("_pAnimRoot", &RewardViewItem::_pAnimRoot)
        .Field("_pBack", &RewardViewItem::_pBack)
        .Optional();
}

void GameResourceRewardView::Describe(TypeRegistry& types) {
    // The entries of _bgs are plain values and not components, so their type is described with
    // Member, before the field that holds a list of them.
    types.Describe<ResourcesBgData>("Vantor.Client.RewardItems.ResourcesBgData")
        .Member("id", &ResourcesBgData::Id)
        .Member("color", &ResourcesBgData::Color);
    // The second type argument names the base class. _pAnimRoot and _pBack are described there and
    // not repeated here. Check covers what a list of fields cannot say: that _bgs has an entry
    // 'Default', on which SetBg depends.
    BehaviourType<GameResourceRewardView, RewardViewItem>(types, "Vantor.Client.RewardItems.GameResourceRewardView")
        .Field("_bgs", &GameResourceRewardView::_bgs)
        .Field("_icon", &GameResourceRewardView::_icon)
        .Field("_bg", &GameResourceRewardView::_bg)
        .Field("_title", &GameResourceRewardView::_title)
        .Field("_txtAmount", &GameResourceRewardView::_txtAmount)
        .Field("_multiplyTxt", &GameResourceRewardView::_multiplyTxt)
        .Field("_goLabel", &GameResourceRewardView::_goLabel)
        .Field("_vfxRoot", &GameResourceRewardView::_vfxRoot)
        .Check(&GameResourceRewardView::Check);
}

void ChestRewardView::Describe(TypeRegistry& types) {
    // _button is required, as OnCreate subscribes to its Click without a test. _reward and
    // _clicked are not listed, because they are filled while the game runs: by SetReward and
    // OnCreate.
    BehaviourType<ChestRewardView, RewardViewItem>(types, "Vantor.Client.RewardItems.ChestRewardView")
        .Field("_icon", &ChestRewardView::_icon)
        .Field("_title", &ChestRewardView::_title)
        .Field("_button", &ChestRewardView::_button);
}

void SimpleRewardWidget::Describe(TypeRegistry& types) {
    // Both pictures are needed, whichever kind of reward is shown: UpdateView switches one on and
    // the other off. For a chest it still reaches for _imReward, to hide it.
    BehaviourType<SimpleRewardWidget>(types, "Vantor.Client.RewardItems.SimpleRewardWidget")
        .Field("_imReward", &SimpleRewardWidget::_imReward)
        .Field("_imChestReward", &SimpleRewardWidget::_imChestReward)
        .Field("_btReward", &SimpleRewardWidget::_btReward)
        .Field("_txtAmount", &SimpleRewardWidget::_txtAmount);
}

void SparkBurst::Describe(TypeRegistry& types) {
    // These are values and not references, and the class gives both a start, such as 0.5 for
    // _seconds. OnEnable reads them each time, so a change counts from the next burst.
    BehaviourType<SparkBurst>(types, "Vantor.Client.RewardItems.SparkBurst")
        .Field("_reach", &SparkBurst::_reach)
        .Field("_seconds", &SparkBurst::_seconds);
}

void CardFx::Describe(TypeRegistry& types) {
    BehaviourType<CardFx>(types, "Vantor.Client.RewardItems.CardFx")
        .Field("_sparks", &CardFx::_sparks)
        .Field("_sound", &CardFx::_sound);
}

void GetRewardsView::Describe(TypeRegistry& types) {
    // Neither text is optional: SetDesc and SetDescEx dereference their labels even when there is
    // nothing to say. The same goes for _pContentRoot, under which the cards are made, and for
    // _cardFx, which plays at each of them.
    BehaviourType<GetRewardsView, UIPopupView>(types, "Vantor.Client.Finance.UI.GetRewards.GetRewardsView")
        .Field("_pContentRoot", &GetRewardsView::_pContentRoot)
        .Field("_txtDesc", &GetRewardsView::_txtDesc)
        .Field("_txtDescEx", &GetRewardsView::_txtDescEx)
        .Field("_cardFx", &GetRewardsView::_cardFx);
}

void ChestWidget::Describe(TypeRegistry& types) {
    // Nothing here is marked Optional(), so a chest without effects or a sound still needs these
    // fields filled.
    BehaviourType<ChestWidget>(types, "Vantor.Client.Chests.UI.OpenChest.Items.ChestWidget")
        .Field("_body", &ChestWidget::_body)
        .Field("_pOpened", &ChestWidget::_pOpened)
        .Field("_pClosed", &ChestWidget::_pClosed)
        .Field("_pClosedFx", &ChestWidget::_pClosedFx)
        .Field("_pOpenedFx", &ChestWidget::_pOpenedFx)
        .Field("_sound", &ChestWidget::_sound);
}

void OpenChestView::Describe(TypeRegistry& types) {
    // Some names are close to each other, such as _cardsRefsRoot and _cardRefs. The compiler
    // checks that the member exists, not that the string beside it is the right one, so compare
    // both halves of a line when changing it.
    BehaviourType<OpenChestView, UIPopupView>(types, "Vantor.Client.Chests.UI.OpenChest.OpenChestView")
        .Field("_btBegin", &OpenChestView::_btBegin)
        .Field("_btContinue", &OpenChestView::_btContinue)
        .Field("_pPreview", &OpenChestView::_pPreview)
        .Field("_pOpening", &OpenChestView::_pOpening)
        .Field("_fakeTakeButton", &OpenChestView::_fakeTakeButton)
        .Field("_goContinueText", &OpenChestView::_goContinueText)
        .Field("_txtTitle", &OpenChestView::_txtTitle)
        .Field("_chestRef", &OpenChestView::_chestRef)
        .Field("_refChestNormal", &OpenChestView::_refChestNormal)
        .Field("_refChestOpened", &OpenChestView::_refChestOpened)
        .Field("_cardsRoot", &OpenChestView::_cardsRoot)
        .Field("_refCardStart", &OpenChestView::_refCardStart)
        .Field("_cardsRefsRoot", &OpenChestView::_cardsRefsRoot)
        .Field("_cardRefs", &OpenChestView::_cardRefs)
        .Field("_cardFx", &OpenChestView::_cardFx);
}

void ChestDescriptionTooltipView::Describe(TypeRegistry& types) {
    // Described ahead of the view, like ResourcesBgData above. Members of such data are registered
    // without the underscore and with a small first letter: RewardWidget becomes "rewardWidget".
    types.Describe<ChestDescData>("Vantor.Client.Tooltip.Models.DataModels.ChestDescData")
        .Member("rewardWidget", &ChestDescData::RewardWidget)
        .Member("panelWidth", &ChestDescData::PanelWidth);
    // This name begins with "Client" and not with "Vantor.Client" as the others here do. Whatever
    // refers to the type by name needs this exact spelling, so do not align it with the rest.
    BehaviourType<ChestDescriptionTooltipView>(types, "Client.Tooltips.Tooltips.ChestDescriptionTooltipView")
        .Field("_rewardSlots", &ChestDescriptionTooltipView::_rewardSlots)
        .Field("_tmPanel", &ChestDescriptionTooltipView::_tmPanel);
}

// Describe is static, and nothing here calls it for a type by itself: a new component needs its
// own line in this list as well. RewardViewItem stands before GameResourceRewardView and
// ChestRewardView, which name it as their base; keep a base ahead of the types derived from it.
void DescribeShop(TypeRegistry& types) {
    DescribeWidgets(types);
    DescribeBank(types);
    DescribeOffers(types);
    DescribeIncomeBonuses(types);
    DescribePaymentGroups(types);
    DiscountBadgeWidget::Describe(types);
    PurchaseButtonWidget::Describe(types);
    RewardBeforeAfterWidget::Describe(types);
    RewardViewItem::Describe(types);
    GameResourceRewardView::Describe(types);
    ChestRewardView::Describe(types);
    SimpleRewardWidget::Describe(types);
    SparkBurst::Describe(types);
    CardFx::Describe(types);
    GetRewardsView::Describe(types);
    ChestWidget::Describe(types);
    OpenChestView::Describe(types);
    ChestDescriptionTooltipView::Describe(types);
    DescribeDormantShop(types);
}

} // namespace Client
