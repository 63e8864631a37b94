/*
 * Lays a Catmull-Rom curve through an object's children and moves walkers along it at an even
 * speed. Refresh must run before anything else is asked: it copies the children's places and fills
 * a table of lengths from the start, which EvenT and ShareAt read in opposite directions. Equal
 * steps of t are not equal ways, so SplineWalker turns its T into a share of the length, adds the
 * frame's step there and turns it back.
 */
#include "engine/motion/spline.h"

#include "base/time/clock.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr int StepsPerPoint = 16;

} // namespace

void Spline::Describe(TypeRegistry& types) {
    BehaviourType<Spline>(types, "Engine.Spline").Field("_isClosed", &Spline::_isClosed);
}

void Spline::Refresh() {
    _points.clear();
    for (const Ref<Transform>& child : Tm().Children()) _points.push_back(child->LocalPosition());
    // PointAt takes the first point without asking, so an object without children gets one too.
    if (_points.empty()) _points.emplace_back();

    const int steps = static_cast<int>(_points.size()) * StepsPerPoint;
    _lengths.assign(1, 0);
    Vec3 last = PointAt(0);
    for (int i = 1; i <= steps; ++i) {
        const Vec3 next = PointAt(static_cast<float>(i) / static_cast<float>(steps));
        _lengths.push_back(_lengths.back() + glm::distance(last, next));
        last = next;
    }
}

// Between two points the curve depends on them and on their other neighbours.
Vec3 Spline::PointAt(float t) const {
    const int count = static_cast<int>(_points.size());
    const int spans = _isClosed ? count : count - 1;
    if (spans < 1) return Tm().ToWorld(_points.front());
    const float place = std::clamp(t, 0.0f, 1.0f) * static_cast<float>(spans);
    // At t = 1 the place is the number of spans itself; the last span then serves with u = 1. Four
    // open points make three spans, so t = 0.5 gives place 1.5: span 1, u = 0.5.
    const int span = std::min(static_cast<int>(place), spans - 1);
    const float u = place - static_cast<float>(span);
    // Past the ends a closed spline goes round, while an open one repeats its end point as the
    // neighbour that is lacking.
    const auto point = [&](int i) { return _points[_isClosed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
    const Vec3 a = point(span - 1), b = point(span), c = point(span + 1), d = point(span + 2);
    return Tm().ToWorld(
        b + 0.5f * u * (c - a + u * (2.0f * a - 5.0f * b + 4.0f * c - d + u * (3.0f * (b - c) + d - a))));
}

Vec3 Spline::DirectionAt(float t) const {
    const float from = std::clamp(t - 0.001f, 0.0f, 1.0f), to = std::clamp(t + 0.001f, 0.0f, 1.0f);
    const Vec3 way = PointAt(to) - PointAt(from);
    const float length = glm::length(way);
    return length > 0 ? way / length : Tm().Forward();
}

float Spline::Length() const { return _lengths.back(); }

float Spline::EvenT(float share) const {
    const float wanted = std::clamp(share, 0.0f, 1.0f) * _lengths.back();
    // Never the first entry, so that there is one before it. With lengths 0, 1, 4 and a share of
    // 0.5, 2 is wanted: a third of the way from 1 to 4, so t is (1 + 1/3) / 2, about 0.67.
    const auto next = std::max(std::ranges::lower_bound(_lengths, wanted), _lengths.begin() + 1);
    const float before = *(next - 1);
    const float within = *next > before ? (wanted - before) / (*next - before) : 0;
    return (static_cast<float>(next - _lengths.begin() - 1) + within) / static_cast<float>(_lengths.size() - 1);
}

float Spline::ShareAt(float t) const {
    const float place = std::clamp(t, 0.0f, 1.0f) * static_cast<float>(_lengths.size() - 1);
    const auto step = std::min(static_cast<std::size_t>(place), _lengths.size() - 2);
    const float length = std::lerp(_lengths[step], _lengths[step + 1], place - static_cast<float>(step));
    return length > 0 ? length / _lengths.back() : 0;
}

Spline::Place Spline::Nearest(Vec3 point) const {
    Place best{PointAt(0), 0};
    const auto attempt = [&](float t) {
        const Vec3 there = PointAt(t);
        if (glm::distance(there, point) < glm::distance(best.Point, point)) best = {there, t};
    };
    constexpr int places = 100;
    for (int i = 1; i <= places; ++i) attempt(static_cast<float>(i) / places);
    for (float step = 0.025f; step > 0.0003f; step /= 2) { // finer ones around the best
        // Kept apart because the first attempt may move best.T before the second.
        const float around = best.T;
        attempt(std::max(around - step, 0.0f));
        attempt(std::min(around + step, 1.0f));
    }
    return best;
}

void SplineWalker::Describe(TypeRegistry& types) {
    BehaviourType<SplineWalker>(types, "Engine.SplineWalker")
        .Field("_spline", &SplineWalker::_spline)
        .Field("_speed", &SplineWalker::Speed)
        .Field("_start", &SplineWalker::T)
        .Field("_turnSpeed", &SplineWalker::_turnSpeed);
}

void SplineWalker::OnEnable() {
    _frame = Scenes::At(FrameStep::Motion).Subscribe([this] { Advance(); });
}

void SplineWalker::Advance() {
    const float sense = Forward ? 1.0f : -1.0f;
    const float length = _spline->Length();
    // A spline without length counts as finished at once, in either direction.
    float share = length > 0 ? _spline->ShareAt(T) + sense * Speed * Clock::Delta() / length : sense;
    // `sense` makes one test serve both directions. A goal already behind counts as reached too.
    // The walker is held there, without turning or raising PathCompleted, for as long as Goal
    // stays set.
    if (Goal && sense * (share - _spline->ShareAt(*Goal)) >= 0) {
        T = *Goal;
        return Tm().SetPosition(_spline->PointAt(T));
    }
    const bool wasAtEnd = std::exchange(_isAtEnd, Forward ? share >= 1 : share <= 0);
    // Going forward, 1.02 becomes 0.02; going back, -0.02 becomes 0.98. On an open spline EvenT
    // clamps the share instead.
    if (_isAtEnd && _spline->IsClosed()) share -= sense;
    T = _spline->EvenT(share);
    Tm().SetPosition(_spline->PointAt(T));
    Face(sense * _spline->DirectionAt(T));
    // An open spline tells its end once on arrival, a closed one at every round. This comes last,
    // so that listeners find the walker already moved.
    if (_isAtEnd && (!wasAtEnd || _spline->IsClosed())) PathCompleted.Raise();
}

void SplineWalker::Face(Vec3 direction) {
    const Quaternion from = Tm().Rotation();
    // LookAt is used to learn the wanted rotation; a turn that is too large for this frame is then
    // replaced by a part of it.
    Tm().LookAt(Tm().Position() + direction);
    const Quaternion to = Tm().Rotation();
    // A quaternion and its negative are the same turn, hence the abs; the min keeps rounding from
    // pushing acos out of its range.
    const float angle = glm::degrees(2 * std::acos(std::min(1.0f, std::abs(glm::dot(from, to)))));
    const float most = _turnSpeed * Clock::Delta();
    if (_turnSpeed > 0 && angle > most) Tm().SetRotation(glm::slerp(from, to, most / angle));
}

} // namespace Engine
