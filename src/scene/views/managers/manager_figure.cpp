/*
 * Passes clicks from the figure's handler on to Click, runs the timeline while the figure is
 * enabled, and plays the particles on request.
 */
#include "scene/views/managers/manager_figure.h"

#include "animation/timelines/timeline_base.h"
#include "scene/input/building_click_handler.h"

namespace Client {

void AutomationManagerAnimationObject::OnCreate() {
    if (!_clickHandlerInfo) return;
    _clickHandlerInfo->Click = [this] {
        // Click is read at the time of the tap, so it may be set or changed after creation.
        if (Click) Click();
    };
}

void AutomationManagerAnimationObject::OnEnable() { _timeline->Enter(); }

void AutomationManagerAnimationObject::OnDisable() {
    if (_timeline) _timeline->Exit();
}

void AutomationManagerAnimationObject::PlayVfX() {
    for (const auto& particles : _VFXs) particles->Play();
}

} // namespace Client
