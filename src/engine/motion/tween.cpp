#include "engine/motion/tween.h"

#include "base/clock.h"
#include "base/log.h"
#include "base/random.h"
#include "base/wait_list.h"
#include "engine/canvas/image.h"
#include "engine/scene/scene_object.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>
#include <optional>
#include <unordered_set>

namespace Engine {

struct TweenState : std::enable_shared_from_this<TweenState> {
    enum class Stage { Running, Ended, Killed };

    virtual ~TweenState() = default;

    // What is moved
    virtual void Begin() {}          // at the end of the delay
    virtual void Show(float, int) {} // the eased share of one loop, and its number
    virtual void Restore() {}        // as it was at the beginning
    virtual void Stopped() {}        // before its end
    virtual float SecondsBySpeed() { return 0; }

    virtual float Length() {
        if (LoopCount < 0) return std::numeric_limits<float>::infinity();
        return Delay + LoopCount * (IsBySpeed && !HasBegun ? SecondsBySpeed() : Seconds);
    }

    bool IsRunning() const { return Now == Stage::Running && (!HasOwner || Owner); }

    // Plays on. Returns the seconds that were left over when it ended.
    virtual double Advance(double seconds) {
        if (IsPaused) return 0;
        Elapsed += seconds;
        const double moving = Elapsed - Delay;
        if (moving < -Tolerance) return 0;
        if (!std::exchange(HasBegun, true)) {
            Begin();
            if (IsBySpeed) Seconds = SecondsBySpeed();
        }
        const double whole = LoopCount < 0 ? std::numeric_limits<double>::infinity() : double{Seconds} * LoopCount;
        const bool isOver = moving >= whole - Tolerance || (Seconds <= 0 && LoopCount >= 0);
        const int loop = isOver ? LoopCount - 1 : Seconds <= 0 ? 0 : static_cast<int>(moving / Seconds);
        float share = isOver || Seconds <= 0 ? 1 : static_cast<float>(moving / Seconds - loop);
        if (LoopKind == Loop::YoYo && loop % 2 == 1) share = 1 - share;
        Show(Eased(Curve, share), loop);
        if (!isOver) return 0;
        Finish(Stage::Ended);
        return moving - whole;
    }

    void Finish(Stage stage) {
        if (Now != Stage::Running) return;
        Now = stage;
        if (stage == Stage::Killed) Stopped();
        const auto& call = stage == Stage::Ended ? Ended : Killed;
        try {
            if (call) call();
        } catch (...) {
            Log::Exception("The end of a tween");
        }
        Waits.ReleaseAtOnce();
    }

    // Those who wait, and perhaps the callback, follow at the next resume point.
    void Stop(bool tells) {
        if (Now != Stage::Running) return;
        Now = Stage::Killed;
        if (tells) Stopped();
        if (tells && Killed) TellKilled(shared_from_this()).Forget();
        Waits.Release();
    }
    static Task<> TellKilled(std::shared_ptr<TweenState> state) {
        co_await state->Waits.Join({});
        state->Killed();
    }

    static constexpr double Tolerance = 1e-6;

    AnyRef Owner;
    bool HasOwner = false;

    Ease Curve = Ease::OutQuad;
    float Seconds = 0;
    float Delay = 0;
    int LoopCount = 1;
    Loop LoopKind = Loop::Restart;
    bool IsRealTime = false;
    bool IsBySpeed = false;
    bool IsRelative = false;
    std::optional<Vec4> Start;
    std::function<void()> Ended, Killed;

    std::int64_t FirstFrame = Clock::Frame();
    double Elapsed = 0;
    bool HasBegun = false;
    bool IsPaused = false;
    Stage Now = Stage::Running;
    WaitList Waits;
};

namespace {

std::vector<std::shared_ptr<TweenState>> running;

// A value of up to four numbers on the straight way, or the shortest one for angles.
struct ValueTween : TweenState {
    void Begin() override {
        _before = Get();
        _from = Start.value_or(_before);
        _way = IsRelative ? To : To - _from;
        for (int i = 0; i < 3; ++i) {
            if (!Changes(i)) _way[i] = 0;
            if (AreAngles && !IsRelative) _way[i] = std::remainder(_way[i], 360.0f);
        }
    }
    void Show(float share, int loop) override {
        const float loops = LoopKind == Loop::Incremental ? static_cast<float>(loop) : 0;
        const Vec4 value = _from + _way * (share + loops);
        Vec4 shown = Changed == Axes::All ? value : Get();
        for (int i = 0; i < 3; ++i) {
            if (Changes(i)) shown[i] = value[i];
        }
        Set(shown);
    }
    void Restore() override { Set(_before); }
    float SecondsBySpeed() override {
        if (!HasBegun) Begin();
        return Seconds > 0 ? glm::length(_way) / Seconds : 0;
    }

    std::function<Vec4()> Get;
    std::function<void(Vec4)> Set;
    Vec4 To;
    Axes Changed = Axes::All;
    bool AreAngles = false;

private:
    bool Changes(int axis) const { return static_cast<int>(Changed) >> axis & 1; }

    Vec4 _before, _from, _way;
};

struct LookTween : TweenState {
    void Begin() override {
        _from = Target->Rotation();
        Vec3 point = Point;
        if (OnlyHeading) point.y = Target->Position().y;
        Target->LookAt(point);
        _to = Target->Rotation();
        Target->SetRotation(_from);
    }
    void Show(float share, int) override { Target->SetRotation(glm::slerp(_from, _to, share)); }
    void Restore() override { Target->SetRotation(_from); }
    float SecondsBySpeed() override {
        if (!HasBegun) Begin();
        const float turned = 2 * std::acos(std::min(1.0f, std::abs(glm::dot(_from, _to))));
        return Seconds > 0 ? glm::degrees(turned) / Seconds : 0;
    }

    Ref<Transform> Target;
    Vec3 Point;
    bool OnlyHeading = false;

private:
    Quaternion _from, _to;
};

// Swings about where it stands, and comes to rest exactly there.
struct SwingTween : TweenState {
    void Begin() override { _rest = Get(); }
    void Show(float share, int) override { Set(share >= 1 ? _rest : _rest + Offset(share)); }
    void Restore() override { Set(_rest); }
    void Stopped() override {
        if (ComesToRest && HasBegun) Restore();
    }

    bool ComesToRest = false; // also when it is stopped
    std::function<Vec3()> Get;
    std::function<void(Vec3)> Set;
    std::function<Vec3(float share)> Offset;

private:
    Vec3 _rest;
};

struct SequenceTween : TweenState {
    double Advance(double seconds) override {
        if (IsPaused) return 0;
        while (!Steps.empty()) {
            const std::shared_ptr<TweenState> step = Steps.front();
            if (step->IsRunning()) seconds = step->Advance(seconds);
            if (step->IsRunning() || Now != Stage::Running) return 0;
            Steps.erase(Steps.begin());
        }
        Finish(Stage::Ended);
        return seconds;
    }
    float Length() override {
        float length = 0;
        for (const auto& step : Steps) length += step->Length();
        return length;
    }

    std::vector<std::shared_ptr<TweenState>> Steps;
};

// Stops a tween when the token of somebody who waits for it is cancelled.
struct StopByToken final : Detail::Cancellable {
    StopByToken(TweenState& tween, const CancellationToken& token) : Tween(tween) { token.Add(*this); }
    void OnCancelled() override { Tween.Stop(true); }
    TweenState& Tween;
};

template <class State> std::shared_ptr<State> New(const Identity& owner, float seconds) {
    const auto state = std::make_shared<State>();
    state->Owner = AnyRef(owner);
    state->HasOwner = true;
    state->Seconds = seconds;
    return state;
}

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
Tween& Tween::OnKill(std::function<void()> call) {
    _state->Killed = std::move(call);
    return *this;
}

bool Tween::IsRunning() const { return _state && _state->IsRunning(); }
float Tween::Length() const { return _state ? _state->Length() : 0; }

void Tween::Kill() const {
    if (IsRunning()) _state->Finish(TweenState::Stage::Killed);
}

void Tween::Rewind() const {
    if (!IsRunning()) return;
    if (std::exchange(_state->HasBegun, false)) _state->Restore();
    _state->Elapsed = 0;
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
        try {
            co_await state->Waits.Join(token);
        } catch (const Cancelled&) {
            if (onCancel == OnCancel::Throw) throw;
        }
    }
    co_return state->Now == TweenState::Stage::Ended;
}

// Making them

Tween Tweens::Start(std::shared_ptr<TweenState> state) {
    running.push_back(state);
    return Tween(std::move(state));
}

Tween Tweens::Value(float from, float to, float seconds, std::function<void(float)> set) {
    const auto state = std::make_shared<ValueTween>();
    state->Seconds = seconds;
    state->Get = [from] { return Vec4(from, 0, 0, 0); };
    state->Set = [set = std::move(set)](Vec4 value) { set(value.x); };
    state->To = Vec4(to, 0, 0, 0);
    return Start(state);
}

Tween Tweens::Value(
    const Identity& owner, std::function<Vec4()> get, std::function<void(Vec4)> set, Vec4 to, float seconds) {
    const auto state = New<ValueTween>(owner, seconds);
    state->Get = std::move(get);
    state->Set = std::move(set);
    state->To = to;
    return Start(state);
}

Tween Tweens::Call(float afterSeconds, std::function<void()> call) {
    const auto state = std::make_shared<TweenState>();
    state->Seconds = afterSeconds;
    state->Ended = std::move(call);
    return Start(state);
}

// A tween of one vector of a transform.
template <class Read, class Write>
static std::shared_ptr<ValueTween> VectorTween(
    Transform& target, Vec3 to, float seconds, Axes axes, Read read, Write write) {
    const auto state = New<ValueTween>(target, seconds);
    state->Get = [&target, read] { return Vec4((target.*read)(), 0); };
    state->Set = [&target, write](Vec4 value) { (target.*write)(Vec3(value)); };
    state->To = Vec4(to, 0);
    state->Changed = axes;
    return state;
}

Tween Tweens::Move(Transform& target, Vec3 to, float seconds, Axes axes) {
    return Start(VectorTween(target, to, seconds, axes, &Transform::Position, &Transform::SetPosition));
}

Tween Tweens::MoveLocal(Transform& target, Vec3 to, float seconds, Axes axes) {
    return Start(VectorTween(target, to, seconds, axes, &Transform::LocalPosition, &Transform::SetLocalPosition));
}

Tween Tweens::Scale(Transform& target, Vec3 to, float seconds, Axes axes) {
    return Start(VectorTween(target, to, seconds, axes, &Transform::LocalScale, &Transform::SetLocalScale));
}

Tween Tweens::TurnLocal(Transform& target, Vec3 degrees, float seconds, Axes axes) {
    const auto state = VectorTween(target, degrees, seconds, axes, &Transform::LocalAngles, &Transform::SetLocalAngles);
    state->AreAngles = true;
    return Start(state);
}

Tween Tweens::LookAt(Transform& target, Vec3 point, float seconds, bool onlyHeading) {
    const auto state = New<LookTween>(target, seconds);
    state->Target = target;
    state->Point = point;
    state->OnlyHeading = onlyHeading;
    return Start(state);
}

template <class Read, class Write>
static std::shared_ptr<SwingTween> NewSwing(
    Transform& target, float seconds, Read read, Write write, std::function<Vec3(float)> offset) {
    const auto state = New<SwingTween>(target, seconds);
    state->Curve = Ease::Linear;
    state->Get = [&target, read] { return (target.*read)(); };
    state->Set = [&target, write](Vec3 value) { (target.*write)(value); };
    state->Offset = std::move(offset);
    return state;
}

static std::function<Vec3(float)> Punch(Vec3 by, int vibrato, float elasticity) {
    return [=](float share) {
        const float swing = (1 - share) * std::sin(std::numbers::pi_v<float> * static_cast<float>(vibrato) * share);
        return by * (swing < 0 ? swing * elasticity : swing);
    };
}

Tween Tweens::PunchPosition(Transform& target, Vec3 by, float seconds, int vibrato, float elasticity) {
    return Start(NewSwing(
        target, seconds, &Transform::LocalPosition, &Transform::SetLocalPosition, Punch(by, vibrato, elasticity)));
}

Tween Tweens::PunchScale(Transform& target, Vec3 by, float seconds, int vibrato, float elasticity) {
    return Start(
        NewSwing(target, seconds, &Transform::LocalScale, &Transform::SetLocalScale, Punch(by, vibrato, elasticity)));
}

Tween Tweens::PunchTurn(Transform& target, Vec3 degrees, float seconds, int vibrato, float elasticity) {
    return Start(NewSwing(
        target, seconds, &Transform::LocalAngles, &Transform::SetLocalAngles, Punch(degrees, vibrato, elasticity)));
}

Tween Tweens::Shake(Transform& target, Vec3 strength, float seconds, int vibrato) {
    const auto offset = [=, step = -1, place = Vec3()](float share) mutable {
        const int next = static_cast<int>(share * seconds * static_cast<float>(vibrato));
        if (next != step) {
            step = next;
            Random& random = Random::Global();
            place = strength * Vec3(random.Float(-1, 1), random.Float(-1, 1), random.Float(-1, 1));
        }
        return place * (1 - share);
    };
    const auto state = NewSwing(target, seconds, &Transform::LocalPosition, &Transform::SetLocalPosition, offset);
    state->ComesToRest = true;
    return Start(state);
}

// On a canvas

Tween Tweens::Resize(RectTransform& target, Vec2 size, float seconds) {
    return Value(
        target, [&] { return Vec4(target.Size(), 0, 0); }, [&](Vec4 now) { target.SetSize(Vec2(now)); },
        Vec4(size, 0, 0), seconds);
}

Tween Tweens::MoveAnchored(RectTransform& target, Vec2 position, float seconds) {
    return Value(
        target, [&] { return Vec4(target.AnchoredPosition(), 0, 0); },
        [&](Vec4 now) { target.SetAnchoredPosition(Vec2(now)); }, Vec4(position, 0, 0), seconds);
}

Tween Tweens::Fill(Image& target, float amount, float seconds) {
    return Value(
        target, [&] { return Vec4(target.FillAmount()); }, [&](Vec4 now) { target.SetFillAmount(now.x); }, Vec4(amount),
        seconds);
}

static Vec4 Channels(const Color& color) { return {color.R, color.G, color.B, color.A}; }

Tween Tweens::Paint(Graphic& target, const Color& color, float seconds) {
    return Value(
        target, [&] { return Channels(target.Color()); },
        [&](Vec4 now) { target.SetColor({now.r, now.g, now.b, now.a}); }, Channels(color), seconds);
}

Tween Tweens::Fade(Graphic& target, float opacity, float seconds) {
    return Value(
        target, [&] { return Vec4(target.Color().A); },
        [&](Vec4 now) {
            const Color color = target.Color();
            target.SetColor({color.R, color.G, color.B, now.x});
        },
        Vec4(opacity), seconds);
}

// All of them

void Tweens::Advance() {
    for (std::size_t i = 0; i < running.size(); ++i) { // those that come meanwhile are reached too
        const std::shared_ptr<TweenState> tween = running[i];
        if (!tween->IsRunning()) {
            tween->Stop(false); // the owner has gone
            continue;
        }
        const float seconds = tween->IsRealTime ? Clock::RealDelta() : Clock::Delta();
        try {
            tween->Advance(tween->FirstFrame == Clock::Frame() ? 0 : seconds);
        } catch (...) {
            Log::Exception("A tween");
            tween->Stop(false);
        }
    }
    std::erase_if(running, [](const std::shared_ptr<TweenState>& tween) { return !tween->IsRunning(); });
}

void Tweens::Forget() { running.clear(); }

static void KillWhere(const std::function<bool(const TweenState&)>& choose) {
    const auto all = running;
    for (const std::shared_ptr<TweenState>& tween : all) {
        if (tween->HasOwner && choose(*tween) && tween->IsRunning()) tween->Finish(TweenState::Stage::Killed);
    }
}

void Tweens::KillTarget(const Identity& target) {
    KillWhere([owner = AnyRef(target)](const TweenState& tween) { return tween.Owner == owner; });
}

static void AddIds(const SceneObject& object, std::unordered_set<int>& ids) {
    ids.insert({object.Id(), object.Tm().Id()});
    for (const Ref<Behaviour>& behaviour : object.FindAll<Behaviour>()) ids.insert(behaviour.Id());
    for (const Ref<Transform>& child : object.Tm().Children()) AddIds(child->Object(), ids);
}

void Tweens::KillAllBelow(const SceneObject& object) {
    std::unordered_set<int> owners;
    AddIds(object, owners);
    KillWhere([&](const TweenState& tween) { return owners.contains(tween.Owner.Id()); });
}

// Sequences

Sequence& Sequence::Append(const Tween& tween) {
    std::erase_if(running, [&](const std::shared_ptr<TweenState>& each) { return each == tween._state; });
    _steps.push_back(tween._state);
    return *this;
}

Sequence& Sequence::Wait(float seconds) { return Append(Tweens::Call(seconds, {})); }
Sequence& Sequence::Call(std::function<void()> call) { return Append(Tweens::Call(0, std::move(call))); }

Tween Sequence::Start() {
    const auto state = std::make_shared<SequenceTween>();
    state->Steps = std::move(_steps);
    return Tweens::Start(state);
}

} // namespace Engine
