#pragma once

#include "engine/scene/scenes.h"

namespace Engine {

// Keeps its object when the scene ends, unless it has a parent.
class DontDestroyObject : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override {
        if (!Tm().Parent()) Scenes::KeepAcrossScenes(Object());
    }
};

// Takes its object out of the scene before anybody sees it.
class DestroyOnAwake : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override {
        if (IsEnabled()) DestroyNow(Object());
    }
};

} // namespace Engine
