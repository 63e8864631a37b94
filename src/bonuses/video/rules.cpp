/*
 * Checks the configured video channels and adds a line to faults for each broken rule it finds.
 * CheckVideoBonuses goes through the chests of the locations, then the bonus infos, then the
 * channels, where it hands each bonus to CheckBonus. A fault does not end the walk, so one run can
 * report many. The channel walk also notes which kinds are offered, and the last loop needs that
 * list complete.
 */
#include "bonuses/floor.h"
#include "bonuses/video/components.h"
#include "bonuses/video/panel/channel_panel_view.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/managers_card_chest_conditional.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/chests/chest_definition.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "game/world/location_definition.h"

#include <algorithm>
#include <map>
#include <set>

namespace Client {

static void CheckBonusInfo(const BonusInfoDefinition& info, std::vector<std::string>& faults) {
    CheckTerm(info, "shortDescTerm", info.ShortDescTerm, faults);
    CheckTerm(info, "descTerm", info.DescTerm, faults);
    CheckAsset(info, "icon", Engine::Sprite::Folders, info.Icon, faults);
    CheckInlineSprite(info, "glyphIcon", info.GlyphIcon, faults);
    // The order is free, but the count is not: a widget listed twice fails, just as a missing one
    // does.
    if (!std::ranges::is_permutation(info.Widgets, std::vector{WidgetType::VideoBonus, WidgetType::Buttons}))
        faults.push_back(DescribeFault(info, {.Name = "widgets"}, "Needs VideoBonus and Buttons, and no others"));
}

static void CheckBonus(
    const ChannelDefinition& channel, const BonusBaseDefinition& bonus, std::vector<std::string>& faults) {
    const auto require = [&](bool holds, std::string_view fault) {
        if (!holds)
            faults.push_back(
                DescribeFault(channel, {.Name = "videoBonuses"}, ToText(bonus) + ": " + std::string(fault)));
    };
    // typeid gives the class of the object itself, so Type NewOrders must come with a
    // NewOrdersBonusDefinition. FeedbackNotices::OfEffect picks its words by Type, and a mismatch
    // would tell the player of another effect.
    require(
        TypeName(typeid(bonus)) == Enums::Name(bonus.Type) + "BonusDefinition", "Its type is not that of its class");
    require(bonus.Info, "Needs an infoId");
    require(bonus.AnotherPrice != nullptr, "Needs a second price");
    require(bonus.Chance > 0 && bonus.OfferDurationSec > 0, "Needs a chance, and a time for its offer");
    require(!bonus.AnalyticsId.empty(), "Needs an analyticsId");

    // Null for a bonus that does not last; the rule on duration and multiplier is then left out.
    const auto* timed = dynamic_cast<const TimedBonusDefinition*>(&bonus);
    if (timed) require(timed->AppliedDurationSec > 0 && timed->Multiplier > 0, "Needs a duration and a multiplier");
    // It may be absent. Once set, it needs a value above zero and a timed bonus: 2 on a bonus
    // without a duration is a fault.
    if (bonus.HardRewardMultiplier) require(*bonus.HardRewardMultiplier > 0 && timed, "Paying cannot make it stronger");
    // The definition reports on itself, and an empty text means it found nothing.
    require(bonus.Fault().empty(), bonus.Fault());
    const bool isInBubble = channel.ViewType == ViewType::Bubble;
    // Only a bubble channel asks for the building class; in another channel this holds for a bonus
    // of whatever class.
    require(!isInBubble || dynamic_cast<const BuildingBonusDefinition*>(&bonus), "Has no building for its bubble");
    // Its absence is already noted above, and the checks below read through it.
    if (!bonus.Info) return;

    const BonusInfoDefinition& info = *bonus.Info;
    // One field serves two uses: the name of an inline sprite in a bubble, a sprite asset on the
    // side panel. The channel decides which check applies.
    if (isInBubble)
        CheckInlineSprite(info, "iconPanel", info.IconPanel, faults);
    else
        CheckAsset(info, "iconPanel", Engine::Sprite::Folders, info.IconPanel, faults);
    // A bonus that gives no notice may leave out the picture and the glow.
    if (!bonus.HasNotice()) return;
    CheckAsset(info, "noticeIcon", Engine::Sprite::Folders, info.NoticeIcon, faults);
    require(info.NoticeGlow != GlowType::None, "Its info needs a noticeGlow");
}

// A manager may have room for no more than the cards of the parcel, and what the location's chest holds comes first.
static void CheckParcel(const IDbContext& configs, std::vector<std::string>& faults) {
    TypeRegistry& types = Engine::Scenes::Types();
    for (const LocationDefinition* location : configs.All<LocationDefinition>()) {
        // Null where the location's chest is not found; such a location is passed over here
        // without a fault.
        const auto* chest = configs.TryGet<ChestDefinition>(location->ChestId);
        const auto check = [&](const Type& type, const void* object, const RecordPlace& place) {
            if (IfExactly<ManagersCardChestConditional>(type, object) || IfExactly<ManagersCardReward>(type, object))
                faults.push_back(DescribeFault(*chest, place, "The chest of a location must hold no cards"));
        };
        if (chest) VisitRecords(types, types.Get<ChestDefinition>(), chest, check);
    }
}

void CheckVideoBonuses(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckParcel(configs, faults);
    for (const BonusInfoDefinition* info : configs.All<BonusInfoDefinition>()) CheckBonusInfo(*info, faults);

    // panel refers into this template, so layout has to stay alive until the channels have been
    // walked.
    const auto layout = Engine::Assets::Get<Engine::Template>("ChannelPanelView");
    const ChannelPanelView& panel = *layout->Object().Find<ChannelPanelView>();
    // Holds the first channel met for each kind; later ones do not replace it.
    std::map<BonusType, const ChannelDefinition*> offered;
    for (const ChannelDefinition* channel : configs.All<ChannelDefinition>()) {
        const auto require = [&](bool holds, std::string_view fault) {
            if (!holds) faults.push_back(DescribeFault(*channel, {}, std::string(fault)));
        };
        require(channel->IntervalToNextOfferAfterSkip > 0, "Needs a wait between its offers");
        require(channel->ViewType != ViewType::RightPanel || panel.FindWidget(channel->Id),
            "Has no widget in ChannelPanelView");
        // Made anew for each channel, so two channels may use the same bonus id.
        std::set<DbEntityId> ids;
        for (const auto& bonus : channel->VideoBonuses) {
            // A missing bonus and a repeated id give the same fault. The pointer is tested first,
            // so the id is not read through null.
            require(bonus && ids.insert(bonus->BonusId).second, "Each of its bonuses needs an id of its own");
            if (!bonus) continue;
            CheckBonus(*channel, *bonus, faults);
            // try_emplace keeps the channel already stored. If two channels offer DoubleIncome,
            // first is still the earlier one when the later is checked, so the fault names the
            // later. The same kind twice within one channel passes, and so does a bonus that does
            // not last.
            const auto* first = offered.try_emplace(bonus->Type, channel).first->second;
            const bool lasts = dynamic_cast<const TimedBonusDefinition*>(bonus.get());
            require(!lasts || first == channel,
                ToText(*bonus) + ": Another channel has this kind too, and the first to end would end both");
        }
    }
    // Runs over the values of the enum, so a kind added there fails until some channel offers it.
    for (const BonusType type : Enums::Values<BonusType>()) {
        if (!offered.contains(type))
            faults.push_back("ChannelDefinition: No channel offers a " + Enums::Name(type) + "BonusDefinition");
    }
}

} // namespace Client
