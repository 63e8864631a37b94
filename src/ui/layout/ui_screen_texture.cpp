/*
 * Puts a still of the screen into the RawImage on its own object and lets go of it on disable. For
 * the shot, marked objects and leaving views are scaled to nothing and afterwards given back the
 * scale they had.
 */
#include "ui/layout/ui_screen_texture.h"

#include "engine/scene/scenes.h"
#include "framework/effects/screen_capture.h"
#include "framework/helpers/game_object_extensions.h"
#include "ui/views/ui_view.h"

#include <map>

using namespace Engine;

namespace Vantor {

void UIScreenTexture::CaptureScreen(const std::vector<Ref<Camera>>& ignoreCameras) {
    std::map<Transform*, Vec3> shrunk; // not hidden, which would end what they are doing
    const auto leaveOut = [&](Transform& it) {
        // A leaving view that is marked as well comes by twice. try_emplace keeps the scale of the
        // first visit, as by the second it is already 0.
        shrunk.try_emplace(&it, it.LocalScale());
        it.SetLocalScale(Vec3(0));
    };
    for (const auto& marked : Scenes::FindAll<UINotInStills>(Hidden::Skip)) leaveOut(marked->Tm());
    for (const auto& view : Scenes::FindAll<UIView>(Hidden::Skip))
        if (view->IsLeaving()) leaveOut(view->Tm());
    GetExistingComponent<RawImage>(Object())->SetTexture(ScreenCapture::MakeScreenShot(ignoreCameras));
    for (const auto& [transform, scale] : shrunk) transform->SetLocalScale(scale);
    Object().SetActive(true);
}

void UIScreenTexture::OnDisable() {
    GetExistingComponent<RawImage>(Object())->SetTexture(nullptr);
    Object().SetActive(false);
}

} // namespace Vantor
