#include "ui/layout/ui_screen_texture.h"

#include "engine/scene/scenes.h"
#include "framework/effects/screen_capture.h"
#include "framework/helpers/game_object_extensions.h"

using namespace Engine;

namespace Vantor {

void UIScreenTexture::CaptureScreen(const std::vector<Ref<Camera>>& ignoreCameras) {
    std::vector<std::pair<Transform*, Vec3>> shrunk; // not hidden, which would end what they are doing
    for (const auto& leftOut : Scenes::FindAll<UINotInStills>(Hidden::Skip)) {
        shrunk.emplace_back(&leftOut->Tm(), leftOut->Tm().LocalScale());
        leftOut->Tm().SetLocalScale(Vec3(0));
    }
    GetExistingComponent<RawImage>(Object())->SetTexture(ScreenCapture::MakeScreenShot(ignoreCameras));
    for (const auto& [transform, scale] : shrunk) transform->SetLocalScale(scale);
    Object().SetActive(true);
}

void UIScreenTexture::OnDisable() {
    GetExistingComponent<RawImage>(Object())->SetTexture(nullptr);
    Object().SetActive(false);
}

} // namespace Vantor
