/*
 * Checks reminders from the planning of their times to their delivery. Schedule is tested alone
 * with lists of times; the rest starts a real game with Phone bound as the port, minimises it and
 * reads what is waiting there. Reminders are sent when the game goes away and withdrawn when it
 * returns or starts again. The last test leaves Phone out and reads the log of the stub used
 * instead.
 */
#include "base/time/clock.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/production_bonus_definition.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "engine/text/texts.h"
#include "game/missions/mission_change_controller.h"
#include "harness/real_game.h"
#include "services/reminders/notifications_controller.h"
#include "services/reminders/notifications_port.h"
#include "services/reminders/providers.h"
#include "services/reminders/schedule.h"
#include "shop/income/components.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

using namespace Client;
using namespace testing;

namespace {

using Texts = std::vector<std::string>;

// Nothing may come from 23:00 until 09:00, and each reminder is at least an hour after the one
// before. In the last case 22:40 would move to 23:30, which is night, so it becomes 09:00 on the
// 2nd; the ones wanted at 02:00 and 09:30 then follow at 10:00 and 11:00.
TEST(ReminderSchedule, SparesTheNightAndKeepsAnHourBetweenTwo) {
    const struct {
        Texts Wanted, Planned; // day and time; the planned ones with their place among the wanted
    } cases[] = {
        {{}, {}},
        {{"01 22:59"}, {"01 22:59 #0"}},
        {{"01 23:00"}, {"02 09:00 #0"}},
        {{"01 03:10"}, {"01 09:00 #0"}},
        {{"01 09:00", "01 10:00"}, {"01 09:00 #0", "01 10:00 #1"}},
        {{"01 12:40", "01 12:00", "01 12:00"}, {"01 12:00 #1", "01 13:00 #2", "01 14:00 #0"}},
        {{"01 22:30", "01 22:40", "02 02:00", "02 09:30"},
            {"01 22:30 #0", "02 09:00 #1", "02 10:00 #2", "02 11:00 #3"}},
    };
    for (const auto& [wanted, planned] : cases) {
        std::vector<Notification> notifications;
        // The header is the number of reminders made so far, so the result shows where each wanted
        // one ended up. Equal times keep their order: of the two at 12:00, #1 comes before #2.
        for (const std::string& time : wanted)
            notifications.push_back(
                {{}, *DateTime::Parse("2030-05-" + time + ":00"), std::to_string(notifications.size()), ""});
        Texts result;
        for (const Notification& next : Schedule(notifications))
            result.push_back(ToText(next.Time, "dd HH:mm #") + next.Header);
        EXPECT_EQ(result, planned);
    }
}

// Stands in for the phone's own notification system. It belongs to the fixture and not to the
// game, so what was sent is still waiting after the game has died.
struct Phone : INotificationsPort {
    void RegisterChannel(const Channel& channel) override { Channels.insert(channel.Id); }
    // A channel has to be registered before anything is sent to it. Ids count up from 1 and are
    // not used again.
    int Send(const Message& message, const std::string& channelId) override {
        EXPECT_TRUE(Channels.contains(channelId));
        Waiting[++LastId] = message;
        return LastId;
    }
    // Cancelling an id that is not waiting, or cancelling it twice, fails the test.
    void Cancel(int id) override { EXPECT_EQ(Waiting.erase(id), 1u); }
    void CancelAll() override { Waiting.clear(); }

    // Lists by id, which is the order of sending and not of time, so a plan in the right order was
    // also sent in that order.
    Texts Plan() const {
        Texts lines;
        for (const auto& [id, message] : Waiting) lines.push_back(ToText(message.Time, "dd HH:mm ") + message.Title);
        return lines;
    }

    std::set<std::string> Channels;
    std::map<int, Message> Waiting;
    int LastId = 0;
};

class Reminders : public Test {
protected:
    Reminders() {
        // The port has to be bound before the start. The phone is declared ahead of the game, so
        // it is destroyed after it and the bound reference stays valid.
        _game.AddBindings([this](Container& project) { project.BindInstance(_phone).As<INotificationsPort>(); });
        _game.Start(); // on the 1st at noon
    }

    void StartBonus(float seconds) {
        auto& mission = _game.Mission();
        mission.Set<CProductionBonus>(_game.Get<IDbContext>().Get<ProductionBonusDefinition>(DbEntityId("ladder_x2")));
        AddTimer(*mission.GetSingleEntity<CProductionBonus>(), seconds);
    }
    void TakeFreeChest() {
        const auto* chest = _game.Get<IDbContext>().Get<BankItemDefinition>(DbEntityId("101"));
        _game.Get<BankItemController>().ProcessRewardAsync(chest, true, true).Forget();
    }

    Phone _phone;
    RealGame _game;
};

TEST_F(Reminders, WaitOnlyWhileTheGameIsAway) {
    const Texts plan = {"01 16:00 The till is full", "02 09:00 A generous tide", "02 10:00 Tamsin asks after you",
        "02 20:00 Odo is bored", "03 14:00 The gulls took over"};
    StartBonus(30); // too soon to be worth one
    _game.Get<NotificationsController>().SetEnabled(true);
    _game.Minimise();
    // Going away a second time must leave one plan, not two.
    _game.Minimise();
    EXPECT_EQ(_phone.Plan(), plan);
    _game.ComeBack();
    EXPECT_THAT(_phone.Plan(), IsEmpty());

    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    _game.Minimise();
    // The game ends without a return, so the plan is still waiting; clearing it falls to the next
    // start.
    _game.Die();
    EXPECT_EQ(_phone.Plan(), plan);
    _game.Start();
    EXPECT_THAT(_phone.Plan(), IsEmpty());

    _game.Get<NotificationsController>().SetEnabled(false);
    _game.Minimise();
    EXPECT_THAT(_phone.Plan(), IsEmpty());
}

TEST_F(Reminders, TellOfTheBonusTheChestAndTheLongerCapInEveryLanguage) {
    StartBonus(900);
    TakeFreeChest();
    _game.Mission().Add<COfflineRewardPurchased>();
    _game.Minimise();
    Texts plan = _phone.Plan();
    // Cuts the plan to the reminders that differ here: 900 seconds after noon is 12:15, and the
    // longer cap moves the till from 16:00 to 09:00 the next day.
    plan.resize(3);
    EXPECT_THAT(
        plan, ElementsAre("01 12:15 The fleet has left", "01 13:15 A chest on the beach", "02 09:00 The till is full"));

    // Begins with the empty string so that an empty title or text fails to insert, just as one
    // repeated from another language does.
    std::set<std::string> texts = {""};
    for (const std::string& language : Engine::Texts::Languages()) {
        Engine::Texts::SetLanguage(language);
        _game.Minimise();
        // The five of the ordinary plan plus the bonus and the chest. Minimising again in each
        // language replaces the old ones, or the number would grow.
        EXPECT_THAT(_phone.Waiting, SizeIs(7));
        for (const auto& [id, message] : _phone.Waiting)
            EXPECT_TRUE(texts.insert(message.Title).second && texts.insert(message.Text).second)
                << language << " has no words of its own for '" << message.Title << "'";
    }
}

TEST_F(Reminders, OneThatCannotBePlannedDoesNotCostTheOthers) {
    struct Broken : INotificationsProvider {
        std::vector<Notification> Create() const override { throw Error("No idea when"); }
    } broken;
    ReturningNotificationsProvider returning;
    // The providers are passed by address and declared first, so they outlive the controller.
    NotificationsController controller(_game.Get<INativeNotificationsService>(), {&broken, &returning});
    _game.Get<NotificationsController>().SetEnabled(false);
    controller.SetEnabled(true);
    _game.Minimise();
    // The till of the ordinary plan is missing, as only the returning provider is left to give
    // any: four in spite of the error.
    EXPECT_THAT(_phone.Waiting, SizeIs(4));
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("No idea when")));
}

TEST(RemindersOnTheDesktop, StandInTheLog) {
    RealGame game;
    game.Start();
    const LogLines log(LogLevel::Info);
    game.Minimise();
    game.ComeBack();
    EXPECT_THAT(
        log.Lines, Contains(StartsWith("[StubNativeNotificationsService] ScheduleNotification time: ")).Times(5));
    EXPECT_THAT(log.Lines, Contains("[StubNativeNotificationsService] CancelNotification Default#The till is full"));
}

} // namespace
