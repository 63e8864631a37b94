/*
 * Enters the framework's behaviours, configs, saved types and components in the type registry,
 * pairing each C++ member with the name it has in data. DescribeFramework is the way in; it calls
 * the Describe functions of single classes and describes plain structs itself. The names are
 * written out by hand, so a C++ member can be renamed freely, while a changed string no longer
 * fits data written with the old one.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "framework/client_module.h"
#include "framework/core_config.h"
#include "framework/dormant/floor.h"
#include "framework/effects/particle_attraction.h"
#include "framework/floor.h"
#include "framework/flow/scene_loader.h"
#include "framework/sound/scene_sound_manager.h"
#include "framework/sound/sound_service.h"
#include "framework/state/game_tags_model.h"
#include "framework/state/location_components.h"
#include "framework/state/set_game_tag_update_action.h"

using Engine::BehaviourType;

namespace Vantor {

// Field names here equal the C++ names, unlike those of SceneSoundManager below, where data has a
// leading underscore and a small letter.
void FadeAudioSource::Describe(TypeRegistry& types) {
    BehaviourType<FadeAudioSource>(types, "Vantor.Client.Sounds.FadeAudioSource")
        .Field("FadeOutThreshold", &FadeAudioSource::FadeOutThreshold)
        .Field("FadeSpeed", &FadeAudioSource::FadeSpeed);
}

void SceneSoundManager::Describe(TypeRegistry& types) {
    BehaviourType<SceneSoundManager>(types, "Vantor.Client.Sounds.SceneSoundManager")
        .Field("_musicPlayer", &SceneSoundManager::MusicPlayer)
        .Field("_soundPlayer", &SceneSoundManager::SoundPlayer)
        .Field("_mixerGroups", &SceneSoundManager::MixerGroups);
}

// Behaviours describe themselves through their own static function, whereas the two plain structs
// have none and are described here.
static void DescribeSounds(TypeRegistry& types) {
    FadeAudioSource::Describe(types);
    SceneSoundManager::Describe(types);
    // The key "lists" is the one at the top of the music config's JSON; its value is read as a map
    // from list names to tracks.
    types.Describe<MusicPlayListConfig>("Vantor.Client.Sounds.Configs.MusicPlayListConfig")
        .Member("lists", &MusicPlayListConfig::Lists);
    types.Describe<SoundRef>("Vantor.Client.Sounds.Ref.SoundRef")
        .Member("_type", &SoundRef::Type)
        .Member("_clip", &SoundRef::Clip);
}

// As a member function this may take pointers to the underscored fields even where they are
// private, which DescribeFramework could not do.
void ParticleAttraction::Describe(TypeRegistry& types) {
    BehaviourType<ParticleAttraction>(types, "Vantor.Engine.FX.ParticleAttraction")
        .Field("_target", &ParticleAttraction::_target)
        .Optional()
        .Field("_attractionDelaySec", &ParticleAttraction::_attractionDelaySec)
        .Field("_attractionPower", &ParticleAttraction::_attractionPower);
}

void DescribeFramework(TypeRegistry& types) {
    ClientModuleInstaller::Describe(types);
    DescribeSounds(types);
    ParticleAttraction::Describe(types);
    DescribeDormantFramework(types);
    types.Describe<MultiScene>("Vantor.Client.Core.MultiScene").Member("scenes", &MultiScene::Scenes);
    // A new setting in CoreConfig needs a line here as well, for the registry learns of members
    // only through these calls.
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

    // These tags are part of the player's save, so the type's name, its second string and the
    // member's name have to stay the same for as long as saves with them are to be read. "Tags"
    // begins with a capital, unlike the keys of the configs above: the letter case follows no
    // common rule and must be copied exactly.
    types.Describe<TagsStorage>("Vantor.Client.Core.Model.Storage.TagsStorage", "4038c954-8403-4caf-b310-cae9d0d811d7")
        .Base<IProfileStorageSegment>()
        .Member("Tags", &TagsStorage::Tags);
    // Described by its base too, like the storage above, because it is one of several kinds of
    // update action.
    types
        .Describe<SetGameTagUpdateActionDef>(
            "Vantor.Client.UpdateActions.Definitions.Actions.SetGameTagUpdateActionDef",
            "03489aa4-c22c-4779-9d1f-143813917c49")
        .Base<IUpdateActionDefinition>()
        .Member("Tag", &SetGameTagUpdateActionDef::Tag);

    const std::string components = "Vantor.Client.Core.Components";
    // The context is given per call and not per component, so a new component belongs in the call
    // whose context matches its lifetime. One that should outlast a mission goes here.
    QEcs::DescribeComponents<CCurrentLocationId, CCurrentLocationType, CCurrentMission, CCurrentMissionNumber,
        CCampaignMissionCount, CCampaignItemsVariantId, CEventItemsVariationId, CNeedShowOfferInStart,
        CCanNotShowOfferInStart>(types, components, QEcs::In::System);
    QEcs::DescribeComponents<CCurrentLocationResourceViewId>(types, components, QEcs::In::Game);
}

} // namespace Vantor
