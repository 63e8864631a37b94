#pragma once

#include "base/tasks/task.h"
#include "buildings/model/bonus_type.h"
#include "core/types/types.h"
#include "economy/finance/prices/price.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/location_components.h"
#include "scene/bubbles/offer_bubble.h"
#include "shop/widgets/widget_type.h"

#include <optional>
#include <string>
#include <vector>

namespace Vantor {
class IDbContext;
}

namespace Client {

class CoreModel;
class FinanceProcessor;
class GameResourceService;
class NoticeCollector;

// How a bonus is presented. Locations may have their own variant of each picture.
struct BonusInfoDefinition : IDbEntity {
    std::string ShortDescTerm, DescTerm; // these three: in the offer's window
    std::string Icon;
    std::string GlyphIcon;  // stands in the text that says how much it is
    std::string NoticeIcon; // in the notice that follows
    std::string IconPanel;  // on the side panel, or in the text of a bubble
    std::string IconWidget; // a note for whoever edits the table
    std::vector<WidgetType> Widgets;
    GlowType NoticeGlow = GlowType::None;
};

// What the kinds work with.
struct BonusSetting {
    GameContext& Game;
    const IDbContext& Configs;
    const CoreModel& Core;
    FinanceProcessor& Finance;
    const GameResourceService& Resources;
};

struct BonusNotice {
    std::string Header, Text;
    bool IsGolden = false;
};

// One video bonus of a channel. Each kind derives from this, or from one of the two below if it lasts, and says there
// all that the game has to know of it.
struct BonusBaseDefinition {
    virtual ~BonusBaseDefinition() = default;

    DbEntityId BonusId; // within its channel
    DbEntityId InfoId;
    const BonusInfoDefinition* Info = nullptr;
    BonusType Type;
    std::string AnalyticsId;

    // When it is offered
    float Chance = 0; // its weight among those that are possible
    float OfferDurationSec = 0;
    std::vector<DbEntityId> OnlyOnLevels;       // missions; none means all
    LocationType Location = LocationType::None; // None is anywhere

    // Instead of a video. A bonus with a factor is then so many times as strong.
    PricePtr AnotherPrice;
    std::optional<int> HardRewardMultiplier;

    // The offer. Whatever is drawn for it, such as an amount, is kept on the channel.
    virtual bool IsAvailable(const BonusSetting& setting) const = 0; // by the state of the works
    virtual void PrepareOffer(const BonusSetting&, Entity& /*channel*/) const {}
    virtual std::string InfoText(const BonusSetting& setting, const Entity& channel) const = 0; // in its window
    virtual std::string PanelText(const Entity& /*channel*/) const { return {}; }               // on its button

    // What the player gets, and the notice that tells of it
    virtual void Give(const BonusSetting& setting, Entity& channel, NoticeCollector& told) const = 0;
    virtual bool HasNotice() const { return true; }
    virtual BonusNotice Notice(const BonusSetting& setting, const Entity& channel) const; // its name, and how much

    virtual std::string_view Fault() const { return {}; } // what its row lacks; the build tells

protected:
    explicit BonusBaseDefinition(BonusType type) : Type(type) {}

    std::string Glyph() const;
};

std::string ToText(const BonusBaseDefinition& bonus); // "[GetSoftBonusDefinition #coins]"

// One that lasts for a while.
struct TimedBonusDefinition : BonusBaseDefinition {
    float AppliedDurationSec = 0;
    float Multiplier = 1;

    virtual void Begin(const BonusSetting& setting, Entity& channel) const = 0;
    virtual void End(const BonusSetting& setting, const Entity& channel) const = 0; // even if it has not begun

    virtual float Factor() const { return Multiplier; } // as the player reads it: so many times as much, or as fast

    // How much it is, perhaps so many times as strong.
    std::string FactorText(float strength = 1) const; // "x4"
    std::string EffectText(float strength = 1) const { return Glyph() + FactorText(strength); }
    std::string InfoText(const BonusSetting&, const Entity&) const override { return EffectText(); }
    BonusNotice Notice(const BonusSetting&, const Entity& channel) const override; // how much, and for how long

protected:
    using BonusBaseDefinition::BonusBaseDefinition;

    float Strength(const Entity& channel) const; // more than 1 for one that was bought and is stronger for that

    // Tells the income as it is, and as it comes to be when these machines earn so many times as much. The term says
    // for how long.
    BonusNotice IncomeNotice(
        const BonusSetting& setting, const Entity& channel, const Group& machines, std::string_view term) const;

private:
    void Give(const BonusSetting& setting, Entity& channel, NoticeCollector&) const final { Begin(setting, channel); }
};

// One that lasts for a while and works on a single building. It is offered in a bubble above that, and has no notice.
struct BuildingBonusDefinition : TimedBonusDefinition {
    virtual const DbEntityId& SlotId(const Entity& channel) const = 0;
    virtual OfferBubble Bubble() const = 0;

protected:
    using TimedBonusDefinition::TimedBonusDefinition;

private:
    bool HasNotice() const final { return false; }
};

// Describes a kind with what all of them have. Its own members follow.
template <class T> TypeDescription<T> DescribeBonus(TypeRegistry& types, std::string_view typeId) {
    using Whole [[maybe_unused]] = decltype(T()); // or the compiler names what it lacks
    constexpr bool lasts = std::derived_from<T, TimedBonusDefinition>;
    return types.Describe<T>("Client.VideoBonuses.Definitions." + TypeName<T>(), typeId)
        .template Base<std::conditional_t<lasts, TimedBonusDefinition, BonusBaseDefinition>>();
}

} // namespace Client
