/*
 * Lays a rectangle over one target and passes the finger's events on to it, while the sheet around
 * it takes all other touches. Focus picks the object that is to receive them, has PlaceOver
 * measure the target on the screen, and then sets the callbacks of the redirect. The rectangle is
 * placed once and does not follow a target that moves. Its active flag doubles as the sign that
 * there is a focus.
 */
#include "ui/locker/ui_screen_lock_view.h"

#include "base/log.h"
#include "engine/app.h"
#include "engine/canvas/canvas.h"
#include "engine/input/box_collider.h"
#include "framework/helpers/ui_extensions.h"
#include "ui/input/manual_click.h"
#include "ui/input/ui_raycast_redirect.h"
#include "ui/tutorial/tutorial_redirect.h"

#include <glm/common.hpp>

#include <algorithm>

using namespace Engine;

namespace Vantor {

namespace {

// The corners of a rectangle on a canvas, or those of the first active box collider.
std::vector<Vec3> CornersOfTarget(const SceneObject& target) {
    if (TopmostCanvas(target)) {
        const auto corners = RectTransform::Of(target).WorldCorners();
        return {corners.begin(), corners.end()};
    }
    // Only the first collider counts. Without any, the empty result tells PlaceOver that there is
    // nothing to measure.
    const auto colliders = target.FindBelow<BoxCollider>(Hidden::Skip);
    if (colliders.empty()) return {};
    const Box box = colliders.front()->Bounds();
    const Vec3 middle = box.Center(), half = box.Size() / 2.f;
    std::vector<Vec3> corners;
    // All eight corners are needed, since which of them lie outermost on the screen depends on the
    // camera. A middle of 5 and a half size of 2 give 3 and 7 on that axis.
    for (const float x : {-1, 1})
        for (const float y : {-1, 1})
            for (const float z : {-1, 1}) corners.push_back(middle + half * Vec3(x, y, z));
    return corners;
}

// Tells an event to all behaviours of an object that want it, as the finger itself would.
template <class Handler> auto HandOn(Ref<SceneObject> receiver, void (Handler::*event)(const Finger&)) {
    // The handlers are looked up anew at each event. Both the receiver and each handler are tested
    // before use, because an earlier handler may have destroyed them.
    return [=](const Finger& finger) {
        if (!receiver) return;
        for (const Ref<Handler>& handler : receiver->FindAll<Handler>())
            if (handler && dynamic_cast<Behaviour&>(*handler).IsActive()) (handler.Get()->*event)(finger);
    };
}

} // namespace

void UIScreenLockView::OnCreate() {
    Object().SetActive(true);
    SetLockerVisible(false);
    DropFocus();
}

void UIScreenLockView::Focus(const SceneObject& target, std::function<void()> clicked) {
    // A target may name another object as its button. If it names none, it receives the events
    // itself.
    const Ref<ITutorialRedirect> other = target.Find<ITutorialRedirect>();
    Ref<SceneObject> receiver = other ? other->GetTutorialButton() : Ref<SceneObject>();
    if (!receiver) receiver = target.Tm().Object();

    // A building's first collider may be that of a sign beside it.
    PlaceOver(receiver->Find<BoxCollider>() ? *receiver : target);
    _redirect->Object().SetActive(true);
    // Clears what the previous target has left: the manual and the failing branch below set only
    // PointerClick, and the others would still reach the old receiver.
    _redirect->PointerDown = _redirect->PointerUp = _redirect->PointerEnter = _redirect->PointerExit = nullptr;

    // A manual click goes before the pointer handlers, and takes the click alone, without down,
    // up, enter or exit.
    if (const Ref<IManualClick> manual = receiver->Find<IManualClick>()) {
        _redirect->PointerClick = [manual, clicked](const Finger&) {
            if (manual) manual->DoClick();
            clicked();
        };
    } else if (receiver->Find<IPointerClick>()) {
        _redirect->PointerDown = HandOn(receiver, &IPointerDown::OnPointerDown);
        _redirect->PointerUp = HandOn(receiver, &IPointerUp::OnPointerUp);
        _redirect->PointerEnter = HandOn(receiver, &IPointerEnter::OnPointerEnter);
        _redirect->PointerExit = HandOn(receiver, &IPointerExit::OnPointerExit);
        _redirect->PointerClick = [click = HandOn(receiver, &IPointerClick::OnPointerClick), clicked](
                                      const Finger& finger) {
            click(finger);
            clicked();
        };
    } else {
        Log::Error("[UI] Cannot find redirect buttons for {0}!", target.FullPath());
        _redirect->PointerClick = [clicked](const Finger&) { clicked(); }; // whoever waits for it goes on
    }
}

void UIScreenLockView::DropFocus() {
    if (!_redirect) return;
    _redirect->Object().SetActive(false);
    _redirect->PointerDown = _redirect->PointerUp = _redirect->PointerClick = nullptr;
    _redirect->PointerEnter = _redirect->PointerExit = nullptr;
}

bool UIScreenLockView::IsFocusOnScreen() const {
    if (!_redirect || !_redirect->Object().IsActiveSelf()) return false;
    const Camera& camera = UIExtensions::CameraOf(Object());
    const auto hole = UIExtensions::GetOverlayRectByWorld(RectTransform::Of(_redirect->Object()), camera);
    // The part of the rectangle that lies on the screen. Where it is wholly outside, a side comes
    // out negative and the test fails.
    const Vec2 screen(App::ScreenSize), seen = glm::min(hole.Max, screen) - glm::max(hole.Min, Vec2(0));
    // Half of each side must be seen, but no more than a tenth of the screen's shorter side. On
    // 1920 x 1080, a rectangle of 400 x 100 needs more than 108 across and 50 upwards.
    const Vec2 enough = glm::min(hole.Size() / 2.f, Vec2(std::min(screen.x, screen.y) / 10));
    return seen.x > enough.x && seen.y > enough.y;
}

void UIScreenLockView::PlaceOver(const SceneObject& target) {
    const std::vector<Vec3> corners = CornersOfTarget(target);
    // The rectangle then keeps its former place and size, and Focus goes on to activate it all the
    // same.
    if (corners.empty()) return Log::Error("Cannot find BoxCollider in object {0}", target.FullPath());

    const Camera &theirs = UIExtensions::CameraOf(target), &own = UIExtensions::CameraOf(Object());
    RectTransform& hole = RectTransform::Of(_redirect->Object());
    const RectTransform& sheet = RectTransform::Of(hole.Parent()->Object());
    Box seen;
    // The target may be seen by another camera than this canvas, so each corner goes through the
    // screen: out of the world by their camera, into the parent's space by our own. The box around
    // them all, flat at depth 0, becomes the rectangle.
    for (const Vec3& corner : corners) seen.Add({sheet.ScreenToLocal(Vec2(theirs.WorldToScreen(corner)), own), 0});
    hole.SetSize(Vec2(seen.Size()));
    hole.SetLocalPosition(seen.Center());
}

} // namespace Vantor
