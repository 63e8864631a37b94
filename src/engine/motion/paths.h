#pragma once

#include "base/math/vector.h"
#include "engine/scene/behaviour.h"

#include <string>
#include <vector>

namespace Engine {

// A net of ways for boats and carts. Its points are the object's children; each way leads through some of them:
//
//     { "type": "PathGraph", "_name": "carts", "_ways": [["mill", "corner", "pier"], ["corner", "warehouse"]] }
class PathGraph : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Those of all loaded scenes.
    static const std::vector<Ref<PathGraph>>& All();
    static Ref<PathGraph> Named(std::string_view name); // null when there is none

    const std::string& Name() const { return _name; }
    const std::vector<std::vector<std::string>>& Ways() const { return _ways; } // by the names of their points

    // The shortest way from the point nearest to `from` to the one nearest to `to`, and on to `to` itself. Where both
    // are nearest to the same point it is `to` alone. Empty when no way leads there.
    std::vector<Vec3> Find(Vec3 from, Vec3 to) const;

    // Closes for good the points inside a box of that size, which has the place and the turn of an object.
    void Block(const Transform& middle, Vec3 size);

private:
    void Check() const; // all points hang together, unless there are no ways at all, as on open water
    void OnCreate() override;
    void OnDestroy() override;
    int Nearest(Vec3 place) const; // of the open points; -1 without any

    std::string _name;
    std::vector<std::vector<std::string>> _ways;

    struct Point {
        Vec3 Position;
        std::vector<int> Neighbours = {};
        bool IsBlocked = false;
    };
    std::vector<Point> ReadPoints() const;

    std::vector<Point> _points;
};

// The same path with round corners, for boats.
std::vector<Vec3> SmoothPath(const std::vector<Vec3>& points);

} // namespace Engine
