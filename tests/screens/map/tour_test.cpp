/*
 * Plays the map from the first island to the third and takes pictures on the way, once for each
 * parameter of the Tour fixture. Currency is given before each voyage, and each voyage must end in
 * land() before the next step, because the main screen can't be used until then.
 */
#include "game/world/core_model.h"
#include "harness/tour.h"
#include "screens/map/map_land_mediator.h"

using namespace Client;

TEST_P(Tour, Map) {
    const auto picture = [this](const std::string& name, double seconds) {
        Game.Run(seconds);
        Game.Picture(name + "-" + GetParam().Name());
    };
    const auto land = [this](int number) {
        Game.RunUntil([&] { return Game.CanTouch("OpenChestView/../_btBegin"); });
        Tap("OpenChestView/../_btBegin");
        // The condition has a side effect: it taps Continue whenever the button can be touched,
        // however many times the chest asks for it. The wait ends only when the mission number has
        // changed and the settings button takes touches again.
        Game.RunUntil([&] {
            if (Game.IsShown("OpenChestView/../_btContinue") && Game.CanTouch("OpenChestView/../_btContinue"))
                Game.Tap("OpenChestView/../_btContinue");
            return Game.Get<CoreModel>().CurMissionNumber() == number && Game.IsShown("_btSettings") &&
                   Game.CanTouch("_btSettings");
        });
    };

    Game.Start();
    Give(GameResourceId::ActivityCurrency, 500);
    Tap("MainView/../Map/Button");
    Look("map", "MapView");
    Game.Get<MapLandMediator>().ScrollToBuildingAsync(2, 0).Forget();
    Look("map-uncharted", "MapView");
    Tap("MapView/../Close");

    Give(GameResourceId::ActivityCurrency, 5000);
    Game.Run(1);
    Look("map-calls", "MainView");
    Tap("MainView/../_mapButton");
    Look("map-full-sail", "MapView");
    Tap("Island 2/../Buy/_btBuy");
    // The seconds add up: the pictures are taken about 3.2, 5.8 and 8.3 seconds into the voyage.
    picture("voyage-sailing", 3.2);
    picture("voyage-landed", 2.6);
    picture("voyage-clouds", 2.5);
    land(2);

    Give(GameResourceId::ActivityCurrency, 5000);
    Tap("MainView/../Map/Button");
    Look("map-second", "MapView");
    Tap("Island 3/../Buy/_btBuy");
    land(3);

    Tap("MainView/../Map/Button");
    Look("map-last", "MapView");
}
