/*
 * Registers the views and widgets of the offers with the type registry. A Describe method gives
 * its class a full name and pairs each listed field's name, as text, with the pointer to the C++
 * member; DescribeOffers runs them all. The texts stand apart from the C++ names, so renaming a
 * member leaves its text as it was, and a change to the text alone still compiles. Being members
 * of their classes, these methods can reach private fields.
 */
#include "engine/scene/behaviour_type.h"
#include "shop/floor.h"
#include "shop/offers/chest/bank_item_chest_description_view.h"
#include "shop/offers/last_chance/last_chance_screen.h"
#include "shop/offers/panel/offer_item_widget.h"
#include "shop/offers/panel/offers_panel_view.h"
#include "shop/offers/window/offer_bonus_window_view.h"

using namespace Engine;

namespace Client {

// Optional() belongs to the field named just before it, here _txtInfo. That is the one part
// SetInfoText tests for null; the other methods of the view use their parts without a test, so
// those have to be present. _minSize and _maxSize are plain numbers, the two heights
// SetTimerModeState chooses between.
void OfferBonusWindowView::Describe(TypeRegistry& types) {
    using View = OfferBonusWindowView;
    BehaviourType<View, UIPopupView>(types, "Client.Bank.UI.OfferBonusWindowView")
        .Field("_btMain", &View::_btMain)
        .Field("_imMain", &View::_imMain)
        .Field("_txtDesc", &View::_txtDesc)
        .Field("_txtInfo", &View::_txtInfo)
        .Optional()
        .Field("_rewards", &View::_rewards)
        .Field("_rewardsParent", &View::_rewardsParent)
        .Field("_btOpenRewards", &View::_btOpenRewards)
        .Field("_chestParent", &View::_chestParent)
        .Field("_bubbleParent", &View::_bubbleParent)
        .Field("_autoTimer", &View::_autoTimer)
        .Field("_tmPanel", &View::_tmPanel)
        .Field("_lastChance", &View::_lastChance)
        .Field("_minSize", &View::_minSize)
        .Field("_maxSize", &View::_maxSize);
}

void LastChanceView::Describe(TypeRegistry& types) {
    BehaviourType<LastChanceView, UIPopupView>(types, "Client.Bank.UI.LastChanceView")
        .Field("_btExit", &LastChanceView::_btExit)
        .Field("_btBack", &LastChanceView::_btBack)
        .Field("_image", &LastChanceView::_image);
}

void ChestInfoWidget::Describe(TypeRegistry& types) {
    // CardContainer is no behaviour of its own, so it is described directly on the registry, with
    // Member in place of Field. Its texts are in lower case while the C++ members begin with a
    // capital.
    types.Describe<CardContainer>("Client.Bank.UI.CardContainer")
        .Member("type", &CardContainer::Type)
        .Member("container", &CardContainer::Container)
        .Member("text", &CardContainer::Text);
    BehaviourType<ChestInfoWidget>(types, "Client.Bank.UI.ChestInfoWidget")
        .Field("_managersCards", &ChestInfoWidget::_managersCards)
        .Field("_txtUpgradeCurrency", &ChestInfoWidget::_txtUpgradeCurrency)
        .Field("_imgUpgradeCurrency", &ChestInfoWidget::_imgUpgradeCurrency)
        .Field("_txtCardReward", &ChestInfoWidget::_txtCardReward)
        .Field("_txtUpgradeTitle", &ChestInfoWidget::_txtUpgradeTitle);
}

void BankItemChestDescriptionView::Describe(TypeRegistry& types) {
    using View = BankItemChestDescriptionView;
    BehaviourType<View, UIPopupView>(types, "Client.Bank.UI.BankItemChestDescriptionView")
        .Field("_btMain", &View::_btMain)
        .Field("_imMain", &View::_imMain)
        .Field("_chestInfo", &View::_chestInfo)
        .Field("_adaptiveImage", &View::_adaptiveImage);
}

// Both _imgIcon and _txtTimer are optional, as Optional() follows each of them; _timerPanel and
// _button are not.
void OfferItemWidget::Describe(TypeRegistry& types) {
    BehaviourType<OfferItemWidget>(types, "Client.Offers.UI.OfferItemWidget")
        .Field("_imgIcon", &OfferItemWidget::_imgIcon)
        .Optional()
        .Field("_timerPanel", &OfferItemWidget::_timerPanel)
        .Field("_txtTimer", &OfferItemWidget::_txtTimer)
        .Optional()
        .Field("_button", &OfferItemWidget::_button);
}

void OffersPanelView::Describe(TypeRegistry& types) {
    BehaviourType<OffersPanelView, UIView>(types, "Client.Offers.UI.OffersPanelView")
        .Field("_trRoot", &OffersPanelView::_trRoot);
}

// A new view of the offers needs its own line here, since its Describe method registers nothing
// until it is called.
void DescribeOffers(TypeRegistry& types) {
    OfferBonusWindowView::Describe(types);
    LastChanceView::Describe(types);
    ChestInfoWidget::Describe(types);
    BankItemChestDescriptionView::Describe(types);
    OfferItemWidget::Describe(types);
    OffersPanelView::Describe(types);
}

} // namespace Client
