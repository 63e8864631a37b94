#pragma once

#include "data/updates/update_actions_controller.h"
#include "economy/notices/notice_controller.h"
#include "framework/flow/loading_screen.h"

namespace Client {

// The notices that wait when a mission starts: those of update actions, and those that the last mission has left. The
// start waits until the player has closed their windows, so the loading screen must not cover them.
class NoticesAtStart : public INoticeQueue {
public:
    NoticesAtStart(NoticeController& notices, LoadingScreen& loadingScreen)
        : _notices(notices), _loadingScreen(loadingScreen) {}

    Task<> DequeueAllAsync() override {
        if (_notices.HasNotices()) _loadingScreen.HideAsync().Forget();
        return _notices.DequeueAllAsync();
    }

private:
    NoticeController& _notices;
    LoadingScreen& _loadingScreen;
};

} // namespace Client
