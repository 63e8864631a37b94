/*
 * Fits canvases and patterns to the space there is, by three separate rules. UIContentScaler looks
 * up its topmost canvas when enabled and then compares scales in every late update.
 * UIAspectRatioScaler picks a match value when created, and UIRawImageScaler counts its repeats
 * anew when enabled or when its rectangle changes.
 */
#include "ui/dormant/ui_scalers.h"

#include "engine/app.h"
#include "framework/helpers/game_object_extensions.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

void UIContentScaler::OnEnable() {
    if (!_scalingTransform) _scalingTransform = Tm();
    _rootCanvas = TopmostCanvas(_scalingTransform->Object());
    SetCurrentScale();
}

void UIContentScaler::SetCurrentScale() {
    if (!_rootCanvas) return;
    // A canvas of 2250 by 2436 with the default reference size gives the scale (2, 1, 1).
    const Vec3 scale(_rootCanvas->Rect().Size() / Vec2(_referenceSizeWidth, _referenceSizeHeight), 1);
    if (scale != _scalingTransform->LocalScale()) _scalingTransform->SetLocalScale(scale);
}

void UIAspectRatioScaler::UpdateAspectRatio() {
    constexpr float tablet = 4.f / 3, wideTablet = 16.f / 10, phone = 16.f / 9;
    const Vec2 screen(App::ScreenSize);
    const float aspect = std::max(screen.x, screen.y) / std::min(screen.x, screen.y);

    float match = _matchWidthOrHeight169;
    // The limits lie midway between two shapes, at about 1.69 and 1.47. The lower one has to be
    // tested last: a 4:3 screen passes both tests and must end with the 4:3 value.
    if (aspect < (wideTablet + phone) / 2) match = _matchWidthOrHeight1610;
    if (aspect < (tablet + wideTablet) / 2) match = _matchWidthOrHeight43;

    if (!_canvasScaler) _canvasScaler = GetExistingComponent<Canvas>(Object());
    _canvasScaler->SetMatch(match);
}

void UIRawImageScaler::Tile() {
    constexpr float least = 0.0001f;
    if (_textureWidth <= least || _textureHeight <= least) return;
    const Ref<RawImage> image = GetExistingComponent<RawImage>(Object());
    // Starting from the present part keeps x, y and any axis that is not scaled. A width of 200
    // with a texture width of 10 makes z 20.
    Vec4 part = image->Part();
    if (_scaleWidth) part.z = image->Rect().Size().x / _textureWidth;
    if (_scaleHeight) part.w = image->Rect().Size().y / _textureHeight;
    image->SetPart(part);
}

} // namespace Vantor
