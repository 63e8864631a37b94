#pragma once

#include "activities/wind_adviser.h"
#include "screens/map/map_view.h"
#include "shop/buttons/purchase_button_mediator.h"

namespace Vantor {
class AssetProvider;
class ViewManager;
} // namespace Vantor

namespace Client {

class BuildingInfoFactory;
class CoreModel;
class FinanceModel;
struct MissionDefinition;

// Puts the missions of the location on the map, and plays the voyage there. An index is a mission's position within the
// location, from 0. What the map lacks for one is logged and left out.
class MapLandMediator : public ITutorialObject {
public:
    MapLandMediator(ViewManager& views, const CoreModel& core, AssetProvider& assets, const BuildingInfoFactory& infos,
        const WindAdviser& adviser, FinanceModel& amounts, FinanceProcessor& finance, QEcs::GameContext& game)
        : _views(views),
          _core(core),
          _assets(assets),
          _infos(infos),
          _adviser(adviser),
          _amounts(amounts),
          _finance(finance),
          _game(game) {}

    // Sets all of it up anew. From then on it follows the wind.
    void Show();
    void Hide();
    Event<> BuyClick;
    Event<const StepPlace&> NextStepClick;

    void SetFocus(); // on where the player is
    Task<> ScrollToBuildingAsync(int missionIndex, float seconds, CancellationToken token = {});

    // Only the picture of it: the mission stays the same. A tap anywhere ends it early, with the boat ashore.
    Task<> PlayTravelAnimationAsync(CancellationToken token);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void ShowIslands(int here);
    void ShowJourneysEnd();
    void ShowPanels();
    void ShowRoadsAndClouds(int here);
    void OfferVoyage();
    void ShowWind(MapBuildingInfoViewWidget& panel, float share);

    Task<> PlayVoyageAsync(CancellationToken token);
    Task<> PlayRoadAnimationAsync(CancellationToken token);
    Task<> PlayOpenCloudsAnimAsync();

    MapView& View() const;
    int CurrentIndex() const;
    const MissionDefinition* MissionAt(int index) const; // null beyond both ends
    bool IsJourneyOver() const;                          // the last island's reward comes with the farewell
    int LastInSight(int here) const;                     // the farthest island without clouds

    ViewManager& _views;
    const CoreModel& _core;
    AssetProvider& _assets;
    const BuildingInfoFactory& _infos;
    const WindAdviser& _adviser;
    FinanceModel& _amounts;
    FinanceProcessor& _finance;
    QEcs::GameContext& _game;

    std::optional<PurchaseButtonMediator> _buyButton;
    std::optional<StepPlace> _nextStep; // to a golden sign, or what brings the most wind
    std::vector<Subscription> _subscriptions;
};

} // namespace Client
