/*
 * Carries behaviours through their life and calls them in each frame. Their hooks go through Call,
 * which logs what they throw. UpdateActive hands a newly active behaviour to the loop, where it
 * waits in `added` until the next BehaviourLoop::Start sorts it into `called`; Start, Update and
 * LateUpdate then walk that list. Start has to come first in a frame, since the other two skip
 * whatever has not been started.
 */
#include "engine/scene/behaviour.h"

#include "base/log.h"
#include "engine/scene/behaviour_type.h"

#include <algorithm>
#include <vector>

namespace Engine {

// A hook that throws ends here with a line in the log, so its caller goes on, and the flags set
// before the call stay set.
template <class Hook> void Behaviour::Call(std::string_view name, Hook hook) noexcept {
    try {
        hook();
    } catch (...) {
        const std::string path = _object ? _object->FullPath() : "";
        Log::Exception(TypeName(typeid(*this)) + "." + std::string(name) + " of '" + path + "'");
    }
}

void Behaviour::SetEnabled(bool isEnabled) {
    if (_isEnabled == isEnabled) return;
    _isEnabled = isEnabled;
    if (_object) UpdateActive(_object->IsActive());
}

void Behaviour::UpdateActive(bool isObjectActive) {
    const bool isActive = isObjectActive && _isEnabled && _isCreated;
    if (isActive == _isActive) return;
    // Set before the hook: if OnEnable calls SetEnabled(false), the inner call sees it as active
    // and runs OnDisable.
    _isActive = isActive;
    if (isActive) {
        if (!_isListed && (!_isStarted || _updates || _updatesLate)) BehaviourLoop::Add(*this);
        Call("OnEnable", [this] { OnEnable(); });
    } else {
        Call("OnDisable", [this] { OnDisable(); });
    }
}

void Behaviour::BeCreated() {
    if (_isCreated) return;
    _isCreated = true;
    Call("OnCreate", [this] { OnCreate(); });
}

// The base's comes first.
static void ConstructAs(const Type& type, Behaviour& behaviour, Container& services) {
    const BehaviourClass* own = type.Get<BehaviourClass>();
    if (!own) return;
    ConstructAs(*own->Base, behaviour, services);
    if (own->Construct) own->Construct(behaviour, services);
}

void Behaviour::BeConstructed(Container& services) {
    if (std::exchange(_isConstructed, true) || !_type) return;
    _services = services.Memory();
    Call("Construct", [&] { ConstructAs(*_type, *this, services); });
}

void Behaviour::TellRectChanged() {
    if (_isCreated) Call("OnRectChanged", [this] { OnRectChanged(); });
}

void Behaviour::BeDestroyed() {
    if (std::exchange(_isCreated, false)) Call("OnDestroy", [this] { OnDestroy(); });
}

void Behaviour::End() {
    EndLife();
    if (_lifetime) _lifetime->Cancel();
}

CancellationToken Behaviour::Lifetime() {
    if (!_lifetime) {
        _lifetime.emplace();
        // The end found no source to cancel, so a token first asked for afterwards has to come
        // cancelled.
        if (!Ref(*this)) _lifetime->Cancel();
    }
    return _lifetime->Token();
}

// The frame

namespace {

std::vector<Ref<Behaviour>> called; // ascending by their ids
std::vector<Ref<Behaviour>> added;

// Calls `call` for all that are active. Those that come meanwhile wait for the next round.
template <class Call> void ForEachActive(Call call) {
    // What hooks activate goes to `added`, so `called` keeps its shape here; each Ref is read
    // afresh, as an earlier hook may have destroyed or disabled its behaviour.
    for (std::size_t i = 0; i < called.size(); ++i) {
        Behaviour* behaviour = called[i].Get();
        if (behaviour && behaviour->IsActive()) call(*behaviour);
    }
}

} // namespace

void BehaviourLoop::Add(Behaviour& behaviour) {
    behaviour._isListed = true;
    added.emplace_back(behaviour);
}

void BehaviourLoop::Start() {
    std::erase_if(called, [](const Ref<Behaviour>& ref) {
        Behaviour* behaviour = ref.Get();
        if (behaviour && behaviour->_isActive && (behaviour->_updates || behaviour->_updatesLate)) return false;
        // Cleared so that UpdateActive can list it again when it next becomes active.
        if (behaviour) behaviour->_isListed = false;
        return true;
    });
    if (!added.empty()) {
        called.insert(called.end(), added.begin(), added.end());
        added.clear();
        std::ranges::sort(called, {}, &AnyRef::Id);
    }
    ForEachActive([](Behaviour& behaviour) {
        // Marked first, so an OnStart that throws is not tried again.
        if (std::exchange(behaviour._isStarted, true)) return;
        behaviour.Call("OnStart", [&] { behaviour.OnStart(); });
    });
}

void BehaviourLoop::Update() {
    ForEachActive([](Behaviour& behaviour) {
        // One enabled after this frame's Start may be active but not started, and waits for the
        // next.
        if (behaviour._updates && behaviour._isStarted) behaviour.Call("Update", [&] { behaviour.Update(); });
    });
}

void BehaviourLoop::LateUpdate() {
    ForEachActive([](Behaviour& behaviour) {
        if (behaviour._updatesLate && behaviour._isStarted)
            behaviour.Call("LateUpdate", [&] { behaviour.LateUpdate(); });
    });
}

} // namespace Engine
