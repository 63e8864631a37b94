#include "ui/layout/ui_screen_texture.h"

#include "framework/effects/screen_capture.h"
#include "framework/helpers/game_object_extensions.h"

using namespace Engine;

namespace Vantor {

void UIScreenTexture::CaptureScreen(const std::vector<Ref<Camera>>& ignoreCameras) {
    GetExistingComponent<RawImage>(Object())->SetTexture(ScreenCapture::MakeScreenShot(ignoreCameras));
    Object().SetActive(true);
}

void UIScreenTexture::OnDisable() {
    GetExistingComponent<RawImage>(Object())->SetTexture(nullptr);
    Object().SetActive(false);
}

} // namespace Vantor
