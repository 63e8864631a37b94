#include "framework/effects/screen_capture.h"

#include "engine/canvas/canvas.h"
#include "engine/drawing/drawing.h"

using namespace Engine;

namespace Vantor {

std::shared_ptr<const Texture> ScreenCapture::MakeScreenShot(const std::vector<Ref<Camera>>& ignored) {
    Canvas::UpdateAll(); // or what has been hidden in this frame is still in the picture
    return std::make_shared<Texture>(Drawing::Take(ignored));
}

} // namespace Vantor
