#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"
#include "framework/helpers/ui_extensions.h"

namespace Vantor {

// The top of a scene's UI. Views stand on its three layers, of which each covers the one before.
class UIRootView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Engine::RectTransform& MainLayer() const { return *_mainLayer; }
    Engine::RectTransform& OverlayLayer() const { return *_overlayLayer; }
    Engine::RectTransform& SystemLayer() const { return *_systemLayer; }

    std::vector<Engine::Ref<Engine::RectTransform>> Windows() const; // of the popups in sight on the main layer

    // What windows have to stay within, in the world's space.
    UIExtensions::Rect SafeAreaRect() const { return UIExtensions::GetWorldRect(*_windowsSafeArea); }

    // All behaviours of a class or interface in the UI, hidden ones too.
    template <class T> std::vector<Engine::Ref<T>> GetComponentsInChildren() const { return Object().FindBelow<T>(); }

private:
    Engine::Ref<Engine::RectTransform> _mainLayer, _overlayLayer, _systemLayer;
    Engine::Ref<Engine::RectTransform> _windowsSafeArea;
};

} // namespace Vantor
