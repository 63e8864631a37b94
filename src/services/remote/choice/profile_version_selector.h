#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "services/remote/choice/profile_selection_result.h"

#include <memory>

namespace Vantor {
class IDbContext;
struct ProfileStorage;
class ScreenManager;
} // namespace Vantor

namespace Client {

struct SelectProfileViewModel;

// Decides between the save of the device and the remote one. The device's stays unless the remote one is further in
// the campaign; that wins if it is newer too, and else the player is asked.
class ProfileVersionSelector {
public:
    using Save = std::shared_ptr<const ProfileStorage>; // null: there is none

    ProfileVersionSelector(ScreenManager& screens, const IDbContext& configs) : _screens(screens), _configs(configs) {}

    // When forced, it asks whenever there are two. A window that is closed without a choice gives Local.
    Task<ProfileSelectionResult> SelectProfileAsync(
        Save local, Save remote, bool forceProfileSelect, CancellationToken token);

    // Whether the player wants to log in for remote save.
    Task<bool> AskUserForRemoteLoginAsync(CancellationToken token);

private:
    std::optional<ProfileSelectionResult> AutoSelectProfile(const Save& local, const Save& remote, bool isForced) const;
    std::strong_ordering CompareProgress(const ProfileStorage& local, const ProfileStorage& remote) const;
    SelectProfileViewModel ToViewModel(const ProfileStorage& save) const;
    template <class Screen> Task<> AskAsync(std::shared_ptr<typename Screen::Args> args, CancellationToken token);

    ScreenManager& _screens;
    const IDbContext& _configs;
};

} // namespace Client
