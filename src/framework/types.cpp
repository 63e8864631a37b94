#include "framework/types.h"

#include "ecs/describe_components.h"
#include "framework/client_module.h"
#include "framework/core_config.h"
#include "framework/game_tags_model.h"
#include "framework/location_components.h"
#include "framework/scene_loader.h"
#include "framework/set_game_tag_update_action.h"

namespace Vantor {

void DescribeFramework(TypeRegistry& types) {
    ClientModuleInstaller::Describe(types);
    types.Describe<MultiScene>("Vantor.Client.Core.MultiScene").Member("scenes", &MultiScene::Scenes);
    types.Describe<CoreConfig>("Vantor.Client.Configs.CoreConfig")
        .Member("emptySceneName", &CoreConfig::EmptySceneName)
        .Member("uiSceneName", &CoreConfig::UISceneName)
        .Member("loadUiBeforeLocation", &CoreConfig::LoadUiBeforeLocation)
        .Member("licenseUrlEn", &CoreConfig::LicenseUrlEn)
        .Member("licenseUrlRu", &CoreConfig::LicenseUrlRu)
        .Member("privacyUrlEn", &CoreConfig::PrivacyUrlEn)
        .Member("privacyUrlRu", &CoreConfig::PrivacyUrlRu)
        .Member("rateUrl", &CoreConfig::RateUrl)
        .Member("supportEMail", &CoreConfig::SupportEMail);

    types.Describe<TagsStorage>("Vantor.Client.Core.Model.Storage.TagsStorage", "4038c954-8403-4caf-b310-cae9d0d811d7")
        .Base<IProfileStorageSegment>()
        .Member("Tags", &TagsStorage::Tags);
    types
        .Describe<SetGameTagUpdateActionDef>(
            "Vantor.Client.UpdateActions.Definitions.Actions.SetGameTagUpdateActionDef",
            "03489aa4-c22c-4779-9d1f-143813917c49")
        .Base<IUpdateActionDefinition>()
        .Member("Tag", &SetGameTagUpdateActionDef::Tag);

    const std::string components = "Vantor.Client.Core.Components";
    QEcs::DescribeComponents<CCurrentLocationId, CCurrentLocationType, CCurrentMission, CCurrentMissionNumber,
        CCampaignMissionCount, CCampaignItemsVariantId, CEventItemsVariationId, CNeedShowOfferInStart,
        CCanNotShowOfferInStart>(types, components, QEcs::In::System);
    QEcs::DescribeComponents<CCurrentLocationResourceViewId>(types, components, QEcs::In::Game);
}

} // namespace Vantor
