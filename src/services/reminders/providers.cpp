/*
 * Works out when each kind of reminder is due and builds its message. Each Create finds a wait in
 * seconds and passes it to NotificationIn, which adds it to the local clock and looks up the texts
 * of a group. Night hours and spacing play no part here.
 */
#include "services/reminders/providers.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "buildings/model/bonus_components.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "engine/text/texts.h"
#include "game/world/settings/global_consts_definition.h"
#include "shop/income/offline_cap.h"

namespace Client {

namespace {

constexpr const char* RemindedChests[] = {"101"}; // CheckCatalogue holds it to be the free chest
constexpr int ComeBackHours[] = {12, 20, 32, 50};

// The texts are the terms "Title" and "Body" of a group.
Notification NotificationIn(double seconds, const std::string& group) {
    // Channel is not set, so these reminders all go out on Default.
    return {.Time = Clock::Local().PlusSeconds(seconds),
        .Header = Engine::Texts::Get(group + "/Title"),
        .Text = Engine::Texts::Get(group + "/Body")};
}

} // namespace

std::vector<Notification> PassiveNotificationsProvider::Create() const {
    const float cap = OfflineCapSec(_game, *_configs.Unique<GlobalConstsDefinition>());
    // The whole cap counts from this call: a cap of 7200 gives a reminder two hours from now.
    return {NotificationIn(cap, "PushNotification/WelcomeBack")};
}

std::vector<Notification> ProductionNotificationsProvider::Create() const {
    const Entity* bonus = _game.GetSingleEntity<CProductionBonus>();
    // No bonus, or one without a timer, means there is no end to remind of.
    if (!bonus || !bonus->Has<CTimer>()) return {};
    return {NotificationIn(bonus->Get<CTimer>()->Current, "PushNotification/Booster")};
}

std::vector<Notification> ChestNotificationsProvider::Create() const {
    std::vector<Notification> notifications;
    for (const char* id : RemindedChests) {
        const auto* chest = _configs.TryGet<BankItemDefinition>(DbEntityId(id));
        // A chest without a definition counts as a wait of 0, which is skipped below just like a
        // chest that is ready now.
        const float wait = chest ? _bank.GetRemainTimeSec(chest) : 0;
        if (wait > 0) notifications.push_back(NotificationIn(wait, "PushNotification/FreeChest"));
    }
    return notifications;
}

std::vector<Notification> ReturningNotificationsProvider::Create() const {
    std::vector<Notification> notifications;
    for (const int hours : ComeBackHours) {
        Log::Info("ReturningNotification(hours = {0})", hours);
        // The 12 gives 43200 seconds and the group PushNotification/ComeBack12, so a new value in
        // ComeBackHours needs a group of texts with its number.
        notifications.push_back(NotificationIn(hours * 3600, Text::Format("PushNotification/ComeBack{0}", hours)));
    }
    return notifications;
}

} // namespace Client
