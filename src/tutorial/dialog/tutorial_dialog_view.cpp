/*
 * Takes a picture of the screen before the dialog shows, slides the two cut bars in afterwards,
 * and slides them out again before it hides. Both moves share one method and differ only in the
 * target height.
 */
#include "tutorial/dialog/tutorial_dialog_view.h"

#include "base/tasks/waits.h"
#include "engine/motion/tween.h"

namespace Client {

Task<> TutorialDialogView::BeforeShowAsync(UIShowFlags) {
    _uiBlurTexture->CaptureScreen();
    return Frames(2, Lifetime()); // taking the picture makes a long frame, which the animation would skip
}

Task<> TutorialDialogView::AfterShowAsync(UIShowFlags flags) {
    return MoveBarsAsync(_cutHeight, Enums::Has(flags, UIShowFlags::Instant));
}

Task<> TutorialDialogView::BeforeHideAsync(UIHideFlags flags) {
    return MoveBarsAsync(0, Enums::Has(flags, UIHideFlags::Instant));
}

Task<> TutorialDialogView::MoveBarsAsync(float height, bool isInstant) {
    for (const Engine::Ref<Engine::RectTransform>& bar : {_topCut, _bottomCut}) {
        const Vec2 size(bar->Size().x, height);
        // A tween left from the opposite move would go on changing the size, so it has to end
        // first.
        Engine::Tweens::KillTarget(*bar);
        if (isInstant)
            bar->SetSize(size);
        else
            Engine::Tweens::Resize(*bar, size, _cutAnimTime).Ease(Engine::Ease::InCubic).RealTime();
    }
    return isInstant ? Task<>() : RealDelay(_cutAnimTime, Lifetime());
}

} // namespace Client
