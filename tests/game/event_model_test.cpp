/*
 * Checks what the event part of the game keeps between runs, how it copes with saved ids it does
 * not know, and how the time left is worked out. The tests look at the components of the event
 * entity and of the mission and system contexts, after a plain start or one from a prepared
 * EventStorage.
 */
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/components/timer.h"
#include "game/events/event_components.h"
#include "game/events/event_storage.h"
#include "game/events/rating_definition.h"
#include "game/world_test.h"

using namespace Client;

namespace {

class EventModelTest : public WorldTest {
protected:
    EventModelTest() { Game.Start(); }
    Entity& TheEvent() { return *Mission().AllOf<CEvent>().GetSingleEntity(); }
};

} // namespace

TEST_F(EventModelTest, NoEventEverBegins) {
    for (int run = 0; run < 2; ++run, Game.Restart()) {
        EXPECT_EQ(TheEvent().GetValue<CEventState>(), EventState::None);
        EXPECT_TRUE(TheEvent().Get<CEventData>()->EventId.IsEmpty());
        EXPECT_EQ(Mission().GetValue<CEventSkin>(), "Frost");
        EXPECT_EQ(System().GetValue<CEventItemsVariationId>(), "Campaign");
        EXPECT_FALSE(Mission().Has<CEventScreenWasShown>());
    }
}

TEST_F(EventModelTest, ASavedEventComesBackWithAllButItsState) {
    EventStorage saved;
    saved.GeneratedEventsList = {Id("Regatta")};
    saved.EventRewards = {std::make_shared<GameResourceReward>(GameResourceId::HardCurrency, 5)};
    saved.CurrRatingDefinitionId = RatingDefinition::IdOf(1, Id("Regatta"));
    // This is the one value that does not come back: the state is None again after the start.
    saved.CurrentState = EventState::PlayInEvent;
    saved.EndTime = 1234;
    saved.EventId = Id("Regatta");
    saved.SkinId = Id("Frost");
    saved.StartScreenWasShown = true;
    RestartWith(saved);
    Game.Restart(); // so that it has been through the model both ways

    EXPECT_EQ(TheEvent().GetValue<CEventState>(), EventState::None);
    EXPECT_EQ(TheEvent().Get<CEventData>()->EndTime, 1234);
    EXPECT_EQ(Mission().GetValue<CGeneratedEvents>(), saved.GeneratedEventsList);
    // The rewards are held by pointer, and loading makes new objects, so their texts are compared.
    EXPECT_EQ(ToText(*Mission().GetValue<CEventRewards>().at(0)), ToText(*saved.EventRewards[0]));
    EXPECT_EQ(Mission().GetValue<CEventRatingCurrentDefinition>()->Id, "01-Regatta");
    EXPECT_TRUE(Mission().Has<CEventScreenWasShown>());
    EXPECT_EQ(System().GetValue<CEventItemsVariationId>(), "Icy");
    EXPECT_EQ(Core().GetCurrentEventMissionDefinition()->Id, "r1");
}

TEST_F(EventModelTest, AnUnknownRatingOrSkinStopsNothing) {
    EventStorage saved;
    saved.CurrRatingDefinitionId = Id("09-Atoll");
    saved.SkinId = Id("Lava");
    RestartWith(saved);
    EXPECT_FALSE(Mission().Has<CEventRatingCurrentDefinition>());
    // A change of mission fails when the skin component is missing, so an unknown skin must still
    // leave one in place.
    EXPECT_NO_THROW(Core().ChangeMission(Id("2")));
    Profile().Save(true);
    // The id is not lost for want of a definition: it goes back into the save as it came.
    EXPECT_EQ(Profile().GetRaw<EventStorage>()->CurrRatingDefinitionId, "09-Atoll");
}

TEST_F(EventModelTest, TheTimeLeftFollowsTheTimer) {
    const DateTime now = Clock::Utc();
    SetEventTime(TheEvent(), now);
    EXPECT_FALSE(TheEvent().Has<CEventTime>());
    SetGlobalTimer(TheEvent(), now, now.PlusSeconds(90));
    // 90 seconds on the timer less the 100 gone leave -10; the time left does not stop at zero.
    SetEventTime(TheEvent(), now.PlusSeconds(100));
    EXPECT_FLOAT_EQ(TheEvent().GetValue<CEventTime>(), -10);
}
