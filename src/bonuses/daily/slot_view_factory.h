/*
 * Declares the factory that describes the gifts for the window, given the one that is today's.
 */
#pragma once

#include "bonuses/daily/slot_view_model.h"

#include <vector>

namespace Vantor {
class AssetProvider;
class IDbContext;
} // namespace Vantor

namespace Client {

class RewardIcons;
struct DailyBonusDefinition;

// Describes the round of gifts for the window.
class SlotViewFactory {
public:
    static constexpr auto DayTerm = "Window/DailyBonus/Day";

    // Only references are kept, so all three have to outlive the factory.
    SlotViewFactory(const IDbContext& configs, const AssetProvider& assets, const RewardIcons& icons)
        : _configs(configs), _assets(assets), _icons(icons) {}

    // Takes today's gift as the configs' own object, not as a copy.
    std::vector<SlotViewModel> GetViewModels(const DailyBonusDefinition& today) const;

private:
    // The picture that the gift names, or else that of its reward, which then must not be null.
    Engine::Asset<Engine::Sprite> IconOf(const DailyBonusDefinition& gift) const;

    const IDbContext& _configs;
    const AssetProvider& _assets;
    const RewardIcons& _icons;
};

} // namespace Client
