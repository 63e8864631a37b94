#pragma once

#include "base/event.h"
#include "engine/motion/animator.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/paths.h"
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

// Once its object is shown, no path leads through the box around it any more: a building has come to stand there.
class PathfindingNodeDisableOnVisible : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override {
        for (const Engine::Ref<Engine::PathGraph>& graph : Engine::PathGraph::All()) graph->Block(Tm(), _size);
    }

    Vec3 _size{1};
};

// Says which animator is that of a crane.
class PortalCraneAnimation : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    const Engine::Ref<Engine::Animator>& Animator() const { return _animator; }

private:
    Engine::Ref<Engine::Animator> _animator;
};

// Dresses a figure in another look.
class AutomationManagerChangeSkinObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetSkin(std::string_view look) {
        if (!_doNotChangeSkin) _animObj->SetLook(look);
    }

private:
    Engine::Ref<Engine::ClipPlayer> _animObj;
    bool _doNotChangeSkin = false;
};

} // namespace Client
