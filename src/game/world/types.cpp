/*
 * Describes to the type registry the tables, settings, saved records and update rules of the
 * world: the name of each type, its base where one is given, and its members by name.
 * DescribeWorld is the way in and hands the registry to five helpers, one for each group. In a
 * chain, Mark belongs to the member named just before it, so the order of the calls matters. The
 * names in quotes stand apart from those in C++, and some differ from them.
 */
#include "data/definitions/references.h"
#include "data/dormant/import/data_import.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/chests/chest_definition.h"
#include "ecs/components/describe_components.h"
#include "game/floor.h"
#include "game/quests/mission_task_definition.h"
#include "game/world/core_model.h"
#include "game/world/progress_updates.h"
#include "game/world/session_components.h"
#include "game/world/settings/client_config.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

namespace {

// The tables that make up the world: locations, their missions and their skins. They refer to one
// another by id, and a ForeignKey names the type that such an id belongs to. It does so by typeid,
// so it can name SkinDefinition before that type is described further down.
void DescribeLocations(TypeRegistry& types) {
    // Missions is Computed where the others are Members: a location does not list its missions
    // itself. The link is kept on the other side, in the LocationId of each mission.
    types
        .Describe<LocationDefinition>(
            "Client.Definitions.Locations.LocationDefinition", "c23e549c-370e-4002-8ae8-f8e550e67bbc")
        .Base<IDbEntity>()
        .Member("Id", &LocationDefinition::Id)
        .Member("MapOpenMode", &LocationDefinition::MapOpenMode)
        .Member("LocationType", &LocationDefinition::LocationType)
        .Member("ChestId", &LocationDefinition::ChestId)
        .Mark(ForeignKey{typeid(ChestDefinition)})
        .Member("SkinId", &LocationDefinition::SkinId)
        .Mark(ForeignKey{typeid(SkinDefinition)})
        .Computed("Missions", &LocationDefinition::Missions)
        .Mark(TableReference());
    // Index and Quests are Computed, not columns to fill in. Index counts through the missions of
    // all locations, which is why CheckCampaign can compare it with the number of a mission only
    // while the campaign stands first. LocationId is what ties a mission to its location, and
    // CheckLocations reports a mission without one.
    types
        .Describe<MissionDefinition>(
            "Client.Definitions.Missions.MissionDefinition", "b59ce79b-3bd5-4d04-affc-1c315801ec8a")
        .Base<IDbEntity>()
        .Computed("Index", &MissionDefinition::Index)
        .Mark(CalculatedIndex())
        .Member("Id", &MissionDefinition::Id)
        .Member("TitleTerm", &MissionDefinition::TitleTerm)
        .Member("LocationId", &MissionDefinition::LocationId)
        .Mark(ForeignKey{typeid(LocationDefinition)})
        .Member("SceneName", &MissionDefinition::SceneName)
        .Member("OceanColor", &MissionDefinition::OceanColor)
        .Member("IconName", &MissionDefinition::IconName)
        .Member("NewManagerId", &MissionDefinition::NewManagerId)
        .Mark(ForeignKey{typeid(ManagerDefinition)})
        .Member("NewFarmIconName", &MissionDefinition::NewFarmIconName)
        .Member("QuestsToNextLevel", &MissionDefinition::QuestsToNextLevel)
        .Member("Slots", &MissionDefinition::Slots)
        .Computed("Quests", &MissionDefinition::Quests)
        .Mark(TableReference())
        .Member("CompleteReward", &MissionDefinition::CompleteReward)
        .Member("LocationReward", &MissionDefinition::LocationReward)
        .Member("NextMissionPrice", &MissionDefinition::NextMissionPrice);
    // A location points here with its SkinId. The two variation ids carry no ForeignKey, so unlike
    // the ids marked above they are not tied to a table here. ManagerSkin and SceneName are
    // described although they are only notes, which gives them a place in the table as well.
    types.Describe<SkinDefinition>("Client.Definitions.Skins.SkinDefinition", "01335934-9534-45be-b273-e3f545905aa2")
        .Base<IDbEntity>()
        .Member("Id", &SkinDefinition::Id)
        .Member("TitleTerm", &SkinDefinition::TitleTerm)
        .Member("DescTerm", &SkinDefinition::DescTerm)
        .Member("ResourceVariationId", &SkinDefinition::ResourceVariationId)
        .Member("ItemsVariationId", &SkinDefinition::ItemsVariationId)
        .Member("LocationType", &SkinDefinition::LocationType)
        .Member("SkinType", &SkinDefinition::SkinType)
        .Member("TutorialConfigName", &SkinDefinition::TutorialConfigName)
        .Member("FinishHeaderTerm", &SkinDefinition::FinishHeaderTerm)
        .Member("ManagerSkin", &SkinDefinition::ManagerSkin)
        .Member("SceneName", &SkinDefinition::SceneName);
}

// The constants are one record, and its constructor sets the Id to DbEntityId::Single(). That is
// why Id is not among the members here, as it is for locations, missions and skins.
void DescribeGlobalConsts(TypeRegistry& types) {
    using Consts = GlobalConstsDefinition;
    // Columns that change nothing are described along with the rest, so that a table may have
    // them; the first two are also marked HasDefault. MaxProductionBonusChest is a plain string in
    // C++, yet it is marked as a key of ChestDefinition just as OfflineIncomeOfferId is of
    // BankItemDefinition. CheckWorld wants some of these to be set: a new constant that must not
    // stay at 0 needs an entry there too.
    types
        .Describe<Consts>(
            "Client.Definitions.GlobalSettings.GlobalConstsDefinition", "7a333e38-2e42-4edd-b8f4-4dbb18411809")
        .Base<IDbEntity>()
        .Member("IntervalToNextOfferAfterSkip", &Consts::IntervalToNextOfferAfterSkip)
        .Mark(HasDefault())
        .Member("IntervalToNextOfferAfterGetEvent", &Consts::IntervalToNextOfferAfterGetEvent)
        .Mark(HasDefault())
        .Member("ManagerUpgradePriceDiscount", &Consts::ManagerUpgradePriceDiscount)
        .Member("WelcomeBackAdsMultiplier", &Consts::WelcomeBackAdsMultiplier)
        .Member("HardMultiplier", &Consts::HardMultiplier)
        .Member("HardPrice", &Consts::HardPrice)
        .Member("StandardOfflineIdleTimeSec", &Consts::StandardOfflineIdleTimeSec)
        .Member("OfferOfflineIdleTimeSec", &Consts::OfferOfflineIdleTimeSec)
        .Member("OfflineMinTimeSec", &Consts::OfflineMinTimeSec)
        .Member("OfflineIncomeOfferId", &Consts::OfflineIncomeOfferId)
        .Mark(ForeignKey{typeid(BankItemDefinition)})
        .Member("QHelperTutorialTimeoutSec", &Consts::QHelperTutorialTimeoutSec)
        .Member("QHelperFocusTimeSec", &Consts::QHelperFocusTimeSec)
        .Member("WagonLoadTime", &Consts::WagonLoadTime)
        .Member("WagonUnLoadTime", &Consts::WagonUnLoadTime)
        .Member("WagonTripDuration", &Consts::WagonTripDuration)
        .Member("PrecycleDuration", &Consts::PrecycleDuration)
        .Member("MinCycleDuration", &Consts::MinCycleDuration)
        .Member("MinCycleSectorDuration", &Consts::MinCycleSectorDuration)
        .Member("BoatLoadTime", &Consts::BoatLoadTime)
        .Member("SailingTime", &Consts::SailingTime)
        .Member("WaitAdsTimeout", &Consts::WaitAdsTimeout)
        .Member("TimeAfterBuildBuilding", &Consts::TimeAfterBuildBuilding)
        .Member("EventPopupTimeoutSec", &Consts::EventPopupTimeoutSec)
        .Member("OrdersMultiplier", &Consts::OrdersMultiplier)
        .Member("WorkersSpeed", &Consts::WorkersSpeed)
        .Member("DefaultCubeWeight", &Consts::DefaultCubeWeight)
        .Member("MaxProductionBonusChest", &Consts::MaxProductionBonusChest)
        .Mark(ForeignKey{typeid(ChestDefinition)})
        .Member("MinResourcesForOrder", &Consts::MinResourcesForOrder);
}

// The sections of ClientConfig that outside services use. They are parts of a settings file and
// not rows of a table, so they have neither a base nor an Id, and their members are named with a
// small first letter.
void DescribeServiceConfigs(TypeRegistry& types) {
    // Each platform has its own pair of keys, so a change of one leaves the other as it is.
    types.Describe<MetricsConfig>("Client.Analytics.Config.MetricsConfig")
        .Member("android_AppKey", &MetricsConfig::Android_AppKey)
        .Member("android_SecretKey", &MetricsConfig::Android_SecretKey)
        .Member("iOS_AppKey", &MetricsConfig::iOS_AppKey)
        .Member("iOS_SecretKey", &MetricsConfig::iOS_SecretKey);
    // Only iOS has an app id beside its key.
    types.Describe<AttributionConfig>("Client.Analytics.Config.AttributionConfig")
        .Member("android_DevKey", &AttributionConfig::Android_DevKey)
        .Member("iOS_DevKey", &AttributionConfig::iOS_DevKey)
        .Member("iOS_AppId", &AttributionConfig::iOS_AppId);
    // The key for debugging is a member of its own beside those of the two platforms, so all three
    // can be set at once.
    types.Describe<HvAnalyticsConfig>("Client.Analytics.Config.HvAnalyticsConfig")
        .Member("apiUri", &HvAnalyticsConfig::ApiUri)
        .Member("apiKeyDebug", &HvAnalyticsConfig::ApiKeyDebug)
        .Member("apiKeyIOS", &HvAnalyticsConfig::ApiKeyIOS)
        .Member("apiKeyAndroid", &HvAnalyticsConfig::ApiKeyAndroid)
        .Member("maxEventsCountToSend", &HvAnalyticsConfig::MaxEventsCountToSend)
        .Member("sendEventsTimeoutInSec", &HvAnalyticsConfig::SendEventsTimeoutInSec)
        .Member("registerAppPause", &HvAnalyticsConfig::RegisterAppPause)
        .Member("usePrettyLogger", &HvAnalyticsConfig::UsePrettyLogger);
    // Most of these members have a starting value in RemoteSaveConfig, such as 1 << 20 or 1048576
    // bytes for the size of a save. StorageUrl has none. The names ending in Sec are in seconds,
    // and the size is in bytes.
    types.Describe<RemoteSaveConfig>("Client.Config.RemoteSaveConfig")
        .Member("maxSaveSizeBytes", &RemoteSaveConfig::MaxSaveSizeBytes)
        .Member("readOperationTimeoutSec", &RemoteSaveConfig::ReadOperationTimeoutSec)
        .Member("writeOperationTimeoutSec", &RemoteSaveConfig::WriteOperationTimeoutSec)
        .Member("otherOperationTimeoutSec", &RemoteSaveConfig::OtherOperationTimeoutSec)
        .Member("storageUrl", &RemoteSaveConfig::StorageUrl)
        .Member("fileName", &RemoteSaveConfig::FileName)
        .Member("uploadIntervalSec", &RemoteSaveConfig::UploadIntervalSec)
        .Member("minimalIntervalSec", &RemoteSaveConfig::MinimalIntervalSec);
}

// The settings of the game itself, then ClientConfig, which holds all the sections, and last the
// colours of a sea, which are an asset of their own.
void DescribeClientConfigs(TypeRegistry& types) {
    // MaxVisibleQuestsTotal is left out: it is a constexpr of the type and not a setting, so
    // changing it takes a new build.
    types.Describe<PlayGameConfig>("Client.Config.PlayGameConfig")
        .Member("boatsSlotId", &PlayGameConfig::BoatsSlotId)
        .Member("transportCubesSlotId", &PlayGameConfig::TransportCubesSlotId)
        .Member("wheelTransportIds", &PlayGameConfig::WheelTransportIds)
        .Member("startCameraPosition", &PlayGameConfig::StartCameraPosition);
    // The registered name starts with Vantor.Client.Configs, where its neighbours start with
    // Client.Config. It need not follow the pattern of the others, nor the namespace in C++.
    types.Describe<VisualConfigs>("Vantor.Client.Configs.VisualConfigs")
        .Member("minTrashRespawnTime", &VisualConfigs::MinTrashRespawnTime)
        .Member("maxTrashRespawnTime", &VisualConfigs::MaxTrashRespawnTime);
    // One member for each section. The same eight are bound one by one in
    // ClientConfigHolder::BindSelf, so a new section has to be added in the struct, here and
    // there.
    types.Describe<ClientConfig>("Client.Config.ClientConfig")
        .Member("core", &ClientConfig::Core)
        .Member("playGame", &ClientConfig::PlayGame)
        .Member("visuals", &ClientConfig::Visuals)
        .Member("ads", &ClientConfig::Ads)
        .Member("metrics", &ClientConfig::Metrics)
        .Member("attribution", &ClientConfig::Attribution)
        .Member("hvAnalytics", &ClientConfig::HvAnalytics)
        .Member("remoteSave", &ClientConfig::RemoteSave);
    // Not a section of ClientConfig: there is an asset of this type for each sea, found through
    // OceanColorConfig::AddressOf. CheckMission looks for the one that a mission needs.
    types.Describe<OceanColorConfig>("Client.Config.OceanColorConfig")
        .Member("colorMainMasked", &OceanColorConfig::ColorMainMasked)
        .Member("colorMain", &OceanColorConfig::ColorMain)
        .Member("fadeColor", &OceanColorConfig::FadeColor)
        .Member("fadeColorMasked", &OceanColorConfig::FadeColorMasked)
        .Member("foamColor", &OceanColorConfig::FoamColor)
        .Member("foamColorMasked", &OceanColorConfig::FoamColorMasked)
        .Member("onWaterFoamColor", &OceanColorConfig::OnWaterFoamColor)
        .Member("onWaterFoamColorMasked", &OceanColorConfig::OnWaterFoamColorMasked)
        .Member("oilColor", &OceanColorConfig::OilColor);
}

// What is kept of the player's progress, what holds for one run, and the definitions with which an
// update can ask about the progress or reset it.
void DescribeProgress(TypeRegistry& types) {
    // MissionId holds the id of the mission and not its number. LevelUpdateCondition works out the
    // number from the present table, so it follows the order that the missions have there now.
    types.Describe<LocationStorage>("Client.Core.Model.Storage.Items.LocationStorage")
        .Member("Id", &LocationStorage::Id)
        .Member("MissionId", &LocationStorage::MissionId)
        .Member("LastPlayingTime", &LocationStorage::LastPlayingTime);
    // A segment of the profile, which the update rules read with GetRaw before any model exists.
    // Its list goes by the name LocationsList, although the member is called Locations.
    types.Describe<CoreStorage>("Client.Core.Model.Storage.CoreStorage", "f200bf7a-80c5-4f00-88b7-a3cc917fcde0")
        .Base<IProfileStorageSegment>()
        .Member("LocationsList", &CoreStorage::Locations);
    // In::System places both components in the system context.
    DescribeComponents<CSessionStartLevel, CSessionCompletedTutorial>(types, "Client.Core.Components", In::System);

    // The common start of the three names below; a change here renames all of them.
    const std::string updates = "Client.Core.UpdateActions.Definitions.";
    // The column is called Value and not Levels. The condition for the tutorial uses the same
    // name, so a range of levels and a yes or no are both written under Value.
    types.Describe<LevelUpdateConditionDef>(updates + "LevelUpdateConditionDef", "550bc492-66e2-48cb-9337-128786638b1a")
        .Base<IUpdateConditionDefinition>()
        .Member("Levels", &LevelUpdateConditionDef::Levels)
        .Mark(ColumnName{"Value"});
    types
        .Describe<TutorialCompletedUpdateConditionDef>(
            updates + "TutorialCompletedUpdateConditionDef", "4468bb04-9b9f-47bc-91d9-a265de4fc202")
        .Base<IUpdateConditionDefinition>()
        .Member("Completed", &TutorialCompletedUpdateConditionDef::Completed)
        .Mark(ColumnName{"Value"});
    // Has no members, because the action needs no settings: it always resets the campaign. That it
    // runs at startup is fixed by its C++ base, UpdateActionDefinitionAt<LifeTime::Startup>, and
    // is not a column either.
    types
        .Describe<ResetLevelToStartUpdateActionDef>(
            updates + "ResetLevelToStartUpdateActionDef", "995001e4-2eb0-43cd-85b1-be77c9c4d023")
        .Base<IUpdateActionDefinition>();
}

} // namespace

// The helpers are local to this source file, so a new type of the world becomes known by being
// added to one of them, or to a new one that is called here.
void DescribeWorld(TypeRegistry& types) {
    DescribeLocations(types);
    DescribeGlobalConsts(types);
    DescribeServiceConfigs(types);
    DescribeClientConfigs(types);
    DescribeProgress(types);
}

} // namespace Client
