/*
 * Lets a slider set the main camera's size. A drag becomes a share of the track and then a size,
 * which is shown, stored in the preferences, and written to the camera every frame while the
 * behaviour is active.
 */
#include "scene/camera/camera_tune.h"

#include "base/text/text.h"
#include "engine/canvas/canvas.h"
#include "engine/scene/scenes.h"

namespace Client {

using namespace Engine;

static constexpr auto TunedSizeKey = "CameraTune";

void CameraTune::OnStart() {
    SetValue(_preferences->Float(TunedSizeKey, Camera::Main()->Size));
    _frame = Scenes::At(FrameStep::LateTick).Subscribe([this] { // after the zoom, whose limits do not hold here
        if (IsActive()) Camera::Main()->Size = _value;
    });
}

void CameraTune::OnPointerDrag(const Finger& finger) {
    const RectTransform& track = RectTransform::Of(_slider->Object());
    const float x = track.ScreenToLocal(finger.Position, *TopmostCanvas(Object())->Camera()).x;
    // If the first corner lies at -100 and the track is 200 wide, a local x of 0 is a share of
    // 0.5, or a size of 16 in the range from 0 to 32.
    SetValue(_range.Lerp((x - track.LocalCorners()[0].x) / track.Size().x));
    _preferences->Set(TunedSizeKey, _value);
}

void CameraTune::SetValue(float size) {
    _value = _range.Clamp(size);
    _slider->SetValue(_range.GetK(_value), false);
    _slider->SetText(Text::Format("{0:0.00}", _value));
}

} // namespace Client
