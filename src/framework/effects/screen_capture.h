#pragma once

#include "engine/drawing/surfaces/texture.h"
#include "engine/scene/camera.h"

namespace Vantor::ScreenCapture {

// What the cameras see at this moment, without some of them: the backdrop of a popup, for instance. Taken before the
// frame is drawn.
std::shared_ptr<const Engine::Texture> MakeScreenShot(const std::vector<Engine::Ref<Engine::Camera>>& ignored = {});

} // namespace Vantor::ScreenCapture
