#pragma once

#include "services/remote/choice/profile_selection_result.h"
#include "services/remote/choice/user_profile_selection_view.h"
#include "ui/screens/ui_window.h"

namespace Client {

struct UserProfileSelectionArgs {
    SelectProfileViewModel Local, Remote;
    std::optional<ProfileSelectionResult> Result = {}; // the answer
};

// Lets the player choose between the save of the device and the remote one. Only a choice closes it.
class UserProfileSelectionScreen : public UIWindow<UserProfileSelectionView, UserProfileSelectionArgs> {
public:
    explicit UserProfileSelectionScreen(const LazyBinding<ScreenLocker>& locker) : _locker(locker) {}
    ScreenStyle Style() const override;

private:
    Task<> ShowAsync() override;
    void OnShow() override;
    void OnHide() override;
    void OnCloseClick() override {}
    void Choose(ProfileSelectionResult save);

    const LazyBinding<ScreenLocker>& _locker;
};

} // namespace Client
