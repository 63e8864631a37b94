/*
 * Builds a small coast in code and draws it with the sea around it. Coast turns an outline and a
 * list of lumps into triangles; the constructor makes meshes of them and gives the same triangles
 * to the water. Draw sets camera and time, then draws the land and after it the water, both turned
 * by one matrix.
 */
#include "app/morning_sea.h"

#include "base/clock.h"
#include "base/random.h"

#include <epoxy/gl.h>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Client {

using namespace Engine;

namespace {

// The border of some land, clockwise as seen from above.
using Outline = std::vector<Vec2>;

// From the border inwards the ground rises in steps. A step's colour reaches up to the next one.
struct Step {
    float Inwards, Height;
    const char* Color;
};

// A boulder, a pebble or a bush.
struct Lump {
    Vec3 Place;
    float Size;
    const char* Color;
};

constexpr const char *Rock = "#8C8577", *PaleRock = "#A0988A", *Grass = "#8DB45A", *Bush = "#7CA84D",
                     *DarkBush = "#6F9A45", *Sand = "#F0D9A8", *WetSand = "#D9B97C";

// The ground plan reads right and forward, as on the screen.
const Outline Island = {{-9, -4.2f}, {-9, 8}, {9, 8}, {9, -1.4f}, {6, -2.6f}, {3.4f, -3.4f}, {1.2f, -3.5f},
    {-0.8f, -4.4f}, {-3.2f, -6}, {-6, -5.6f}};
// The ground passes height 0 between the first two rings, about 0.12 units inside the border. The
// two rings at 0.14 only change the colour.
constexpr Step Beach[] = {
    {-0.8f, -0.12f, WetSand}, {0.5f, 0.05f, Sand}, {1.7f, 0.14f, Sand}, {1.75f, 0.14f, Grass}, {1.85f, 0.3f, Grass}};
constexpr Lump Lumps[] = {
    {{2.3f, 0, -6.6f}, 0.52f, Rock},
    {{3.1f, 0, -7}, 0.3f, PaleRock},
    {{1.72f, 0, -7.15f}, 0.2f, PaleRock},
    {{-1.6f, 0, -8.2f}, 0.32f, Rock},
    {{-1.05f, 0, -8.5f}, 0.15f, PaleRock},
    {{-2.9f, 0.13f, -4.9f}, 0.16f, PaleRock},
    {{-2.6f, 0.13f, -4.75f}, 0.1f, Rock},
    {{0.6f, 0.13f, -2.9f}, 0.2f, PaleRock},
    {{0.95f, 0.13f, -3}, 0.11f, Rock},
    {{2.6f, 0.13f, -2.6f}, 0.1f, Rock},
    {{-2.2f, 0.3f, -3.2f}, 0.42f, DarkBush},
    {{-1.65f, 0.3f, -3}, 0.28f, Bush},
    {{2.9f, 0.3f, -1.1f}, 0.45f, DarkBush},
    {{3.5f, 0.3f, -1.3f}, 0.3f, Bush},
    {{0.2f, 0.3f, -1.2f}, 0.2f, Bush},
};

// Rounds the corners. The outline still runs through each of them.
Outline Smooth(const Outline& corners) {
    // A side gives its start but not its end, which is the start of the next one: 10 corners
    // become 100 points without a double.
    constexpr int steps = 10;
    Outline smooth;
    const std::size_t count = corners.size();
    for (std::size_t i = 0; i < count; ++i) {
        const Vec2 before = corners[(i + count - 1) % count], from = corners[i], to = corners[(i + 1) % count],
                   after = corners[(i + 2) % count];
        // Half the way between a corner's two neighbours is its direction. The side before
        // computes the same for its end, so the curve has no kink there.
        const Vec2 leaving = (to - before) / 2.f, arriving = (after - from) / 2.f;
        for (int step = 0; step < steps; ++step) {
            const float t = static_cast<float>(step) / steps, rest = 1 - t;
            smooth.push_back(rest * rest * (1 + 2 * t) * from + t * t * (3 - 2 * t) * to +
                             t * rest * (rest * leaving - t * arriving));
        }
    }
    return smooth;
}

void AddTriangle(Triangles& body, Vec3 a, Vec3 b, Vec3 c, const char* color) {
    // Corners given along the border and then inwards make the normal point up. Each triangle has
    // its own vertices, which keeps its face flat.
    const Vec3 normal = glm::normalize(glm::cross(b - a, c - a));
    for (const Vec3& corner : {a, b, c}) {
        body.Indices.push_back(static_cast<std::uint32_t>(body.Vertices.size()));
        body.Vertices.push_back({corner, normal, {}, Color::Parse(color)->ToBytes()});
    }
}

// Land within a border. Its height grows by the factor `lean` for each unit of the way from its middle.
Triangles Raise(const Outline& border, std::span<const Step> steps, Vec2 lean = {}) {
    const std::size_t count = border.size();
    Vec2 middle;
    for (const Vec2& point : border) middle += point / static_cast<float>(count);
    const auto at = [&](std::size_t i, const Step& step) {
        // On a clockwise border the direction turned right points inwards: on the left side {0, 1}
        // becomes {1, 0}. The remainders close the ring, as i can equal count.
        const Vec2 along = glm::normalize(border[(i + 1) % count] - border[(i + count - 1) % count]);
        const Vec2 point = border[i % count] + step.Inwards * Vec2(along.y, -along.x);
        return Vec3(point.x, step.Height * (1 + glm::dot(lean, point - middle)), point.y);
    };
    Triangles land;
    const Step& top = steps.back();
    for (std::size_t i = 0; i < count; ++i) {
        for (std::size_t k = 0; k + 1 < steps.size(); ++k) {
            const Vec3 inner = at(i, steps[k + 1]), nextOuter = at(i + 1, steps[k]);
            AddTriangle(land, at(i, steps[k]), nextOuter, inner, steps[k].Color);
            AddTriangle(land, nextOuter, at(i + 1, steps[k + 1]), inner, steps[k].Color);
        }
        // The middle has no lean, as its distance from itself is 0. It must see the whole ring, or
        // the triangles of this fan would overlap.
        AddTriangle(land, at(i, top), at(i + 1, top), {middle.x, top.Height, middle.y}, top.Color);
    }
    return land;
}

Triangles Raise(const Lump& lump, Random& random) {
    constexpr int corners = 8;
    const auto& [place, size, color] = lump;
    Outline border;
    for (int i = 0; i < corners; ++i) {
        // The minus makes the border clockwise, as the other Raise needs. Shifts of up to 0.2
        // steps leave neighbours at least 0.6 steps, or 27 degrees, apart before the stretch, so
        // they cannot change places.
        const float angle = -(i + random.Float(-0.2f, 0.2f)) * 2 * std::numbers::pi_v<float> / corners;
        border.push_back(size * random.Float(0.85f, 1.1f) * Vec2(1.15f * std::cos(angle), std::sin(angle)));
    }
    const Step steps[] = {{-0.05f * size, -0.1f, color}, {0.02f * size, 0.4f * size, color},
        {0.22f * size, 0.75f * size, color}, {0.55f * size, 0.9f * size, color}};
    // Divided by the size, the lean is as strong on a pebble as on a boulder.
    Triangles body = Raise(border, steps, Vec2(random.Float(-0.3f, 0.3f), random.Float(-0.1f, 0.4f)) / size);
    for (Vertex& vertex : body.Vertices) vertex.Position += place;
    return body;
}

// Looks at a point of the ground as the game does: from the south-west, 40 degrees down.
glm::mat4 LookAt(Vec3 ground, glm::ivec2 screenSize) {
    constexpr float distance = 50, mostAcross = 11;
    const float shape = static_cast<float>(screenSize.x) / static_cast<float>(screenSize.y);
    // Up to a shape of 11 / 8 the view reaches 8 units up; a wider screen lowers that, so that it
    // shows at most 11 to each side. 540x1170 gives 8 up and 3.7 across, 1920x1080 gives 6.2 and
    // 11.
    const float up = std::min(8.f, mostAcross / shape), across = up * shape;
    const Vec3 eye = ground - distance * (FromEuler({40, 45, 0}) * Vec3(0, 0, 1));
    return glm::orthoLH_NO(-across, across, -up, up, 0.f, 2 * distance) * glm::lookAtLH(eye, ground, Vec3(0, 1, 0));
}

} // namespace

std::vector<Triangles> MorningSea::Coast() {
    // One generator with a fixed seed serves the lumps in turn, so a lump put in the middle of the
    // list changes the shape of those after it.
    Random random(5);
    std::vector<Triangles> coast = {Raise(Smooth(Island), Beach)};
    for (const Lump& lump : Lumps) coast.push_back(Raise(lump, random));
    return coast;
}

MorningSea::MorningSea(const std::vector<Triangles>& coast)
    : _water({-12, -28}, {12, 6}, coast), _bodyShader(Assets::Get<Shader>("body")), _coast(coast.begin(), coast.end()) {
    constexpr const char *deep = "#1F6F8B", *middle = "#2E93A6", *shallow = "#7CCFC4", *foam = "#F3FBF6";
    const std::pair<const char*, const char*> colors[] = {{"ColorMain", deep}, {"ColorMainMasked", middle},
        {"FadeColor", middle}, {"FadeColorMasked", shallow}, {"FoamColor", foam}, {"FoamColorMasked", foam},
        {"OnWaterFoamColor", middle}, {"OnWaterFoamColorMasked", shallow}};
    for (const auto& [name, color] : colors) Shader::SetForAll(name, ToLight(*Color::Parse(color)));
}

void MorningSea::Draw(glm::ivec2 screenSize) const {
    // Turns by the same 45 degrees as the camera, so forward in the plan is up on the screen.
    const glm::mat4 plan = glm::rotate(glm::mat4(1), glm::radians(45.f), Vec3(0, 1, 0));
    Shader::SetForAll("Camera", LookAt(plan * Vec4(0, 0, -11.2f, 1), screenSize));
    // The remainder keeps the number small enough for a float to tell frames apart; once an hour
    // the time jumps back to 0.
    Shader::SetForAll("Time", static_cast<float>(std::fmod(Clock::Time(), 3600)));

    glViewport(0, 0, screenSize.x, screenSize.y);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    _bodyShader->Use();
    _bodyShader->Set("World", plan);
    for (const Mesh& body : _coast) body.Draw();
    _water.Draw(plan);
}

} // namespace Client
