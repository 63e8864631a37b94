/*
 * Formats wind as text with its sprite, or as nothing for 0, for a mission without a next price,
 * or once that price is covered.
 */
#include "activities/wind_tags.h"

#include "economy/finance/finance_processor.h"
#include "framework/text/rich_tag.h"
#include "game/world/core_model.h"

namespace Client {

std::string WindTags::ToText(std::int64_t wind) const {
    const PricePtr& fullSail = _core.CurrentMissionDef()->NextMissionPrice;
    if (wind == 0 || !fullSail || _finance.IsEnough(fullSail)) return "";
    return Text::Format("{0}+{1}", RichTag::Sprite("wind"), wind);
}

} // namespace Client
