#pragma once

#include "engine/canvas/graphics/image.h"
#include "ui/buttons/ui_button.h"

namespace Vantor {

// A second paint for a button: for as long as a press does not buy, but leads to what is missing, or costs no video.
class UIButtonPaint : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    static void SetState(UIButton& button, bool interactable, bool hasOtherPaint);

private:
    void SetLeadsOn(bool leadsOn); // not while it is grey

    Engine::Ref<Engine::Image> _face, _lip;
    Color _otherFace, _otherLip; // whichever is not to be seen
    Engine::Asset<Engine::Material> _otherText;

    std::shared_ptr<const Engine::Material> _ownText; // that of all writing on the face
    bool _leadsOn = false;
};

} // namespace Vantor
