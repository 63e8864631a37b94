#include "engine/motion/tween.h"

#include "engine/motion/tween_state.h"
#include "engine/scene/scene_object.h"

#include <unordered_set>

namespace Engine {

namespace {

std::vector<std::shared_ptr<TweenState>> running;

// Stops a tween when the token of somebody who waits for it is cancelled.
struct StopByToken final : Detail::Cancellable {
    StopByToken(TweenState& tween, const CancellationToken& token) : Tween(tween) { token.Add(*this); }
    void OnCancelled() override {
        IsCancelled = true;
        Tween.Stop();
    }
    TweenState& Tween;
    bool IsCancelled = false;
};

} // namespace

// One tween

Tween& Tween::Ease(Engine::Ease ease) {
    _state->Curve = ease;
    return *this;
}
Tween& Tween::Loops(int count, Loop kind) {
    _state->LoopCount = count;
    _state->LoopKind = kind;
    return *this;
}
Tween& Tween::Delay(float seconds) {
    _state->Delay = seconds;
    return *this;
}
Tween& Tween::RealTime() {
    _state->IsRealTime = true;
    return *this;
}
Tween& Tween::BySpeed() {
    _state->IsBySpeed = true;
    return *this;
}
Tween& Tween::Relative() {
    _state->IsRelative = true;
    return *this;
}
Tween& Tween::From(Vec3 value) {
    _state->Start = Vec4(value, 0);
    return *this;
}
Tween& Tween::OnEnd(std::function<void()> call) {
    _state->Ended = std::move(call);
    return *this;
}

bool Tween::IsRunning() const { return _state && _state->IsRunning(); }
float Tween::Length() const { return _state ? _state->Length() : 0; }

void Tween::Kill() const {
    if (_state) _state->Kill();
}

void Tween::Rewind() const {
    if (IsRunning()) _state->Rewind();
}

void Tween::SetPaused(bool isPaused) const {
    if (_state) _state->IsPaused = isPaused;
}

Task<bool> Tween::Wait(CancellationToken token, OnCancel onCancel) const {
    token.ThrowIfCancelled();
    const std::shared_ptr<TweenState> state = _state;
    if (!state) co_return false;
    if (state->IsRunning()) {
        const StopByToken stop(*state, token);
        co_await state->Waits.Join({});
        if (stop.IsCancelled && onCancel == OnCancel::Throw) throw Cancelled();
    }
    co_return state->Now == TweenState::Stage::Ended;
}

// All of them

Tween Tweens::Start(std::shared_ptr<TweenState> state) {
    running.push_back(state);
    return Tween(std::move(state));
}

static void PlayOn(TweenState& tween) {
    if (tween.IsStep) return;
    if (!tween.IsRunning()) return tween.Stop(); // an owner has gone
    const float seconds = tween.IsRealTime ? Clock::RealDelta() : Clock::Delta();
    try {
        tween.Advance(tween.FirstFrame == Clock::Frame() ? 0 : seconds);
    } catch (...) {
        Log::Exception("A tween");
        tween.Stop();
    }
}

void Tweens::Advance() {
    // Those that come meanwhile show their beginning in this frame too, but not what comes from them: a flow that makes
    // one tween of no length after the other would never let go of the frame.
    std::size_t next = 0;
    for (int generation = 0; generation < 2; ++generation) {
        for (const std::size_t end = running.size(); next < end; ++next) {
            const std::shared_ptr<TweenState> tween = running[next];
            PlayOn(*tween);
        }
    }
    std::erase_if(running, [](const auto& tween) { return tween->IsStep || !tween->IsRunning(); });
}

void Tweens::Forget() { running.clear(); }

// What follows from a kill may start others, which stay. Bars and signs call this in every frame.
static void KillWhere(const auto& choose) {
    for (std::size_t i = 0, end = running.size(); i < std::min(end, running.size()); ++i) {
        if (std::ranges::none_of(running[i]->Owners, choose) || running[i]->IsStep) continue;
        const std::shared_ptr<TweenState> tween = running[i];
        tween->Kill();
    }
}

void Tweens::KillTarget(const Identity& target) {
    KillWhere([id = target.Id()](const AnyRef& owner) { return owner.Id() == id; });
}

static void AddIds(const SceneObject& object, std::unordered_set<int>& ids) {
    ids.insert({object.Id(), object.Tm().Id()});
    for (const Ref<Behaviour>& behaviour : object.FindAll<Behaviour>()) ids.insert(behaviour.Id());
    for (const Ref<Transform>& child : object.Tm().Children()) AddIds(child->Object(), ids);
}

void Tweens::KillAllBelow(const SceneObject& object) {
    std::unordered_set<int> owners;
    AddIds(object, owners);
    KillWhere([&](const AnyRef& owner) { return owners.contains(owner.Id()); });
}

} // namespace Engine
