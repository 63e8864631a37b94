#include "base/math/random.h"
#include "base/text/format.h"
#include "bonuses/video/components.h"
#include "bonuses/video/kinds/kinds.h"
#include "buildings/model/production_components.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"

namespace Client {

// Some of a currency: as much as the channel's CGameResReward.
struct CurrencyBonusDefinition : BonusBaseDefinition {
    using BonusBaseDefinition::BonusBaseDefinition;

    std::string InfoText(const BonusSetting& setting, const Entity& channel) const override {
        return setting.Finance.GetLabel(channel.GetValue<CGameResReward>());
    }

    void Give(const BonusSetting& setting, Entity& channel, NoticeCollector& told) const override {
        setting.Finance.Give(
            channel.GetValue<CGameResReward>(), told, channel.Has<CPurchaseTakeBonus>(), {.NotifyEnabled = false});
    }

    BonusNotice Notice(const BonusSetting& setting, const Entity& channel) const override {
        const GameResourceReward& reward = *channel.GetValue<CGameResReward>();
        return {.Header = LocalizationHelper::GetTranslation(setting.Resources.GetTerm(reward.Id)),
            .Text = Text::Format("<size=140%>{0} {1}", RichTag::Sprite(setting.Resources.GetSymbol(reward.Id)),
                ScientificNotation::ToShortString(reward.Gain()))};
    }
};

// The coins that the works earn in some minutes: fewer than the maximum, unless that is the minimum too.
struct GetSoftBonusDefinition : CurrencyBonusDefinition {
    GetSoftBonusDefinition() : CurrencyBonusDefinition(BonusType::GetSoft) {}

    int MinTime = 0, MaxTime = 0;
    int GetRandomTime() const { return Random::Global().Int(MinTime, MaxTime) * 60; } // in seconds

    bool IsAvailable(const BonusSetting& setting) const override {
        return setting.Game.GetValue<CSummaryIncomePerSec>() > 0;
    }

    void PrepareOffer(const BonusSetting& setting, Entity& channel) const override {
        const double income = setting.Game.GetValue<CSummaryIncomePerSec>();
        channel.Set<CGameResReward>(GameResourceReward::Soft(income * GetRandomTime()));
    }
};

struct BonusGoldBonusDefinition : CurrencyBonusDefinition {
    BonusGoldBonusDefinition() : CurrencyBonusDefinition(BonusType::BonusGold) {}

    RewardPtr Reward;

    bool IsAvailable(const BonusSetting&) const override { return true; }

    void PrepareOffer(const BonusSetting&, Entity& channel) const override {
        channel.Set<CGameResReward>(std::dynamic_pointer_cast<const GameResourceReward>(Reward));
    }

    std::string_view Fault() const override {
        return dynamic_cast<const GameResourceReward*>(Reward.get()) ? "" : "Needs a GameResourceReward";
    }
};

void DescribeCurrencyBonuses(TypeRegistry& types) {
    DescribeBonus<GetSoftBonusDefinition>(types, "cb2c380f-5ec0-4737-a5ac-a53291b57c1e")
        .Member("MinTime", &GetSoftBonusDefinition::MinTime)
        .Member("MaxTime", &GetSoftBonusDefinition::MaxTime);
    DescribeBonus<BonusGoldBonusDefinition>(types, "cd80eca0-4edd-4a21-b5a1-3886a6a056a0")
        .Member("Reward", &BonusGoldBonusDefinition::Reward);
}

} // namespace Client
