#include "bonuses/video/kinds/bonus_definition.h"

#include "base/text/format.h"
#include "bonuses/video/components.h"
#include "buildings/model/building_components.h"
#include "buildings/production/standstill.h"
#include "economy/ads/components.h"
#include "engine/text/texts.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"

#include <algorithm>

namespace Client {

std::string ToText(const BonusBaseDefinition& bonus) {
    return Text::Format("[{0} #{1}]", TypeName(typeid(bonus)), bonus.BonusId);
}

BonusNotice BonusBaseDefinition::Notice(const BonusSetting& setting, const Entity& channel) const {
    return {.Header = Engine::Texts::Get(Info->ShortDescTerm), .Text = "<size=140%>" + InfoText(setting, channel)};
}

std::string BonusBaseDefinition::Glyph() const { return RichTag::Sprite(Info->GlyphIcon); }

bool BonusBaseDefinition::IsWasteShort(const BonusSetting& setting) {
    constexpr float mostAtWork = 0.7f; // who lacks less earns hardly more with it
    return std::ranges::any_of(setting.Game.AllOf<CStandstill>(), [](const Entity& building) {
        const EntityWeakRef link = building.GetValue<CBottleneck>();
        const bool isBeltLate = link && link->GetValue<CBuildingType>() == BuildingType::Conveyor;
        return building.GetValue<CStandstill>() == StandstillCause::TooLittleWaste && !isBeltLate &&
               building.GetValue<CShareAtWork>(1) <= mostAtWork;
    });
}

float TimedBonusDefinition::Strength(const Entity& channel) const {
    return static_cast<float>(channel.Has<CPurchaseTakeBonus>() ? HardRewardMultiplier.value_or(1) : 1);
}

std::string TimedBonusDefinition::FactorText(float strength) const {
    return ScientificNotation::GetMultiplierString(Factor() * strength);
}

std::string BuildingBonusDefinition::VideoMark(const GameContext& game) const {
    return game.Has<CNoAdsPurchased>() ? "" : RichTag::Sprite(Info->IconPanel);
}

} // namespace Client
