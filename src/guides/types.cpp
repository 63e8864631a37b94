/*
 * Describes the behaviours of the guides to the type registry, each under a full type name and
 * with its fields bound by name to members. DescribeGuides is the entry that runs the single
 * descriptions. The names are plain strings, apart from the C++ identifiers, so renaming a class
 * or member leaves them as they are.
 */
#include "engine/scene/behaviour_type.h"
#include "guides/floor.h"
#include "guides/pointing/tutorial_arrow_view.h"
#include "guides/tooltips/keep_clear.h"
#include "guides/tooltips/tutorial_tooltip_info_screen.h"
#include "guides/tooltips/tutorial_tooltip_view.h"

namespace Client {

using Engine::BehaviourType;

// Being a static member, it can take pointers to the private fields. What Show relies on comes
// from here: the looks, their length, the canvas and both sorting orders.
void TutorialArrowView::Describe(TypeRegistry& types) {
    BehaviourType<TutorialArrowView>(types, "Client.Tutorial.UI.TutorialArrowView")
        .Field("_arrowRoot", &TutorialArrowView::_arrowRoot)
        .Field("_sideView", &TutorialArrowView::_sideView)
        .Field("_length", &TutorialArrowView::_length)
        .Field("_canvas", &TutorialArrowView::_canvas)
        .Field("_bgSortingIndex", &TutorialArrowView::_bgSortingIndex)
        .Field("_fgSortingIndex", &TutorialArrowView::_fgSortingIndex);
}

// UIView is given as a second type argument, which the behaviours without that base leave out.
void TutorialTooltipView::Describe(TypeRegistry& types) {
    BehaviourType<TutorialTooltipView, UIView>(types, "Client.Tutorial.UI.TutorialTooltipView")
        .Field("_text", &TutorialTooltipView::_text)
        .Field("_imgCharacter", &TutorialTooltipView::_imgCharacter)
        .Field("_btNext", &TutorialTooltipView::_btNext)
        .Field("_pTapToContinue", &TutorialTooltipView::_pTapToContinue);
}

void TutorialInfoView::Describe(TypeRegistry& types) {
    BehaviourType<TutorialInfoView, UIView>(types, "Client.Tutorial.UI.TutorialInfoView")
        .Field("_infoText", &TutorialInfoView::_infoText);
}

// No fields are named, because its pointers and usual place are set in Construct.
void KeepClear::Describe(TypeRegistry& types) { BehaviourType<KeepClear>(types, "Client.Tutorial.UI.KeepClear"); }

// A further behaviour described in this group needs its own call here as well as its Describe.
void DescribeGuides(TypeRegistry& types) {
    TutorialArrowView::Describe(types);
    TutorialTooltipView::Describe(types);
    TutorialInfoView::Describe(types);
    KeepClear::Describe(types);
}

} // namespace Client
