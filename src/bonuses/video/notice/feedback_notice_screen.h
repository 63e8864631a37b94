#pragma once

#include "bonuses/video/notice/feedback_notice.h"
#include "bonuses/video/notice/feedback_notice_view.h"
#include "economy/notices/screen_notice_processor.h"
#include "ui/screens/ui_window.h"

namespace Client {

class PlaySession;

// Shows what a video bonus has brought. It is not kept for a player who comes back after a while.
class VideoBonusFeedbackNoticeScreen : public UIWindow<VideoBonusFeedbackNoticeView, VideoBonusFeedbackNotice> {
public:
    explicit VideoBonusFeedbackNoticeScreen(PlaySession& session) : _session(session) {}

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, false);
    }

private:
    void OnShow() override;

    PlaySession& _session;
};

using VideoBonusFeedbackNoticeProcessor =
    ScreenNoticeProcessor<VideoBonusFeedbackNotice, VideoBonusFeedbackNoticeScreen>;

} // namespace Client
