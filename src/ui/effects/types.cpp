#include "ui/effects/types.h"

#include "engine/scene/behaviour_type.h"
#include "ui/effects/ui_curved_label.h"
#include "ui/effects/ui_gradient.h"
#include "ui/effects/ui_material_replace.h"
#include "ui/effects/ui_mesh_slicer.h"
#include "ui/effects/ui_vector_graphics.h"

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

void UIMeshSlicer::Describe(TypeRegistry& types) {
    BehaviourType<UIMeshSlicer>(types, "Vantor.UI.Controls.UIMeshSlicer")
        .Field("_sliceLocalPosition", &UIMeshSlicer::_sliceLocalPosition)
        .Field("_sliceLocalAngle", &UIMeshSlicer::_sliceLocalAngle)
        .Field("_invert", &UIMeshSlicer::_invert);
}

void UIGradient::Describe(TypeRegistry& types) {
    BehaviourType<UIGradient>(types, "Vantor.UI.Controls.UIGradient")
        .Field("_botRightColor", &UIGradient::_botRightColor)
        .Field("_botLeftColor", &UIGradient::_botLeftColor)
        .Field("_topRightColor", &UIGradient::_topRightColor)
        .Field("_topLeftColor", &UIGradient::_topLeftColor);
}

void UICurvedLabel::Describe(TypeRegistry& types) {
    BehaviourType<UICurvedLabel>(types, "Vantor.UI.Controls.UICurvedLabel")
        .Field("_spline", &UICurvedLabel::_spline)
        .Optional();
}

void UIVectorGraphics::Describe(TypeRegistry& types) {
    BehaviourType<UIVectorGraphics, Graphic>(types, "Vantor.UI.Controls.UIVectorGraphics")
        .Field("_texture", &UIVectorGraphics::_texture);
}

void DescribeEffects(TypeRegistry& types) {
    types.Describe<UIMaterialReplace::ReplaceData>("Vantor.UI.Controls.UIMaterialReplace.ReplaceData")
        .Member("root", &UIMaterialReplace::ReplaceData::Root)
        .Member("includeChildren", &UIMaterialReplace::ReplaceData::IncludeChildren);
    UIMaterialReplace::Describe(types);
    UIMeshSlicer::Describe(types);
    UIGradient::Describe(types);
    UICurvedLabel::Describe(types);
    UIVectorGraphics::Describe(types);
}

} // namespace Vantor
