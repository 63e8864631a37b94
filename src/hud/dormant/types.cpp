/*
 * Describes the one dormant behaviour to the type registry, with its target and reference width.
 */
#include "engine/scene/behaviour_type.h"
#include "hud/dormant/floor.h"
#include "hud/dormant/ui_scale_to_width.h"

using namespace Engine;

namespace Client {

// The transform to scale is optional, since OnRectChanged falls back to the behaviour's own when
// it is empty.
void UIScaleToWidth::Describe(TypeRegistry& types) {
    BehaviourType<UIScaleToWidth>(types, "Client.Mission.UI.Components.UIScaleToWidth")
        .Field("_scalingTransform", &UIScaleToWidth::_scalingTransform)
        .Optional()
        .Field("_referenceSizeWidth", &UIScaleToWidth::_referenceSizeWidth);
}

void DescribeDormantHud(TypeRegistry& types) { UIScaleToWidth::Describe(types); }

} // namespace Client
