#pragma once

#include "buildings/managers/managers_controller.h"
#include "economy/notices/notice_processor.h"

namespace Vantor {
class ScreenManager;
}

namespace Client {

class GameResourceService;

// Tells of a manager whom a reward has hired or raised, in the window of rewards.
class ManagerNoticeProcessor : public BaseNoticeProcessor<ManagerNotice> {
public:
    // The first two have the name of the card's colour in them.
    static constexpr auto NewManagerTitleTerm = "Window/Reward/NewManager/{0}/Title";
    static constexpr auto NewManagerDescTerm = "Window/Reward/NewManager/{0}/Description";
    static constexpr auto UpgManagerTitleTerm = "Window/Reward/UpgradeManager/Title";
    static constexpr auto UpgManagerDescTerm = "Window/Reward/UpgradeManager/Description";

    ManagerNoticeProcessor(ScreenManager& screens, const GameResourceService& resources)
        : _screens(screens), _resources(resources) {}

    Task<> NotifyAsync(const ManagerNotice& notice, CancellationToken token) override;

private:
    ScreenManager& _screens;
    const GameResourceService& _resources;
};

} // namespace Client
