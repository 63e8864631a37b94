#include "engine/drawing/shapes/body.h"

#include "base/log.h"
#include "base/text/format.h"
#include "core/types/types.h"
#include "engine/drawing/shapes/land.h"
#include "engine/scene/repeat.h"

#include <glm/ext/matrix_transform.hpp>

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>
#include <optional>
#include <ranges>

namespace Engine {

namespace {

constexpr float UsualBevel = 0.05f;

struct Part {
    // One of these. All but land stand on their base, around its middle.
    std::optional<Vec3> Box;            // width, height, depth
    std::optional<Vec2> Cylinder, Cone; // radius, height
    std::optional<float> Sphere;        // radius
    std::optional<Vec2> Plane;          // width, depth
    std::vector<Vec2> Land;             // its border, clockwise as seen from above
    std::vector<Vec2> Way;              // the middle line of a strip of land
    std::vector<Part> Parts;            // a group
    std::string Other;                  // the address of another body

    int Sides = 10;
    Vec2 Taper{1};              // of a box or cylinder: width and depth of its top, compared with its base
    std::optional<Color> Top;   // of a box or cylinder: its own colour runs into this one up there
    float Hollow = 0;           // of a box or cylinder that is open above: how thick its walls and its floor are
    std::optional<float> Bevel; // without one, that of its group
    float Crooked = 0;          // how far corners stray
    std::vector<Slope> Slopes;  // of land or a way
    float Width = 1;            // of a way
    std::optional<float> Round; // of land or a way: its sides are straight, and bend from this far before a corner
    bool IsSoft = false;        // of land or a way: the colours of its slopes run into each other

    Vec3 At, Turn, Scale{1};
    std::vector<Repeat> Repeats;
    Color Paint{1, 1, 1, 1}; // of a group or another body: for what is white in it
    bool Glows = false;      // none of its sides is in the shade

    std::function<const Mesh*()> OtherMesh; // waits until that is built

    bool IsGround() const {
        return Plane || !Slopes.empty() || (!Parts.empty() && std::ranges::all_of(Parts, &Part::IsGround));
    }
};

struct File {
    std::vector<Part> Parts;
};

void ForEachPart(std::vector<Part>& parts, const std::function<void(Part&)>& visit) {
    for (Part& part : parts) {
        visit(part);
        ForEachPart(part.Parts, visit);
    }
}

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

// The rings of a box or cylinder with this base, which is `size` wide, high and deep.
std::vector<Points> Upright(const Part& part, const Points& base, Vec3 size) {
    const auto ring = [&](float height, float inwards) {
        const Vec2 share = glm::mix(Vec2(1), part.Taper, height / size.y) - 2 * inwards / Vec2(size.x, size.z);
        if (share.x < 0 || share.y < 0) throw FormatError("this part is narrower than its walls");
        Points points = base;
        for (Vec3& point : points) point = {point.x * share.x, height, point.z * share.y};
        return points;
    };
    const float wall = part.Hollow;
    if (wall <= 0) return {base, ring(size.y, 0)};
    return {base, ring(size.y, 0), ring(size.y, wall), ring(wall, wall)};
}

std::vector<Points> Shape(const Part& part) {
    const int sides = part.Sides;
    if (sides < 3 || sides > 64) throw FormatError("a part must have 3 to 64 sides");
    if (const auto& size = part.Box) return Upright(part, Rectangle(size->x, size->z, 0), *size);
    if (const auto& size = part.Cylinder)
        return Upright(part, Circle(sides, size->x, 0), {2 * size->x, size->y, 2 * size->x});
    if (const auto& size = part.Cone) return {Circle(sides, size->x, 0), Circle(sides, 0, size->y)};
    if (part.Sphere) return Ball(sides, *part.Sphere);
    if (const auto& size = part.Plane) return {Rectangle(size->x, size->y, 0)};
    throw FormatError("this part has no shape");
}

std::vector<Ring> RingsOf(const Part& part) {
    if (!part.Way.empty()) return Rise(BorderOfWay(part.Way, part.Width, part.Round.value_or(INFINITY)), part.Slopes);
    if (!part.Land.empty()) return Rise(BorderOfLand(part.Land, part.Round), part.Slopes);
    std::vector<Ring> rings;
    for (Points& points : Shape(part)) rings.push_back({std::move(points), part.Paint});
    if (part.Top) rings.back().Above = *part.Top;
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

Triangles Repeated(const Triangles& one, const std::vector<Repeat>& repeats) {
    Triangles all;
    for (const glm::mat4& place : PlacesOf(repeats)) Append(all, one, place);
    return all;
}

// Each ring shows its own colour, and what lies between two of them is mixed. Where nothing is to be seen nothing is
// left, since it would be mixed with what is behind it all the same.
void MixColors(Triangles& shape, const std::vector<Ring>& rings) {
    for (Vertex& vertex : shape.Vertices) {
        const auto distance = [&](const Ring& ring) {
            const auto toVertex = [&](Vec3 point) { return glm::distance(point, vertex.Position); };
            return std::ranges::min(ring.Points | std::views::transform(toVertex));
        };
        vertex.Color = std::ranges::min(rings, {}, distance).Above.ToBytes();
    }
    std::vector<std::uint32_t> seen;
    for (std::size_t i = 0; i < shape.Indices.size(); i += 3) {
        const std::span corners = std::span(shape.Indices).subspan(i, 3);
        if (std::ranges::any_of(corners, [&](auto corner) { return shape.Vertices[corner].Color[3] > 0; }))
            seen.insert(seen.end(), corners.begin(), corners.end());
    }
    shape.Indices = std::move(seen);
}

Triangles BuildShape(const Part& part, const glm::mat4& place, float bevel) {
    std::vector<Ring> rings = RingsOf(part);
    for (Ring& ring : rings)
        for (Vec3& point : ring.Points) point = Stray(Vec3(place * Vec4(point, 1)), part.Crooked);
    if (!part.IsGround() && IsFlat(rings)) throw FormatError("this part is flat");

    Triangles shape;
    AddSolid(shape, rings, part.IsGround() ? 0 : bevel, SharpAngle(part));
    if (part.Plane) MapTexture(shape.Vertices);
    if (part.IsSoft || part.Top) MixColors(shape, rings);
    return shape;
}

Triangles BuildPart(const Part& part, float bevelOfGroup) {
    if (std::min({part.Scale.x, part.Scale.y, part.Scale.z}) <= 0) throw FormatError("a scale must be above 0");
    const glm::mat4 place = glm::scale(Placed(part.At, part.Turn), part.Scale);
    const float bevel = part.Bevel.value_or(bevelOfGroup);

    Triangles built;
    if (part.OtherMesh)
        Append(built, part.OtherMesh()->Triangles(), place);
    else if (part.Other.empty() && part.Parts.empty())
        built = BuildShape(part, place, bevel);
    for (const Part& inner : part.Parts) Append(built, BuildPart(inner, bevel), place);

    if (!part.Repeats.empty()) built = Repeated(built, part.Repeats);
    const auto white = Vertex().Color, paint = part.Paint.ToBytes();
    for (Vertex& vertex : built.Vertices) {
        if (vertex.Color == white) vertex.Color = paint;
        if (part.Glows) vertex.Normal = {0, 1, 0}; // what faces the sky shows its colour as it is
    }
    return built;
}

} // namespace

Body::Body(const AssetFile& file) {
    File description;
    ReadRecord(file, typeid(File), &description);
    ForEachPart(description.Parts, [&](Part& part) {
        if (part.Other.empty()) return;
        try {
            _others.push_back(Assets::Get<Body>(part.Other));
            part.OtherMesh = [built = _others.back()->_built] { return &built.get().Mesh; };
        } catch (const std::exception& error) {
            Log::Error("{0}: {1}", file.Address, error.what());
        }
    });
    const auto build = [parts = std::move(description.Parts), address = file.Address] {
        Built body;
        Triangles whole;
        for (std::size_t i = 0; i < parts.size(); ++i) {
            try {
                const Triangles piece = BuildPart(parts[i], UsualBevel);
                Append(whole, piece);
                if (parts[i].IsGround()) continue;
                for (const Vertex& vertex : piece.Vertices) body.Bulk.Add(vertex.Position);
            } catch (const std::exception& error) {
                body.Faults.push_back(Text::Format("{0}: parts[{1}]: {2}", address, i, error.what()));
            }
        }
        body.Mesh = Engine::Mesh(std::move(whole));
        return body;
    };
    // Where no thread is to be had, whoever asks first builds it. That second try needs `build` whole: no move.
    _built = std::async(std::launch::async | std::launch::deferred, build);
}

const Body::Built& Body::Wait() const {
    for (const Asset<Body>& other : _others) other->Finish(); // for its faults: nobody else may ask for it
    _finished = &_built.get();
    for (const std::string& fault : _finished->Faults) Log::Error("{0}", fault);
    return *_finished;
}

void Body::Describe(TypeRegistry& types) {
    types.Describe<Slope>("Engine.Slope")
        .Member("in", &Slope::In)
        .Member("up", &Slope::Up)
        .Member("color", &Slope::Paint);
    types.Describe<Part>("Engine.BodyPart")
        .Member("box", &Part::Box)
        .Member("cylinder", &Part::Cylinder)
        .Member("cone", &Part::Cone)
        .Member("sphere", &Part::Sphere)
        .Member("plane", &Part::Plane)
        .Member("land", &Part::Land)
        .Member("way", &Part::Way)
        .Member("width", &Part::Width)
        .Member("round", &Part::Round)
        .Member("slopes", &Part::Slopes)
        .Member("soft", &Part::IsSoft)
        .Member("parts", &Part::Parts)
        .Member("body", &Part::Other)
        .Member("taper", &Part::Taper)
        .Member("top", &Part::Top)
        .Member("hollow", &Part::Hollow)
        .Member("sides", &Part::Sides)
        .Member("bevel", &Part::Bevel)
        .Member("crooked", &Part::Crooked)
        .Member("at", &Part::At)
        .Member("turn", &Part::Turn)
        .Member("scale", &Part::Scale)
        .Member("repeat", &Part::Repeats)
        .Member("color", &Part::Paint)
        .Member("glows", &Part::Glows);
    types.Describe<File>("Engine.BodyFile").Member("parts", &File::Parts);
}

} // namespace Engine
