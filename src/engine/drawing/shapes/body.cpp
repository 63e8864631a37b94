#include "engine/drawing/shapes/body.h"

#include "base/log.h"
#include "base/text/format.h"
#include "core/types/types.h"
#include "engine/drawing/shapes/land.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>

namespace Engine {

namespace {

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

    bool IsGround() const { return Plane || !Land.empty(); }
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

bool IsFlat(const std::vector<Ring>& rings) {
    Box bounds;
    for (const Ring& ring : rings)
        for (const Vec3& point : ring.Points) bounds.Add(point);
    const Vec3 size = bounds.Size();
    return !(std::min({size.x, size.y, size.z}) > 0.001f);
}

// From which angle on an edge is cut. The facets of round shapes stay whole.
float SharpAngle(const Part& part) {
    if (part.Sphere) return 180;
    return (part.Cylinder || part.Cone) && part.Sides > 6 ? 53 : 10;
}

// Both sides of a plane show a texture once.
void MapTexture(std::span<Vertex> plane) {
    constexpr Vec2 map[] = {{1, 1}, {1, 0}, {0, 0}, {0, 1}, {0, 1}, {0, 0}, {1, 0}, {1, 1}};
    for (std::size_t i = 0; i < plane.size(); ++i) plane[i].Uv = map[i];
}

// Returns the part's own corners.
std::span<Vertex> AddPart(Triangles& body, const Part& part) {
    if (std::min({part.Scale.x, part.Scale.y, part.Scale.z}) <= 0) throw FormatError("a scale is above 0");
    const glm::mat4 place =
        glm::scale(glm::translate(glm::mat4(1), part.At) * glm::mat4_cast(FromEuler(part.Turn)), part.Scale);
    std::vector<Ring> rings = RingsOf(part);
    for (Ring& ring : rings)
        for (Vec3& point : ring.Points) point = Stray(Vec3(place * Vec4(point, 1)), part.Crooked);
    if (!part.IsGround() && IsFlat(rings)) throw FormatError("this part is flat");

    const std::size_t first = body.Vertices.size();
    AddSolid(body, rings, part.IsGround() ? 0 : part.Bevel, SharpAngle(part));
    const auto own = std::span(body.Vertices).subspan(first);
    if (part.Plane) MapTexture(own);
    return own;
}

} // namespace

Body::Body(const AssetFile& file) {
    constexpr float reach = 0.25f; // what is higher than this above the ground does not darken it
    File description;
    ReadRecord(file, typeid(File), &description);
    Engine::Triangles body;
    for (std::size_t i = 0; i < description.Parts.size(); ++i) {
        const Part& part = description.Parts[i];
        try {
            for (const Vertex& vertex : AddPart(body, part))
                if (vertex.Position.y < reach && !part.IsGround()) _foot.Add(vertex.Position);
        } catch (const std::exception& error) {
            Log::Error("{0}: parts[{1}]: {2}", file.Address, i, error.what());
        }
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
