/*
 * Keeps the progress bars of buildings, skiffs and traps up to date in two ways. Labels and bonus
 * marks are written only when income, a bonus or a view changes, while the fill is set in every
 * frame by small systems that share one loop and differ in their group and in how they fill a bar.
 */
#include "scene/views/production/progress_systems.h"

#include "base/log.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "scene/views/production/progress_view.h"
#include "scene/views/visual_components.h"

namespace Client {

// The bar marks one bonus at a time. With both components on the building, speed wins and double
// income is not shown until the speed bonus is gone.
static std::optional<BonusType> BonusOnBar(const Entity& building) {
    if (building.Has<CProductionDurationDecrease>()) return BonusType::ProductionSpeed;
    if (building.Has<CDoubleProductionIncreaseTotal>()) return BonusType::DoubleIncome;
    return std::nullopt;
}

static void LabelBar(const Entity& building) {
    const MissionSlotDefinition* slot = GetBuildingSlotDef(building);
    // A building without a slot definition, or one whose product is not set, gets an empty icon
    // text but still its income and bonus.
    const ProductionResourceDefinition* good = slot ? slot->Building()->ProdOutResource : nullptr;
    for (const auto& bar : VisualContext::EnumerateViewsFor<VProgressView>(building)) {
        if (!bar) continue;
        bar->SetIcon(good ? " <indent=0>" + RichTag::Sprite(good->DefaultIconTerm) : "");
        bar->SetIncome(ScientificNotation::ToShortString(building.GetValue<CIncomePerIteration>()));
        bar->SetBonusImage(BonusOnBar(building));
    }
}

UpdateProductionProgressBarsVisualSystem::UpdateProductionProgressBarsVisualSystem(
    GameContext& game, VisualContext& visuals)
    : _buildings(game.AllOf<CIncomePerIteration>()),
      _faster(game.AllOf<CProductionDurationDecrease>()),
      _doubled(game.AllOf<CDoubleProductionIncreaseTotal>()),
      _views(visuals.AllOf<VProgressView>()) {}

void UpdateProductionProgressBarsVisualSystem::Subscribe() {
    OnAdded(_buildings, LabelBar);
    // Removal counts as well: the label is worked out again, so the mark goes out or gives way to
    // the other bonus.
    OnAddedOrRemoved(_faster, LabelBar);
    OnAddedOrRemoved(_doubled, LabelBar);
    // A bar that appears later has missed the earlier events, so all buildings are labelled again.
    OnAdded(_views, [this] { Initialize(); });
}

void UpdateProductionProgressBarsVisualSystem::Initialize() {
    for (const Entity& building : _buildings) LabelBar(building);
}

void ProgressVisualSystem::Execute() {
    for (Entity& owner : _owners) {
        // The try stands inside the loop, so an exception costs one owner its update and not the
        // rest of the group.
        try {
            if (const auto bar = VisualContext::FirstOrDefaultView<VProgressView>(owner)) Fill(*bar, owner);
        } catch (...) {
            // An owner in this list is still tried in each frame; only the message is held back,
            // which would otherwise come once per frame.
            if (_logged.Contains(owner)) continue;
            _logged.Add(owner);
            Log::Exception("Filling the bar of " + ToText(owner));
        }
    }
}

BuildingProdProgressVisualSystem::BuildingProdProgressVisualSystem(GameContext& game)
    : ProgressVisualSystem(game.AllOf<CBuildingProdType, CProductionState, COpened>()) {}

void BuildingProdProgressVisualSystem::Fill(ProgressViewEcsComponent& bar, const Entity& building) const {
    bar.ShowProgressBar(true);
    switch (building.GetValue<CProductionState>()) { // one that is unknown is logged where the phases are told
    case ProductionState::Idle:
    // Loading comes before the cycle, so the bar is still empty then.
    case ProductionState::Precycle: bar.SetProgress(ProgressViewState::Empty); break;
    case ProductionState::Cycle: bar.SetProgress(building.Get<CTimer>()); break;
    case ProductionState::PostCycle: bar.SetProgress(ProgressViewState::Full); break;
    }
}

// The timer is read only while the work goes on. Otherwise the bar is hidden and keeps its last
// fill, which the next timer replaces.
static void ShowTimerWhile(bool isAtWork, ProgressViewEcsComponent& bar, const Entity& child) {
    bar.ShowProgressBar(isAtWork);
    if (isAtWork) bar.SetProgress(child.Get<CTimer>());
}

GathererProgressVisualSystem::GathererProgressVisualSystem(GameContext& game)
    : ProgressVisualSystem(game.AllOf<CGatherer, CGathererState>()) {}

void GathererProgressVisualSystem::Fill(ProgressViewEcsComponent& bar, const Entity& skiff) const {
    ShowTimerWhile(skiff.GetValue<CGathererState>() == GathererState::Gathering, bar, skiff);
}

GPointProgressVisualSystem::GPointProgressVisualSystem(GameContext& game)
    : ProgressVisualSystem(game.AllOf<CGPoint, CGPointState, COpened>()) {}

void GPointProgressVisualSystem::Fill(ProgressViewEcsComponent& bar, const Entity& trap) const {
    ShowTimerWhile(trap.GetValue<CGPointState>() == GPointState::Fishing, bar, trap);
}

} // namespace Client
