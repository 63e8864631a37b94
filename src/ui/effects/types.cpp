/*
 * Registers the effect behaviours with the type registry, so that layouts can name them and fill
 * their private fields. DescribeEffects is the entry point and calls the Describe method of each
 * class. The strings are the keys that layouts use, so renaming a member in code must leave them
 * as they are.
 */
#include "engine/scene/behaviour_type.h"
#include "ui/effects/ui_gradient.h"
#include "ui/effects/ui_material_replace.h"
#include "ui/floor.h"

using namespace Engine;

namespace Vantor {

void UIMaterialReplace::Describe(TypeRegistry& types) {
    BehaviourType<UIMaterialReplace>(types, "Vantor.UI.Controls.UIMaterialReplace")
        .Field("_objects", &UIMaterialReplace::_objects)
        .Field("_excludeObjects", &UIMaterialReplace::_excludeObjects)
        .Field("_material", &UIMaterialReplace::_material)
        .Field("_textMaterial", &UIMaterialReplace::_textMaterial)
        .Field("_textSprites", &UIMaterialReplace::_textSprites)
        .Field("_textReplaceMode", &UIMaterialReplace::_textReplaceMode);
}

void UIGradient::Describe(TypeRegistry& types) {
    // Each key goes to the member of the same name, while the accessors swap left and right: a
    // "_topRightColor" in a file is what TopLeft() returns.
    BehaviourType<UIGradient>(types, "Vantor.UI.Controls.UIGradient")
        .Field("_botRightColor", &UIGradient::_botRightColor)
        .Field("_botLeftColor", &UIGradient::_botLeftColor)
        .Field("_topRightColor", &UIGradient::_topRightColor)
        .Field("_topLeftColor", &UIGradient::_topLeftColor);
}

void DescribeEffects(TypeRegistry& types) {
    // These are the entries of the "_objects" list, described ahead of the behaviour that holds
    // it.
    types.Describe<UIMaterialReplace::ReplaceData>("Vantor.UI.Controls.UIMaterialReplace.ReplaceData")
        .Member("root", &UIMaterialReplace::ReplaceData::Root)
        .Member("includeChildren", &UIMaterialReplace::ReplaceData::IncludeChildren);
    UIMaterialReplace::Describe(types);
    UIGradient::Describe(types);
}

} // namespace Vantor
