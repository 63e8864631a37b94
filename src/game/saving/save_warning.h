/*
 * Ties a background watch to the notice that it shows: SaveWarning starts the loop, SaveNotice
 * carries the dialog's texts, and the processor alias pairs that notice with the system dialog.
 */
#pragma once

#include "economy/notices/screen_notice_processor.h"
#include "ui/dialog/system_dialog_screen.h"

namespace Vantor {
class PlayerProfileService;
}

namespace Client {

class NoticeController;
class QuietMoment;

// Tells the player that nothing can be saved any more. It waits for a quiet moment.
class SaveWarning : public IInitializable {
public:
    SaveWarning(
        Container& project, const PlayerProfileService& profile, NoticeController& notices, const QuietMoment& quiet)
        : _project(project), _profile(profile), _notices(notices), _quiet(quiet) {}

    // Nobody awaits the loop, so the project's lifetime is what stops it.
    void Initialize() override { WatchAsync(_project.Lifetime()).Forget(); }

private:
    Task<> WatchAsync(CancellationToken token);

    Container& _project;
    const PlayerProfileService& _profile;
    NoticeController& _notices;
    const QuietMoment& _quiet;
};

// Being both notice and dialog arguments, one object serves the controller and the screen.
struct SaveNotice : INotice, SystemDialogArgs {
    SaveNotice();
};
using SaveNoticeProcessor = ScreenNoticeProcessor<SaveNotice, SystemDialogScreen>;

} // namespace Client
