/*
 * Looks up the visual step for a building's income level and, when it differs from the one last
 * handled, has the factory set the view and then switches the body in it. Both the first pass and
 * later additions go through Update, which remembers the last step of each building in _shown.
 */
#include "scene/views/buildings/upgrading/mini_grade_visual_system.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "ecs/contexts/visual_context.h"
#include "scene/views/buildings/buildings_view_factory.h"
#include "scene/views/buildings/upgrading/grade_perform.h"
#include "scene/views/visual_components.h"

#include <utility>

namespace Client {

MiniGradeVisualSystem::MiniGradeVisualSystem(GameContext& game, BuildingsViewFactory& factory)
    : _buildings(game.AllOf<CBuildingProdType, COpened, CLevelIncome>()), _factory(factory) {}

void MiniGradeVisualSystem::Subscribe() {
    OnAdded(_buildings, [this](Entity& building) { Update(building); });
}

void MiniGradeVisualSystem::Initialize() {
    for (Entity& building : _buildings) Update(building);
}

void MiniGradeVisualSystem::Update(Entity& building) {
    const auto* step =
        FindStep(GetBuildingSlotDef(building)->Building()->VisualSteps, building.GetValue<CLevelIncome>());
    // Recorded before the checks, so when the factory returns false the same step is not tried
    // again until another has come between.
    const auto* before = std::exchange(_shown[&building], step);
    if (!step || step == before || !_factory.SetVisualBuildingView(building)) return;
    if (step->BodyName.empty()) return Log::Error("Definition doesn't contain body name");

    const auto looks = VisualContext::FirstOrDefaultView<VMiniGradeView>(building);
    if (!looks) return;
    looks->ReplaceBody(step->BodyName);
    // The first step has no predecessor and appears without animation. Later, a step with the same
    // body name and view term as the last one stays still too.
    if (before && (before->BodyName != step->BodyName || before->ViewTerm != step->ViewTerm)) looks->AnimateBuilding();
}

} // namespace Client
