/*
 * Runs all actors side by side under the token of one _flow, which every new start replaces and a
 * stop cancels. A walk shows the actors, waits for all their actions and then, if looped, for
 * their idles.
 */
#include "scene/ambient/animals/animal_object.h"

#include "base/tasks/waits.h"
#include "framework/helpers/game_object_extensions.h"

#include <algorithm>

namespace Client {

void AnimalObject::OnCreate() {
    Setup();
    // An animal that does not play from the beginning loses its loop too, so a later
    // PlayWalkAnimation runs once.
    _looped &= _playAtAwake;
    SetActive(_actors, _playAtAwake);
}

void AnimalObject::OnEnable() {
    _flow = {};
    PlayAll(&AnimalActorBase::PlayIdleAsync, _flow.Token()).Forget();
}

void AnimalObject::OnStart() {
    if (!_playAtAwake) return;
    if (HasAny(&AnimalActorBase::HasActions))
        PlayWalkAsync(_flow.Token()).Forget();
    else
        PlayAll(&AnimalActorBase::PlayIdleAsync, _flow.Token()).Forget();
}

void AnimalObject::PlayWalkAnimation() {
    _flow = {};
    PlayWalkAsync(_flow.Token()).Forget();
}

Task<> AnimalObject::StopAsync(CancellationToken) {
    _flow.Cancel();
    return {};
}

Task<> AnimalObject::PlayWalkAsync(CancellationToken token) {
    const bool hasIdle = HasAny(&AnimalActorBase::HasIdle);
    // The number tells the newest walk from older ones. A cancelled walk that ends late must not
    // hide the actors which a newer one has just shown.
    const int walk = ++_walks;
    SetActive(_actors, hasIdle);
    try {
        do {
            if (_looped) {
                const float pause = _loopDelay.GetRandom();
                // Even a pause of 0 waits one frame, or a loop whose plays all finish at once
                // would never give way.
                co_await (pause > 0 ? GameDelay(pause, token) : NextFrame(token));
            }
            SetActive(_actors, true);
            co_await PlayAll(&AnimalActorBase::PlayActionAsync, token);
            // An actor may return quietly when cancelled, so the token is asked here before the
            // loop goes on.
            token.ThrowIfCancelled();
            SetActive(_actors, hasIdle);
            if (_looped) co_await PlayAll(&AnimalActorBase::PlayIdleAsync, token);
        } while (_looped);
    } catch (...) {
        if (walk == _walks) SetActive(_actors, hasIdle);
        throw;
    }
}

Task<> AnimalObject::PlayAll(Task<> (AnimalActorBase::*play)(CancellationToken), CancellationToken token) const {
    std::vector<Task<>> plays;
    for (const auto& actor : _actors) {
        if (actor) plays.push_back(((*actor).*play)(token));
    }
    return WhenAll(std::move(plays));
}

bool AnimalObject::HasAny(bool (AnimalActorBase::*has)() const) const {
    return std::ranges::any_of(_actors, [&](const auto& actor) { return actor && ((*actor).*has)(); });
}

} // namespace Client
