/*
 * Fills the view of a ladder reward with a text about income and the frame of its step.
 */
#include "bonuses/ladder/production_bonus_reward_view.h"

#include "buildings/model/production_bonus_definition.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"

#include <algorithm>

namespace Client {

void ProductionBonusRewardView::SetReward(int index) {
    const int count = static_cast<int>(_frames.size());
    // Out of range, the nearest frame is shown: of four, -1 gives the first and 7 the last.
    // Without frames the loop does not run, so clamp never gets an upper bound below 0.
    for (int i = 0; i < count; ++i) _frames[i]->SetActive(i == std::clamp(index, 0, count - 1));
}

void ProductionBonusRewardViewFactory::Fill(
    ProductionBonusRewardView& view, const std::shared_ptr<const ProductionBonusReward>& reward, FactoryProcessTypes) {
    // An unknown step is no error here: it gives an empty text and the first frame.
    const auto* step = _configs.TryGet<ProductionBonusDefinition>(reward->BonusId);
    view.SetText(step ? LocalizationHelper::GetTranslation(IncomeTerm, "x" + _finance.GetLabel(reward)) : "");
    view.SetReward(step ? step->Index : -1);
}

} // namespace Client
