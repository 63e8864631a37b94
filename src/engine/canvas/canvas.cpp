/*
 * Keeps the active canvases in one shared list and works on them once a frame in three passes:
 * each fits itself to its camera's view, the layout arranges the rectangles, and each picture
 * renews its meshes. The order counts, since the meshes are placed by the sizes that the first two
 * passes settle. A canvas or clip area that comes or goes marks the picture of the canvas around
 * it as changed, and the next update collects that one anew.
 */
#include "engine/canvas/canvas.h"

#include "engine/app.h"
#include "engine/canvas/canvas_picture.h"
#include "engine/canvas/graphics/clip_area.h"
#include "engine/canvas/layout/layout.h"
#include "engine/scene/behaviour_type.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Engine {

void Canvas::Describe(TypeRegistry& types) {
    BehaviourType<Canvas, SortingGroup>(types, "Engine.Canvas").Field("_camera", &Canvas::_camera).Optional();
}

Canvas::Canvas() = default;
Canvas::~Canvas() = default;

void Canvas::OnEnable() {
    SortingGroup::OnEnable();
    // The picture has to exist before the canvas enters the list, because UpdateAll uses it for
    // each entry without asking.
    _picture = std::make_unique<CanvasPicture>(*this);
    _active.push_back(this);
    FillView();
    if (const Transform* parent = Tm().Parent()) ChangedBelow(parent->Object());
}

void Canvas::OnDisable() {
    SortingGroup::OnDisable();
    std::erase(_active, this);
    _picture.reset();
    if (const Transform* parent = Tm().Parent()) ChangedBelow(parent->Object());
}

void Canvas::UpdateAll() {
    for (std::size_t i = 0; i < _active.size(); ++i) _active[i]->FillView(); // what hears of it may show others
    Layout::UpdateAll();
    for (std::size_t i = 0; i < _active.size(); ++i) _active[i]->_picture->Update();
}

void Canvas::ChangedBelow(const SceneObject& object) {
    const Ref<Canvas> canvas = object.FindAbove<Canvas>();
    if (canvas && canvas->_picture) canvas->_picture->SetChanged();
}

void ClipArea::Describe(TypeRegistry& types) { BehaviourType<ClipArea>(types, "Engine.ClipArea"); }
void ClipArea::Changed() const { Canvas::ChangedBelow(Object()); }

// Its place

Ref<Canvas> TopmostCanvas(const SceneObject& object) {
    Ref<Canvas> topmost = object.FindAbove<Canvas>();
    while (topmost) {
        const Transform* parent = topmost->Tm().Parent();
        const Ref<Canvas> above = parent ? parent->Object().FindAbove<Canvas>() : Ref<Canvas>();
        if (!above) break;
        topmost = above;
    }
    return topmost;
}

bool Canvas::IsOnScreen() const { return static_cast<bool>(TopmostCanvas(Object())->_camera); }

Ref<Camera> Canvas::Camera() const {
    const Ref<Engine::Camera> own = TopmostCanvas(Object())->_camera;
    return own ? own : Engine::Camera::Main();
}

void Canvas::SetMatch(float match) {
    _match = match;
    FillView();
}

void Canvas::FillView() {
    constexpr Vec2 usual(1440, 3118);
    const Engine::Camera* camera = _camera.Get();
    if (!camera || TopmostCanvas(Object()).Get() != this) return;
    const Vec2 screen(App::ScreenSize), ratio = screen / usual;
    // On a screen of 720 x 1280 the ratio is 0.5 across. With a match of 0 the size becomes 1440 x
    // 2560; with 1 the height is 3118 and the width about 1754.
    const Vec2 size = screen / (std::pow(ratio.x, 1 - _match) * std::pow(ratio.y, _match));
    const float depth = (camera->Near + camera->Far) / 2;
    const Vec3 lower = camera->ScreenToWorld({0, 0, depth}), upper = camera->ScreenToWorld({0, screen.y, depth});
    Rect().SetSizeDelta(size);
    // Makes size.y units as long as the view is high, halfway between the near and far planes.
    Tm().SetLocalScale(Vec3(glm::distance(lower, upper) / size.y));
    if (camera->Tm().IsBelow(Tm())) return; // it comes along
    Tm().SetRotation(camera->Tm().Rotation());
    Tm().SetPosition(camera->ScreenToWorld({screen * 0.5f, depth}));
}

} // namespace Engine
