/*
 * Builds the notice that tells a player what a bonus gave. Each public method chooses a title and
 * a body for its kind of bonus, and Make joins them with the picture and glow from the bonus's
 * info. The two kinds that change income pass through OfIncome first, which sets the present rate
 * beside the coming one.
 */
#include "bonuses/video/notice/feedback_notices.h"

#include "bonuses/video/notice/feedback_notice.h"
#include "buildings/model/production_components.h"
#include "economy/finance/resources/game_resource_service.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/adaptive/location_adaptive_items_service.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/works/production_resource_definition.h"

namespace Client {

using LocalizationHelper::GetTranslation;
using ScientificNotation::ToShortString;

namespace {

const Color AdditionalTextColor(1, 1, 0);

constexpr auto PerMinTerm = "Window/VideoBonusNotice/PerMin";
constexpr auto SpeedIncTerm = "Window/VideoBonusNotice/SpeedIncreased";
constexpr auto IncomeIncTerm = "Window/VideoBonusNotice/IncomeIncreased";
constexpr auto ResTerm = "Window/VideoBonusNotice/ResUnsorted";
constexpr auto OrdersTitleTerm = "Window/VideoBonusNotice/OrdersTitle";
constexpr auto OrdersDescTerm = "Window/VideoBonusNotice/OrdersDesc";
constexpr auto SectorTrapsTitleTerm = "Window/VideoBonusNotice/SectorsTrapsTitle";
constexpr auto SectorTrapsDescTerm = "Window/VideoBonusNotice/SectorsTrapsDesc";

} // namespace

NoticePtr FeedbackNotices::OfCurrency(const BonusBaseDefinition& bonus, const GameResourceReward& reward) {
    return Make(bonus, GetTranslation(_resources.GetTerm(reward.Id)),
        Text::Format(
            "<size=140%>{0} {1}", RichTag::Sprite(_resources.GetSymbol(reward.Id)), ToShortString(reward.Gain())));
}

NoticePtr FeedbackNotices::OfWaste(
    const BonusBaseDefinition& bonus, const ProductionResourceDefinition& waste, int count) {
    return Make(bonus, GetTranslation(ResTerm),
        Text::Format("<size=140%><voffset=0.1em>{0}</voffset> {1}", RichTag::Sprite(waste.DefaultIconTerm), count));
}

// The factor matters only to the two income kinds; the others tell just how many seconds the
// effect lasts.
NoticePtr FeedbackNotices::OfEffect(const TimedBonusDefinition& bonus, float factor) {
    const float seconds = bonus.AppliedDurationSec;
    switch (bonus.Type) {
    case BonusType::NewOrders:
        return Make(bonus, GetTranslation(OrdersTitleTerm), GetTranslation(OrdersDescTerm, seconds));
    case BonusType::SectorCycleReduction:
        return Make(bonus, GetTranslation(SectorTrapsTitleTerm), GetTranslation(SectorTrapsDescTerm, seconds));
    // Here the factor is turned over before it is used as a gain in income: 0.5 becomes 2, and the
    // header reads x2. It must not be zero.
    case BonusType::ProductionSpeed: return OfIncome(bonus, 1 / factor, SpeedIncTerm);
    case BonusType::DoubleIncome: return OfIncome(bonus, factor, IncomeIncTerm);
    default: return nullptr;
    }
}

NoticePtr FeedbackNotices::OfIncome(const TimedBonusDefinition& bonus, float factor, std::string_view descTerm) {
    // The rate is kept per second and shown per minute, so 5 with a factor of 2 reads as 300, an
    // arrow, then 600. If the component already held the raised rate, the factor would be counted
    // twice.
    const double perMinute = _game.GetDouble<CSummaryIncomePerSec>() * 60;
    // The per-minute term is {2} and stands twice, once behind each rate. The description, {5},
    // goes on a line of its own.
    const std::string text =
        Text::Format("<size=140%><voffset=0.1em>{0}</voffset> {1}{2}{3} <color=green>{4}{2}</color>\n {5}",
            RichTag::Sprite(_resources.GetSymbol(GameResourceId::SoftCurrency)), ToShortString(perMinute),
            GetTranslation(PerMinTerm), RichTag::Sprite("arrow"), ToShortString(perMinute * factor),
            GetTranslation(descTerm, bonus.AppliedDurationSec));
    // The golden header is asked for here alone; the other callers of Make leave it plain.
    return Make(bonus, Text::Format("x{0}", factor), text, true);
}

// Reads bonus.Info without a test, so a bonus that has none must not come this far. The text for
// the second line and its picture stay unset, and the view hides them.
NoticePtr FeedbackNotices::Make(
    const BonusBaseDefinition& bonus, std::string header, std::string_view text, bool isGolden) {
    const auto notice = std::make_shared<VideoBonusFeedbackNotice>();
    notice->GoldenHeader = isGolden;
    notice->HeaderText = std::move(header);
    notice->GlowImageModel.Image = _items.GetSprite(bonus.Info->NoticeIcon, LocationItemsType::Current);
    notice->GlowImageModel.GlowType = bonus.Info->NoticeGlow;
    notice->AdditionalTextFirst = RichTag::Colored(AdditionalTextColor, text);
    return notice;
}

} // namespace Client
