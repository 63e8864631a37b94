#pragma once

// The names of events. Those with a placeholder are completed by Text::Format.
namespace Client::AnalyticsTriggers {

// Starts and play time
inline constexpr auto Install = "install";
inline constexpr auto Launch = "launch";
inline constexpr auto Initialization = "Initialization";
inline constexpr auto TimerTrigger = "timer";
inline constexpr auto Idfa = "id_confirm";

// Playing
inline constexpr auto Progress = "progress";
inline constexpr auto ProgressionStep = "progression_{0}";
inline constexpr auto Quest = "quest";
inline constexpr auto ManagerHired = "auto";
inline constexpr auto BuildingUpgraded = "upgrade";
inline constexpr auto StorageOrder = "storage_order";
inline constexpr auto TapCrab = "tap_crab_bonus";
inline constexpr auto RateUs = "rate_us";

// The tutorial
inline constexpr auto Tutorial = "tutorial";
inline constexpr auto TutorialStart = "tutorial_start";
inline constexpr auto TutorialStep = "tutorial_{0}";
inline constexpr auto TutorialFinish = "tutorial_finish";
inline constexpr auto Dialogue = "dialogue";

// Gains and purchases
inline constexpr auto Economics = "economics";
inline constexpr auto OfferInteract = "offer";
inline constexpr auto Purchase = "af_purchase";
inline constexpr auto FirebasePurchase = "fb_purchase";
inline constexpr auto UniquePu = "unique_pu";

// Videos
inline constexpr auto RvShow = "rv_show";
inline constexpr auto RvClick = "rv_click";
inline constexpr auto RvStart = "rv_start";
inline constexpr auto RvFinish = "rv_finish";
inline constexpr auto RvBreak = "rv_break";
inline constexpr auto RvError = "rv_error";
inline constexpr auto AdViewCount = "ad_view{0}";
inline constexpr auto WatchedRewardedVideo = "videos";

} // namespace Client::AnalyticsTriggers

// The names of what a service counts for each player.
namespace Client::AnalyticsProperties {

inline constexpr auto WatchedRewardedVideo = "videos";

} // namespace Client::AnalyticsProperties
