/*
 * Runs showing and hiding in like steps: work before, the event that starts an animation, the wait
 * for it, work after. The animation is a promise that ReportAnimationStarted creates, and without
 * one there is no wait. _calls numbers shows and hides together, so that a call that resumes can
 * tell whether a later one has begun.
 */
#include "ui/views/ui_view.h"

#include "base/log.h"
#include "ui/views/view_manager.h"

namespace Vantor {

void UIView::Construct(ViewManager& views) {
    views.Register(*this);
    Object().SetActive(false);
    InitializeView();
}

Task<> UIView::ShowAsync(UIShowFlags flags) {
    Log::Info("[UI][{0}] Show", TypeName(typeid(*this)));
    const int call = ++_calls;
    _isToHide = false;
    co_await BeforeShowAsync(flags);
    Lifetime().ThrowIfCancelled();
    // If this show is call 1 and a hide came during the wait, _calls is 2, and the show ends
    // before it raises an event.
    if (call != _calls) co_return;

    BeforeShown.Raise(flags);
    Object().SetActive(true);
    // Ends an animation left over from an earlier call, so that the wait below is for one that a
    // listener of OnShown starts.
    ReportAnimationFinished();
    OnShown.Raise(flags);
    if (_animation && !Enums::Has(flags, UIShowFlags::Instant)) co_await _animation->Wait(Lifetime());
    Lifetime().ThrowIfCancelled();

    co_await AfterShowAsync(flags);
    AfterShown.Raise(flags);
}

Task<> UIView::HideAsync(UIHideFlags flags) {
    Log::Info("[UI][{0}] Hide", TypeName(typeid(*this)));
    const int call = ++_calls;
    _isToHide = true;
    co_await BeforeHideAsync(flags);
    Lifetime().ThrowIfCancelled();
    if (call != _calls) co_return;

    BeforeHidden.Raise();
    ReportAnimationFinished();
    OnHidden.Raise(flags);
    if (_animation && !Enums::Has(flags, UIHideFlags::Instant)) co_await _animation->Wait(Lifetime());
    Lifetime().ThrowIfCancelled();
    // A show that began during the animation needs the object active, and switching it off here
    // would undo that show.
    if (call != _calls) co_return;

    Object().SetActive(false);
    co_await AfterHideAsync(flags);
    if (call == _calls) AfterHidden.Raise();
}

void UIView::ReportAnimationStarted() {
    ReportAnimationFinished();
    _animation.emplace();
}

void UIView::ReportAnimationFinished() {
    if (_animation) _animation->Set();
    _animation.reset();
}

void UIView::OnDisable() {
    ReportAnimationFinished();
    Disabled.Raise();
}

} // namespace Vantor
