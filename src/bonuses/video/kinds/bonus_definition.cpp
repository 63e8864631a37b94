#include "bonuses/video/kinds/bonus_definition.h"

#include "base/text/format.h"
#include "bonuses/video/components.h"
#include "buildings/model/production_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "economy/finance/resources/game_resource_service.h"
#include "engine/text/texts.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "framework/text/time_extensions.h"

namespace Client {

std::string ToText(const BonusBaseDefinition& bonus) {
    return Text::Format("[{0} #{1}]", TypeName(typeid(bonus)), bonus.BonusId);
}

BonusNotice BonusBaseDefinition::Notice(const BonusSetting& setting, const Entity& channel) const {
    return {.Header = Engine::Texts::Get(Info->ShortDescTerm), .Text = "<size=140%>" + InfoText(setting, channel)};
}

std::string BonusBaseDefinition::Glyph() const { return RichTag::Sprite(Info->GlyphIcon); }

float TimedBonusDefinition::Strength(const Entity& channel) const {
    return static_cast<float>(channel.Has<CPurchaseTakeBonus>() ? HardRewardMultiplier.value_or(1) : 1);
}

std::string TimedBonusDefinition::FactorText(float strength) const {
    return ScientificNotation::GetMultiplierString(Factor() * strength);
}

BonusNotice TimedBonusDefinition::Notice(const BonusSetting&, const Entity& channel) const {
    return {.Header = Engine::Texts::Get(Info->ShortDescTerm),
        .Text = "<size=140%>" + EffectText(Strength(channel)) + "</size>\n" + ToTimeInWords(AppliedDurationSec)};
}

BonusNotice TimedBonusDefinition::IncomeNotice(
    const BonusSetting& setting, const Entity& channel, const Group& machines, std::string_view term) const {
    using LocalizationHelper::GetTranslation;
    const double income = setting.Game.GetValue<CSummaryIncomePerSec>();
    double raised = income;
    for (const Entity& machine : machines) raised += (Factor() * Strength(channel) - 1) * GetIncomePerSecond(machine);

    const std::string perMinute = GetTranslation("Window/VideoBonusNotice/PerMin");
    const auto text =
        Text::Format("<size=140%><voffset=0.1em>{0}</voffset> {1}{2}{3} <color=green>{4}{2}</color>\n {5}",
            RichTag::Sprite(setting.Resources.GetSymbol(GameResourceId::SoftCurrency)),
            ScientificNotation::ToShortString(income * 60), perMinute, RichTag::Sprite("arrow"),
            ScientificNotation::ToShortString(raised * 60), GetTranslation(term, ToTimeInWords(AppliedDurationSec)));
    return {.Header = FactorText(Strength(channel)), .Text = text, .IsGolden = true};
}

} // namespace Client
