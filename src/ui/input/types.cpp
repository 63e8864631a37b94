#include "ui/input/types.h"

#include "engine/scene/behaviour_type.h"
#include "ui/input/ui_input_extensions.h"
#include "ui/input/ui_raycast_redirect.h"

using namespace Engine;

namespace Vantor {

void UIRaycastRedirect::Describe(TypeRegistry& types) {
    BehaviourType<UIRaycastRedirect>(types, "Vantor.UI.Controls.UIRaycastRedirect");
}

void UIClickFilter::Describe(TypeRegistry& types) {
    BehaviourType<UIClickFilter>(types, "Vantor.UI.Controls.UIClickFilter");
}

void DescribeInputControls(TypeRegistry& types) {
    UIRaycastRedirect::Describe(types);
    UIClickFilter::Describe(types);
}

} // namespace Vantor
