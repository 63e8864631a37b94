#pragma once

#include "economy/notices/screen_notice_processor.h"
#include "ui/dialog/system_dialog_screen.h"

namespace Vantor {
class PlayerProfileService;
}

namespace Client {

class NoticeController;

// Tells the player that nothing can be saved any more. It waits until the main screen is free, so as to come neither
// over a window nor amid a lesson.
class SaveWarning : public IInitializable {
public:
    SaveWarning(Container& project, const PlayerProfileService& profile, NoticeController& notices,
        const ScreenManager& screens, const LazyBinding<ScreenLocker>& locker)
        : _project(project), _profile(profile), _notices(notices), _screens(screens), _locker(locker) {}

    void Initialize() override { WatchAsync(_project.Lifetime()).Forget(); }

private:
    Task<> WatchAsync(CancellationToken token);
    bool IsPlayerFree() const;

    Container& _project;
    const PlayerProfileService& _profile;
    NoticeController& _notices;
    const ScreenManager& _screens;
    const LazyBinding<ScreenLocker>& _locker;
};

struct SaveNotice : INotice, SystemDialogArgs {
    SaveNotice();
};
using SaveNoticeProcessor = ScreenNoticeProcessor<SaveNotice, SystemDialogScreen>;

} // namespace Client
