#pragma once

#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/button.h"
#include "ui/views/view_manager.h"

namespace Client {

// What is written over a panorama. It takes taps on the whole screen.
class PanoramaView : public UIView {
public:
    static constexpr AddressableView Addressable{"PanoramaView", UIViewLayer::Overlay};
    static void Describe(TypeRegistry& types);

    void ShowCaption(std::string_view title, std::string_view text);
    void HideCaption() { _caption->SetActive(false); }

    Event<>& TapAnywhere() const { return _btNext->OnClick; }

private:
    Engine::Ref<Engine::SceneObject> _caption;
    Engine::Ref<Engine::Label> _lbTitle, _lbText;
    Engine::Ref<Engine::Button> _btNext;
};

} // namespace Client
