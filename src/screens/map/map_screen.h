#pragma once

#include "game/missions/mission_map.h"
#include "game/missions/tutorial_object.h"
#include "screens/map/map_view.h"
#include "ui/locker/screen_lock.h"
#include "ui/screens/ui_window.h"

namespace QEcs {
class EcsRunner;
} // namespace QEcs
namespace Vantor {
class GameTagsModel;
}

namespace Client {

class CoreModel;
class IMissionQuests;
class MapLandMediator;
class MissionChangeController;
class MissionRewardController;
class OrderPayment;

struct MapArgs {
    bool AnimateSwitchLevel = false;       // it plays the voyage as it comes in, and stays locked until it is hidden
    std::optional<int> BuildingIndex = {}; // the mission that it scrolls to, within the location and from 0
};

// The map of the islands, and the way to the next one: a press plays the voyage, gives the mission's reward and changes
// the mission. The wind for that is never spent.
class MapScreen : public UIWindow<MapView, MapArgs>, public IMissionMap, public ITutorialObject {
public:
    MapScreen(Container& mission, QEcs::EcsRunner& runner, MapLandMediator& lands, ScreenLocker& locker,
        const CoreModel& core, GameTagsModel& tags, OrderPayment& orders, IMissionQuests& quests,
        MissionRewardController& reward, MissionChangeController& change)
        : _lifetime(mission.Lifetime()),
          _runner(runner),
          _lands(lands),
          _locker(locker),
          _core(core),
          _tags(tags),
          _orders(orders),
          _quests(quests),
          _reward(reward),
          _change(change) {}

    Task<> PrewarmAsync(CancellationToken token) override;
    Task<> ShowLevelSwitchAsync() override;

    ScreenStyle Style() const override;
    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    Task<> ShowAsync() override;
    Task<> HideAsync() override;
    void OnShow() override;

    Task<> BuyLocationAsync(CancellationToken token);
    Task<> TakeLeaveAsync();
    void SetUnderWay(bool isUnderWay);

    const CancellationToken _lifetime;
    QEcs::EcsRunner& _runner;
    MapLandMediator& _lands;
    ScreenLocker& _locker;
    const CoreModel& _core;
    GameTagsModel& _tags;
    OrderPayment& _orders;
    IMissionQuests& _quests;
    MissionRewardController& _reward;
    MissionChangeController& _change;

    std::optional<ScreenLock> _voyage; // from the press until it is hidden
    bool _isPrewarming = false;
};

} // namespace Client
