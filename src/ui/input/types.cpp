/*
 * Registers UIRaycastRedirect by its name alone, without fields, since its handlers are functions
 * that code has to set.
 */
#include "ui/input/types.h"

#include "engine/scene/behaviour_type.h"
#include "ui/input/ui_raycast_redirect.h"

using namespace Engine;

namespace Vantor {

void UIRaycastRedirect::Describe(TypeRegistry& types) {
    BehaviourType<UIRaycastRedirect>(types, "Vantor.UI.Controls.UIRaycastRedirect");
}

void DescribeInputControls(TypeRegistry& types) { UIRaycastRedirect::Describe(types); }

} // namespace Vantor
