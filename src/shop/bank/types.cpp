#include "engine/scene/behaviour_type.h"
#include "shop/bank/bank_view.h"
#include "shop/bank/items/bank_game_resource_item_widget.h"
#include "shop/bank/items/bank_item_pack_widget.h"
#include "shop/floor.h"

using namespace Engine;

namespace Client {

namespace {

const std::string BankSpace = "Vantor.Client.Finance.UI.Bank.";

} // namespace

void AutoTimerWidget::Describe(TypeRegistry& types) {
    BehaviourType<AutoTimerWidget>(types, BankSpace + "Controls.AutoTimerWidget")
        .Field("_gameObject", &AutoTimerWidget::_gameObject)
        .Field("_txtTimer", &AutoTimerWidget::_txtTimer);
}

void BankItemWidget::Describe(TypeRegistry& types) {
    BehaviourType<BankItemWidget>(types, BankSpace + "Items.BankItemWidget")
        .Field("_btBuy", &BankItemWidget::_btBuy)
        .Optional()
        .Field("_amountTextOptions", &BankItemWidget::_amountTextOptions);
}

void BankSingleItemWidget::Describe(TypeRegistry& types) {
    BehaviourType<BankSingleItemWidget, BankItemWidget>(types, BankSpace + "Items.BankSingleItemWidget")
        .Field("_imgIcon", &BankSingleItemWidget::_imgIcon)
        .Optional()
        .Field("_txtTitle", &BankSingleItemWidget::_txtTitle)
        .Optional()
        .Field("_txtAmount", &BankSingleItemWidget::_txtAmount)
        .Optional()
        .Field("_txtDescription", &BankSingleItemWidget::_txtDescription)
        .Optional()
        .Field("_autoTimerWidget", &BankSingleItemWidget::_autoTimerWidget)
        .Optional();
}

void BankItemClickableWidget::Describe(TypeRegistry& types) {
    BehaviourType<BankItemClickableWidget, BankSingleItemWidget>(types, BankSpace + "Items.BankItemClickableWidget")
        .Field("_btContent", &BankItemClickableWidget::_btContent)
        .Optional()
        .Field("_btInfo", &BankItemClickableWidget::_btInfo)
        .Optional()
        .Field("_tooltipPos", &BankItemClickableWidget::_tooltipPos)
        .Optional();
}

void BankItemPackChildWidget::Describe(TypeRegistry& types) {
    BehaviourType<BankItemPackChildWidget>(types, BankSpace + "Items.BankItemPackChildWidget")
        .Field("_btContent", &BankItemPackChildWidget::_btContent)
        .Field("_image", &BankItemPackChildWidget::_image)
        .Field("_bonus", &BankItemPackChildWidget::_bonus);
}

void BankItemPackWidget::Describe(TypeRegistry& types) {
    types.Describe<ItemPanel>(BankSpace + "Items.BankItemPackWidget.ItemPanel")
        .Member("root", &ItemPanel::Root)
        .Member("children", &ItemPanel::Children);
    BehaviourType<BankItemPackWidget, BankSingleItemWidget>(types, BankSpace + "Items.BankItemPackWidget")
        .Field("_pThree", &BankItemPackWidget::_pThree)
        .Field("_pFour", &BankItemPackWidget::_pFour);
}

void BankGameResourceItemWidget::Describe(TypeRegistry& types) {
    BehaviourType<BankGameResourceItemWidget, BankItemWidget>(types, BankSpace + "Items.BankGameResourceItemWidget")
        .Field("_view", &BankGameResourceItemWidget::_view);
}

void BankCategoryWidget::Describe(TypeRegistry& types) {
    BehaviourType<BankCategoryWidget>(types, BankSpace + "BankCategoryWidget")
        .Field("_category", &BankCategoryWidget::_category)
        .Field("_pRoot", &BankCategoryWidget::_pRoot)
        .Field("_scrollAnchor", &BankCategoryWidget::_scrollAnchor);
}

void BankShopTypeWidget::Describe(TypeRegistry& types) {
    BehaviourType<BankShopTypeWidget>(types, BankSpace + "BankShopTypeWidget")
        .Field("_shopType", &BankShopTypeWidget::_shopType)
        .Field("_button", &BankShopTypeWidget::_button);
}

void BankView::Describe(TypeRegistry& types) {
    BehaviourType<BankView, UIPopupView>(types, BankSpace + "BankView")
        .Field("_pTabs", &BankView::_pTabs)
        .Field("_pSoldOut", &BankView::_pSoldOut)
        .Field("_scrollView", &BankView::_scrollView)
        .Field("_scrollSpeed", &BankView::_scrollSpeed)
        .Field("_adaptiveTerm", &BankView::_adaptiveTerm);
}

void DescribeBank(TypeRegistry& types) {
    AutoTimerWidget::Describe(types);
    BankItemWidget::Describe(types);
    BankSingleItemWidget::Describe(types);
    BankItemClickableWidget::Describe(types);
    BankItemPackChildWidget::Describe(types);
    BankItemPackWidget::Describe(types);
    BankGameResourceItemWidget::Describe(types);
    BankCategoryWidget::Describe(types);
    BankShopTypeWidget::Describe(types);
    BankView::Describe(types);
}

} // namespace Client
