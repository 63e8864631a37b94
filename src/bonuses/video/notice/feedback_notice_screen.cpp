/*
 * Hands the parts of a notice to the view when the window is shown, then waits for the continue
 * button or for another session to close it.
 */
#include "bonuses/video/notice/feedback_notice_screen.h"

#include "game/missions/play_session.h"

namespace Client {

void VideoBonusFeedbackNoticeScreen::OnShow() {
    const VideoBonusFeedbackNotice& notice = Arguments();
    View().SetGlowView(notice.GlowImageModel);
    View().SetHeader(notice.HeaderText, notice.GoldenHeader);
    View().SetBottomText(notice.AdditionalTextFirst);
    View().SetBottomTextWithImage(notice.AdditionalTextWithoutImage, notice.ImageForAdditionalText);

    Listen(View().ContinueClick(), [this] { GoBack(); });
    // The first session leaves the notice open; only a later one hides it.
    Listen(_session.Started, [this](bool isFirst) {
        if (!isFirst) Screens().HideAsync(*this, true).Forget();
    });
}

} // namespace Client
