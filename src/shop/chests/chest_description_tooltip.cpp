#include "shop/chests/chest_description_tooltip.h"

#include "base/error.h"
#include "base/text/format.h"
#include "base/text/type_name.h"

namespace Client {

void ChestDescriptionTooltipView::SetInfo(const ITooltipViewModel& model) {
    const auto* chest = dynamic_cast<const ChestDescriptionTooltipModel*>(&model);
    if (!chest) {
        throw InvalidOperationError(Text::Format("Incorrect model type: {0} Need type: {1}", TypeName(typeid(model)),
            TypeName<ChestDescriptionTooltipModel>()));
    }

    float width = 0;
    for (std::size_t i = 0; i < _rewardSlots.size(); ++i) {
        const ChestDescData& slot = _rewardSlots[i];
        slot.RewardWidget->Object().SetActive(i < chest->Rewards.size());
        if (i >= chest->Rewards.size()) continue;
        slot.RewardWidget->UpdateView(chest->Rewards[i]);
        width = slot.PanelWidth;
    }
    _tmPanel->SetSize({width, _tmPanel->Size().y});
}

} // namespace Client
