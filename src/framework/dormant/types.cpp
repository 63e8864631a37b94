/*
 * Registers the dormant behaviours and their settings with the type registry.
 * DescribeDormantFramework calls the Describe of each class here, and that names the class and
 * ties each field name to a member. State that changes while running, such as the current frame or
 * the points of the trail, is not registered.
 */
#include "engine/scene/behaviour_type.h"
#include "framework/dormant/floor.h"
#include "framework/dormant/texture_sheet_animation.h"
#include "framework/dormant/ui_trail_renderer.h"

using namespace Engine;

namespace Vantor {

// A member of the class, so it can reach the private fields.
void TextureSheetAnimation::Describe(TypeRegistry& types) {
    BehaviourType<TextureSheetAnimation>(types, "Vantor.Engine.FX.TextureSheetAnimation")
        .Field("_texName", &TextureSheetAnimation::_texName)
        .Field("_dimensions", &TextureSheetAnimation::_dimensions)
        .Field("_fps", &TextureSheetAnimation::_fps)
        .Field("_startFrame", &TextureSheetAnimation::_startFrame);
}

// Names Graphic as well, the base class of the trail.
void UITrailRenderer::Describe(TypeRegistry& types) {
    BehaviourType<UITrailRenderer, Engine::Graphic>(types, "Vantor.Engine.FX.UITrailRenderer")
        .Field("_emitting", &UITrailRenderer::_emitting)
        .Field("_lifetime", &UITrailRenderer::_lifetime)
        .Field("_minVertexDistance", &UITrailRenderer::_minVertexDistance)
        .Field("_colorOverDistance", &UITrailRenderer::_colorOverDistance)
        .Field("_width", &UITrailRenderer::_width)
        .Field("_widthScale", &UITrailRenderer::_widthScale)
        .Field("_endCapVertices", &UITrailRenderer::_endCapVertices)
        .Field("_texture", &UITrailRenderer::_texture)
        .Field("_textureScale", &UITrailRenderer::_textureScale);
}

// A further behaviour has to be added here too, or this call will not register it.
void DescribeDormantFramework(TypeRegistry& types) {
    TextureSheetAnimation::Describe(types);
    UITrailRenderer::Describe(types);
}

} // namespace Vantor
