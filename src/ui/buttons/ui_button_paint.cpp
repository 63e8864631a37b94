/*
 * Swaps a button between its own paint and a second one, by exchanging colours in place and
 * changing the material of the labels on its face.
 */
#include "ui/buttons/ui_button_paint.h"

#include "engine/canvas/graphics/label.h"

#include <utility>

using namespace Engine;

namespace Vantor {

static void Exchange(Image& image, Color& other) {
    const Color own = image.Color();
    image.SetColor(std::exchange(other, own));
}

void UIButtonPaint::SetLeadsOn(bool leadsOn) {
    // Exchanging twice would undo the swap, so a repeated state must return here.
    if (std::exchange(_leadsOn, leadsOn) == leadsOn) return;
    Exchange(*_face, _otherFace);
    Exchange(*_lip, _otherLip);
    for (const Ref<Label>& label : _face->Object().FindBelow<Label>()) { // not those on a tag at its edge
        if (leadsOn) _ownText = label->Material();
        label->SetMaterial(leadsOn ? std::shared_ptr<const Material>(_otherText) : _ownText);
    }
}

void UIButtonPaint::SetState(UIButton& button, bool interactable, bool hasOtherPaint) {
    const Ref<UIButtonPaint> paint = button.Object().Find<UIButtonPaint>();
    const bool isOther = interactable && hasOtherPaint;
    // The own paint returns before the button can turn grey, and the second goes on only after it
    // is interactable, so the swap never happens on grey.
    if (!isOther) paint->SetLeadsOn(false);
    button.SetInteractable(interactable);
    if (isOther) paint->SetLeadsOn(true);
}

} // namespace Vantor
