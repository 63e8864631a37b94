#include "data/save/player_profile_service.h"
#include "harness/surroundings/full_disk.h"
#include "harness/tour.h"

using namespace Client;

TEST_P(Tour, FailedSaves) {
    const auto isTold = [this] { return Game.IsShown("SystemDialogView"); };
    Game.Start();
    {
        const FullDisk disk(100);
        Game.RunUntil(isTold);
        Game.Get<PlayerProfileService>().Flush(); // the next one may be on its way already
    }
    Game.Run(0.1); // its failure is logged in the next frame
    Game.TakeErrors();
    Look("not-saved", "SystemDialogView");
}
