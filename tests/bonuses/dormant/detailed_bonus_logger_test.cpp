/*
 * Feeds a logger several kinds of bonus entries and checks the log lines that come out: the note
 * on managers is written at once, while the others are gathered until PrintLog writes them as one
 * message.
 */
#include "bonuses/dormant/detailed_bonus_logger.h"
#include "data/definitions/db_context.h"
#include "harness/checks/log_lines.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace testing;

TEST(DetailedBonusLogger, GathersItsLinesIntoOneMessage) {
    RealGame game;
    game.Start();
    DetailedBonusLogger logger(game.Get<const IDbContext>());
    // Made after the start, so that the lines of the starting game are not among those compared.
    const LogLines log(LogLevel::Info);
    logger.AddWeightsChangesBonusLog(ReasonChangesBonusFirstWeights::NoAndsPurchased, DbEntityId("coins"), 2, 0.5f);
    logger.AddBuildingsWeight({{DbEntityId("Sector_01"), DbEntityId("Sector_02")}});
    logger.AddRandomsBuilding(DbEntityId("Sector_02"));
    logger.PrintManagersLogs(ReasonTwoWeights::RandomManagers);
    logger.PrintLog();
    // The second call adds no line, for the first has emptied what was gathered.
    logger.PrintLog();
    EXPECT_THAT(
        log.Lines, ElementsAre(EndsWith("[VB]What managers random</color>] All random managers"),
                       AllOf(StartsWith("[VB] \n["),
                           HasSubstr("]Reason:No Ads Purchased  BonusId:coins WeightBefore:2 WeightAfter: 0.5)\n"),
                           HasSubstr("  Building name/s:Sector, OuterSector,   Weight: 10 \n"),
                           EndsWith("]Building Id:OuterSector  Building number:Sector_02"))));
}
