#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/canvas/graphics/label.h"

namespace Client {

// Shows a countdown. It is told the time once, and goes on by itself in game time. One that is a bar sleeps in
// shop/dormant.
class ITimerWidget {
public:
    virtual ~ITimerWidget() = default;

    virtual void UpdateTimer(float currentSec, float maxSec) = 0;
    virtual void Activate(bool isActive) = 0;
};

// Shows it as a text that changes once a second: "1m 05s", or "∞".
class TextTimerWidget : public Engine::Behaviour, public ITimerWidget {
public:
    static void Describe(TypeRegistry& types);

    void UpdateTimer(float currentSec, float maxSec) override;
    void UpdateTimer(float currentSec); // only shows that time; a running countdown goes on from there
    void CancelCurrent() { _countdown.Cancel(); }
    void Activate(bool isActive) override; // hiding ends the countdown

private:
    void OnDestroy() override { CancelCurrent(); }
    Task<> CountDown(CancellationToken token);

    Engine::Ref<Engine::Label> _txtTimer;

    float _value = 0;
    CancellationSource _countdown;
};

} // namespace Client
