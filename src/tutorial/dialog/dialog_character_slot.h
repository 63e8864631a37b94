#pragma once

#include "engine/canvas/graphics/localize.h"
#include "engine/canvas/layout/rect_transform.h"
#include "tutorial/dialog/dialog_character_view.h"

namespace Client {

// One side of a dialog. Characters slide in and out of it. One who listens is smaller, darker and without a name, and
// grows to speak.
class DialogCharacterSlot : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Whoever else stands here leaves first. Without a figure the side stays empty.
    Task<> ShowAsync(Engine::Ref<DialogCharacterView> figure, std::string nameTerm, DialogCharacterAnimation pose,
        bool isActive, CancellationToken token);
    Task<> HideAsync(CancellationToken token);

private:
    void OnCreate() override;
    void SetActive(bool isActive);

    Engine::Ref<Engine::RectTransform> _animRoot;
    Engine::Ref<Engine::Transform> _imageRef;
    Engine::Ref<Engine::SceneObject> _panel;
    Engine::Ref<Engine::Localize> _name;
    Vec2 _initialPos; // off the screen
    float _animTime = 0.1f, _inactiveScale = 0.75f;
    Color _inactiveColor = Color{1, 1, 1, 1};

    Vec3 _baseScale;
    Engine::Ref<DialogCharacterView> _instance;
};

} // namespace Client
