/*
 * Collects lines for one frame and draws each as a thin strip facing the main camera. The shapes
 * all end in DrawLine, which hands its line to one shared DebugLines renderer; circles are arcs of
 * 360 degrees, and the XZ forms put a flat center at height 0. DebugLines makes its things in
 * Show, places them in Put and forgets all lines at the Notices step.
 */
#include "engine/dormant/debug_3d.h"

#include "engine/drawing/renderers/renderer.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace Engine {

namespace {

constexpr int OverAll = 30'000;
constexpr float Thickness = 1 / 300.0f; // of the screen's height

// The lines of this frame: flat strips that are turned to the main camera.
class DebugLines : public Renderer {
public:
    void Add(Vec3 from, Vec3 to, const Color& color) {
        _lines.push_back({from, to, color});
        Refresh();
    }

    Box Bounds() const override {
        Box all;
        for (const Line& line : _lines) all.Add(line.Bounds());
        return all;
    }

private:
    struct Line {
        Vec3 From, To;
        Vantor::Color Color;

        Box Bounds() const { return {glm::min(From, To), glm::max(From, To)}; }
    };

    void OnEnable() override {
        Renderer::OnEnable();
        _frame = Scenes::At(FrameStep::Notices).Subscribe([this] {
            if (_lines.empty()) return;
            _lines.clear();
            Refresh();
        });
    }
    void OnDisable() override {
        // Lets go of the subscription, whose callback holds a bare pointer to this object.
        _frame = {};
        Renderer::OnDisable();
    }

    std::string_view UsualShader() const override { return "flat"; }

    void Show(Style style) override {
        style.Order = OverAll;
        // One thing for each line, in the same order: Put takes _things[i] for _lines[i].
        for (std::size_t i = 0; i < _lines.size(); ++i) _things.emplace_back().Show(style, Tm());
    }

    void Put() override {
        const Ref<Camera> camera = Camera::Main();
        if (!camera) return;
        const Vec3 forward = camera->Tm().Forward();
        // Size is half the height of the view: at 5 a line is 10 / 300, about 0.033 units wide.
        // Growing with Size, it looks equally thick at any zoom.
        const float width = camera->Size * 2 * Thickness;
        for (std::size_t i = 0; i < _lines.size(); ++i) {
            const Line& line = _lines[i];
            const Vec3 way = line.To - line.From, side = glm::cross(forward, way);
            const float length = glm::length(side);
            // `side` is at right angles to the view and to the line, and is brought to the wanted
            // width. For a line straight along the view it is 0, which must not be divided by.
            const Vec3 across = length > 0 ? side * (width / length) : Vec3();
            _things[i].Put(
                {.World = {way, across, forward, line.Bounds().Center()}, .Tint = line.Color.ToBytes()}, line.Bounds());
        }
    }

    std::vector<Line> _lines;
    Subscription _frame;
};

// Points around a center, evenly from one angle to another, both included.
std::vector<Vec3> Around(Vec3 center, Vec3 axisX, Vec3 axisY, float r, float from, float to, int sides) {
    std::vector<Vec3> points;
    // One point more than sides: 0 to 90 degrees in 3 sides gives 0, 30, 60 and 90. In a full
    // circle the last falls on the first and closes it.
    for (int i = 0; i <= sides; ++i) {
        const float angle = glm::radians(from + (to - from) * static_cast<float>(i) / static_cast<float>(sides));
        points.push_back(center + r * (axisX * std::cos(angle) + axisY * std::sin(angle)));
    }
    return points;
}

} // namespace

void Debug3D::DrawLine(Vec3 from, Vec3 to, const Color& color) {
    static Ref<DebugLines> lines;
    // Made with the first line, and again when the reference has become empty.
    if (!lines) lines = NewObject("Debug3D")->Add<DebugLines>();
    lines->Add(from, to, color);
}

void Debug3D::DrawPoint(Vec3 position, const Color& color, float size) {
    for (int axis = 0; axis < 3; ++axis) {
        Vec3 half;
        half[axis] = size / 2;
        DrawLine(position - half, position + half, color);
    }
}

void Debug3D::DrawCircle(Vec3 center, Vec3 axisX, Vec3 axisY, float r, int sides, const Color& color) {
    DrawArc(center, axisX, axisY, r, 0, 360, sides, color);
}

void Debug3D::DrawCircleXZ(Vec2 center, float r, int sides, const Color& color) {
    DrawArcXZ(center, r, 0, 360, sides, color);
}

void Debug3D::DrawArc(
    Vec3 center, Vec3 axisX, Vec3 axisY, float r, float fromDegrees, float toDegrees, int sides, const Color& color) {
    // An arc across 0 degrees has to be given as 350 to 370, since 350 to 10 draws nothing.
    if (sides < 3 || toDegrees <= fromDegrees) return;
    const std::vector<Vec3> points = Around(center, axisX, axisY, r, fromDegrees, toDegrees, sides);
    for (int i = 0; i < sides; ++i) DrawLine(points[i], points[i + 1], color);
}

void Debug3D::DrawArcXZ(Vec2 center, float r, float fromDegrees, float toDegrees, int sides, const Color& color) {
    DrawArc({center.x, 0, center.y}, {1, 0, 0}, {0, 0, 1}, r, fromDegrees, toDegrees, sides, color);
}

void Debug3D::DrawCylinder(Vec3 center, Vec3 axisX, Vec3 axisZ, float r, float h, int sides, const Color& color) {
    // Without height both circles would coincide, so one is enough.
    if (std::abs(h) <= 0.0001f) return DrawCircle(center, axisX, axisZ, r, sides, color);
    if (sides < 3) return;
    const std::vector<Vec3> base = Around(center, axisX, axisZ, r, 0, 360, sides);
    // For the axes (1, 0, 0) and (0, 0, 1) this is (0, h, 0): `center` is the middle of the base,
    // and a negative h leads downwards.
    const Vec3 up = glm::cross(axisZ, axisX) * h;
    for (int i = 0; i < sides; ++i) {
        DrawLine(base[i], base[i + 1], color);
        DrawLine(base[i] + up, base[i + 1] + up, color);
        DrawLine(base[i], base[i] + up, color);
    }
}

} // namespace Engine
