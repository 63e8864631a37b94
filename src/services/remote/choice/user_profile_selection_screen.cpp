#include "services/remote/choice/user_profile_selection_screen.h"

#include "ui/locker/screen_locker.h"

namespace Client {

static ScreenLockTag ProfileSelectionTag() { return ScreenLockTag("UserProfileSelectionScreen.Unlock"); }

ScreenStyle UserProfileSelectionScreen::Style() const {
    return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, false);
}

Task<> UserProfileSelectionScreen::ShowAsync() {
    co_await UIWindow::ShowAsync();
    if (_locker.Get()) _locker.Get()->AddUnlocker(ProfileSelectionTag()); // a login holds the lock
}

void UserProfileSelectionScreen::OnShow() {
    View().LocalProfile().SetProfile(Arguments().Local);
    View().RemoteProfile().SetProfile(Arguments().Remote);
    Listen(View().LocalProfile().SelectClick(), [this] { Choose(ProfileSelectionResult::Local); });
    Listen(View().RemoteProfile().SelectClick(), [this] { Choose(ProfileSelectionResult::Remote); });
}

void UserProfileSelectionScreen::OnHide() {
    if (_locker.Get()) _locker.Get()->RemoveUnlocker(ProfileSelectionTag());
}

// It lies over the lock, and a tap that was meant for something else must not cost a save.
void UserProfileSelectionScreen::Choose(ProfileSelectionResult save) {
    if (State() != ScreenState::Visible) return;
    Arguments().Result = save;
    GoBack();
}

} // namespace Client
