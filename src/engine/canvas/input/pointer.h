#pragma once

#include "engine/canvas/graphics/graphic.h"
#include "engine/input/touch.h"

#include <vector>

namespace Engine {

// What a behaviour on a canvas can do with a finger. Each event goes from the graphic under the finger upwards to the
// nearest object that has handlers for it, and there to all of these. Code may call them by itself.
class IPointerDown {
public:
    virtual ~IPointerDown() = default;
    virtual void OnPointerDown(const Finger& finger) = 0;
};
class IPointerUp { // lifted, or now dragging something else; not when its object has been switched off
public:
    virtual ~IPointerUp() = default;
    virtual void OnPointerUp(const Finger& finger) = 0;
};
class IPointerClick { // lifted over the object that it went down on; comes after the up
public:
    virtual ~IPointerClick() = default;
    virtual void OnPointerClick(const Finger& finger) = 0;
};
class IPointerExit { // slid off while it was down
public:
    virtual ~IPointerExit() = default;
    virtual void OnPointerExit(const Finger& finger) = 0;
};
class IPointerEnter { // came back
public:
    virtual ~IPointerEnter() = default;
    virtual void OnPointerEnter(const Finger& finger) = 0;
};

// Takes the finger over once it has gone farther than Touch::DragDistance(): the object that it went down on gets its
// up and no click. Called when the finger begins, and from then on in every frame of the drag; the last time it has
// ended.
class IPointerDrag {
public:
    virtual ~IPointerDrag() = default;
    virtual void OnPointerDrag(const Finger& finger) = 0;
};

// Where the fingers meet the canvases.
class Pointer {
public:
    // The graphics at a point of the screen that take input, the topmost first.
    static std::vector<Ref<Graphic>> HitsAt(Vec2 point);

    static bool IsOverUI(const Finger& finger) { return !HitsAt(finger.Position).empty(); } // now

private:
    friend class Touch;
    static void SendEvents(std::vector<Finger>& fingers); // once a frame
};

} // namespace Engine
