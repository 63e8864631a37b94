/*
 * Fills the map view from the missions of the current location and plays the voyage over it. Show
 * lays out the islands first, since that hides the panels and resets the marks which the later
 * steps set, and connects the buy button last. The voyage begins by dropping those connections,
 * then runs its scrolls, the road and the clouds one after another, counted from the current
 * mission.
 */
#include "screens/map/map_land_mediator.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "economy/finance/finance_processor.h"
#include "framework/assets/asset_provider.h"
#include "game/missions/wind_progress.h"
#include "game/world/core_model.h"
#include "screens/map/building_info_factory.h"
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
    // Without this, showing the map twice would leave two subscriptions to the button, and one
    // press would raise BuyClick twice.
    Hide();
    ShowIslands();
    ShowPanels();
    ShowRoadsAndClouds();
    OfferVoyage();
}

void MapLandMediator::Hide() {
    _subscriptions.clear();
    _buyButton.reset();
}

void MapLandMediator::ShowIslands() {
    using enum MapBuildingState;
    const int here = CurrentIndex();
    for (int index = -1; const Ref<MapBuildingView>& building : View().Buildings()) {
        const MissionDefinition* mission = MissionAt(++index);
        building->InfoWidget().HidePanel();
        // With here = 2, islands 0 and 1 are completed, 2 is active and the rest are closed. The
        // material set below tells the next one from those farther off.
        building->SetState(index < here ? Completed : index == here ? Active : Closed);
        if (mission) building->SetIcon(_assets.GetSprite(mission->IconName));
        // A place without a mission becomes a mere shape too, even if it is the next one.
        if (!mission || index > here + 1)
            building->SetInactiveMaterial();
        else if (index == here + 1)
            building->SetIsEnough(false);
    }
}

// For this island, the next one and the secret one after it. On the first there is nothing to compare with yet.
void MapLandMediator::ShowPanels() {
    using enum MapBuildingState;
    const int here = CurrentIndex();
    // On the first island only the panels of 1 and 2 are filled. Near the end, indices without an
    // island or a mission are passed over, and their panels stay hidden.
    for (const auto& [index, state] : {std::pair(here, Active), {here + 1, Closed}, {here + 2, Inactive}}) {
        const Ref<MapBuildingView> building = ItemOrNull(View().Buildings(), index);
        if (index == 0 || !building || !MissionAt(index)) continue;
        building->InfoWidget().UpdateView(_infos.Create(*MissionAt(index), state, MissionAt(index - 1)));
    }
}

void MapLandMediator::ShowRoadsAndClouds() {
    // With here = 2 and a step of 5, the last in sight is 7: clouds 0 to 7 are off, and those from
    // 8 on cover their islands.
    const int here = CurrentIndex(), lastInSight = LastInSight(here);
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
    // A voyage needs a place on the map, a mission and a price. If one is missing, no button is
    // set up and the full wind stays.
    if (!next || !MissionAt(CurrentIndex() + 1) || !mission.NextMissionPrice) return;

    const Ref<PurchaseButtonWidget> button = next->InfoWidget().BuyButton();
    _buyButton.emplace(_finance, button, _game).SetupButton(mission.NextMissionPrice);
    _subscriptions.push_back(button->Click.Subscribe([this] { BuyClick.Raise(); }));
    _subscriptions.push_back(_finance.SubscribeEnoughChanged(mission.NextMissionPrice, [next](bool isEnough) {
        if (next) next->SetIsEnough(isEnough);
    }));
    _subscriptions.push_back(FollowWind(mission, _amounts, [this](float share) { View().Boat().SetWind(share); }));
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
    // A missing island is logged but does not throw, so a voyage goes on without that scroll.
    Log::Error("Cannot find active view for index={0}", missionIndex);
    return {};
}

// The voyage

Task<> MapLandMediator::PlayTravelAnimationAsync(CancellationToken token) {
    Hide();
    const int next = CurrentIndex() + 1;
    co_await ScrollToBuildingAsync(next, 0.75f, token);
    co_await RealDelay(0.3f, token);
    // The panels stay up during the first scroll and the pause, and go before the boat moves.
    for (const Ref<MapBuildingView>& building : View().Buildings()) building->InfoWidget().HidePanel();
    co_await PlayRoadAnimationAsync(token);

    // With next = 3 and ten islands this is 5. With only four it is 3, and the voyage ends here,
    // with no clouds parted.
    const int farthest = std::min(next + 2, static_cast<int>(View().Buildings().size()) - 1);
    if (farthest <= next) co_return;
    co_await ScrollToBuildingAsync(farthest, 0.75f, token);
    co_await PlayOpenCloudsAnimAsync();
    // The clouds are not given the token, so a voyage cancelled while they part is stopped here,
    // before the scroll back.
    token.ThrowIfCancelled();
    co_await ScrollToBuildingAsync(next, 0.5f, token);
}

Task<> MapLandMediator::PlayRoadAnimationAsync(CancellationToken token) {
    const int here = CurrentIndex();
    co_await RealDelay(1, token);
    // Both tweens last road->Seconds() and start together, so the tiles turn blue as the boat
    // passes.
    if (const Ref<MapPathView> road = ItemOrNull(View().Roads(), here))
        co_await WhenAll({road->SetPrevRoadAsync(token), View().Boat().SailAsync(road, token)});
    co_await RealDelay(0.25f, token);
    // After the last road there is none to moor at, so the boat stays where it landed.
    if (const Ref<MapPathView> road = ItemOrNull(View().Roads(), here + 1)) {
        View().Boat().Moor(*road);
        co_await road->OpenAsync(token);
    }
    co_await RealDelay(1, token);
}

Task<> MapLandMediator::PlayOpenCloudsAnimAsync() {
    // Only clouds that come into sight by moving one island on are parted: with a step of 5 at
    // both, going from 2 to 3 gives 7 and 8, so just cloud 8. If the step shrinks there may be
    // none.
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
    // An anchor of another kind gives an empty result without a log entry; only a missing island
    // counts as an error.
    if (anchor != TutorialObject::MapBuildingView) return {};
    const int index = number.value_or(CurrentIndex());
    if (const Ref<MapBuildingView> building = ItemOrNull(View().Buildings(), index)) return building->Tm();
    Log::Error("Cannot find active view for object Number = {0}", index);
    return {};
}

MapView& MapLandMediator::View() const { return *_views.Find<MapView>(); }

// Mission numbers count from 1 and indices from 0, so mission 3 has index 2.
int MapLandMediator::CurrentIndex() const { return _core.CurMissionNumber() - 1; }

const MissionDefinition* MapLandMediator::MissionAt(int index) const {
    return ItemOrNull(_core.CurrentLocationDef()->Missions, index);
}

int MapLandMediator::LastInSight(int here) const {
    const MapStepLevel* step = View().GetStepLevel(here);
    // A step of 0 is treated like a missing one: the view then ends at the current island, and
    // clouds cover all that follow.
    if (step && step->CloudStep != 0) return here + step->CloudStep;
    Log::Error("There is no StepLevel after mission with index: {0}", here);
    return here;
}

} // namespace Client
