#include "base/text/format.h"
#include "bonuses/video/components.h"
#include "bonuses/video/kinds/kinds.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/production/production_increase.h"
#include "core/random_choice.h"
#include "framework/text/rich_tag.h"
#include "scene/bubbles/components.h"

namespace Client {

template <class Factor> static void RaiseIncome(const GameContext& game, Entity& building, float factor) {
    building.Set<Factor>(factor);
    SettleProductionIncrease(game, building);
}

template <class Factor> static void RestoreIncomes(GameContext& game) {
    for (Entity& building : game.AllOf<Factor>()) {
        building.Remove<Factor>();
        SettleProductionIncrease(game, building);
    }
}

// Multiplies the income of all production buildings.
struct DoubleIncomeBonusDefinition : TimedBonusDefinition {
    DoubleIncomeBonusDefinition() : TimedBonusDefinition(BonusType::DoubleIncome) {}

    bool IsAvailable(const BonusSetting&) const override { return true; }

    std::string PanelText(const Entity& channel) const override { return FactorText(Strength(channel)); }

    void Begin(const BonusSetting& setting, Entity& channel) const override {
        for (Entity& building : setting.Game.AllOf<CBuildingProdType>())
            RaiseIncome<CDoubleProductionIncreaseTotal>(setting.Game, building, Multiplier * Strength(channel));
    }
    void End(const BonusSetting& setting, const Entity&) const override {
        RestoreIncomes<CDoubleProductionIncreaseTotal>(setting.Game);
    }

    // A machine with extra income keeps to that.
    BonusNotice Notice(const BonusSetting& setting, const Entity& channel) const override {
        const auto machines =
            Matcher().AllOf<CBuildingProdType, COpened>().NoneOf<CExtraProductionIncreaseMultiplier>();
        return IncomeNotice(
            setting, channel, setting.Game.GetGroup(machines), "Window/VideoBonusNotice/IncomeIncreased");
    }
};

// Multiplies the income of one building, in the place of the ladder and of double income.
struct ExtraIncomeBonusDefinition : BuildingBonusDefinition {
    ExtraIncomeBonusDefinition() : BuildingBonusDefinition(BonusType::ExtraIncome) {}

    bool IsAvailable(const BonusSetting& setting) const override { return !FindBuildings(setting.Game).empty(); }

    void PrepareOffer(const BonusSetting& setting, Entity& channel) const override {
        const auto buildings = FindBuildings(setting.Game);
        channel.Set<CBuildingAffected>(GetBuildingSlotDef(*RandomItem(buildings))->Params->Id);
    }

    const DbEntityId& SlotId(const Entity& channel) const override { return channel.GetValue<CBuildingAffected>(); }
    OfferBubble Bubble() const override {
        return {UIBubble::BubbleType::Multiplier,
            Text::Format("<sprite name=soft_small>{0} {1}", FactorText(), RichTag::Sprite(Info->IconPanel))};
    }

    void Begin(const BonusSetting& setting, Entity& channel) const override {
        if (Entity* building = GetSlot(setting.Game, SlotId(channel)))
            RaiseIncome<CExtraProductionIncreaseMultiplier>(setting.Game, *building, Multiplier * Strength(channel));
        channel.Remove<CBuildingAffected>();
    }
    void End(const BonusSetting& setting, const Entity&) const override {
        RestoreIncomes<CExtraProductionIncreaseMultiplier>(setting.Game);
    }

private:
    // Those whose manager has a bubble to spare, and that earn more by it than by what it takes the place of.
    std::vector<const Entity*> FindBuildings(GameContext& game) const {
        std::vector<const Entity*> buildings;
        for (const Entity& building : game.AllOf<CBuilding, COpened, CManagerPurchased>()) {
            const float replaced =
                GetProductionBonusMultiplier(game) * building.GetValue<CDoubleProductionIncreaseTotal>(1);
            if (!building.Has<CManagerCardEnough>() && Multiplier > replaced) buildings.push_back(&building);
        }
        return buildings;
    }
};

void DescribeMoreIncomeBonuses(TypeRegistry& types) {
    DescribeBonus<DoubleIncomeBonusDefinition>(types, "0b9008af-b153-4ee8-81b8-814666d4d2d5");
    DescribeBonus<ExtraIncomeBonusDefinition>(types, "34ee41f0-3cf4-497c-a84b-40c63b4456a0");
}

} // namespace Client
