/*
 * Finds the shortest way through a net of points. OnCreate enters the graph in a list shared by
 * all graphs and copies its children's places and links into _points. Find and Block work on that
 * copy, so children that move later change nothing. Points know each other by index, which must
 * equal the child's sibling index. SmoothPath needs no graph and rounds any list of places.
 */
#include "engine/motion/paths.h"

#include "base/text/format.h"
#include "core/collections.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scene_object.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>
#include <limits>
#include <queue>
#include <utility>

namespace Engine {

static std::vector<Ref<PathGraph>> loadedGraphs;

void PathGraph::Describe(TypeRegistry& types) {
    BehaviourType<PathGraph>(types, "Engine.PathGraph")
        .Field("_name", &PathGraph::_name)
        .Field("_ways", &PathGraph::_ways)
        .Check(&PathGraph::Check);
}

const std::vector<Ref<PathGraph>>& PathGraph::All() { return loadedGraphs; }

// Of several graphs with the same name, the one created first is found.
Ref<PathGraph> PathGraph::Named(std::string_view name) {
    const auto found = std::ranges::find(
        loadedGraphs, name, [](const Ref<PathGraph>& graph) -> std::string_view { return graph->_name; });
    return found == loadedGraphs.end() ? Ref<PathGraph>() : *found;
}

std::vector<PathGraph::Point> PathGraph::ReadPoints() const {
    std::vector<Point> points;
    for (const Ref<Transform>& child : Tm().Children()) points.push_back({child->Position()});
    for (const std::vector<std::string>& way : _ways) {
        int last = -1;
        for (const std::string& name : way) {
            const Transform* point = Tm().Child(name);
            if (!point) throw KeyNotFoundError(Text::Format("The paths '{0}' have no point '{1}'", _name, name));
            const int next = point->SiblingIndex();
            // Links go both ways, so a way can be travelled from either end. A way with a single
            // name adds no link.
            if (last >= 0) {
                points[last].Neighbours.push_back(next);
                points[next].Neighbours.push_back(last);
            }
            last = next;
        }
    }
    return points;
}

void PathGraph::Check() const {
    const std::vector<Point> points = ReadPoints();
    if (points.empty()) throw FormatError("It has no points");
    if (_ways.empty()) return;
    // `reached` grows while it is walked, hence the index instead of iterators. The loop ends
    // because a point enters the list once. As links go both ways, reaching all points from the
    // first means that each can reach every other.
    std::vector<int> reached{0};
    for (std::size_t i = 0; i < reached.size(); ++i) {
        for (const int next : points[reached[i]].Neighbours) AddOnce(reached, next);
    }
    for (const Ref<Transform>& point : Tm().Children()) {
        if (std::ranges::count(reached, point->SiblingIndex()) == 0)
            throw FormatError(Text::Format("No way leads from its first point to '{0}'", point->Object().Name()));
    }
}

void PathGraph::OnCreate() {
    loadedGraphs.emplace_back(*this);
    _points = ReadPoints();
}

void PathGraph::OnDestroy() { std::erase(loadedGraphs, Ref<PathGraph>(*this)); }

void PathGraph::Block(const Transform& middle, Vec3 size) {
    for (Point& point : _points) {
        // Measured in the space of `middle`, where the box lies around the origin: a size of 4
        // covers -2 to 2, borders included.
        if (glm::all(glm::lessThanEqual(glm::abs(middle.ToLocal(point.Position)), size / 2.0f))) point.IsBlocked = true;
    }
}

int PathGraph::Nearest(Vec3 place) const {
    // Pairs compare the block first, so the farthest open point still beats the nearest blocked
    // one. A blocked result therefore means that none is open.
    const auto nearest = std::ranges::min_element(_points, {},
        [&](const Point& point) { return std::pair(point.IsBlocked, glm::distance(point.Position, place)); });
    return nearest == _points.end() || nearest->IsBlocked ? -1 : static_cast<int>(nearest - _points.begin());
}

std::vector<Vec3> PathGraph::Find(Vec3 from, Vec3 to) const {
    const int start = Nearest(from), end = Nearest(to);
    // Testing `start` is enough: both searches see the same points, so either both give -1 or
    // neither does.
    if (start < 0) return {};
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
        // A point is queued again when a shorter way to it turns up, and its old entry stays
        // behind. If it was queued at 9 and then at 7, the 9 comes out later and is dropped here.
        if (distance > distances[point]) continue;
        for (const int neighbour : _points[point].Neighbours) {
            const float way = distance + glm::distance(_points[point].Position, _points[neighbour].Position);
            if (_points[neighbour].IsBlocked || way >= distances[neighbour]) continue;
            distances[neighbour] = way;
            next[neighbour] = point;
            open.emplace(way, neighbour);
        }
    }
    if (distances[start] == far) return {};

    std::vector<Vec3> path;
    // Ends at `end`, whose `next` stays -1 because no way is shorter than its distance of 0.
    for (int point = start; point >= 0; point = next[point]) path.push_back(_points[point].Position);
    path.push_back(to);
    return path;
}

std::vector<Vec3> SmoothPath(const std::vector<Vec3>& points) {
    std::vector<Vec3> smooth = points;
    for (int pass = 0; pass < 2 && smooth.size() > 2; ++pass) { // each cuts every corner at a quarter of its sides
        std::vector<Vec3> next{smooth.front()};
        // Each corner gives way to two points, one on either side of it; the two ends stay. From
        // (0, 0), (4, 0), (4, 4) the first pass makes (0, 0), (3, 0), (4, 1), (4, 4), and the
        // second makes six points.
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
