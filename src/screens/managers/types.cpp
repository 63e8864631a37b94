/*
 * Registers the behaviours of the manager screens, tying names in text to C++ members. Each
 * Describe opens a BehaviourType with the type's registered name, and a base where it names one,
 * then chains its fields. They are static members of their classes, which lets them take pointers
 * to private fields. DescribeManagerScreens calls them in turn and is the way in from outside. The
 * names are plain literals: renaming a class or a member in C++ leaves them as they are, and the
 * compiler does not compare the two.
 */
#include "engine/scene/behaviour_type.h"
#include "screens/floor.h"
#include "screens/managers/cards/manager_item_view.h"
#include "screens/managers/cards/multiplier_widget.h"
#include "screens/managers/detail/manager_detail_view.h"
#include "screens/managers/level_up/manager_level_up_view_object.h"
#include "screens/managers/list/managers_list_view.h"
#include "screens/managers/list/tiki_bar_view.h"
#include "screens/managers/purchase/purchase_views.h"
#include "screens/managers/rewards/manager_reward_view.h"

using namespace Engine;

namespace Client {

// The bar is the one field registered here; the views that hold this widget register their own
// reference to it as _sliderWidget.
void ManagerSliderWidget::Describe(TypeRegistry& types) {
    BehaviourType<ManagerSliderWidget>(types, "Client.Managers.UI.Manager.ManagerSliderWidget")
        .Field("_bar", &ManagerSliderWidget::_bar);
}

// Optional() takes no argument, so what it applies to depends on its place in the chain. Keep it
// where it is between _goNew and _enableOnUpgrade when adding fields. Check hands over a member
// function of the view, not a field.
void ManagerItemView::Describe(TypeRegistry& types) {
    BehaviourType<ManagerItemView>(types, "Client.Managers.UI.Manager.ManagerItemView")
        .Field("_imgIcon", &ManagerItemView::_imgIcon)
        .Field("_imgCardBg", &ManagerItemView::_imgCardBg)
        .Field("_backgrounds", &ManagerItemView::_backgrounds)
        .Field("_closedMaterial", &ManagerItemView::_closedMaterial)
        .Field("_txtBottom", &ManagerItemView::_txtBottom)
        .Field("_txtMult", &ManagerItemView::_txtMult)
        .Field("_sliderWidget", &ManagerItemView::_sliderWidget)
        .Field("_btClick", &ManagerItemView::_btClick)
        .Field("_bottomPanel", &ManagerItemView::_bottomPanel)
        .Field("_goNew", &ManagerItemView::_goNew)
        .Optional()
        .Field("_enableOnUpgrade", &ManagerItemView::_enableOnUpgrade)
        .Check(&ManagerItemView::Check);
}

// A single label, registered as a type of its own.
void MultiplierWidget::Describe(TypeRegistry& types) {
    BehaviourType<MultiplierWidget>(types, "Client.Managers.UI.MultiplierWidget")
        .Field("_text", &MultiplierWidget::_text);
}

// RefreshList gives one such view at most three cards, and a longer group takes several views, so
// _views has to serve one row and not a whole group.
void ManagerGroupView::Describe(TypeRegistry& types) {
    BehaviourType<ManagerGroupView>(types, "Client.Managers.UI.Manager.ManagerGroupView")
        .Field("_title", &ManagerGroupView::_title)
        .Field("_views", &ManagerGroupView::_views);
}

// _groups is left out on purpose of its role: GroupView fills it at run time with copies of
// _groupPrefab. _cell is a plain value and not a reference; RefreshList multiplies it by columns
// and rows, so it sets the spacing, the size of a group and the height of the content.
void ManagersListView::Describe(TypeRegistry& types) {
    BehaviourType<ManagersListView, UIPopupView>(types, "Client.Managers.UI.ManagersList.ManagersListView")
        .Field("_listManagers", &ManagersListView::_listManagers)
        .Field("_groupPrefab", &ManagersListView::_groupPrefab)
        .Field("_cell", &ManagersListView::_cell)
        .Field("_uiButton", &ManagersListView::_uiButton);
}

// Construct writes to the handler's Click without a test for null, so this field must be filled
// before Construct runs.
void TikiBarView::Describe(TypeRegistry& types) {
    BehaviourType<TikiBarView>(types, "Client.Buildings.UI.TikiBar.TikiBarView")
        .Field("_clickHandler", &TikiBarView::_clickHandler);
}

// UIPopupView is named as the base, and the chain lists just what this view adds to it. As with
// ManagerItemView, the view's own Check is passed at the end.
void ManagerDetailView::Describe(TypeRegistry& types) {
    BehaviourType<ManagerDetailView, UIPopupView>(types, "Client.Managers.UI.ManagerDetail.ManagerDetailView")
        .Field("_manager", &ManagerDetailView::_manager)
        .Field("_buildingView", &ManagerDetailView::_buildingView)
        .Field("_buildingTile", &ManagerDetailView::_buildingTile)
        .Field("_buildingColors", &ManagerDetailView::_buildingColors)
        .Field("_lbBuildingName", &ManagerDetailView::_lbBuildingName)
        .Field("_multipliers", &ManagerDetailView::_multipliers)
        .Field("_sliderWidget", &ManagerDetailView::_sliderWidget)
        .Field("_upImage", &ManagerDetailView::_upImage)
        .Field("_starImage", &ManagerDetailView::_starImage)
        .Field("_btUpgrade", &ManagerDetailView::_btUpgrade)
        .Field("_upgradeVfx", &ManagerDetailView::_upgradeVfx)
        .Check(&ManagerDetailView::Check);
}

// No base is named here, unlike the popup views above. _txtMult and _sliderWidget-like names recur
// between types without clashing, since each chain belongs to its own type.
void ManagerLevelUpViewObject::Describe(TypeRegistry& types) {
    BehaviourType<ManagerLevelUpViewObject>(types, "Client.Managers.UI.LevelUp.ManagerLevelUpViewObject")
        .Field("_root", &ManagerLevelUpViewObject::_root)
        .Field("_shade", &ManagerLevelUpViewObject::_shade)
        .Field("_focus", &ManagerLevelUpViewObject::_focus)
        .Field("_glow", &ManagerLevelUpViewObject::_glow)
        .Field("_pBadge", &ManagerLevelUpViewObject::_pBadge)
        .Field("_animFx", &ManagerLevelUpViewObject::_animFx)
        .Field("_txtMult", &ManagerLevelUpViewObject::_txtMult)
        .Field("_sound", &ManagerLevelUpViewObject::_sound)
        .Field("_multSound", &ManagerLevelUpViewObject::_multSound);
}

// The two fields shared by both purchase windows are registered here once. The derived views name
// PurchaseView as their base and do not repeat them.
void PurchaseView::Describe(TypeRegistry& types) {
    BehaviourType<PurchaseView, UIPopupView>(types, "Client.Managers.UI.Purchase.PurchaseView")
        .Field("_lbDescription", &PurchaseView::_lbDescription)
        .Field("_btPurchase", &PurchaseView::_btPurchase);
}

// This Describe hides the one inherited from PurchaseView and does not call it, so both have to be
// called for the pair to be registered.
void PurchaseManagerView::Describe(TypeRegistry& types) {
    BehaviourType<PurchaseManagerView, PurchaseView>(types, "Client.Managers.UI.Purchase.PurchaseManagerView")
        .Field("_managerView", &PurchaseManagerView::_managerView)
        .Field("_txtCardCount", &PurchaseManagerView::_txtCardCount);
}

// Adds the picture alone; the description and the button belong to PurchaseView.
void PurchaseResourceView::Describe(TypeRegistry& types) {
    BehaviourType<PurchaseResourceView, PurchaseView>(types, "Client.Managers.UI.Purchase.PurchaseResourceView")
        .Field("_preview", &PurchaseResourceView::_preview);
}

// UpdateView uses all five without a test for null, so a prefab has to fill each of them.
// _goAmount is apart from _txtAmount so that an empty amount can hide the whole object and not
// just blank the text.
void ManagerRewardView::Describe(TypeRegistry& types) {
    BehaviourType<ManagerRewardView, RewardViewItem>(types, "Client.Managers.Rewards.ManagerRewardView")
        .Field("_manager", &ManagerRewardView::_manager)
        .Field("_imgFrame", &ManagerRewardView::_imgFrame)
        .Field("_imgFx", &ManagerRewardView::_imgFx)
        .Field("_goAmount", &ManagerRewardView::_goAmount)
        .Field("_txtAmount", &ManagerRewardView::_txtAmount);
}

// A new behaviour needs its Describe called here as well as defined above. PurchaseView stands
// before the two types that name it as their base; keep a base ahead of its derived types.
void DescribeManagerScreens(TypeRegistry& types) {
    ManagerSliderWidget::Describe(types);
    ManagerItemView::Describe(types);
    MultiplierWidget::Describe(types);
    ManagerGroupView::Describe(types);
    ManagersListView::Describe(types);
    TikiBarView::Describe(types);
    ManagerDetailView::Describe(types);
    ManagerLevelUpViewObject::Describe(types);
    PurchaseView::Describe(types);
    PurchaseManagerView::Describe(types);
    PurchaseResourceView::Describe(types);
    ManagerRewardView::Describe(types);
}

} // namespace Client
