/*
 * Shows a customer's icon over a background and can switch a separate mark for the selected one.
 */
#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/scene/scene_object.h"

namespace Client {

// The portrait of a customer.
class CustomerWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetImages(const Engine::Asset<Engine::Sprite>& icon, const Engine::Asset<Engine::Sprite>& background) {
        _image->SetSprite(icon);
        _bg->SetSprite(background);
    }
    // Despite its name this leaves the widget itself visible; only the marker object is switched
    // on or off.
    void SetActive(bool isSelected) { _imageActive->SetActive(isSelected); }

private:
    Engine::Ref<Engine::Image> _image, _bg;
    Engine::Ref<Engine::SceneObject> _imageActive;
};

} // namespace Client
