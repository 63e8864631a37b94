#pragma once

#include "economy/notices/notice_processor.h"
#include "ui/screens/screen_manager.h"

namespace Client {

// Presents a notice by showing the screen that takes it as its arguments.
template <class TNotice, class TScreen> class ScreenNoticeProcessor : public BaseNoticeProcessor<TNotice> {
public:
    explicit ScreenNoticeProcessor(ScreenManager& screens) : _screens(screens) {}

    Task<> NotifyAsync(const TNotice& notice, CancellationToken token) override {
        return _screens.ShowAndWaitAsync<TScreen>(notice, token);
    }

private:
    ScreenManager& _screens;
};

} // namespace Client
