/*
 * Tells the type registry under which names the behaviours, price, reward, storage, config and
 * components of the ads are known, and which of their members it can reach. DescribeAds is the
 * entry point and calls the four static Describe methods, which are class members because the
 * fields they point to are private. The names are plain strings, so renaming a C++ field does not
 * change them.
 */
#include "economy/ads/ads_config.h"
#include "economy/ads/components.h"
#include "economy/ads/editor/editor_ads_view.h"
#include "economy/ads/interlude/interlude_view.h"
#include "economy/ads/no_ads_reward.h"
#include "economy/ads/rewarded_ads_ecs_model.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/floor.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

// Only the two references are registered; _motions and _closeClicked are filled in OnCreate.
void InterludeView::Describe(TypeRegistry& types) {
    Engine::BehaviourType<InterludeView>(types, "Vantor.Client.RewardedAds.Interlude.InterludeView")
        .Field("_bar", &InterludeView::_bar)
        .Field("_btClose", &InterludeView::_btClose);
}

// _home is left out because OnCreate reads it from the rectangle. _period must not be 0, since
// ShowMoment divides by it.
void InterludeSway::Describe(TypeRegistry& types) {
    Engine::BehaviourType<InterludeSway>(types, "Vantor.Client.RewardedAds.Interlude.InterludeSway")
        .Field("_drift", &InterludeSway::_drift)
        .Field("_spin", &InterludeSway::_spin)
        .Field("_swing", &InterludeSway::_swing)
        .Field("_tilt", &InterludeSway::_tilt)
        .Field("_period", &InterludeSway::_period)
        .Field("_phase", &InterludeSway::_phase);
}

// _piece and _to have to be set, as OnCreate and ShowMoment use them without a check; _duration is
// a divisor and must not be 0.
void InterludeLeap::Describe(TypeRegistry& types) {
    Engine::BehaviourType<InterludeLeap>(types, "Vantor.Client.RewardedAds.Interlude.InterludeLeap")
        .Field("_piece", &InterludeLeap::_piece)
        .Field("_to", &InterludeLeap::_to)
        .Field("_start", &InterludeLeap::_start)
        .Field("_duration", &InterludeLeap::_duration)
        .Field("_height", &InterludeLeap::_height)
        .Field("_fromAngle", &InterludeLeap::_fromAngle)
        .Field("_toAngle", &InterludeLeap::_toAngle);
}

// The four references are used without a check in OnCreate and Show, so each must be set.
void EditorAdsView::Describe(TypeRegistry& types) {
    Engine::BehaviourType<EditorAdsView>(types, "Vantor.Client.RewardedAds.Internal.EditorAds.EditorAdsView")
        .Field("_content", &EditorAdsView::_content)
        .Field("_interstitialMarker", &EditorAdsView::_interstitialMarker)
        .Field("_btOk", &EditorAdsView::_btOk)
        .Field("_btCancel", &EditorAdsView::_btCancel);
}

void DescribeAds(TypeRegistry& types) {
    const std::string space = "Vantor.Client.RewardedAds.";
    types.Describe<RewardedVideoPrice>(space + "Definitions.RewardedVideoPrice", "5e0b907b-c4a5-414f-a679-f9d5c95ae947")
        .Base<IPrice>()
        .Member("PlacementId", &RewardedVideoPrice::PlacementId);
    types.Describe<NoAdsReward>(space + "Definitions.NoAdsReward", "f66721d7-672f-4a8b-abf8-59a91d0cc4d7")
        .Base<IReward>();
    types
        .Describe<RewardedAdsStorage>(
            space + "Model.Storage.RewardedAdsStorage", "ec7ae8c5-dab2-40b5-b18f-913ff0c9c21c")
        .Base<IProfileStorageSegment>()
        .Member("NoAdsPurchased", &RewardedAdsStorage::NoAdsPurchased)
        .Member("AdsCount", &RewardedAdsStorage::AdsCount);
    // Three of these names differ from their C++ fields in the case of the first letter, so a name
    // cannot simply be copied from its field.
    types.Describe<AdsConfig>(space + "Config.AdsConfig")
        .Member("android_AppKey", &AdsConfig::Android_AppKey)
        .Member("iOS_AppKey", &AdsConfig::iOS_AppKey)
        .Member("android_AdUnitId", &AdsConfig::Android_AdUnitId)
        .Member("iOS_AdUnitId", &AdsConfig::iOS_AdUnitId)
        .Member("useEditorAds", &AdsConfig::UseEditorAds);
    // RewardedAdsEcsModel saves only the first two; RewardedVideoPriceProcessor sets and clears
    // the other two around a payment.
    DescribeComponents<CNoAdsPurchased, CShowedAdsCount, CRewardedVideoActive, CUserCanceledAdsWatch>(
        types, space + "Components", In::Game);

    InterludeView::Describe(types);
    InterludeSway::Describe(types);
    InterludeLeap::Describe(types);
    EditorAdsView::Describe(types);
}

} // namespace Client
