#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "ecs/entities/entity.h"
#include "engine/scene/camera.h"
#include "engine/scene/transform.h"
#include "scene/effects/money_fx_target.h"

#include <map>
#include <optional>

namespace Vantor {
class ParticleAttraction;
class ScreenManager;
} // namespace Vantor

namespace Client {

class CoreModel;
class NoticeController;
class SceneFxRoot;

// Lets currencies fly to their counters. `onPlayed` is called when they have arrived: the moment to count up.
//
//     _fx.PlayFxAsync(GameResourceId::ActivityCurrency, {}, _btUpgrade->Tm()).Forget();
//
// Nothing flies while a notice is shown or a window moves.
class SceneFxController : public IDisposable {
public:
    using Callback = std::function<void()>;
    static constexpr int MostInFlight = 3;   // of one resource
    static constexpr double IncomePause = 2; // seconds; longer than those coins fly

    SceneFxController(Engine::Ref<SceneFxRoot> root, Engine::Ref<Engine::WorldCamera> worldCamera,
        Engine::Ref<Engine::UICamera> uiCamera, Engine::Ref<IMoneyFxTarget> counters, ScreenManager& screens,
        NoticeController& notices, const CoreModel& core);

    bool CanPlayFx() const;

    // From an object of a window or of the island, or else from the middle of the screen. What cannot fly calls back at
    // once. One too many does not call back at all: those in flight will.
    Task<> PlayFxAsync(GameResourceId id, Callback onPlayed = {}, Engine::Ref<Engine::Transform> start = {});

    // Cogs out of a building. If they cannot fly there is no call; a window or a notice cuts them short.
    Task<> PlayUpgradeFxWithEntityAsync(EntityWeakRef building, Callback onPlayed = {});

    // A few coins from a point of the island, as a picture of what has been earned there. Most calls do nothing: those
    // out of view, behind a window, or within the pause after the last coins.
    void PlayIncomeFx(Vec3 point);

    // These two play the model itself.
    void PlaySoftFx();
    void PlayUpgradeFx(const Entity& building);

    void Dispose() override;

private:
    void StopAll();
    bool HasCounter(const GameResourceId& id) const;
    void PlayInPlace(const GameResourceId& id, Vec3 from);
    void PlayInPlace(ParticleAttraction& model, const GameResourceId& id, Vec3 from);
    Vec3 CounterOf(const GameResourceId& id) const;
    std::optional<Vec3> PointOver(const Entity& building) const;

    const Engine::Ref<SceneFxRoot> _root;
    const Engine::Ref<Engine::WorldCamera> _worldCamera;
    const Engine::Ref<Engine::UICamera> _uiCamera;
    const Engine::Ref<IMoneyFxTarget> _counters;
    const ScreenManager& _screens;
    const NoticeController& _notices;
    const CoreModel& _core;

    std::map<GameResourceId, std::vector<Engine::Ref<ParticleAttraction>>> _inFlight;
    double _incomePauseEnd = 0;
    std::size_t _incomesPlayed = 0;
    CancellationSource _mission, _upgradeEffects;
    Subscription _screenShown, _noticeShown;
};

} // namespace Client
