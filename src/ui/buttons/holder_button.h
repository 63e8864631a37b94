#pragma once

#include "base/event.h"
#include "engine/canvas/input/pointer.h"
#include "ui/effects/ui_material_replace.h"
#include "ui/input/manual_click.h"

#include <limits>
#include <vector>

namespace Vantor {

// The base of buttons that repeat while a finger stays on them: at once, again after a moment, and then ever faster. A
// UIButtonAnimation on the object keeps them pressed meanwhile.
class RepeatingButton : public Engine::Behaviour,
                        public Engine::IPointerDown,
                        public Engine::IPointerUp,
                        public IManualClick {
public:
    // Seconds of game time: up to the first repeat, between the first ones, between the last ones, and to get there.
    static constexpr float StartDeltaTime = 0.4f, MaxDeltaTime = 0.1f, MinDeltaTime = 0.04f, DurationToMaxSpeed = 3;

    Event<> Hold; // the press, and each repeat

    bool Interactable() const { return _isInteractable; }
    void Reset(); // as if the finger had lifted

    void DoClick() override { Hold.Raise(); }
    void OnPointerDown(const Engine::Finger&) override;
    void OnPointerUp(const Engine::Finger&) override { Reset(); }

protected:
    bool ChangeInteractable(bool interactable); // a change ends the hold; false if it is none

private:
    void OnDisable() override { Reset(); }
    void Update() override;
    float CalcDelta() const;

    bool _isInteractable = true;
    bool _isHold = false;
    float _timeFromStart = 0; // up to the last repeat
    float _collectedTime = 0; // since then
};

// Repeats until the finger lifts, wherever that has slid: the button that upgrades a building. While it is not
// interactable it is grey.
class HolderButtonSingle : public RepeatingButton {
public:
    static void Describe(TypeRegistry& types);

    Event<> HoldWithCooldown; // with Hold, but seldom enough for a sound and a pulse

    void SetInteractable(bool interactable);
    void ResetActions(); // forgets all who listen to either event

    // Only hides what is shown while it is interactable.
    bool VisualInteractionDisabled() const { return _visualInteractionDisabled; }
    void SetVisualInteractionDisabled(bool isDisabled);

    void DoClick() override;

private:
    void OnCreate() override;

    Engine::Ref<UIMaterialReplace> _matReplace; // by default the one on its object
    float _pulseCooldown = 0;                   // real seconds
    std::vector<Engine::Ref<Engine::SceneObject>> _activeWithButtonInteractable;

    double _lastPulseTime = -std::numeric_limits<double>::infinity();
    bool _visualInteractionDisabled = false;
};

} // namespace Vantor
