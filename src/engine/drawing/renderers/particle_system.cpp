/*
 * Emits particles, moves them and gives each one a drawable. Begin() starts with a burst; from
 * then on Advance() runs at the motion step, where it ages and moves what flies, drops what is too
 * old, emits what the rate has earned and reports the change through OnMoved(). Put() then matches
 * the drawables to the particles. Their places are in the world, so they do not follow the object
 * once they are emitted.
 */
#include "engine/drawing/renderers/particle_system.h"

#include "base/math/random.h"
#include "base/time/clock.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/drawing/surfaces/gradient.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

static float Draw(float from, float to) {
    static Random chance(1); // its own, so that the game's draws do not depend on what flies about
    return chance.Float(from, to);
}
static float Draw(const RangeF& range) { return Draw(range.Min(), range.Max()); }

void ParticleSystem::Describe(TypeRegistry& types) {
    BehaviourType<ParticleSystem, Renderer>(types, "Engine.ParticleSystem")
        .Field("_body", &ParticleSystem::_body)
        .Field("_sprite", &ParticleSystem::_sprite)
        .Field("_playsAtOnce", &ParticleSystem::_playsAtOnce)
        .Field("_seconds", &ParticleSystem::_seconds)
        .Field("_loops", &ParticleSystem::_loops)
        .Field("_burst", &ParticleSystem::_burst)
        .Field("_rate", &ParticleSystem::_rate)
        .Field("_life", &ParticleSystem::_life)
        .Field("_speed", &ParticleSystem::_speed)
        .Field("_size", &ParticleSystem::_size)
        .Field("_growth", &ParticleSystem::_growth)
        .Field("_spread", &ParticleSystem::_spread)
        .Field("_tilt", &ParticleSystem::_tilt)
        .Field("_area", &ParticleSystem::_area)
        .Field("_gravity", &ParticleSystem::_gravity)
        .Field("_colors", &ParticleSystem::_colors);
}

void ParticleSystem::OnEnable() {
    Renderer::OnEnable();
    _frame = Scenes::At(FrameStep::Motion).Subscribe([this] { Advance(); });
    if (_playsAtOnce) Begin();
}

void ParticleSystem::OnDisable() {
    Renderer::OnDisable();
    _frame = {};
    _isEmitting = false;
    _particles.clear();
}

void ParticleSystem::Play() {
    for (const Ref<ParticleSystem>& system : Object().FindBelow<ParticleSystem>(Hidden::Skip)) system->Begin();
}

void ParticleSystem::Stop(Living living) {
    for (const Ref<ParticleSystem>& system : Object().FindBelow<ParticleSystem>(Hidden::Skip)) {
        system->_isEmitting = false;
        if (living == Living::Clear) system->_particles.clear();
        // After a clear, Advance() returns early with nothing to do, so this call is what makes
        // Put() drop the drawables.
        system->OnMoved();
    }
}

void ParticleSystem::Begin() {
    if (!IsActive()) return;
    _isEmitting = true;
    _time = _due = 0;
    Emit(_burst);
}

void ParticleSystem::Emit(int count) {
    constexpr float full = 2 * std::numbers::pi_v<float>;
    constexpr float shortest = 0.001f; // life in seconds, since ages are divided by it
    const bool isOnCanvas = dynamic_cast<const RectTransform*>(&Tm());
    for (int i = 0; i < count; ++i) {
        const float away = glm::radians(Draw(0, _spread)), heading = Draw(0, full);
        // Leans away from the upward axis by one angle and goes around it by the other: 0 degrees
        // away gives (0, 1, 0), 90 degrees a direction flat to the side.
        Vec3 direction(std::sin(away) * std::sin(heading), std::cos(away), std::sin(away) * std::cos(heading));
        if (isOnCanvas) direction.z = 0; // or they would leave their place between its graphics
        const Vec3 place = _area * Vec3(Draw(-0.5f, 0.5f), Draw(-0.5f, 0.5f), Draw(-0.5f, 0.5f));
        _particles.push_back({.Position = Tm().ToWorld(place),
            .Velocity = Tm().DirectionToWorld(direction * Draw(_speed) * Multipliers.Speed),
            .Turn = glm::radians(Draw(-_tilt, _tilt)),
            .Size = Draw(_size) * Multipliers.Size,
            .Life = std::max(Draw(_life) * Multipliers.Life, shortest)});
    }
}

void ParticleSystem::MoveEach(const std::function<Vec3(Vec3)>& move) {
    for (Particle& particle : _particles) particle.Position = move(particle.Position);
}

void ParticleSystem::Advance() {
    if (!_isEmitting && _particles.empty()) return;
    const float delta = Clock::Delta();
    // What flies moves on before new ones are emitted, so those begin at their starting place with
    // age 0.
    for (Particle& particle : _particles) {
        particle.Age += delta;
        particle.Velocity.y -= _gravity * delta;
        particle.Position += particle.Velocity * delta;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.Age >= particle.Life; });
    if (_isEmitting) {
        // The fraction is carried over, or a low rate would never emit: at 30 a second and 0.05
        // seconds a frame, _due reaches 1.5, emits 1 and keeps 0.5, and the next frame emits 2.
        _due += _rate * Multipliers.Rate * delta;
        Emit(static_cast<int>(_due));
        _due -= std::floor(_due);
        _time += delta;
        if (_time >= _seconds) {
            // Keeps the overshoot so that loops do not drift: with _seconds 1, a time of 1.02 goes
            // on from 0.02.
            _time -= _seconds;
            _isEmitting = _loops;
            if (_loops) Emit(_burst);
        }
    }
    // Also needed when the last particle has just gone: the next call returns early, and its
    // drawable would stay.
    OnMoved();
}

Box ParticleSystem::Bounds() const {
    Box box;
    for (const Particle& particle : _particles)
        box.Add({particle.Position - particle.Size, particle.Position + particle.Size});
    return box;
}

void ParticleSystem::Show(Style style) {
    if (_body)
        style.Shape = &_body->Mesh();
    else if (_sprite)
        style.Picture = &_sprite->Picture();
    style.FacesCamera = !_body;
    // Makes no drawables yet, as their number changes with the particles; Put() makes them in this
    // style.
    _style = style;
}

void ParticleSystem::Put() {
    while (_things.size() < _particles.size()) _things.emplace_back().Show(_style, Tm());
    // A drawable belongs to an index, not to a particle, so the loop writes each one anew after
    // some have died.
    _things.resize(_particles.size());
    for (std::size_t i = 0; i < _particles.size(); ++i) {
        const Particle& particle = _particles[i];
        // The share stays below 1, since Advance() drops those whose age reaches their life. Size
        // 0.2 with _growth 3 is 0.4 at half the life.
        const float share = particle.Age / particle.Life, size = particle.Size * glm::mix(1.f, _growth, share);
        const Vec3 position = particle.Position;
        const float sin = size * std::sin(particle.Turn), cos = size * std::cos(particle.Turn);
        // Both sin and cos already hold the size. A body turns about the vertical axis, a sprite
        // within its own plane.
        const glm::mat4x3 place =
            _body ? glm::mat4x3(cos, 0, -sin, 0, size, 0, sin, 0, cos, position.x, position.y, position.z)
                  : glm::mat4x3(cos, sin, 0, -sin, cos, 0, 0, 0, size, position.x, position.y, position.z);
        _things[i].Put({place, _sprite ? _sprite->Part() : Vec4(0, 0, 1, 1), At(_colors, share).ToBytes()},
            {position - size, position + size});
    }
}

} // namespace Engine
