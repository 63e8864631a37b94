#include "engine/motion/paths.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/text/format.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <limits>
#include <queue>

namespace Engine {

void PathGraph::Describe(TypeRegistry& types) {
    BehaviourType<PathGraph>(types, "Engine.PathGraph")
        .Field("_name", &PathGraph::_name)
        .Field("_ways", &PathGraph::_ways);
}

void PathGraph::OnCreate() {
    for (const Ref<Transform>& child : Tm().Children()) _points.push_back({child->Position(), {}});
    for (const std::vector<std::string>& way : _ways) {
        int last = -1;
        for (const std::string& name : way) {
            const Transform* point = Tm().Child(name);
            if (!point) throw KeyNotFoundError(Text::Format("The paths '{0}' have no point '{1}'", _name, name));
            const int next = point->SiblingIndex();
            if (last >= 0) {
                _points[last].Neighbours.push_back(next);
                _points[next].Neighbours.push_back(last);
            }
            last = next;
        }
    }
}

int PathGraph::Nearest(Vec3 place) const {
    const auto distance = [&](const Point& point) { return glm::distance(point.Position, place); };
    return static_cast<int>(std::ranges::min_element(_points, {}, distance) - _points.begin());
}

std::vector<Vec3> PathGraph::Find(Vec3 from, Vec3 to) const {
    if (_points.empty()) return {};
    const int start = Nearest(from), end = Nearest(to);
    if (start == end) return {to};

    // From the end backwards, so that each point knows the next one on its way there.
    constexpr float far = std::numeric_limits<float>::infinity();
    std::vector<float> distances(_points.size(), far);
    std::vector<int> next(_points.size(), -1);
    using Step = std::pair<float, int>;
    std::priority_queue<Step, std::vector<Step>, std::greater<>> open;
    distances[end] = 0;
    open.emplace(0.0f, end);
    while (!open.empty()) {
        const auto [distance, point] = open.top();
        open.pop();
        if (distance > distances[point]) continue;
        for (const int neighbour : _points[point].Neighbours) {
            const float way = distance + glm::distance(_points[point].Position, _points[neighbour].Position);
            if (way >= distances[neighbour]) continue;
            distances[neighbour] = way;
            next[neighbour] = point;
            open.emplace(way, neighbour);
        }
    }
    if (distances[start] == far) return {};

    std::vector<Vec3> path;
    for (int point = start; point >= 0; point = next[point]) path.push_back(_points[point].Position);
    path.push_back(to);
    return path;
}

Task<PathResult> Paths::Find(std::string graph, Vec3 from, Vec3 to) {
    co_await NextFrame();
    for (const Ref<PathGraph>& each : Scenes::FindAll<PathGraph>()) {
        if (each->Name() != graph) continue;
        std::vector<Vec3> points = each->Find(from, to);
        co_return PathResult{points.empty(), std::move(points)};
    }
    co_return PathResult{true, {}};
}

std::vector<Vec3> Paths::Smooth(const std::vector<Vec3>& points) {
    std::vector<Vec3> smooth = points;
    for (int pass = 0; pass < 2 && smooth.size() > 2; ++pass) { // each cuts every corner at a quarter of its sides
        std::vector<Vec3> next{smooth.front()};
        for (std::size_t i = 0; i + 1 < smooth.size(); ++i) {
            if (i > 0) next.push_back(glm::mix(smooth[i], smooth[i + 1], 0.25f));
            if (i + 2 < smooth.size()) next.push_back(glm::mix(smooth[i], smooth[i + 1], 0.75f));
        }
        next.push_back(smooth.back());
        smooth = std::move(next);
    }
    return smooth;
}

} // namespace Engine
