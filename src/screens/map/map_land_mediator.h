#pragma once

#include "game/missions/tutorial_object.h"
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
        FinanceModel& amounts, FinanceProcessor& finance, QEcs::GameContext& game)
        : _views(views),
          _core(core),
          _assets(assets),
          _infos(infos),
          _amounts(amounts),
          _finance(finance),
          _game(game) {}

    // Sets all of it up anew. From then on it follows the wind.
    void Show();
    void Hide();
    Event<> BuyClick;

    void SetFocus(); // on where the player is
    Task<> ScrollToBuildingAsync(int missionIndex, float seconds, CancellationToken token = {});

    // Only the picture of it: the mission stays the same.
    Task<> PlayTravelAnimationAsync(CancellationToken token);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void ShowIslands();
    void ShowPanels();
    void ShowRoadsAndClouds();
    void OfferVoyage();

    Task<> PlayRoadAnimationAsync(CancellationToken token);
    Task<> PlayOpenCloudsAnimAsync();

    MapView& View() const;
    int CurrentIndex() const;
    const MissionDefinition* MissionAt(int index) const; // null beyond both ends
    int LastInSight(int here) const;                     // the farthest island without clouds

    ViewManager& _views;
    const CoreModel& _core;
    AssetProvider& _assets;
    const BuildingInfoFactory& _infos;
    FinanceModel& _amounts;
    FinanceProcessor& _finance;
    QEcs::GameContext& _game;

    std::optional<PurchaseButtonMediator> _buyButton;
    std::vector<Subscription> _subscriptions;
};

} // namespace Client
