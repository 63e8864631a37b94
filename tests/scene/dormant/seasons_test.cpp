/*
 * Checks yearly seasons twice: first as bare date ranges on a definition, then in a running game
 * that decorates its scene by them. For the second, two seasons and a garland template are added
 * as content before the start, three copies of the garland are bound to season ids, and a
 * VisualEventsSystem shows or hides them. The clock then moves on by a day, and both the garlands
 * and the name of the scene have to follow.
 */
#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "engine/scene/template.h"
#include "game/events/visual_event_definition.h"
#include "harness/real_game.h"
#include "scene/dormant/visual_events.h"

#include <gtest/gtest.h>

using namespace Client;
using namespace Engine;
using namespace std::chrono_literals;

TEST(Seasons, ComeEveryYearOnTheirDays) {
    struct Case {
        int StartDay, StartMonth, EndDay, EndMonth;
        std::vector<const char*> Inside, Outside;
    };
    // Both ends count in full, down to 23:59:59 of the last day. In the first row the end, 10
    // January, comes before the start, 20 December, so the range runs over the new year. In the
    // last row 29 February falls back to the 28th in 2030, which has no such day, while in 2032
    // the 28th stays outside.
    const Case cases[] = {{20, 12, 10, 1, {"2030-12-20 00:00:00", "2030-12-31 12:00:00", "2031-01-10 23:59:59"},
                              {"2030-12-19 23:59:59", "2031-01-11 00:00:00"}},
        {1, 3, 1, 3, {"2030-03-01 00:00:00", "2030-03-01 23:59:59"}, {"2030-02-28 23:59:59", "2030-03-02 00:00:00"}},
        {10, 1, 20, 12, {"2030-06-01 00:00:00"}, {"2030-01-05 00:00:00"}},
        {29, 2, 29, 2, {"2030-02-28 12:00:00", "2032-02-29 12:00:00"}, {"2030-03-01 00:00:00", "2032-02-28 12:00:00"}}};
    for (const Case& row : cases) {
        VisualEventDefinition season;
        std::tie(season.StartDay, season.StartMonth) = std::pair(row.StartDay, row.StartMonth);
        std::tie(season.EndDay, season.EndMonth) = std::pair(row.EndDay, row.EndMonth);
        for (const char* moment : row.Inside) EXPECT_TRUE(season.IsInRange(DateTime::Parse(moment).value())) << moment;
        for (const char* moment : row.Outside)
            EXPECT_FALSE(season.IsInRange(DateTime::Parse(moment).value())) << moment;
    }
}

TEST(Seasons, DecorateTheIslandAndNameItsScene) {
    RealGame game({.Utc = "2030-05-01 12:00:00"});
    const std::string row = R"({"$type": "Client.VisualEvents.Definitions.VisualEventDefinition", )";
    game.AddContent("definitions/VisualEventDefinition.json",
        R"({"typeName": "Client.VisualEvents.Definitions.VisualEventDefinition", "items": [)" + row +
            R"("id": "MayDay", "startDay": 1, "startMonth": 5, "endDay": 1, "endMonth": 5,
                "standardSceneName": "Island_1", "visualEventSceneName": "Island_1_May"},)" +
            row + R"("id": "Summer", "startDay": 2, "startMonth": 5, "endDay": 1, "endMonth": 9,
                "standardSceneName": "Island_1"}]})");
    game.AddContent("templates/Garland.json",
        R"({"object": {"with": [{"type": "SceneEcsEntity"}, {"type": "VisualEventsComponent"}]}})");
    game.Start();
    const auto hang = [&](const char* season) {
        const auto garland = Copy(Assets::Get<Template>("Garland"), nullptr);
        garland->Find<SceneEcsEntity>()->SetLogic(LogicType::Object, DbEntityId(season));
        game.Get<VisualEcsBinder>().ConvertToEntity(*garland->Find<SceneEcsEntity>(), ScopeBindType::Mission);
        return garland;
    };
    // No item defines Harvest, so the third garland covers an id that the table does not know: it
    // has to stay hidden.
    const Ref<SceneObject> may = hang("MayDay"), summer = hang("Summer"), unknown = hang("Harvest");
    const auto system = game.Services().Make<VisualEventsSystem>();
    system->Initialize();
    const auto nameOf = [&](const std::string& scene) {
        return GetSceneName(game.Get<IDbContext>(), game.Get<IGameClock>(), scene);
    };
    EXPECT_TRUE(may->IsActive());
    EXPECT_FALSE(summer->IsActive() || unknown->IsActive());
    EXPECT_EQ(nameOf("Island_1"), "Island_1_May");
    EXPECT_EQ(nameOf("Island_2"), "Island_2");

    // The day passes while the game is minimised, and the garland of 1 May still shows at noon on
    // 2 May; coming back is what applies the new date. Summer has no visualEventSceneName, so
    // Island_1 then keeps its plain name.
    game.Minimise();
    game.Pass(24h);
    EXPECT_TRUE(may->IsActive());
    game.ComeBack();
    EXPECT_FALSE(may->IsActive());
    EXPECT_TRUE(summer->IsActive());
    EXPECT_EQ(nameOf("Island_1"), "Island_1");
}
