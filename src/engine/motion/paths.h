#pragma once

#include "base/math/vector.h"
#include "base/tasks/task.h"
#include "engine/scene/behaviour.h"

#include <string>
#include <vector>

namespace Engine {

// A net of ways for people and carts. Its points are the object's children; each way leads through some of them:
//
//     { "type": "PathGraph", "_name": "carts", "_ways": [["mill", "corner", "pier"], ["corner", "warehouse"]] }
class PathGraph : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    const std::string& Name() const { return _name; }

    // The shortest way from the point nearest to `from` to the one nearest to `to`, and on to `to` itself. Where both
    // are nearest to the same point it is `to` alone. Empty when no way leads there.
    std::vector<Vec3> Find(Vec3 from, Vec3 to) const;

private:
    void OnCreate() override;
    int Nearest(Vec3 place) const;

    std::string _name;
    std::vector<std::vector<std::string>> _ways;

    struct Point {
        Vec3 Position;
        std::vector<int> Neighbours;
    };
    std::vector<Point> _points;
};

struct PathResult {
    bool Error = false; // an unknown graph, or a point that no way leads to
    std::vector<Vec3> Points;
};

class Paths {
public:
    // Never answers before the next frame: whoever chooses another target after a failed search would else never end.
    static Task<PathResult> Find(std::string graph, Vec3 from, Vec3 to);

    // Rounds the corners, for boats.
    static std::vector<Vec3> Smooth(const std::vector<Vec3>& points);
};

} // namespace Engine
