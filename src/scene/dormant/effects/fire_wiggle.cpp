/*
 * Drives a particle fire's multipliers through steady burning, dying down and a sudden flare, and
 * switches the life time that a list of such fires aims for. The second class only writes that
 * goal; each fire eases towards it in its own Update.
 */
#include "scene/dormant/effects/fire_wiggle.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "framework/helpers/game_object_extensions.h"

#include <cmath>

namespace Client {

using namespace Engine;

void FireWiggle::OnCreate() {
    if (!_particleSystem) _particleSystem = GetExistingComponent<ParticleSystem>(Object());
}

void FireWiggle::Update() {
    _age += Clock::Delta();
    _sinceFlare += Clock::Delta();
    ParticleSystem::Factors& fire = _particleSystem->Multipliers;
    // Each call closes a thirtieth of the gap: a rate of 1 heading for 0.4 is 0.98 after one
    // frame.
    const auto approach = [](float& value, float goal) { value = std::lerp(value, goal, 1 / 30.f); };

    if (_sinceFlare <= 4 - std::sin(_age)) {
        approach(fire.Rate, 1);
        approach(fire.Life, _lifeTime);
        approach(fire.Speed, 1);
        approach(fire.Size, 1);
        return;
    }
    approach(fire.Rate, 0.4f);
    approach(fire.Life, 0.9f * _lifeTime);
    // The rate only creeps towards 0.4, so the flare is set off slightly above it; from 1 that
    // takes about 100 frames.
    if (fire.Rate >= 0.42f) return;
    fire = {.Rate = 1.1f, .Speed = 0.7f, .Life = 1.1f * _lifeTime, .Size = 1.1f};
    _sinceFlare = 0;
}

void ChangeFireWiggleLifeTime::OnEnable() {
    // OnDisable cancelled the former source, so a new round needs a fresh one.
    _flow = {};
    Pulse(_flow.Token()).Forget();
}

Task<> ChangeFireWiggleLifeTime::Pulse(CancellationToken token) {
    while (true) {
        for (const Ref<FireWiggle>& fire : _fireWiggle) fire->SetLifeTime(_newLifeTime);
        co_await RealDelay(_newLifeTimeStateTime, token);
        for (const Ref<FireWiggle>& fire : _fireWiggle) fire->SetDefaultLifeTime();
        // With a default time of 0 or less the loop still gives up one frame here.
        co_await (_defaultStateTime > 0 ? RealDelay(_defaultStateTime, token) : NextFrame(token));
    }
}

} // namespace Client
