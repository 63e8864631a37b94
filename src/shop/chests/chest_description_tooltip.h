#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "shop/rewards/simple_reward_widget.h"
#include "ui/tooltips/tooltip.h"

namespace Client {

// What is sure to be in a chest or a pack. The TooltipModelFactory works that out.
struct ChestDescriptionTooltipModel : ITooltipViewModel {
    std::vector<ImageWithTextInfo> Rewards;

    TooltipType Type() const override { return TooltipType::ChestDescription; }
};

// Shows it, as far as it has slots.
class ChestDescriptionTooltipView : public Engine::Behaviour, public ITooltip {
public:
    static void Describe(TypeRegistry& types);

    TooltipType Type() const override { return TooltipType::ChestDescription; }
    void SetInfo(const ITooltipViewModel& model) override;

    struct ChestDescData {
        Engine::Ref<SimpleRewardWidget> RewardWidget;
        float PanelWidth = 0; // when this is the last slot that is filled
    };

private:
    std::vector<ChestDescData> _rewardSlots;
    Engine::Ref<Engine::RectTransform> _tmPanel;
};

} // namespace Client
