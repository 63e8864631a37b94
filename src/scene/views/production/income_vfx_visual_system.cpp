/*
 * Turns the sum that an entity has just earned into a short text and passes it to each of its
 * income views.
 */
#include "scene/views/production/income_vfx_visual_system.h"

#include "framework/text/scientific_notation.h"
#include "scene/views/production/income_vfx.h"
#include "scene/views/visual_components.h"

namespace Client {

IncomeVfxVisualSystem::IncomeVfxVisualSystem(GameContext& game) : _earners(game.AllOf<CIncomeVfxSum>()) {}

void IncomeVfxVisualSystem::Subscribe() {
    OnAdded(_earners, [](Entity& earner) {
        const std::string amount = ScientificNotation::ToShortString(earner.GetValue<CIncomeVfxSum>());
        // The text is made before this, as the sum goes here. With it gone, the next one counts as
        // added again.
        earner.SetFlag<CIncomeVfxSum>(false);
        for (const auto& view : VisualContext::EnumerateViewsFor<VIncomeVfxView>(earner)) view->ShowIncome(amount);
    });
}

} // namespace Client
