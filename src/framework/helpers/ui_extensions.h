#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/scroll_view.h"
#include "engine/scene/camera.h"

// What screens do with rectangles and cameras, beyond what these offer themselves.
namespace Vantor::UIExtensions {

// Upright, in some plane.
struct Rect {
    Vec2 Min, Max;
    Vec2 Size() const { return Max - Min; }
    Vec2 Center() const { return (Min + Max) / 2.f; }
};

// What an object on a canvas covers. One that is turned counts from its own lower left corner.
Rect GetWorldRect(const Engine::RectTransform& rect);
Rect GetOverlayRectByWorld(const Engine::RectTransform& rect, const Engine::Camera& camera); // on the screen

// The camera that shows an object: that of its canvas, else the main one. Throws MissingObjectError when there is none.
const Engine::Camera& CameraOf(const Engine::SceneObject& object);

// What the second camera sees in the place where the first one sees this: puts a coin that flies over the canvas above
// the building that earned it.
Vec3 ConvertWorldPosition(Vec3 position, const Engine::Camera& source, const Engine::Camera& target);

// Arranges everything on and below an object at once, children first.
void RecursiveUpdateLayout(Engine::Transform& place);

// Scroll to something that stands in the content, as far as that goes. Views that scroll both ways throw
// NotSupportedError. `alwaysToTop` brings it to the upper edge even if it can be seen already, or to the right edge
// unless it lies well inside. Only vertical views take their time.
void ScrollToView(const Engine::Ref<Engine::ScrollView>& view, const Engine::Ref<Engine::RectTransform>& child,
    bool alwaysToTop = false, float duration = 0);
void ScrollToCenter(const Engine::Ref<Engine::ScrollView>& view, const Engine::Ref<Engine::RectTransform>& child);

// Without a sprite the image is hidden, and without a text the label.
void SetSprite(Engine::Image& image, Engine::Asset<Engine::Sprite> sprite);
void SetText(Engine::Label& label, std::string_view text);

} // namespace Vantor::UIExtensions
