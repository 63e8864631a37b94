/*
 * Binds the ads services into the project container: the saved state, the reward and price
 * processors, the two listeners that silence and stop the game, and one IAdsController.
 * UseEditorAds picks between the editor panel and the mediation controller with the Interlude as
 * its port.
 */
#include "base/services/container.h"
#include "economy/ads/controller/mediation_ads_controller.h"
#include "economy/ads/controller/mute_sound_on_ads.h"
#include "economy/ads/controller/stop_time_on_ads.h"
#include "economy/ads/editor/editor_ads_controller.h"
#include "economy/ads/interlude/interlude.h"
#include "economy/ads/no_ads_reward_processor.h"
#include "economy/ads/rewarded_ads_ecs_model.h"
#include "economy/ads/rewarded_video_price_processor.h"
#include "economy/floor.h"
#include "engine/scene/template.h"
#include "framework/flow/loading_screen.h"

namespace Client {

void InstallAds(Container& project) {
    project.Bind<RewardedAdsEcsModel>().As<IPlayerProfileModel>();
    project.Bind<NoAdsRewardProcessor>().As<IRewardProcessor>();
    project.Bind<RewardedVideoPriceProcessor>().As<IPriceProcessor>();
    // This and the next act only through the events they subscribe to in their constructors, so
    // they must exist before the first video is requested.
    project.Bind<MuteSoundOnAds>().AsSelf().Eager();
    project.Bind<StopTimeOnAds>().AsSelf().Eager();

    if (project.Get<const AdsConfig>().UseEditorAds) {
        project.BindCopy<EditorAdsView>(Engine::Assets::Get<Engine::Template>("EditorAdsView")).AsSelf();
        project.Bind<EditorAdsController>().As<IAdsController>();
    } else {
        project.Bind<Interlude>().As<IAdsPort>();
        project.Bind<MediationAdsController>().As<IAdsController>();
    }
}

} // namespace Client
