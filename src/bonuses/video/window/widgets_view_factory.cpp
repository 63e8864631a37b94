/*
 * Builds the view models of an offer's window from the channel's bonus definition, in the order in
 * which its Info lists the widgets. The kind of the definition decides what goes into the texts,
 * such as a duration, a slot name or a multiplier. VideoBonusView later hands each model to the
 * widget of its type.
 */
#include "bonuses/video/window/widgets_view_factory.h"

#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/window/offer_widgets.h"
#include "buildings/model/slot_names.h"
#include "engine/text/texts.h"
#include "framework/text/localization_helper.h"
#include "framework/text/time_extensions.h"
#include "game/adaptive/location_adaptive_items_service.h"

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
    // Either cast gives null for a bonus of another kind, and the description then gets an empty
    // text in that place.
    const auto* timed = dynamic_cast<const TimedBonusDefinition*>(&GetBonusDef(channel));
    const auto* local = dynamic_cast<const BuildingBonusDefinition*>(&GetBonusDef(channel));
    VideoBonusViewModel model;
    model.ActorImage = _items.GetSprite(info.Icon, LocationItemsType::Current);
    model.Desc =
        LocalizationHelper::GetTranslation(info.DescTerm, timed ? ToTimeInWords(timed->AppliedDurationSec) : "",
            local ? GetSlotNameTerm(_setting.Configs, local->SlotId(channel)) : "");
    model.ShortDecs = Engine::Texts::Get(info.ShortDescTerm);
    model.InfoText = GetBonusDef(channel).InfoText(_setting, channel);
    return model;
}

ButtonsViewModel WidgetsViewFactory::Buttons(const Entity& channel) const {
    const BonusBaseDefinition& bonus = GetBonusDef(channel);
    ButtonsViewModel model;
    model.Price = bonus.AnotherPrice;
    // Without a label ButtonsWidget hides the multiplier. With one, the definition is read as a
    // TimedBonusDefinition, because the label comes from its EffectText.
    if (bonus.HardRewardMultiplier && !channel.Has<CManagerChestReward>())
        model.MultiplierLabel =
            GetBonusDef<TimedBonusDefinition>(channel).EffectText(static_cast<float>(*bonus.HardRewardMultiplier));
    return model;
}

} // namespace Client
