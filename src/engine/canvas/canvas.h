#pragma once

#include "engine/canvas/graphics/graphic.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "engine/scene/camera.h"

#include <memory>
#include <vector>

namespace Engine {

class CanvasPicture;

// Shows the graphics on and below its object, later ones over earlier ones.
//
// One with a camera fills what that sees: 1440 units from left to right, and as many upwards as the screen has room
// for. One without stands in the scene, as large as its rectangle, and is seen by the main camera: a price above a
// building. Canvases may stand inside each other; then the outermost one's camera counts. Those with a higher order are
// on top of all others.
//
//     { "name": "UI", "layer": "UI", "rect": {}, "with": [{ "type": "Canvas", "_camera": "/UICamera" }] }
class Canvas : public SortingGroup {
public:
    static void Describe(TypeRegistry& types);
    Canvas();
    ~Canvas() override;

    RectTransform& Rect() const { return RectTransform::Of(Object()); }
    Ref<Engine::Camera> Camera() const; // null when there is none
    bool IsOnScreen() const;            // false for one that stands in the scene

    // What it keeps of its usual size of 1440 x 3118 when the screen has another shape: 0 is the width, 1 the height,
    // and between them it is a mixture.
    float Match() const { return _match; }
    void SetMatch(float match);

    // Once a frame: arranges what has changed and prepares it for drawing.
    static void UpdateAll();

    // Tells the canvas of an object that other things are on or below it, or in another order.
    static void ChangedBelow(const SceneObject& object);

private:
    friend class Pointer;
    void OnCreate() override { FillView(); }
    void OnEnable() override;
    void OnDisable() override;
    void FillView();

    Ref<Engine::Camera> _camera;
    float _match = 0;
    std::unique_ptr<CanvasPicture> _picture; // while it is active
    static inline std::vector<Canvas*> _active;
};

// The outermost canvas on or above an object; null when there is none.
Ref<Canvas> TopmostCanvas(const SceneObject& object);

} // namespace Engine
