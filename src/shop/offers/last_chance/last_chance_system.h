#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "base/time/interval.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace QEcs {
class SystemContext;
}
namespace Vantor {
class GameTagsModel;
class IDbContext;
class ScreenManager;
} // namespace Vantor

namespace Client {

class BankItemController;
class CoreModel;
class FinanceModel;
class LastChanceTimerController;
class PlaySession;
class QuietMoment;
struct BankItemDefinition;

// Opens offers that the player has not asked for, while nothing else lies over the main screen: each one once when its
// time is over, and one that still runs as a reminder, at the start of a play session and after the last building.
class LastChanceSystem : public System {
public:
    static constexpr auto NotificationInFacePlace = "Notification in face"; // for the reports

    LastChanceSystem(GameContext& game, SystemContext& system, const LastChanceTimerController& timer,
        const BankItemController& bank, const FinanceModel& finance, ScreenManager& screens, const QuietMoment& quiet,
        const GameTagsModel& tags, PlaySession& session, const CoreModel& core, const IDbContext& configs);

    void Initialize() override;
    void Execute() override;
    void TearDown() override;

private:
    // Filling the lists
    void KeepFlagsOfThisMission();
    void InitLastChanceList();
    void InitNotifyList(bool afterAllBuildings);
    Task<> RemindAfterAllBuildingsAsync(CancellationToken token);

    // Showing them
    bool IsGoodMoment() const;
    Task<> ProcessAsync(CancellationToken token);
    Task<> ShowOfferDescriptionAsync(const BankItemDefinition* item, CancellationToken token);
    bool WasBought(const BankItemDefinition* item) const;

    GameContext& _game;
    SystemContext& _system;
    const LastChanceTimerController& _timer;
    const BankItemController& _bank;
    const FinanceModel& _finance;
    ScreenManager& _screens;
    const QuietMoment& _quiet;
    const GameTagsModel& _tags;
    PlaySession& _session;
    const CoreModel& _core;
    const float _timeoutAfterAllBuildings;
    Group& _openedBuildings;

    std::vector<Subscription> _listening;
    CancellationSource _running;
    Task<> _showing;
    bool _isPaused = false;
    Interval _check{0.1};
};

} // namespace Client
