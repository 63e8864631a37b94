#pragma once

#include "engine/canvas/graphics/image.h"
#include "tutorial/dialog/dialog_definition.h"

namespace Client {

// A character's figure, with a picture for each pose.
class DialogCharacterView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetAnimation(DialogCharacterAnimation pose); // one that it lacks gets a warning and the neutral picture
    void SetColor(const Color& tint);

private:
    struct Animation {
        DialogCharacterAnimation Type = {};
        Engine::Ref<Engine::Image> View;
    };

    Engine::Ref<Engine::Image> _defaultView;
    std::vector<Animation> _animations;
};

} // namespace Client
