/*
 * Plays a view's window and fade animations when it is shown or hidden, and reports their start
 * and end to the view. OnCreate looks up the four named animations once and passes them to
 * PlayAsync with the skip flags. A new play stops the one before, and the count in _plays tells
 * the older coroutine that it has been overtaken.
 */
#include "ui/views/ui_view_animation.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "ui/views/ui_popup_view.h"

using namespace Engine;

namespace Vantor {

void UIViewAnimation::OnCreate() {
    const auto find = UIAnimatorSettings::Find;
    UIView& view = *Object().Find<UIView>();
    _shown = view.OnShown.Subscribe([this, window = find(_show), fade = find(_fadeIn)](UIShowFlags flags) {
        using enum UIShowFlags;
        PlayAsync({window, Enums::Has(flags, SkipWindowAnim)}, {fade, Enums::Has(flags, SkipFadeAnim)}, 1).Forget();
    });
    _hidden = view.OnHidden.Subscribe([this, window = find(_hide), fade = find(_fadeOut)](UIHideFlags flags) {
        using enum UIHideFlags;
        PlayAsync({window, Enums::Has(flags, SkipWindowAnim)}, {fade, Enums::Has(flags, SkipFadeAnim)}, 0).Forget();
    });
    // Out of sight it has its full size again, so that its screen can measure it before the next show.
    _gone = view.AfterHidden.Subscribe([this] { Content()->SetLocalScale(Vec3(1)); });
}

Task<> UIViewAnimation::PlayAsync(Step window, Step fade, float endScale) {
    const int play = ++_plays;
    Stop();
    const Ref<UIView> view = Object().Find<UIView>();
    const Ref<Transform> content = Content(), shade = Fade();

    view->ReportAnimationStarted();
    try {
        std::vector<Task<>> plays;
        const bool moves = window.Animation && !window.IsSkipped;
        // A show starts at 1 - 1 = 0, a hide at 1 - 0 = 1. With no window animation to play, the
        // content has its full size at once.
        content->SetLocalScale(Vec3(moves ? 1 - endScale : 1));
        if (moves) {
            _windowPlay = window.Animation->CreateAnimation(*content);
            plays.push_back(_windowPlay.PlayAsync());
        }
        if (fade.Animation && shade) {
            _fadePlay = fade.Animation->CreateAnimation(*shade);
            // A skipped fade is still created, but finished at once and left out of the wait.
            if (fade.IsSkipped)
                _fadePlay.Finish();
            else
                plays.push_back(_fadePlay.PlayAsync());
        }
        co_await WhenAll(std::move(plays));
    } catch (...) {
        Log::Exception("Animating a view");
    }
    // After the wait a newer play may own the scale and the report, or the view may be gone.
    if (play != _plays || !view) co_return;
    // If the object is already inactive, a hide must not leave scale 0 behind, or the content
    // could not be measured.
    content->SetLocalScale(Vec3(view->Object().IsActiveSelf() ? endScale : 1));
    view->ReportAnimationFinished();
}

void UIViewAnimation::Stop() {
    _windowPlay.Stop();
    _fadePlay.Stop();
}

Ref<Transform> UIPopupViewAnimation::Content() const { return Object().Find<UIPopupView>()->Window(); }

Ref<Transform> UIPopupViewAnimation::Fade() const { return Object().Find<UIPopupView>()->Shade(); }

} // namespace Vantor
