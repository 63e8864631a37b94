/*
 * Flies particles from a place in the scene to the counter of a currency. The awaitable methods
 * launch a flight of their own, wait out its lifetime, destroy it and then call back; the others
 * replay an effect that the root already holds. CanPlayFx stands before them all, and PointOver
 * and CounterOf turn scene and UI positions into points of the effects' root. A new screen or a
 * change in a notice's visibility stops what runs.
 */
#include "scene/effects/scene_fx_controller.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "economy/notices/notice_controller.h"
#include "engine/scene/scene_object.h"
#include "engine/sound/sound_source.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/ui_extensions.h"
#include "game/world/core_model.h"
#include "scene/effects/scene_fx_root.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/visual_components.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <glm/common.hpp>

#include <array>

namespace Client {

using namespace Engine;

// Both handlers ignore their argument, so a notice that closes stops the effects just as one that
// opens.
SceneFxController::SceneFxController(Ref<SceneFxRoot> root, Ref<WorldCamera> worldCamera, Ref<UICamera> uiCamera,
    Ref<IMoneyFxTarget> counters, ScreenManager& screens, NoticeController& notices, const CoreModel& core)
    : _root(root),
      _worldCamera(worldCamera),
      _uiCamera(uiCamera),
      _counters(counters),
      _screens(screens),
      _notices(notices),
      _core(core),
      _screenShown(screens.BeforeScreenShown.Subscribe([this](const UIScreen&) { StopAll(); })),
      _noticeShown(notices.NoticeVisibleChanged.Subscribe([this](bool) { StopAll(); })) {}

void SceneFxController::Dispose() {
    _screenShown = {};
    _noticeShown = {};
    // This comes before _upgradeEffects: an upgrade effect whose wait is cancelled looks at
    // _mission to decide whether it may still call back.
    _mission.Cancel();
    _upgradeEffects.Cancel();
}

bool SceneFxController::CanPlayFx() const {
    // The root and the counters are tested first because callers use both right after. Once
    // Dispose has cancelled _mission, nothing starts any more.
    return _root && _counters && !_mission.IsCancelled() && !_notices.IsNoticeVisible() &&
           !_screens.IsAnyAnimInProgress();
}

Task<> SceneFxController::PlayFxAsync(GameResourceId id, Callback onPlayed, Ref<Transform> start) {
    // If effects can't play now, or the currency has no counter or model, the callback runs at
    // once without a flight.
    if (const auto model = CanPlayFx() && HasCounter(id) ? _root->FxOf(id) : Ref<ParticleAttraction>()) {
        auto& inFlight = _inFlight[id];
        if (inFlight.size() >= MostInFlight) co_return;
        // Without a start the flight begins in the middle; otherwise the camera is the one that
        // belongs to the start's object.
        const Vec3 from =
            start ? _root->PointOver(start->Position(), UIExtensions::CameraOf(start->Object())) : _root->Middle();
        const Ref<ParticleAttraction> flight = _root->Launch(model, from, CounterOf(id));
        inFlight.push_back(flight);
        co_await GameDelay(SceneFxRoot::LifeTime, _mission.Token());
        inFlight.erase(inFlight.begin()); // all take the same time
        if (flight) flight->Destroy();
    }
    if (onPlayed) onPlayed();
}

Task<> SceneFxController::PlayUpgradeFxWithEntityAsync(EntityWeakRef building, Callback onPlayed) {
    const Entity* living = building;
    const std::optional<Vec3> from = living && CanPlayFx() ? PointOver(*living) : std::nullopt;
    if (!from) co_return;
    const Ref<ParticleAttraction> flight = _root->Launch(
        _root->UpgradeFxOf(_core.CurrentSkinDef()->SkinType), *from, CounterOf(GameResourceId::UpgradeCurrency));

    // Taken once, before the wait, because StopAll puts a new source in the member.
    const CancellationToken token = _upgradeEffects.Token();
    try {
        co_await GameDelay(SceneFxRoot::LifeTime, token);
    } catch (const Cancelled&) {
        // If only the effects were stopped, the flight is still cleared away and the callback
        // still runs; the end of the mission skips both.
        if (_mission.IsCancelled()) throw;
    }
    if (flight) flight->Destroy();
    if (onPlayed) onPlayed();
    // Whoever awaits this learns of the cancellation only after the callback.
    token.ThrowIfCancelled();
}

void SceneFxController::PlayIncomeFx(Vec3 point) {
    if (Clock::Time() < _incomePauseEnd || !CanPlayFx() || !_screens.IsOnTop<IMainScreen>()) return;
    const Vec2 seen(_worldCamera->WorldToViewport(point));
    // The viewport runs from 0 to 1, so a point at (1.2, 0.5) is clamped to (1, 0.5), differs and
    // is out of sight.
    if (glm::clamp(seen, 0.f, 1.f) != seen) return;
    // Set only after the test of sight, so that an unseen income doesn't hold back the next
    // visible one.
    _incomePauseEnd = Clock::Time() + IncomePause;

    ParticleAttraction& coins = _root->IncomeFx();
    PlayInPlace(coins, GameResourceId::SoftCurrency, _root->PointOver(point, *_worldCamera));

    // The same note over and over would tire.
    static constexpr std::array pitches{0.75f, 0.89f, 0.67f, 1.f, 0.89f, 0.75f, 0.67f};
    const Ref<SoundSource> chink = GetExistingComponent<SoundSource>(coins.Object());
    // Seven pitches in turn: the eighth income has index 7 % 7 = 0 and sounds at 0.75 again.
    chink->Pitch = pitches[_incomesPlayed++ % pitches.size()];
    chink->Play();
}

void SceneFxController::PlaySoftFx() {
    if (CanPlayFx()) PlayInPlace(GameResourceId::SoftCurrency, _root->Middle());
}

void SceneFxController::PlayUpgradeFx(const Entity& building) {
    if (!CanPlayFx()) return;
    if (const std::optional<Vec3> from = PointOver(building)) PlayInPlace(GameResourceId::UpgradeCurrency, *from);
}

void SceneFxController::PlayInPlace(const GameResourceId& id, Vec3 from) {
    if (const Ref<ParticleAttraction> model = _root->FxOf(id)) PlayInPlace(*model, id, from);
}

void SceneFxController::PlayInPlace(ParticleAttraction& model, const GameResourceId& id, Vec3 from) {
    // The shared effect itself is moved, before it is shown, so a second call takes the same
    // object to the new place.
    model.Tm().SetPosition(from);
    model.Object().SetActive(true);
    model.Play(CounterOf(id));
}

// The last island has no sail to fill.
bool SceneFxController::HasCounter(const GameResourceId& id) const {
    // Only ActivityCurrency depends on the mission, which must have a NextMissionPrice.
    return id != GameResourceId::ActivityCurrency || _core.CurrentMissionDef()->NextMissionPrice;
}

void SceneFxController::StopAll() {
    if (_root) _root->StopAll();
    _upgradeEffects = {};
}

Vec3 SceneFxController::CounterOf(const GameResourceId& id) const {
    return _root->PointOver({_counters->GetTargetPos(id), 0}, *_uiCamera);
}

std::optional<Vec3> SceneFxController::PointOver(const Entity& building) const {
    const auto slot = VisualContext::FirstOrDefaultView<VBuildingSlot>(building);
    // A building without a slot view has no point to start from, and its callers then play
    // nothing.
    if (!slot) return std::nullopt;
    return _root->PointOver(slot->MoneyFxPos(), *_worldCamera);
}

} // namespace Client
