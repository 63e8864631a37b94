#include "engine/body.h"

#include "base/format.h"
#include "base/log.h"
#include "core/types.h"
#include "engine/solid.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>

namespace Engine {

namespace {

// From the border of some land inwards: the height there, and the colour up to the next slope.
struct Slope {
    float In = 0, Up = 0;
    Color Paint;
};

struct Part {
    // One of these. All but land stand on their base, around its middle.
    std::optional<Vec3> Box, Wedge;     // width, height, depth; a wedge falls forwards
    std::optional<Vec2> Cylinder, Cone; // radius, height
    std::optional<float> Sphere;        // radius
    std::optional<Vec2> Plane;          // width, depth
    std::vector<Vec2> Land;             // its border, clockwise as seen from above

    int Sides = 10;
    float Bevel = 0.05f;
    float Crooked = 0; // how far corners stray
    std::vector<Slope> Slopes;

    Vec3 At, Turn, Scale{1};
    Color Paint{1, 1, 1, 1};
};

struct File {
    std::vector<Part> Parts;
};

using Points = std::vector<Vec3>;

Points Rectangle(float width, float depth, float height) {
    const float x = width / 2, z = depth / 2;
    return {{-x, height, -z}, {-x, height, z}, {x, height, z}, {x, height, -z}};
}

Points Circle(int sides, float radius, float height) {
    Points points;
    for (int i = 0; i < sides; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(sides);
        points.emplace_back(radius * std::sin(angle), height, radius * std::cos(angle));
    }
    return points;
}

std::vector<Points> Ball(int sides, float radius) {
    const int steps = std::max(sides / 2, 2);
    std::vector<Points> rings;
    for (int i = 0; i <= steps; ++i) {
        const float angle = std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(steps);
        rings.push_back(Circle(sides, radius * std::sin(angle), radius - radius * std::cos(angle)));
    }
    return rings;
}

// Rounds the corners of a border. It still runs through each of them.
std::vector<Vec2> Smooth(const std::vector<Vec2>& corners) {
    constexpr int steps = 8;
    std::vector<Vec2> smooth;
    const std::size_t count = corners.size();
    for (std::size_t i = 0; i < count; ++i) {
        const Vec2 before = corners[(i + count - 1) % count], from = corners[i], to = corners[(i + 1) % count],
                   after = corners[(i + 2) % count];
        const Vec2 leaving = (to - before) / 2.f, arriving = (after - from) / 2.f;
        for (int step = 0; step < steps; ++step) {
            const float t = static_cast<float>(step) / steps, rest = 1 - t;
            smooth.push_back(rest * rest * (1 + 2 * t) * from + t * t * (3 - 2 * t) * to +
                             t * rest * (rest * leaving - t * arriving));
        }
    }
    return smooth;
}

// Moves a border inwards. Around a narrow corner its points would pass each other; there they meet.
std::vector<Vec2> MoveIn(const std::vector<Vec2>& border, float by) {
    const std::size_t count = border.size();
    std::vector<Vec2> inner;
    for (std::size_t i = 0; i < count; ++i) {
        const Vec2 along = glm::normalize(border[(i + 1) % count] - border[(i + count - 1) % count]);
        inner.push_back(border[i] + by * Vec2(along.y, -along.x));
    }
    for (std::size_t pass = 0; pass < count; ++pass) {
        for (std::size_t i = 0; i < count; ++i) {
            const std::size_t next = (i + 1) % count;
            if (glm::dot(inner[next] - inner[i], border[next] - border[i]) < 0)
                inner[i] = inner[next] = (inner[i] + inner[next]) / 2.f;
        }
    }
    return inner;
}

std::vector<Ring> Rise(const std::vector<Vec2>& corners, const std::vector<Slope>& slopes) {
    const std::vector<Vec2> border = Smooth(corners);
    std::vector<Ring> rings;
    for (const Slope& slope : slopes) {
        Ring& ring = rings.emplace_back(Points(), slope.Paint);
        for (const Vec2& point : MoveIn(border, slope.In)) ring.Points.emplace_back(point.x, slope.Up, point.y);
    }
    return rings;
}

std::vector<Points> Shape(const Part& part) {
    const int sides = part.Sides;
    if (sides < 3 || sides > 64) throw FormatError("a part has 3 to 64 sides");
    if (const auto& size = part.Box) return {Rectangle(size->x, size->z, 0), Rectangle(size->x, size->z, size->y)};
    if (const auto& size = part.Wedge) {
        const Points base = Rectangle(size->x, size->z, 0), top = Rectangle(size->x, size->z, size->y);
        return {base, {top[0], top[0], top[3], top[3]}};
    }
    if (const auto& size = part.Cylinder) return {Circle(sides, size->x, 0), Circle(sides, size->x, size->y)};
    if (const auto& size = part.Cone) return {Circle(sides, size->x, 0), Circle(sides, 0, size->y)};
    if (part.Sphere) return Ball(sides, *part.Sphere);
    if (const auto& size = part.Plane) return {Rectangle(size->x, size->y, 0)};
    throw FormatError("this part has no shape");
}

std::vector<Ring> RingsOf(const Part& part) {
    if (!part.Land.empty()) return Rise(part.Land, part.Slopes);
    std::vector<Ring> rings;
    for (Points& points : Shape(part)) rings.push_back({std::move(points), part.Paint});
    return rings;
}

// Neighbours stray together, so that a crooked house still looks built.
Vec3 Stray(Vec3 point, float by) {
    const auto wave = [&](float x, float y, float z) { return std::sin(x * point.x + y * point.y + z * point.z + x); };
    return point + by * Vec3(wave(4.1f, 3.7f, 2.9f), wave(3.1f, 5.3f, 4.7f), wave(2.3f, 4.3f, 5.9f));
}

bool IsGround(const Part& part) { return part.Plane || !part.Land.empty(); }

void AddPart(Triangles& body, const Part& part) {
    const glm::mat4 place =
        glm::scale(glm::translate(glm::mat4(1), part.At) * glm::mat4_cast(FromEuler(part.Turn)), part.Scale);
    std::vector<Ring> rings = RingsOf(part);
    for (Ring& ring : rings)
        for (Vec3& point : ring.Points) point = Stray(Vec3(place * Vec4(point, 1)), part.Crooked);
    const std::size_t first = body.Vertices.size();
    AddSolid(body, rings, IsGround(part) ? 0 : part.Bevel);
    if (!part.Plane) return;
    const glm::mat4 back = glm::inverse(place);
    for (Vertex& vertex : std::span(body.Vertices).subspan(first)) {
        const Vec4 own = back * Vec4(vertex.Position, 1);
        vertex.Uv = Vec2(0.5f) + Vec2(own.x, -own.z) / *part.Plane;
    }
}

} // namespace

Body::Body(const AssetFile& file) {
    constexpr float reach = 0.25f; // what is higher than this above the ground does not darken it
    File description;
    ReadRecord(file, typeid(File), &description);
    Engine::Triangles body;
    for (std::size_t i = 0; i < description.Parts.size(); ++i) {
        const Part& part = description.Parts[i];
        const std::size_t first = body.Vertices.size();
        try {
            AddPart(body, part);
        } catch (const std::exception& error) {
            Log::Error("{0}: parts[{1}]: {2}", file.Address, i, error.what());
        }
        if (IsGround(part)) continue;
        for (const Vertex& vertex : std::span(body.Vertices).subspan(first))
            if (vertex.Position.y < reach) _foot.Add(vertex.Position);
    }
    _mesh = Engine::Mesh(std::move(body));
}

void Body::Describe(TypeRegistry& types) {
    types.Describe<Slope>("Engine.Slope")
        .Member("in", &Slope::In)
        .Member("up", &Slope::Up)
        .Member("color", &Slope::Paint);
    types.Describe<Part>("Engine.BodyPart")
        .Member("box", &Part::Box)
        .Member("wedge", &Part::Wedge)
        .Member("cylinder", &Part::Cylinder)
        .Member("cone", &Part::Cone)
        .Member("sphere", &Part::Sphere)
        .Member("plane", &Part::Plane)
        .Member("land", &Part::Land)
        .Member("slopes", &Part::Slopes)
        .Member("sides", &Part::Sides)
        .Member("bevel", &Part::Bevel)
        .Member("crooked", &Part::Crooked)
        .Member("at", &Part::At)
        .Member("turn", &Part::Turn)
        .Member("scale", &Part::Scale)
        .Member("color", &Part::Paint);
    types.Describe<File>("Engine.BodyFile").Member("parts", &File::Parts);
}

} // namespace Engine
