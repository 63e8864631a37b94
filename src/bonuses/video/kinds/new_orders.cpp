#include "bonuses/video/kinds/kinds.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/weights.h"
#include "framework/text/localization_helper.h"
#include "framework/text/time_extensions.h"

namespace Client {

// Orders come without a wait. The multiplier means nothing here.
struct NewOrdersBonusDefinition : TimedBonusDefinition {
    NewOrdersBonusDefinition() : TimedBonusDefinition(BonusType::NewOrders) {}

    float StorageCapacity = 0; // offered while the warehouse is fuller than that, in percents

    bool IsAvailable(const BonusSetting& setting) const override {
        const Entity* warehouse = GetWarehouse(setting.Game);
        return warehouse && CalcWeightPercent(*warehouse) > StorageCapacity;
    }

    std::string InfoText(const BonusSetting&, const Entity&) const override {
        return Glyph() + ToLocalizedTime(AppliedDurationSec);
    }

    void Begin(const BonusSetting& setting, Entity&) const override { setting.Game.SetFlag<CSkipOrderTimeout>(true); }
    void End(const BonusSetting& setting, const Entity&) const override {
        setting.Game.SetFlag<CSkipOrderTimeout>(false);
    }

    BonusNotice Notice(const BonusSetting&, const Entity&) const override {
        using LocalizationHelper::GetTranslation;
        return {.Header = GetTranslation("Window/VideoBonusNotice/OrdersTitle"),
            .Text = GetTranslation("Window/VideoBonusNotice/OrdersDesc", ToTimeInWords(AppliedDurationSec))};
    }

    std::string_view Fault() const override { return HardRewardMultiplier ? "Paying cannot make it stronger" : ""; }
};

void DescribeNewOrdersBonus(TypeRegistry& types) {
    DescribeBonus<NewOrdersBonusDefinition>(types, "0c1eec2a-eb12-4b32-9c96-227b90895b1e")
        .Member("StorageCapacity", &NewOrdersBonusDefinition::StorageCapacity);
}

} // namespace Client
