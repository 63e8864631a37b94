/*
 * Picks which of two saves is played. SelectProfileAsync first lets AutoSelectProfile go through
 * its rules; a decision is returned at once, and an empty one opens a window for the player. The
 * question about logging in goes through the same AskAsync. A window writes its answer into an
 * arguments object that the caller holds as well, so it can be read once the wait is over.
 */
#include "services/remote/choice/profile_version_selector.h"

#include "base/log.h"
#include "data/save/profile_storage.h"
#include "economy/finance/resources/game_resource_id.h"
#include "framework/text/localization_helper.h"
#include "services/remote/choice/save_progress.h"
#include "services/remote/choice/user_profile_remote_confirm_screen.h"
#include "services/remote/choice/user_profile_selection_screen.h"

namespace Client {

namespace {

// Greater where the remote save has more.
template <class T> std::strong_ordering CompareSaves(std::string_view measure, const T& local, const T& remote) {
    // The sign is for the log alone. It agrees with the returned order: local 3 and remote 5 log 1
    // and return greater.
    const int sign = (remote > local) - (remote < local);
    Log::Info("[Network] SELECTOR {0} local/remote={1}/{2} -> {3}", measure, local, remote, sign);
    return remote <=> local;
}

} // namespace

// The window goes when nobody waits for the answer any more.
template <class Screen>
Task<> ProfileVersionSelector::AskAsync(std::shared_ptr<typename Screen::Args> args, CancellationToken token) {
    try {
        co_await _screens.ShowAndWaitAsync<Screen>(args, token);
    } catch (const Cancelled&) {
        // The window may have left the stack already, so that is asked first. Hiding is not
        // awaited, since C++ does not allow co_await inside a catch block.
        if (_screens.IsInStack<Screen>()) _screens.HideAsync<Screen>(true).Forget();
        // Passed on so that the callers do not go on to read an answer nobody gave.
        throw;
    }
}

Task<ProfileSelectionResult> ProfileVersionSelector::SelectProfileAsync(
    Save local, Save remote, bool forceProfileSelect, CancellationToken token) {
    // The added flag turns Remote from 1 into 5 and Local from 2 into 6, so a caller has to test
    // for the flag it wants and not compare for equality.
    if (const auto decision = AutoSelectProfile(local, remote, forceProfileSelect))
        co_return Enums::With(*decision, ProfileSelectionResult::AutoResolved, true);

    const auto choice =
        std::make_shared<UserProfileSelectionArgs>(UserProfileSelectionArgs{ToViewModel(*local), ToViewModel(*remote)});
    co_await AskAsync<UserProfileSelectionScreen>(choice, token);
    const ProfileSelectionResult result = choice->Result.value_or(ProfileSelectionResult::Local);
    Log::Info("[Network] SELECTOR user selected: {0}", Enums::Name(result));
    co_return result;
}

Task<bool> ProfileVersionSelector::AskUserForRemoteLoginAsync(CancellationToken token) {
    const auto answer = std::make_shared<UserProfileRemoteConfirmArgs>();
    co_await AskAsync<UserProfileRemoteConfirmScreen>(answer, token);
    co_return answer->WantsLogin;
}

// The first rule that holds decides, and an empty result means the player must be asked. The
// checks for null come first because the later rules read both saves. With neither save present
// the answer is Remote.
std::optional<ProfileSelectionResult> ProfileVersionSelector::AutoSelectProfile(
    const Save& local, const Save& remote, bool isForced) const {
    using enum ProfileSelectionResult;
    const auto decide = [](std::optional<ProfileSelectionResult> decision, std::string_view reason) {
        Log::Info("[Network] SELECTOR {0} ({1})", reason, decision ? "use " + Enums::Name(*decision) : "Show dialog");
        return decision;
    };
    if (!local) return decide(Remote, "no local profile found");
    if (!remote) return decide(Local, "no remote profile found");
    if (isForced) return decide({}, "forceProfileSelect=true");

    // Called for its log line; the order it returns is not used.
    CompareSaves("Time", DateTime(local->Time).ToLocal(), DateTime(remote->Time).ToLocal());
    const std::strong_ordering progress = CompareProgress(*local, *remote);
    if (progress == 0) return decide(Local, "progress same");
    if (progress < 0) return decide(Local, "local by default");
    // Remote is further at this point. If it stands at mission 6 saved at 11:00 and local at
    // mission 4 saved at 12:00, the rules disagree and the player is asked.
    if (remote->Time > local->Time) return decide(Remote, "remote better"); // in UTC: local clocks go back in autumn
    return decide({}, "cannot select");
}

// Quests count only between equal missions: mission 5 with no quests done is ahead of mission 4
// with nine.
std::strong_ordering ProfileVersionSelector::CompareProgress(
    const ProfileStorage& local, const ProfileStorage& remote) const {
    const std::strong_ordering missions =
        CompareSaves("Mission", GetCampaignMissionNumber(local, _configs), GetCampaignMissionNumber(remote, _configs));
    if (missions != 0) return missions;
    return CompareSaves("Quests", GetCampaignQuestCount(local, _configs), GetCampaignQuestCount(remote, _configs));
}

SelectProfileViewModel ProfileVersionSelector::ToViewModel(const ProfileStorage& save) const {
    return {.UpgradeCount = GetResource(save, _configs, GameResourceId::UpgradeCurrency),
        .HardCount = GetResource(save, _configs, GameResourceId::HardCurrency),
        .LoginTimeLocal = DateTime(save.Time).ToLocal(),
        .Lvl = LocalizationHelper::GetTranslation(
            "Window/MainWindow/ButtomPanel/Lock", GetCampaignMissionNumber(save, _configs))};
}

} // namespace Client
