/*
 * Runs three guide actions in the game and checks what each leaves behind: a tag that is not set,
 * the camera at a building, and a wait broken off.
 */
#include "base/tasks/waits.h"
#include "buildings/model/building_components.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "guides/dormant/spare_actions.h"
#include "guides/guided_game.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"

using namespace Client;

using SpareActions = GuidedGame;

TEST_F(SpareActions, DoWhatTheySay) {
    Do<EnableGameTagAction>(GameTags::StartCameraPosition, false);
    EXPECT_FALSE(Game.Get<GameTagsModel>().Has(GameTags::StartCameraPosition));

    Game.Get<CameraBounds>().SetSlack(100);
    const Task<> flight = Begin<FocusOnBuildingAction>(Game.Slot("Shredder_01").GetValue<CBuildingIndex>());
    // Checked while the flight is still under way, before RunUntil brings it to its end.
    EXPECT_TRUE(IsLocked());
    Game.RunUntil(flight);
    EXPECT_LT(Game.Get<CameraMove>().GetDistanceToTarget(ByName::One("Shredder_01").Tm().Position()), 0.2f);

    const Task<> endless = Begin<RunAction>([](CancellationToken token) { return GameDelay(1000, token); });
    // The delay is far from over, so it is the cancelled token that ends the task.
    Wanted.Cancel();
    EXPECT_THROW(Game.RunUntil(endless), Cancelled);
}
