#pragma once

#include "base/event.h"
#include "base/tasks/promise.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"
#include "ui/views/view_flags.h"

namespace Vantor {

class ViewManager;

// What the player sees of a screen or a panel: the behaviour at the top of its layout. It starts hidden. Where a
// UIViewAnimation stands beside it, showing and hiding take as long as that plays.
class UIView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(ViewManager& views);

    // The later call wins where the two overlap. Both end in Cancelled when the view is destroyed meanwhile.
    Task<> ShowAsync(UIShowFlags flags = UIShowFlags::Default);
    Task<> HideAsync(UIHideFlags flags = UIHideFlags::Default);
    Task<> ShowAsync(bool instant) {
        return ShowAsync(Enums::With(UIShowFlags::Default, UIShowFlags::Instant, instant));
    }
    Task<> HideAsync(bool instant) { return HideAsync(instant ? UIHideFlags::Instant : UIHideFlags::None); }

    bool IsVisible() const { return Object().IsActiveSelf(); }
    bool IsLeaving() const { return IsVisible() && _isToHide; }
    Engine::RectTransform& Rect() const { return Engine::RectTransform::Of(Object()); }

    // In this order. The middle one of each starts the animation, and the last comes when that has ended.
    Event<UIShowFlags> BeforeShown, OnShown, AfterShown;
    Event<> BeforeHidden;
    Event<UIHideFlags> OnHidden;
    Event<> AfterHidden;

    Event<> Enabled, Disabled; // its object, for whatever reason

    // For who animates it, from OnShown or OnHidden. The wait also ends with the next show or hide, and when the object
    // is switched off.
    void ReportAnimationStarted();
    void ReportAnimationFinished();

protected:
    // Once, when everything below it has its services.
    virtual void InitializeView() {}

    // Work that showing and hiding wait for.
    virtual Task<> BeforeShowAsync(UIShowFlags) { return {}; }
    virtual Task<> AfterShowAsync(UIShowFlags) { return {}; }
    virtual Task<> BeforeHideAsync(UIHideFlags) { return {}; }
    virtual Task<> AfterHideAsync(UIHideFlags) { return {}; }

private:
    void OnEnable() final { Enabled.Raise(); }
    void OnDisable() final;

    std::optional<Promise<>> _animation;
    int _calls = 0;         // of ShowAsync and HideAsync
    bool _isToHide = false; // the last one was a HideAsync
};

} // namespace Vantor
