#include "scene/views/production/progress_systems.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "scene/views/production/progress_view.h"
#include "scene/views/visual_components.h"

namespace Client {

static std::optional<BonusType> BonusOnBar(const Entity& building) {
    if (building.Has<CProductionDurationDecrease>()) return BonusType::ProductionSpeed;
    if (building.Has<CDoubleProductionIncreaseTotal>()) return BonusType::DoubleIncome;
    return std::nullopt;
}

static void LabelBar(const Entity& building) {
    const MissionSlotDefinition* slot = GetBuildingSlotDef(building);
    const ProductionResourceDefinition* good = slot ? slot->Building()->ProdOutResource : nullptr;
    for (const auto& bar : VisualContext::EnumerateViewsFor<VProgressView>(building)) {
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
    OnAddedOrRemoved(_faster, LabelBar);
    OnAddedOrRemoved(_doubled, LabelBar);
    OnAdded(_views, [this] { Initialize(); });
}

void UpdateProductionProgressBarsVisualSystem::Initialize() {
    for (const Entity& building : _buildings) LabelBar(building);
}

BuildingProdProgressVisualSystem::BuildingProdProgressVisualSystem(GameContext& game)
    : _buildings(game.AllOf<CBuildingProdType, CProductionState, COpened>()) {}

void BuildingProdProgressVisualSystem::Execute() {
    for (const Entity& building : _buildings) {
        const auto bar = VisualContext::FirstOrDefaultView<VProgressView>(building);
        if (!bar) continue;
        bar->ShowProgressBar(true);
        switch (building.GetValue<CProductionState>()) {
        case ProductionState::Idle:
        case ProductionState::Precycle: bar->SetProgress(ProgressViewState::Empty); break;
        case ProductionState::Cycle: bar->SetProgress(building.Get<CTimer>()); break;
        case ProductionState::PostCycle: bar->SetProgress(ProgressViewState::Full); break;
        }
    }
}

static void ShowTimerWhile(bool isAtWork, const Entity& child) {
    const auto bar = VisualContext::FirstOrDefaultView<VProgressView>(child);
    if (!bar) return;
    bar->ShowProgressBar(isAtWork);
    if (isAtWork) bar->SetProgress(child.Get<CTimer>());
}

GathererProgressVisualSystem::GathererProgressVisualSystem(GameContext& game)
    : _skiffs(game.AllOf<CGatherer, CGathererState>()) {}

void GathererProgressVisualSystem::Execute() {
    for (const Entity& skiff : _skiffs)
        ShowTimerWhile(skiff.GetValue<CGathererState>() == GathererState::Gathering, skiff);
}

GPointProgressVisualSystem::GPointProgressVisualSystem(GameContext& game)
    : _traps(game.AllOf<CGPoint, CGPointState, COpened>()) {}

void GPointProgressVisualSystem::Execute() {
    for (const Entity& trap : _traps) ShowTimerWhile(trap.GetValue<CGPointState>() == GPointState::Fishing, trap);
}

} // namespace Client
