/*
 * Switches a widget to the one glow group that matches the model. SetInfo hides every group first,
 * so that a glow left from the previous model does not stay on, and then lets the match fill and
 * reveal itself.
 */
#include "shop/widgets/glow_image_with_text_widget.h"

#include "base/log.h"

#include <algorithm>

namespace Client {

void GlowGroupRef::Show(const GlowImageWithTextViewModel& model) const {
    if (Particles) Particles->Play();
    if (model.Image) Image->SetSprite(model.Image);
    if (Text) Text->SetText(model.Text);
    Object->SetActive(true);
}

void GlowGroupRef::Hide() const {
    Object->SetActive(false);
    if (Particles) Particles->Stop();
}

void GlowImageWithTextWidget::SetInfo(const GlowImageWithTextViewModel& model) {
    for (const GlowGroupRef& group : _glowGroups) group.Hide();
    // Should two groups share a type, only the first is shown.
    if (const auto group = std::ranges::find(_glowGroups, model.GlowType, &GlowGroupRef::Type);
        group != _glowGroups.end())
        group->Show(model);
    else
        Log::Error("Glow group type of {0} not found", Enums::Name(model.GlowType));
}

} // namespace Client
