/*
 * Scales a transform evenly in x and y by the topmost canvas's width over the reference width, and
 * does nothing without a canvas.
 */
#include "hud/dormant/ui_scale_to_width.h"

#include "engine/canvas/canvas.h"
#include "framework/helpers/ui_extensions.h"

namespace Client {

void UIScaleToWidth::OnRectChanged() {
    Engine::Transform& scaled = _scalingTransform ? *_scalingTransform : Tm();
    const Engine::Ref<Engine::Canvas> canvas = Engine::TopmostCanvas(scaled.Object());
    if (!canvas) return;
    UIExtensions::RecursiveUpdateLayout(scaled);
    // With the default of 1440, a canvas 1080 wide gives 0.75.
    const float scale = canvas->Rect().Size().x / _referenceSizeWidth;
    scaled.SetLocalScale({scale, scale, 1});
}

} // namespace Client
