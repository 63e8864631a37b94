#pragma once

#include "engine/canvas/input/pointer.h"

namespace Engine {

// Lets a finger move what is larger than the room for it. The content glides on when the finger has lifted. Beyond its
// ends it follows less and less, and comes back.
//
// Code may put the content wherever it likes: it stays there until the next touch.
class ScrollArea : public Behaviour, public IPointerDrag {
public:
    static void Describe(TypeRegistry& types);

    RectTransform& Content() const { return *_content; }
    RectTransform& Viewport() const { return RectTransform::Of(Object()); } // outside of which nothing is seen

    bool Horizontal = false, Vertical = true; // which way it can be moved

    void StopMovement();
    void OnPointerDrag(const Finger& finger) override;

    static void FollowWheel(const Touch::Wheel& wheel); // the view under the mouse, where there is one

protected:
    void OnCreate() override;
    void Update() override;

    // How far the content has gone from where it begins, which is to the left and up, and how far it can go.
    Vec2 Offset() const;
    Vec2 Range() const;
    void SetOffset(Vec2 offset);

private:
    void Turn(int notches); // of the mouse's wheel
    void ApproachGoal();

    Ref<RectTransform> _content;

    enum { Resting, Dragged, Gliding, Turned } _state = Resting;
    std::int64_t _finger = 0; // that drags it
    Vec2 _hold;               // the offset that it would have with this finger at 0
    Vec2 _speed;              // of the offset, in a second
    float _goal = 0;          // the offset to which the wheel has turned it
};

// Scrolls whatever its content is.
class ScrollView : public ScrollArea {
public:
    static void Describe(TypeRegistry& types);

    // What part of the content is seen: 0 is its left and lower end, 1 the right and the upper one.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
};

} // namespace Engine
