#include "base/text/format.h"
#include "bonuses/video/components.h"
#include "bonuses/video/kinds/kinds.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/production/production_increase.h"
#include "core/random_choice.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "framework/text/time_extensions.h"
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

    // Extra income would keep one building out of it.
    bool IsOfUse(const BonusSetting& setting) const override {
        return setting.Game.AllOf<CExtraProductionIncreaseMultiplier>().IsEmpty();
    }

    std::string PanelText(const Entity& channel) const override { return FactorText(Strength(channel)); }

    void Begin(const BonusSetting& setting, Entity& channel) const override {
        for (Entity& building : setting.Game.AllOf<CBuildingProdType>())
            RaiseIncome<CDoubleProductionIncreaseTotal>(setting.Game, building, Multiplier * Strength(channel));
    }
    void End(const BonusSetting& setting, const Entity&) const override {
        RestoreIncomes<CDoubleProductionIncreaseTotal>(setting.Game);
    }

    // The bonus has not begun yet, so the income is that from before. That of the traps stays as it is.
    BonusNotice Notice(const BonusSetting& setting, const Entity& channel) const override {
        using LocalizationHelper::GetTranslation;
        const float ladder = GetProductionBonusMultiplier(setting.Game);
        double income = 0, raised = 0;
        for (const Entity& building : setting.Game.AllOf<CBuildingProdType, COpened>()) {
            income += GetIncomePerSecond(building) * 60;
            raised += CalcIncomePerSecond(setting.Game, building, ladder, Multiplier * Strength(channel)) * 60;
        }
        const std::string perMinute = GetTranslation("Window/VideoBonusNotice/PerMin");
        const auto text =
            Text::Format("<size=140%><voffset=0.1em>{0}</voffset> {1}{2}{3} <color=green>{4}{2}</color>\n {5}",
                RichTag::Sprite(setting.Resources.GetSymbol(GameResourceId::SoftCurrency)),
                ScientificNotation::ToShortString(income), perMinute, RichTag::Sprite("arrow"),
                ScientificNotation::ToShortString(raised),
                GetTranslation("Window/VideoBonusNotice/IncomeIncreased", ToLocalizedTime(AppliedDurationSec)));
        return {.Header = FactorText(Strength(channel)), .Text = text, .IsGolden = true};
    }
};

// Multiplies the income of one building, in the place of the ladder and of double income.
struct ExtraIncomeBonusDefinition : BuildingBonusDefinition {
    ExtraIncomeBonusDefinition() : BuildingBonusDefinition(BonusType::ExtraIncome) {}

    bool IsOfUse(const BonusSetting& setting) const override { return !FindBuildings(setting.Game).empty(); }

    void PrepareOffer(const BonusSetting& setting, Entity& channel) const override {
        const auto buildings = FindBuildings(setting.Game);
        channel.Set<CBuildingAffected>(GetBuildingSlotDef(*RandomItem(buildings))->Params->Id);
    }

    const DbEntityId& SlotId(const Entity& channel) const override { return channel.GetValue<CBuildingAffected>(); }
    OfferBubble Bubble(GameContext& game, const Entity& channel) const override {
        return {UIBubble::BubbleType::Multiplier,
            Text::Format("<sprite name=soft_small>{0} {1}", FactorText(ShareNow(game, channel)), VideoMark(game))};
    }
    float ShareNow(GameContext& game, const Entity& channel) const override {
        const Entity* building = GetSlot(game, SlotId(channel));
        return building ? 1 / Replaced(game, *building) : 1;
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
    // The factors in whose place it comes.
    static float Replaced(const GameContext& game, const Entity& building) {
        return GetProductionBonusMultiplier(game) * building.GetValue<CDoubleProductionIncreaseTotal>(1);
    }

    // Those whose manager has a bubble to spare, and that earn more by it than they do now.
    std::vector<const Entity*> FindBuildings(GameContext& game) const {
        std::vector<const Entity*> buildings;
        for (const Entity& building : game.AllOf<CBuilding, COpened, CManagerPurchased>())
            if (!building.Has<CManagerCardEnough>() && Multiplier > Replaced(game, building))
                buildings.push_back(&building);
        return buildings;
    }
};

void DescribeMoreIncomeBonuses(TypeRegistry& types) {
    DescribeBonus<DoubleIncomeBonusDefinition>(types, "0b9008af-b153-4ee8-81b8-814666d4d2d5");
    DescribeBonus<ExtraIncomeBonusDefinition>(types, "34ee41f0-3cf4-497c-a84b-40c63b4456a0");
}

} // namespace Client
