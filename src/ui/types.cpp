/*
 * Tells the type registry which behaviours the UI has, with their names, bases and fields.
 * DescribeUI is the entry and calls the groups in turn; a Describe that is a static member can
 * reach the private fields of its class. The registered names are plain text and do not follow the
 * C++ namespaces, so renaming a class leaves its registered name as it was.
 */
#include "engine/scene/behaviour_type.h"
#include "ui/dialog/show_dialog_update_action.h"
#include "ui/dialog/system_dialog_view.h"
#include "ui/dormant/floor.h"
#include "ui/floor.h"
#include "ui/input/ui_raycast_redirect.h"
#include "ui/layout/ui_root_view.h"
#include "ui/locker/ui_screen_lock_view.h"
#include "ui/tooltips/tooltip_bubble.h"
#include "ui/ui_module_installer.h"
#include "ui/views/ui_view_animation.h"
#include "ui/views/ui_view_audio.h"

using Engine::BehaviourType;

namespace Vantor {

// Views

void UIView::Describe(TypeRegistry& types) { BehaviourType<UIView>(types, "Vantor.UI.Views.UIView"); }

// The two optional references may stay empty because the view then looks for the widget on its own
// object. Check dereferences what it finds for the closeable widget but does not ask for the
// title, which a window may lack.
void UIPopupView::Describe(TypeRegistry& types) {
    BehaviourType<UIPopupView, UIView>(types, "Vantor.UI.Views.UIPopupView")
        .Field("_closeableView", &UIPopupView::_closeableView)
        .Optional()
        .Field("_titleView", &UIPopupView::_titleView)
        .Optional()
        .Field("_window", &UIPopupView::_window)
        .Field("_shade", &UIPopupView::_shade)
        .Check(&UIPopupView::Check);
}

void UIViewAnimation::Describe(TypeRegistry& types) {
    BehaviourType<UIViewAnimation>(types, "Vantor.UI.Views.UIViewAnimation")
        .Field("_show", &UIViewAnimation::_show)
        .Field("_hide", &UIViewAnimation::_hide)
        .Field("_fadeIn", &UIViewAnimation::_fadeIn)
        .Field("_fadeOut", &UIViewAnimation::_fadeOut)
        .Check(&UIViewAnimation::Check);
}

void UIViewAudio::Describe(TypeRegistry& types) {
    BehaviourType<UIViewAudio>(types, "Vantor.UI.Views.UIViewAudio")
        .Field("_show", &UIViewAudio::_show)
        .Field("_hide", &UIViewAudio::_hide);
}

// It has no fields of its own to describe; the show, hide and fade fields are described with its
// base.
void UIPopupViewAnimation::Describe(TypeRegistry& types) {
    BehaviourType<UIPopupViewAnimation, UIViewAnimation>(types, "Vantor.UI.Views.UIPopupViewAnimation");
}

// _clicks is left out, for OnCreate fills it with subscriptions at run time. _closeEnabled is a
// field, so a widget can start with closing switched off, and OnCreate applies that.
void CloseableWidget::Describe(TypeRegistry& types) {
    BehaviourType<CloseableWidget>(types, "Vantor.UI.Widgets.CloseableWidget")
        .Field("_closeButtons", &CloseableWidget::_closeButtons)
        .Field("_closeButtonsToHide", &CloseableWidget::_closeButtonsToHide)
        .Field("_closeEnabled", &CloseableWidget::_closeEnabled);
}

// With an empty _term the widget leaves the label as it is on creation. Check looks for the
// Localize beside the label only when a label is set, and passes the term to CheckTerm in either
// case.
void TitleWidget::Describe(TypeRegistry& types) {
    BehaviourType<TitleWidget>(types, "Vantor.UI.Widgets.TitleWidget")
        .Field("_lbTitle", &TitleWidget::_lbTitle)
        .Field("_term", &TitleWidget::_term)
        .Check(&TitleWidget::Check);
}

// Bases come ahead of what derives from them: UIView before UIPopupView, UIViewAnimation before
// UIPopupViewAnimation.
static void DescribeViews(TypeRegistry& types) {
    UIView::Describe(types);
    UIPopupView::Describe(types);
    UIViewAnimation::Describe(types);
    UIPopupViewAnimation::Describe(types);
    UIViewAudio::Describe(types);
    CloseableWidget::Describe(types);
    TitleWidget::Describe(types);
}

// Input

void UIRaycastRedirect::Describe(TypeRegistry& types) {
    BehaviourType<UIRaycastRedirect>(types, "Vantor.UI.Controls.UIRaycastRedirect");
}

// Tooltips

void TooltipBubble::Describe(TypeRegistry& types) {
    BehaviourType<TooltipBubble>(types, "Vantor.Client.Tooltip.UI.TooltipBubble")
        .Field("_bubble", &TooltipBubble::_bubble)
        .Field("_tail", &TooltipBubble::_tail);
}

// The dialog

void SystemDialogView::Describe(TypeRegistry& types) {
    BehaviourType<SystemDialogView, UIPopupView>(types, "Vantor.Client.SystemDialog.UI.SystemDialogView")
        .Field("_defaultTitleTerm", &SystemDialogView::_defaultTitleTerm)
        .Field("_defaultBtTerm", &SystemDialogView::_defaultBtTerm)
        .Field("_defaultIcon", &SystemDialogView::_defaultIcon)
        .Field("_imgIcon", &SystemDialogView::_imgIcon)
        .Field("_text", &SystemDialogView::_text)
        .Field("_uiButton", &SystemDialogView::_uiButton)
        .Check(&SystemDialogView::Check);
}

// The action is not described as a behaviour, so it goes to the registry directly instead of
// through BehaviourType, and names its base and members there.
static void DescribeDialog(TypeRegistry& types) {
    SystemDialogView::Describe(types);
    types
        .Describe<ShowDialogUpdateActionDef>(
            "Vantor.Client.UpdateActions.Definitions.Actions.ShowDialogUpdateActionDef",
            "4562784f-3baa-4d8f-a942-78bf06580187")
        .Base<IUpdateActionDefinition>()
        .Member("TitleTerm", &ShowDialogUpdateActionDef::TitleTerm)
        .Member("DescTerm", &ShowDialogUpdateActionDef::DescTerm)
        .Member("ButtonTerm", &ShowDialogUpdateActionDef::ButtonTerm);
}

// What a mission's canvas has

void UIScreenLockView::Describe(TypeRegistry& types) {
    BehaviourType<UIScreenLockView>(types, "Vantor.UI.Views.UIScreenLockView")
        .Field("_locker", &UIScreenLockView::_locker)
        .Field("_redirect", &UIScreenLockView::_redirect);
}

// _mission is not among the fields, since Install sets it from the container it is given.
void UIModuleInstaller::Describe(TypeRegistry& types) {
    BehaviourType<UIModuleInstaller>(types, "Vantor.UI.UIModuleInstaller")
        .Field("_uiCamera", &UIModuleInstaller::_uiCamera)
        .Field("_rootView", &UIModuleInstaller::_rootView)
        .Field("_screenLockView", &UIModuleInstaller::_screenLockView)
        .Field("_tooltipRoot", &UIModuleInstaller::_tooltipRoot);
}

// DescribeViews runs ahead of DescribeDialog, so UIPopupView is described before SystemDialogView
// names it as its base.
void DescribeUI(TypeRegistry& types) {
    DescribeAnimations(types);
    DescribeButtons(types);
    DescribeLayoutControls(types);
    UIRaycastRedirect::Describe(types);
    DescribeControls(types);
    DescribeEffects(types);
    DescribeViews(types);
    TooltipBubble::Describe(types);
    DescribeDialog(types);
    UIScreenLockView::Describe(types);
    UIModuleInstaller::Describe(types);
    DescribeDormantUI(types);
}

} // namespace Vantor
