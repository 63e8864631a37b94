#pragma once

#include "engine/app.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/input/pointer.h"
#include "engine/input/first_sight.h"
#include "engine/input/touch_input.h"
#include "harness/by_name.h"

#include <glm/common.hpp>

// What a finger aims at: a point of the screen, in pixels from its lower left corner, or the middle of an object. That
// is a rectangle on a canvas or something in the world with a collider, given by name (see by_name.h) or by itself.
class TouchTarget {
public:
    TouchTarget(glm::vec2 point) : _point(point) {}
    TouchTarget(float x, float y) : _point(x, y) {}
    TouchTarget(const Engine::SceneObject& object) : _object(&object) { Aim(); }
    TouchTarget(const Engine::Behaviour& behaviour) : TouchTarget(behaviour.Object()) {}
    template <class T> TouchTarget(const Engine::Ref<T>& object) : TouchTarget(*object) {}
    TouchTarget(const char* name) : TouchTarget(ByName::One(name)) {}
    TouchTarget(const std::string& name) : TouchTarget(ByName::One(name)) {}

    glm::vec2 Point() const { return _point; }

    // An object that has only just come, by itself or where the finger was. A player has to see it before aiming at it.
    bool IsAtFirstSight() const {
        Engine::Finger finger;
        finger.Start = _point;
        finger.StartTime = Vantor::Clock::Real();
        return _object && Engine::FirstSight::IsTooEarly(finger, _object);
    }

    // Why the player could not touch it: "the finger meets /UI/Shade". Empty where nothing is in the way.
    std::string Obstacle() const {
        if (!_object) return "";
        if (!_object->IsActive()) return "it is hidden";
        if (!_camera) return "no camera shows it";
        if (glm::clamp(_point, glm::vec2(0), glm::vec2(Engine::App::ScreenSize)) != _point)
            return "it is off the screen";
        if (const auto graphics = Engine::Pointer::HitsAt(_point); !graphics.empty()) return Cover(*graphics[0]);
        if (!_isInWorld) return "there is nothing to touch";
        if (!Engine::TouchInput::IsOn()) return "the scene takes no taps";
        const auto colliders = Engine::TouchInput::HitsAt(_point);
        return colliders.empty() ? "there is nothing to touch" : Cover(*colliders[0]);
    }

    // The point; throws where there is an obstacle.
    glm::vec2 Reach() const {
        const std::string obstacle = Obstacle();
        if (!obstacle.empty()) throw Vantor::Error("Nobody can touch " + _object->FullPath() + ": " + obstacle);
        return _point;
    }

private:
    void Aim() {
        glm::vec3 middle = _object->Tm().Position();
        const auto canvas = Engine::TopmostCanvas(*_object);
        const auto* rect = dynamic_cast<const Engine::RectTransform*>(&_object->Tm());
        _isInWorld = !canvas || !rect;
        if (!_isInWorld) {
            middle = (rect->WorldCorners()[0] + rect->WorldCorners()[2]) * 0.5f;
        } else if (const auto own = _object->FindBelow<Engine::BoxCollider>(Engine::Hidden::Skip); !own.empty()) {
            middle = (own[0]->Bounds().Min + own[0]->Bounds().Max) * 0.5f;
        }
        _camera = _isInWorld ? Engine::Camera::Main() : canvas->Camera();
        if (_camera) _point = glm::vec2(_camera->WorldToScreen(middle));
    }

    std::string Cover(const Engine::Behaviour& hit) const {
        return hit.Tm().IsBelow(_object->Tm()) ? "" : "the finger meets " + hit.Object().FullPath();
    }

    const Engine::SceneObject* _object = nullptr;
    Engine::Ref<Engine::Camera> _camera;
    bool _isInWorld = false;
    glm::vec2 _point;
};
