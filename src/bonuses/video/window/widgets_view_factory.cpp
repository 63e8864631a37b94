#include "bonuses/video/window/widgets_view_factory.h"

#include "base/text/numbers.h"
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/window/offer_widgets.h"
#include "economy/finance/finance_processor.h"
#include "engine/text/texts.h"
#include "framework/adaptive/location_adaptive_items_service.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/time_extensions.h"

namespace Client {

WidgetViewModels WidgetsViewFactory::ToViewModel(const Entity& channel) const {
    WidgetViewModels models;
    for (const WidgetType type : GetBonusDef(channel).Info->Widgets) {
        if (type == WidgetType::VideoBonus)
            models.push_back(std::make_shared<VideoBonusViewModel>(Description(channel)));
        else if (type == WidgetType::Buttons)
            models.push_back(std::make_shared<ButtonsViewModel>(Buttons(channel)));
        else
            throw OutOfRangeError("The window of a video bonus has no widget " + Enums::Name(type));
    }
    return models;
}

VideoBonusViewModel WidgetsViewFactory::Description(const Entity& channel) const {
    const BonusInfoDefinition& info = *GetBonusDef(channel).Info;
    const auto* timed = dynamic_cast<const TimedBonusDefinition*>(&GetBonusDef(channel));
    VideoBonusViewModel model;
    model.ActorImage = _items.GetSprite(info.Icon, LocationItemsType::Current);
    model.Desc = LocalizationHelper::GetTranslation(info.DescTerm, timed ? timed->AppliedDurationSec : 0);
    model.ShortDecs = Engine::Texts::Get(info.ShortDescTerm);
    model.InfoText = InfoText(channel);
    return model;
}

ButtonsViewModel WidgetsViewFactory::Buttons(const Entity& channel) {
    const BonusBaseDefinition& bonus = GetBonusDef(channel);
    ButtonsViewModel model;
    model.Price = bonus.AnotherPrice;
    if (bonus.HardRewardMultiplier && !channel.Has<CManagerChestReward>())
        model.MultiplierLabel = std::to_string(*bonus.HardRewardMultiplier);
    return model;
}

std::string WidgetsViewFactory::InfoText(const Entity& channel) const {
    const BonusBaseDefinition& bonus = GetBonusDef(channel);
    const std::string glyph = RichTag::Sprite(bonus.Info->GlyphIcon);
    const auto timed = [&]() -> auto& { return GetBonusDef<TimedBonusDefinition>(channel); };
    switch (bonus.Type) {
    case BonusType::GetSoft:
    case BonusType::BonusGold: return _finance.GetLabel(channel.GetValue<CGameResReward>());
    case BonusType::NewOrders: return glyph + ToShortLocalizedTime(timed().AppliedDurationSec);
    case BonusType::AddRes: return Text::Format("{0}{1}", glyph, channel.GetInt<CResourcesCount>());
    case BonusType::ProductionSpeed: return Text::Format("{0}x{1}", glyph, ToInt(1 / timed().Multiplier));
    case BonusType::DoubleIncome:
    case BonusType::ExtraIncome: return Text::Format("{0}x{1}", glyph, timed().Multiplier);
    case BonusType::ManagerCards:
        return Text::Format("{0}{1}", GetCardAmount(GetBonusDef<ManagerCardsBonusDefinition>(channel)), glyph);
    case BonusType::CycleReduction: return Text::Format("x{0}{1}", ToInt(1 / timed().Multiplier), glyph);
    case BonusType::SectorCycleReduction: return Text::Format("x{0}{1}", ToInt(timed().Multiplier), glyph);
    }
    throw OutOfRangeError("There is no bonus of the type " + Enums::Name(bonus.Type));
}

} // namespace Client
