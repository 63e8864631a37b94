#include "buildings/managers/manager_cards.h"

#include "base/text/format.h"
#include "bonuses/video/components.h"
#include "bonuses/video/kinds/kinds.h"
#include "buildings/managers/card_dealing.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "core/random_choice.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_processor.h"
#include "game/world/core_model.h"

namespace Client {

// The location's chest, with cards of one manager added. It opens before the player's eyes, so there is no notice.
struct ManagerCardsBonusDefinition : BonusBaseDefinition {
    ManagerCardsBonusDefinition() : BonusBaseDefinition(BonusType::ManagerCards) {}

    RewardPtr Reward;

    bool IsAvailable(const BonusSetting& setting) const override { return !ManagersInNeed(setting.Game).empty(); }

    void PrepareOffer(const BonusSetting& setting, Entity& channel) const override {
        const auto managers = ManagersInNeed(setting.Game);
        channel.Set<CManagerCardReward>(
            std::make_shared<ManagersCardReward>(GetManagerDef(*RandomItem(managers))->Id, Cards()));
    }

    std::string InfoText(const BonusSetting&, const Entity&) const override {
        return Text::Format("{0}{1}", Glyph(), Cards());
    }

    void Give(const BonusSetting& setting, Entity& channel, NoticeCollector& told) const override {
        const auto chest = std::make_shared<ChestReward>(setting.Core.CurrentLocationDef()->ChestId);
        const ManagersCardReward& offered = *channel.GetValue<CManagerCardReward>();
        const Entity& manager = *GetManager(setting.Game, offered.Id); // who may have learned all since the offer
        chest->AdditionalRewards =
            CardsOrCogs(setting.Game, GetManagerDef(manager)->CardType, offered.Amount, {&manager}, 1);
        setting.Finance.Give(chest, told, channel.Has<CPurchaseTakeBonus>());
    }

    bool HasNotice() const override { return false; }

    std::string_view Fault() const override {
        return dynamic_cast<const ManagersCardAmountReward*>(Reward.get()) ? "" : "Needs a ManagersCardAmountReward";
    }

private:
    int Cards() const { return dynamic_cast<const ManagersCardAmountReward&>(*Reward).Amount; }

    std::vector<const Entity*> ManagersInNeed(GameContext& game) const {
        std::vector<const Entity*> managers;
        for (const Entity& manager : game.AllOf<CManager>()) {
            const Entity* building = GetSlotForManager(game, manager);
            if (!building || !building->Has<CBuildingProdType>() || !building->Has<COpened>()) continue;
            if (MissingCards(manager) >= Cards()) managers.push_back(&manager);
        }
        return managers;
    }
};

void DescribeManagerCardsBonus(TypeRegistry& types) {
    DescribeBonus<ManagerCardsBonusDefinition>(types, "6b91a25d-08d6-4a77-ae92-234fd4b47362")
        .Member("Reward", &ManagerCardsBonusDefinition::Reward);
}

} // namespace Client
