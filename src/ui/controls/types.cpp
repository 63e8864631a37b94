/*
 * Tells a TypeRegistry how the controls are named and which fields they have, by pairing each key
 * with a member pointer. DescribeControls passes one registry through the static Describe of the
 * four behaviours. As class members, these can reach private fields such as _symbols. The keys are
 * plain strings, so renaming a member in C++ leaves its key as it was.
 */
#include "engine/scene/behaviour_type.h"
#include "ui/controls/prefab_item_view_factory.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/controls/ui_sprite_text.h"
#include "ui/floor.h"

using namespace Engine;

namespace Vantor {

void UISpriteText::Describe(TypeRegistry& types) {
    BehaviourType<UISpriteText>(types, "Vantor.UI.Controls.UISpriteText")
        .Field("_text", &UISpriteText::_text)
        .Field("_symbols", &UISpriteText::_symbols);
}

void UIMultiSpriteText::Describe(TypeRegistry& types) {
    BehaviourType<UIMultiSpriteText>(types, "Vantor.UI.Controls.UIMultiSpriteText")
        .Field("_texts", &UIMultiSpriteText::_texts)
        .Field("_labels", &UIMultiSpriteText::_labels);
}

// Optional() belongs to the field before it: _pbRoot may be left out, as Track() then takes the
// bar's own rectangle, and so may _txtValue, which SetText checks for.
void UIProgressBar::Describe(TypeRegistry& types) {
    BehaviourType<UIProgressBar>(types, "Vantor.UI.Controls.UIProgressBar")
        .Field("_imgFill", &UIProgressBar::_imgFill)
        .Field("_pbRoot", &UIProgressBar::_pbRoot)
        .Optional()
        .Field("_txtValue", &UIProgressBar::_txtValue)
        .Optional()
        .Field("_minProgressWidth", &UIProgressBar::_minProgressWidth);
}

void PrefabItemViewFactory::Describe(TypeRegistry& types) {
    BehaviourType<PrefabItemViewFactory>(types, "Vantor.UI.Controls.LoopScroll.ItemView.PrefabItemViewFactory")
        .Field("_viewPrefab", &PrefabItemViewFactory::_viewPrefab);
}

void DescribeControls(TypeRegistry& types) {
    // The element type of _symbols. Its keys are ch and symbol, not the member names Character and
    // Symbol.
    types.Describe<UISpriteText::CharMap>("Vantor.UI.Controls.UISpriteText.CharMap")
        .Member("ch", &UISpriteText::CharMap::Character)
        .Member("symbol", &UISpriteText::CharMap::Symbol);
    UISpriteText::Describe(types);
    UIMultiSpriteText::Describe(types);
    UIProgressBar::Describe(types);
    PrefabItemViewFactory::Describe(types);
}

} // namespace Vantor
