/*
 * Restarts one animation on the content at each HoldWithCooldown, cutting off a pulse that is
 * still running; an inactive object or an unset animation skips it.
 */
#include "ui/buttons/ui_button_holder_animation.h"

using namespace Engine;

namespace Vantor {

void UIButtonHolderAnimation::OnCreate() {
    _animPulse = UIAnimatorSettings::Find(_pulse);
    _pulsed = _holderButton->HoldWithCooldown.Subscribe([this] { Pulse(); });
}

void UIButtonHolderAnimation::Pulse() {
    if (!IsActive() || !_animPulse) return;
    _currentAnim.Stop();
    _currentAnim = _animPulse->CreateAnimation(*_content);
}

} // namespace Vantor
