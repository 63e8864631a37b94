/*
 * Puts a step of the ladder on a reward card: the factory's Fill is given a card and a reward, and
 * the card has setters for its text and its picture. The factory keeps the definitions and the
 * finance as references, so both must outlive it.
 */
#pragma once

#include "bonuses/ladder/production_bonus_reward.h"
#include "engine/canvas/graphics/label.h"
#include "shop/rewards/reward_view_factory.h"

namespace Client {

class FinanceProcessor;

// The card of a step of the ladder.
class ProductionBonusRewardView : public RewardViewItem {
public:
    static void Describe(TypeRegistry& types);

    void SetText(std::string_view text) { _txtReward->SetText(text); }
    void SetReward(int index); // the picture of that step, or the nearest that there is

private:
    // Registered under this name in Describe, so the field and its entry there must change
    // together.
    std::vector<Engine::Ref<Engine::SceneObject>> _frames;
    Engine::Ref<Engine::Label> _txtReward;
};

class ProductionBonusRewardViewFactory : public RewardViewFactory<ProductionBonusReward, ProductionBonusRewardView> {
public:
    static constexpr auto IncomeTerm = "Window/BuildingUpgrade/Income";

    ProductionBonusRewardViewFactory(AssetProvider& assets, const IDbContext& configs, const FinanceProcessor& finance)
        : RewardViewFactory(assets, "Reward - ProductionBonus"), _configs(configs), _finance(finance) {}

private:
    void Fill(ProductionBonusRewardView& view, const std::shared_ptr<const ProductionBonusReward>& reward,
        FactoryProcessTypes) override;

    const IDbContext& _configs;
    const FinanceProcessor& _finance;
};

} // namespace Client
