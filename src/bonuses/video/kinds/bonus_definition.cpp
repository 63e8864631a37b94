#include "bonuses/video/kinds/bonus_definition.h"

#include "base/text/format.h"
#include "bonuses/video/components.h"
#include "buildings/model/production_components.h"
#include "economy/finance/resources/game_resource_service.h"
#include "engine/text/texts.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"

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

// The bonus has not begun yet, so the income is that from before.
BonusNotice TimedBonusDefinition::IncomeNotice(
    const BonusSetting& setting, float factor, std::string_view descTerm) const {
    using LocalizationHelper::GetTranslation;
    const std::string perMinute = GetTranslation("Window/VideoBonusNotice/PerMin");
    const double income = setting.Game.GetValue<CSummaryIncomePerSec>() * 60;
    const auto text =
        Text::Format("<size=140%><voffset=0.1em>{0}</voffset> {1}{2}{3} <color=green>{4}{2}</color>\n {5}",
            RichTag::Sprite(setting.Resources.GetSymbol(GameResourceId::SoftCurrency)),
            ScientificNotation::ToShortString(income), perMinute, RichTag::Sprite("arrow"),
            ScientificNotation::ToShortString(income * factor), GetTranslation(descTerm, AppliedDurationSec));
    return {.Header = Text::Format("x{0}", factor), .Text = text, .IsGolden = true};
}

} // namespace Client
