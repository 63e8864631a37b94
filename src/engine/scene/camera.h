#pragma once

#include "base/math/color.h"
#include "engine/drawing/shapes/geometry.h"
#include "engine/scene/behaviour.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <vector>

namespace Engine {

enum class Layer;

// Looks at the scene from its object's place, forward along z, without perspective. Cameras draw by their depth, lowest
// first.
//
// Points on the screen are pixels from its lower left corner; as z they carry the distance in front of the camera, so
// that a point can be handed from one camera to another.
class Camera : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // The first that is on and marked as the main one: in a mission, the world's. Null when there is none.
    static Ref<Camera> Main();

    // Those that are on, in the order in which they draw.
    static std::vector<Ref<Camera>> InDrawingOrder();

    float Size = 8;  // half of the visible height, in units
    float Width = 0; // the visible width; where it is set, the height follows from the shape of the screen
    float Near = 0.1f;
    float Far = 200;
    int Depth = 0;
    std::vector<Layer> Layers; // what it shows; with none it still clears the screen
    bool Clears = true;        // or it leaves what is there
    Color Background;

    bool Shows(Layer layer) const;
    float Aspect() const; // width by height

    Vec3 WorldToScreen(Vec3 point) const;
    Vec3 ScreenToWorld(Vec3 point) const;
    Vec3 WorldToViewport(Vec3 point) const; // 0 to 1 across the screen
    Ray ScreenRay(Vec2 point) const;

    glm::mat4 ToClipSpace() const; // from the world, for drawing

private:
    void OnCreate() override;
    float HalfHeight() const { return Width > 0 ? Width / Aspect() / 2 : Size; }
    float DepthSlack() const { return (Far - Near) / 4; } // by which it sees nearer and farther than it has to

    // While a camera does nothing but move, it goes by whole pixels across the picture, so that what has been drawn can
    // be used again. Places are given along its own axes here.
    struct Course {
        Quaternion Turn;
        float HalfHeight = 0;
        glm::ivec2 Screen;
        Vec3 Start;

        bool IsOf(const Course& other) const {
            return Turn == other.Turn && HalfHeight == other.HalfHeight && Screen == other.Screen;
        }
    };
    Vec3 Place() const;
    mutable Course _course;

    bool _isMain = false;
    static inline std::vector<Ref<Camera>> _all; // as they were made
};

// The cameras of a mission have classes of their own, by which installers bind them and services ask for them.
class WorldCamera : public Camera {};   // shows the island
class UICamera : public Camera {};      // shows the canvases
class SceneFxCamera : public Camera {}; // shows what flies over both, such as coins on their way to the purse

} // namespace Engine
