#include "screens/map/map_land_mediator.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "buildings/upgrades/golden_signs.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "game/missions/wind_progress.h"
#include "game/saving/mission_components.h"
#include "game/world/core_model.h"
#include "screens/map/building_info_factory.h"
#include "ui/input/ui_input_extensions.h"
#include "ui/views/view_manager.h"

#include <algorithm>

using namespace Engine;

namespace Client {

// Null beyond both ends.
template <class T> static T ItemOrNull(const std::vector<T>& items, int index) {
    return index >= 0 && index < std::ssize(items) ? items[index] : T();
}

// Setting it up

void MapLandMediator::Show() {
    Hide();
    ShowIslands(CurrentIndex());
    ShowJourneysEnd();
    ShowPanels();
    ShowRoadsAndClouds(CurrentIndex());
    OfferVoyage();
    for (int index = 0; const Ref<MapBuildingView>& building : View().Buildings()) {
        const auto approach = [this, at = index++] { ScrollToBuildingAsync(at, 0.5f, View().Lifetime()).Forget(); };
        _subscriptions.push_back(building->Click().Subscribe(approach));
    }
}

void MapLandMediator::Hide() {
    _subscriptions.clear();
    _buyButton.reset();
}

void MapLandMediator::ShowIslands(int here) {
    using enum MapBuildingState;
    for (int index = -1; const Ref<MapBuildingView>& building : View().Buildings()) {
        const MissionDefinition* mission = MissionAt(++index);
        building->InfoWidget().HidePanel();
        building->SetState(index < here ? Completed : index == here ? Active : Closed);
        building->SetName(index <= here ? LocalizationHelper::GetTranslation(mission->TitleTerm) : "");
        if (mission) building->SetIcon(_assets.GetSprite(mission->IconName));
        if (!mission || index > here + 1)
            building->SetInactiveMaterial();
        else if (index == here + 1)
            building->SetIsEnough(false);
    }
}

void MapLandMediator::ShowJourneysEnd() {
    View().SetSeaClear(IsJourneyOver());
    const Ref<MapBuildingView> last = ItemOrNull(View().Buildings(), CurrentIndex());
    if (last && IsJourneyOver()) last->SetFinished();
}

// For this island, the next one and the secret one after it. On the first there is nothing to compare with yet.
void MapLandMediator::ShowPanels() {
    using enum MapBuildingState;
    const int here = CurrentIndex();
    for (const auto& [index, state] :
        {std::pair(here, IsJourneyOver() ? Completed : Active), {here + 1, Closed}, {here + 2, Inactive}}) {
        const Ref<MapBuildingView> building = ItemOrNull(View().Buildings(), index);
        if (index == 0 || !building || !MissionAt(index)) continue;
        building->InfoWidget().UpdateView(_infos.Create(*MissionAt(index), state, MissionAt(index - 1)));
        building->SetName("");
        _subscriptions.push_back(building->InfoWidget().NextStepClick().Subscribe([this] {
            if (_nextStep) NextStepClick.Raise(*_nextStep);
        }));
    }
    _nextStep.reset();
    if (Entity* machine = IsJourneyOver() ? FindNextGoldenSign(_game) : nullptr)
        _nextStep = {*machine, TutorialObject::BuildingUpgradeIncomeButton};
}

void MapLandMediator::ShowRoadsAndClouds(int here) {
    const int lastInSight = LastInSight(here);
    for (int index = 0; const Ref<MapPathView>& road : View().Roads()) {
        if (index < here) {
            road->SetOpened();
        } else if (index == here) {
            road->SetNextRoad();
            View().Boat().Moor(*road);
        } else {
            road->HideTiles();
        }
        ++index;
    }
    for (int index = 0; const Ref<CloudsAnimationObject>& clouds : View().Clouds())
        clouds->SetCovering(index++ > lastInSight);
}

void MapLandMediator::OfferVoyage() {
    const MissionDefinition& mission = *_core.CurrentMissionDef();
    const Ref<MapBuildingView> next = ItemOrNull(View().Buildings(), CurrentIndex() + 1);
    View().Boat().SetWind(1); // where there is nowhere to go, it sails for the fun of it
    if (!next || !MissionAt(CurrentIndex() + 1) || !mission.NextMissionPrice) return;

    const Ref<PurchaseButtonWidget> button = next->InfoWidget().BuyButton();
    _buyButton.emplace(_finance, button, _game).SetupButton(mission.NextMissionPrice);
    _subscriptions.push_back(button->Click.Subscribe([this] { BuyClick.Raise(); }));
    _subscriptions.push_back(_finance.SubscribeEnoughChanged(mission.NextMissionPrice, [next](bool isEnough) {
        if (next) next->SetIsEnough(isEnough);
    }));
    _subscriptions.push_back(FollowWind(mission, _amounts, [this, next](float share) {
        if (next) ShowWind(next->InfoWidget(), share);
    }));
}

void MapLandMediator::ShowWind(MapBuildingInfoViewWidget& panel, float share) {
    View().Boat().SetWind(share);
    if (share >= 1) {
        panel.SetWind(share, "Window/Map/SailFull");
        return panel.SetNextStep(LocalizationHelper::GetTranslation("Window/Map/StaysBehind"), false);
    }
    const std::optional<WindStep> best = _adviser.FindBest();
    _nextStep = best ? std::optional(best->Place) : std::nullopt;
    panel.SetWind(share, best ? "Window/Map/MostWind" : "Window/Map/WindHint");
    panel.SetNextStep(
        best ? Text::Format("{0} {1}<color=#27913F>+{2}</color>", best->Name, RichTag::Sprite("wind"), best->Wind) : "",
        true);
}

// Scrolling

void MapLandMediator::SetFocus() {
    if (const Ref<MapBuildingView> building = ItemOrNull(View().Buildings(), CurrentIndex()))
        View().ScrollToCenter(*building);
    else
        Log::Error("Cannot find current view for index = {0}", CurrentIndex());
}

Task<> MapLandMediator::ScrollToBuildingAsync(int missionIndex, float seconds, CancellationToken token) {
    if (const Ref<MapBuildingView> building = ItemOrNull(View().Buildings(), missionIndex))
        return View().ScrollToAsync(building, seconds, std::move(token));
    Log::Error("Cannot find active view for index={0}", missionIndex);
    return {};
}

// The voyage

Task<> MapLandMediator::PlayTravelAnimationAsync(CancellationToken token) {
    constexpr float deafSeconds = 1; // to further taps on the button
    CancellationSource picture = CancellationSource::Linked(token, {});
    const Task<> voyage = PlayVoyageAsync(picture.Token());
    co_await RealDelay(deafSeconds, token);
    co_await WaitUntil([&] { return voyage.HasEnded() || UiInputExtensions::IsAnyClickPresent(); }, token);
    if (voyage.HasEnded()) co_return co_await voyage;

    picture.Cancel();
    const int next = CurrentIndex() + 1;
    ShowIslands(next);
    ShowRoadsAndClouds(next);
    co_await ScrollToBuildingAsync(next, 0, token);
}

Task<> MapLandMediator::PlayVoyageAsync(CancellationToken token) {
    Hide();
    const int next = CurrentIndex() + 1;
    co_await ScrollToBuildingAsync(next, 0.75f, token);
    co_await RealDelay(0.3f, token);
    for (const Ref<MapBuildingView>& building : View().Buildings()) building->InfoWidget().HidePanel();
    co_await PlayRoadAnimationAsync(token);

    const int farthest = std::min(next + 2, static_cast<int>(View().Buildings().size()) - 1);
    if (farthest <= next) co_return;
    co_await ScrollToBuildingAsync(farthest, 0.75f, token);
    co_await PlayOpenCloudsAnimAsync();
    token.ThrowIfCancelled();
    co_await ScrollToBuildingAsync(next, 0.5f, token);
}

Task<> MapLandMediator::PlayRoadAnimationAsync(CancellationToken token) {
    const int here = CurrentIndex();
    co_await RealDelay(1, token);
    if (const Ref<MapPathView> road = ItemOrNull(View().Roads(), here))
        co_await WhenAll({road->SetPrevRoadAsync(token), View().Boat().SailAsync(road, token)});
    if (MissionAt(here + 1)) ShowIslands(here + 1);
    co_await RealDelay(0.25f, token);
    if (const Ref<MapPathView> road = ItemOrNull(View().Roads(), here + 1)) {
        View().Boat().Moor(*road);
        co_await road->OpenAsync(token);
    }
    co_await RealDelay(1, token);
}

Task<> MapLandMediator::PlayOpenCloudsAnimAsync() {
    const int from = LastInSight(CurrentIndex()), to = LastInSight(CurrentIndex() + 1);
    std::vector<Task<>> parting;
    for (int index = from + 1; index <= to; ++index)
        if (const auto clouds = ItemOrNull(View().Clouds(), index)) parting.push_back(clouds->PlayAnimation());
    return WhenAll(std::move(parting));
}

// What there is

Ref<Transform> MapLandMediator::GetObject(TutorialObject anchor, std::optional<int> number) const {
    if (anchor == TutorialObject::BuyNewLocationButton) {
        const Ref<MapBuildingView> next = ItemOrNull(View().Buildings(), CurrentIndex() + 1);
        return next ? Ref(next->InfoWidget().BuyButton()->GetButtonTransform()) : Ref<Transform>();
    }
    if (anchor != TutorialObject::MapBuildingView) return {};
    const int index = number.value_or(CurrentIndex());
    if (const Ref<MapBuildingView> building = ItemOrNull(View().Buildings(), index)) return building->Tm();
    Log::Error("Cannot find active view for object Number = {0}", index);
    return {};
}

MapView& MapLandMediator::View() const { return *_views.Find<MapView>(); }

int MapLandMediator::CurrentIndex() const { return _core.CurMissionNumber() - 1; }

const MissionDefinition* MapLandMediator::MissionAt(int index) const {
    return ItemOrNull(_core.CurrentLocationDef()->Missions, index);
}

bool MapLandMediator::IsJourneyOver() const {
    return !MissionAt(CurrentIndex() + 1) && _game.Has<CMissionRewardReceived>();
}

int MapLandMediator::LastInSight(int here) const {
    const MapStepLevel* step = View().GetStepLevel(here);
    if (step && step->CloudStep != 0) return here + step->CloudStep;
    Log::Error("There is no StepLevel after mission with index: {0}", here);
    return here;
}

} // namespace Client
