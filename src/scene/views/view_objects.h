#pragma once

#include "base/event.h"
#include "engine/scene/scene_object.h"

// Small helpers for the templates of buildings.
namespace Client {

// For a part that its template shows to the artist and not to the player.
class HideOnCreate : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override { Object().SetActive(false); }
};

// These two tell others that their object has been shown, or hidden.
class EnableNotifier : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<> Enabled;

private:
    void OnEnable() override { Enabled.Raise(); }
};

class DisableNotifier : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<> Disabled;

private:
    void OnDisable() override { Disabled.Raise(); }
};

} // namespace Client
