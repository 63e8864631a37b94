/*
 * Times frames of the first island at work, once left alone and once while an upgrade button is
 * held down. StartWorks brings both to the same state, with drawing stopped, so what sets them
 * apart is the open screen, the held button and the levels it buys.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_queries.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "compare.h"
#include "economy/finance/finance_model.h"
#include "framework/helpers/math_extensions.h"
#include "running_game.h"
#include "screens/upgrades/building/building_upgrade_screen.h"

#include <benchmark/benchmark.h>

using namespace Client;
using namespace Engine;

namespace {

constexpr int FirstLevel = 25, LastLevel = 49; // between two leaps, where nothing ends a hold

// The first island at work, with all its plots and traps bought.
Entity& StartWorks(RunningGame& game) {
    game.Start();
    game.StopDrawing();
    auto& works = Service<GameContext>();
    auto& upgrades = Service<BuildingUpgradeProcessor>();
    Service<FinanceModel>().Set(GameResourceId::SoftCurrency, ToBigInteger(1e15));
    for (Entity& building : works.AllOf<CBuilding>()) {
        // A building is opened before its children are bought. The loop ends only when
        // GetChildToBuy finds nothing more.
        upgrades.OpenBuilding(building);
        while (GetChildToBuy(ChildType::GPoint, building)) upgrades.PurchaseCheapestChild(ChildType::GPoint, building);
    }
    GetManager(works, DbEntityId("Wren"))->Set<CManagerLevel>(3);
    Entity& shredder = *GetSlot(works, DbEntityId("Shredder_01"));
    shredder.Set<CLevelIncome>(FirstLevel);
    // Plays 40 * 60 = 2400 untimed frames, so that the works are moving when the measuring begins.
    game.Play(40);
    return shredder;
}

void FrameWithoutWindow(benchmark::State& state) {
    RunningGame game;
    StartWorks(game);
    for (auto _ : state) game.StepUnseen();
}

// Again and again, the one press that buys all those levels.
void FrameWithHeldButton(benchmark::State& state) {
    RunningGame game;
    Entity& shredder = StartWorks(game);
    Service<ScreenManager>().ShowAsync<BuildingUpgradeScreen>({shredder}).Forget();
    // ShowAsync is not awaited, so these 60 frames give the screen time to open before its button
    // is looked up.
    game.Play(1);
    const auto button = Service<BuildingUpgradeScreen>()
                            .GetObject(TutorialObject::BuildingUpgradeIncomeButton, {})
                            ->Object()
                            .Find<HolderButtonSingle>();
    // No release follows, so the press lasts through all the timed frames.
    button->OnPointerDown({});
    for (auto _ : state) {
        game.StepUnseen();
        // Sets the level back from 49 to 25, so the hold has levels left to buy however many
        // frames are run. The comparison also catches a frame that buys past 49.
        if (shredder.GetValue<CLevelIncome>() >= LastLevel) shredder.Set<CLevelIncome>(FirstLevel);
    }
    // A button that can no longer be pressed would mean that some frames were timed without the
    // hold, so the result is rejected.
    if (!button->Interactable()) state.SkipWithError("The button has stopped");
}

} // namespace

void RegisterUpgradeBenchmarks() {
    Compare("Frame with an upgrade button held", 2, FrameWithHeldButton, FrameWithoutWindow);
}
