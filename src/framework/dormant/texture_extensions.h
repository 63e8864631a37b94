#pragma once

#include "engine/drawing/surfaces/picture.h"
#include "engine/scene/camera.h"

#include <optional>

// Pictures for tools.
namespace Vantor {

// Saves what one camera sees, if wanted from another place. Before the frame is drawn.
void ExportScreenToPNG(Engine::Camera& camera, const std::filesystem::path& file, std::optional<Vec3> from = {});

// The picture in another size; each new pixel is the mean of those that it covers.
Engine::Picture GetScaled(const Engine::Picture& picture, glm::ivec2 size);

} // namespace Vantor
