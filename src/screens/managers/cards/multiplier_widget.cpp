/*
 * Writes a multiplier behind an inline sprite, so 2.5 reads as x2.5.
 */
#include "screens/managers/cards/multiplier_widget.h"

#include "base/text/text.h"

namespace Client {

void MultiplierWidget::SetMultiplier(float multiplier) {
    _text->SetText(Text::Format("<sprite name=soft>x{0}", multiplier));
}

} // namespace Client
