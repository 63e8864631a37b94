#include "base/math/random.h"
#include "base/text/format.h"
#include "base/text/numbers.h"
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/kinds/kinds.h"
#include "buildings/model/child_components.h"
#include "buildings/model/weights.h"
#include "data/definitions/db_context.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "game/works/production_resource_definition.h"
#include "game/world/settings/global_consts.h"

namespace Client {

// Drift waste on the pier.
struct AddResBonusDefinition : BonusBaseDefinition {
    AddResBonusDefinition() : BonusBaseDefinition(BonusType::AddRes) {}

    int MinResourcesPercent = 0, MaxResourcesPercent = 0; // of the room there; less than the maximum, unless both agree
    float StorageCapacity = 0;                            // offered while the pier is less full than that, in percents
    float GetRandomPercent() const {                      // as a share: 0.4
        return static_cast<float>(Random::Global().Int(MinResourcesPercent, MaxResourcesPercent)) / 100;
    }

    bool IsAvailable(const BonusSetting& setting) const override {
        return Room(setting) > 0 && CalcWeightPercent(*GetPier(setting.Game)) < StorageCapacity;
    }

    void PrepareOffer(const BonusSetting& setting, Entity& channel) const override {
        const float units = GetRandomPercent() * static_cast<float>(Room(setting));
        channel.Set<CResourcesCount>(std::max(1, ToInt(units)));
    }

    std::string InfoText(const BonusSetting&, const Entity& channel) const override {
        return Text::Format("{0}{1}", Glyph(), channel.GetValue<CResourcesCount>());
    }

    // What cannot be shared evenly goes to the first stores.
    void Give(const BonusSetting& setting, Entity& channel, NoticeCollector&) const override {
        const EntityList& stores = GetPier(setting.Game)->GetValue<CChildStorages>();
        const int count = channel.GetValue<CResourcesCount>();
        for (int i = 0; i < stores.Count(); ++i) {
            const int share = count / stores.Count() + (i < count % stores.Count());
            const auto stored = stores[i]->Change<CStoredResources>();
            stored->Value.insert(stored->Value.end(), share, &Waste(setting));
        }
    }

    BonusNotice Notice(const BonusSetting& setting, const Entity& channel) const override {
        return {.Header = LocalizationHelper::GetTranslation("Window/VideoBonusNotice/ResUnsorted"),
            .Text = Text::Format("<size=140%><voffset=0.1em>{0}</voffset> {1}",
                RichTag::Sprite(Waste(setting).DefaultIconTerm), channel.GetValue<CResourcesCount>())};
    }

private:
    static const ProductionResourceDefinition& Waste(const BonusSetting& setting) {
        return *setting.Configs.Get<ProductionResourceDefinition>(GlobalConsts::Unsorted);
    }

    static int Room(const BonusSetting& setting) { // in units
        const Entity* pier = GetPier(setting.Game);
        if (!pier) return 0;
        int capacity = 0;
        for (const Entity& storage : pier->GetValue<CChildStorages>()) capacity += storage.GetValue<CWeightCapacity>();
        return capacity / Waste(setting).Weight;
    }
};

void DescribeDriftWasteBonus(TypeRegistry& types) {
    DescribeBonus<AddResBonusDefinition>(types, "1c80314b-9fb4-4024-b8b1-82bd1b8b4e48")
        .Member("MinResourcesPercent", &AddResBonusDefinition::MinResourcesPercent)
        .Member("MaxResourcesPercent", &AddResBonusDefinition::MaxResourcesPercent)
        .Member("StorageCapacity", &AddResBonusDefinition::StorageCapacity);
}

} // namespace Client
