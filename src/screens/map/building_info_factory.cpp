/*
 * Gathers what the map's panel shows about a mission: title, income, chest, new buildings, manager
 * and whether there is a price. The state decides the wording and what stays hidden, while the
 * previous mission supplies the chest and the price, since both belong to the step that leads
 * here. An inactive mission hides its title and income; its other parts are still filled in.
 */
#include "screens/map/building_info_factory.h"

#include "base/text/text.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "economy/chests/chest_reward.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/global_consts.h"
#include "shop/rewards/reward_icons.h"

using namespace Engine;

namespace Client {

static std::string IncomeLineOf(const MissionDefinition& mission, MapBuildingState state) {
    const std::string words = LocalizationHelper::GetTranslation(
        state == MapBuildingState::Active ? "Window/MapInfoPanal/CurrIncome" : "Window/BuildingUpgrade/IncomeView");
    const std::string coin = RichTag::RelScale(150, RichTag::Sprite(GlobalConsts::SoftSpriteName));
    // The test for empty slots also guards back() below, which must not be called on an empty
    // list. Either case shows a question mark.
    if (state == MapBuildingState::Inactive || mission.Slots.empty()) return Text::Format("{0} {1} ?", words, coin);
    // The last slot gives the multiplier: slots with 1, 2 and 4 show x4.
    return Text::Format("{0} {1} x{2}", words, coin, mission.Slots.back().LevelMultiplier);
}

BuildingInfoViewModel BuildingInfoFactory::Create(
    const MissionDefinition& mission, MapBuildingState state, const MissionDefinition* previous) const {
    const bool isSecret = state == MapBuildingState::Inactive;
    // The first mission has no previous one and falls back on its own reward. A missing reward, or
    // one that is no chest, gives null and leaves the image empty.
    const auto* chest = dynamic_cast<const ChestReward*>((previous ? *previous : mission).CompleteReward.get());
    // HasPrice needs a closed mission, a previous one and a price on it; the order keeps a null
    // previous from being read.
    BuildingInfoViewModel model{
        .State = state,
        .Label = LocalizationHelper::GetTranslation(isSecret ? "Window/MapInfoPanal/SecretFarm" : mission.TitleTerm),
        .IncomeLabel = IncomeLineOf(mission, state),
        .ChestImage = chest ? _icons.Of(*chest) : Asset<Sprite>(),
        .ManagerModel = NewManagerOf(mission),
        .HasPrice = state == MapBuildingState::Closed && previous && previous->NextMissionPrice,
    };
    for (const std::string& icon : mission.NewFarmIconName) model.NewBuildingImages.push_back(_assets.GetSprite(icon));
    return model;
}

// The manager is shown at level 1, whatever level the player's own has. Without such a manager the
// panel gets none.
std::optional<ManagerItemViewModel> BuildingInfoFactory::NewManagerOf(const MissionDefinition& mission) const {
    const Entity* manager = GetManager(_game, mission.NewManagerId);
    return manager ? std::optional(_managers.ToViewModel(*manager, 1)) : std::nullopt;
}

} // namespace Client
