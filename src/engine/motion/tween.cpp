#include "engine/motion/tween.h"

#include "base/log.h"
#include "base/math/random.h"
#include "base/tasks/wait_list.h"
#include "base/time/clock.h"
#include "engine/canvas/graphics/image.h"
#include "engine/scene/scene_object.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <limits>
#include <numbers>
#include <optional>
#include <ranges>
#include <unordered_set>

namespace Engine {

struct TweenState : std::enable_shared_from_this<TweenState> {
    enum class Stage { Running, Ended, Killed };

    virtual ~TweenState() = default;

    // What is moved
    virtual void Begin() {}           // at the end of the delay
    virtual void Show(float, int) {}  // the eased share of one loop, and its number
    virtual void Restore() {}         // as it was at the beginning
    virtual void Stopped() {}         // before its end
    virtual float Way() { return 0; } // in units or degrees, once it has begun

    // Of one loop.
    virtual float Once() {
        if (!IsBySpeed) return Seconds;
        if (!HasBegun && IsRunning()) Begin();
        return Seconds > 0 ? Way() / Seconds : 0;
    }
    float Length() {
        if (LoopCount < 0) return std::numeric_limits<float>::infinity();
        return Delay + static_cast<float>(LoopCount) * Once();
    }

    bool HasAllOwners() const { return std::ranges::all_of(Owners, &AnyRef::operator bool); }
    bool IsRunning() const { return Now == Stage::Running && HasAllOwners(); }

    // Plays on. Returns the seconds that were left over when it ended.
    virtual double Advance(double seconds) {
        if (IsPaused) return 0;
        Elapsed += seconds;
        if (Elapsed < Delay - Tolerance) return 0;
        if (!std::exchange(HasBegun, true)) Begin();
        const double moving = std::max(Elapsed - Delay, 0.0);
        if (!ShowAt(moving)) return 0;
        const double left = std::max(moving - static_cast<double>(Once()) * LoopCount, 0.0);
        Finish(Stage::Ended);
        return left;
    }

    // Shows it as it is so many seconds after its delay. True when that is its end.
    bool ShowAt(double moving) {
        const double once = Once();
        const bool isOver = LoopCount >= 0 && moving >= once * LoopCount - Tolerance;
        const int loop = isOver ? LoopCount - 1 : once > 0 ? static_cast<int>(moving / once) : 0;
        float share = isOver || once <= 0 ? 1 : static_cast<float>(moving / once - loop);
        if (LoopKind == Loop::YoYo && loop % 2 == 1) share = 1 - share;
        Show(Eased(Curve, share), loop);
        return isOver;
    }

    void Rewind() {
        if (std::exchange(HasBegun, false) && HasAllOwners()) Restore();
        Elapsed = 0;
        if (Now == Stage::Ended) Now = Stage::Running; // a step of a sequence that begins anew
    }

    void Kill() {
        if (IsRunning())
            Finish(Stage::Killed);
        else
            Follow(); // a token may have stopped it just now
    }

    // Ends it, with all that follows.
    void Finish(Stage stage) {
        if (End(stage)) Follow();
    }

    // Stops it now. What follows comes at the next resume point, or when somebody kills it before that.
    void Stop() {
        if (!End(Stage::Killed)) return;
        FollowLater(shared_from_this()).Forget();
        Later.Release();
    }

    bool End(Stage stage) {
        if (Now != Stage::Running) return false;
        Now = stage;
        HasToFollow = true;
        if (stage == Stage::Killed) Stopped();
        return true;
    }

    void Follow() {
        if (!std::exchange(HasToFollow, false)) return;
        const auto& call = Now == Stage::Ended ? Ended : Killed;
        try {
            if (call && HasAllOwners()) call();
        } catch (...) {
            Log::Exception("The end of a tween");
        }
        Waits.ReleaseAtOnce();
    }
    static Task<> FollowLater(std::shared_ptr<TweenState> state) {
        co_await state->Later.Join({});
        state->Follow();
    }

    static constexpr double Tolerance = 1e-6;

    std::vector<AnyRef> Owners; // it ends with any of them

    Ease Curve = Ease::OutQuad;
    float Seconds = 0; // of one loop, or the speed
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
    bool IsStep = false; // of a sequence, which plays it
    Stage Now = Stage::Running;
    bool HasToFollow = false; // callback and waiters
    WaitList Waits, Later;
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
    float Way() override { return glm::length(_way); }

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
    float Way() override { return glm::degrees(2 * std::acos(std::min(1.0f, std::abs(glm::dot(_from, _to))))); }

    Ref<Transform> Target;
    Vec3 Point;
    bool OnlyHeading = false;

private:
    Quaternion _from, _to;
};

// Swings about where it stands, and comes to rest exactly there: also when it is stopped.
struct SwingTween : TweenState {
    void Begin() override { _rest = Get(); }
    void Show(float share, int) override { Set(share >= 1 ? _rest : _rest + Offset(share)); }
    void Restore() override { Set(_rest); }
    void Stopped() override {
        if (HasBegun && HasAllOwners()) Restore();
    }

    std::function<Vec3()> Get;
    std::function<void(Vec3)> Set;
    std::function<Vec3(float share)> Offset;

private:
    Vec3 _rest;
};

struct SequenceTween : TweenState {
    double Advance(double seconds) override {
        if (IsPaused) return 0;
        Elapsed += seconds;
        if (!HasBegun && Elapsed < Delay - Tolerance) return 0;
        if (!std::exchange(HasBegun, true)) Elapsed -= Delay;
        if (GoesBack()) { // from here on Elapsed is what no step has used yet
            const double once = Once();
            ShowBack(once - Elapsed);
            if (Elapsed < once - Tolerance) return 0;
            Elapsed = std::max(Elapsed - once, 0.0);
        }
        while (_next < Steps.size()) {
            TweenState& step = *Steps[_next];
            if (step.IsRunning()) Elapsed = step.Advance(Elapsed);
            if (step.IsRunning() || Now != Stage::Running) return 0;
            ++_next;
            GatherOwners();
        }
        if (++_loop != LoopCount) {
            if (GoesBack())
                GatherOwners();
            else
                Replay();
            return 0;
        }
        Finish(Stage::Ended);
        return Elapsed;
    }
    void Show(float share, int) override { ShowBack(share * Once()); } // as a step of another that goes back
    float Once() override {
        float length = 0;
        for (const auto& step : Steps) length += step->Length();
        return length;
    }
    void Restore() override {
        _loop = 0;
        Replay();
    }
    void Stopped() override {
        for (const auto& step : Steps) step->Stop();
    }

    // What it has still to move.
    void GatherOwners() {
        Owners.clear();
        for (const auto& step : Steps | std::views::drop(GoesBack() ? 0 : _next))
            std::ranges::copy(step->Owners, std::back_inserter(Owners));
    }

    std::vector<std::shared_ptr<TweenState>> Steps;

private:
    bool GoesBack() const { return LoopKind == Loop::YoYo && _loop % 2 == 1 && _loop != LoopCount; }

    // Of steps that have all been played, undoes what came after that moment.
    void ShowBack(double seconds) {
        double start = Once();
        for (const auto& step : Steps | std::views::reverse) {
            start -= step->Length();
            if (step->HasAllOwners()) step->ShowAt(std::max(seconds - start - step->Delay, 0.0));
            if (start < seconds) return;
        }
    }

    void Replay() {
        for (const auto& step : Steps | std::views::reverse) step->Rewind();
        _next = 0;
        GatherOwners();
    }

    std::size_t _next = 0;
    int _loop = 0;
};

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

template <class State> std::shared_ptr<State> New(const Identity& owner, float seconds) {
    const auto state = std::make_shared<State>();
    state->Owners.emplace_back(owner);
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

Tween Tweens::Turn(Transform& target, Vec3 degrees, float seconds) {
    const auto state = VectorTween(target, degrees, seconds, Axes::All, &Transform::Angles, &Transform::SetAngles);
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
    return Start(NewSwing(target, seconds, &Transform::LocalPosition, &Transform::SetLocalPosition, offset));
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

static void KillWhere(const std::function<bool(const AnyRef& owner)>& choose) {
    const auto all = running;
    for (const std::shared_ptr<TweenState>& tween : all) {
        if (!tween->IsStep && std::ranges::any_of(tween->Owners, choose)) tween->Kill();
    }
}

void Tweens::KillTarget(const Identity& target) {
    KillWhere([wanted = AnyRef(target)](const AnyRef& owner) { return owner == wanted; });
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

// Sequences

Sequence& Sequence::Append(const Tween& tween) {
    tween._state->IsStep = true;
    _steps.push_back(tween._state);
    return *this;
}

Sequence& Sequence::Wait(float seconds) { return Append(Tweens::Call(seconds, {})); }
Sequence& Sequence::Call(std::function<void()> call) { return Append(Tweens::Call(0, std::move(call))); }

Tween Sequence::Start() {
    const auto state = std::make_shared<SequenceTween>();
    state->Curve = Ease::Linear;
    state->Steps = std::move(_steps);
    state->GatherOwners();
    return Tweens::Start(state);
}

} // namespace Engine
