#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/scene/camera.h"

namespace Vantor {

// Shows a still of the screen in the RawImage on its object: the backdrop of a window behind which the world is not
// drawn. Views that are leaving are left out. The image is hidden until there is a still, and lets go of that when it
// is hidden again.
class UIScreenTexture : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void CaptureScreen(const std::vector<Engine::Ref<Engine::Camera>>& ignoreCameras = {});

private:
    void OnCreate() override { Object().SetActive(false); }
    void OnDisable() override;
};

// Keeps its object out of such stills: it lies over the windows, or goes as one opens.
class UINotInStills : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
};

} // namespace Vantor
