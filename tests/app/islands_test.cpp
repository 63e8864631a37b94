// The last rule for the content, for whatever no other has foreseen: each island can be played.
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "data/definitions/db_context.h"
#include "engine/text/texts.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "game/world/location_definition.h"
#include "game/world/settings/global_consts.h"
#include "harness/players/buyer.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "orders/components.h"

#include <gmock/gmock.h>

#include <map>

using namespace Client;

namespace {

constexpr int FramesPerSecond = 20;
constexpr int LongestStandstill = 30; // seconds, after the first minute

class EachIsland : public testing::TestWithParam<int> {};

TEST_P(EachIsland, KeepsABuyerOfTheCheapestThingBusyForTenMinutes) {
    RealGame game;
    StartForBuyer(game, GetParam());
    auto& works = game.Mission();

    // A newcomer hears of orders with the first one, for which a lesson has brought the goods.
    auto& tags = game.Get<GameTagsModel>();
    if (GetParam() == 1) {
        tags.Set(GameTags::Visibility::Orders, false);
        const auto* flakes = game.Get<IDbContext>().Get<ProductionResourceDefinition>(DbEntityId("Shredded"));
        GetWarehouse(works)->GetValue<CChildStorages>().First()->Set<CStoredResources>(Units(4, flakes));
    }

    int second = 0, orders = 0;
    std::map<const Entity*, int> lastSeenAtWork;
    const Subscription paying = works.AllOf<CRequestOrderProcessReward>().OnEntityAdded.Subscribe([&](auto&&...) {
        ++orders;
        tags.Set(GameTags::Visibility::Orders, true);
    });

    for (Buyer buyer; second < 600; ++second) {
        buyer.BuyCheapest();
        buyer.Hire();
        buyer.ServeOrder(TradeOrderType::Manual, TradeOrderSize::Small); // after a big one the stock has to grow anew
        game.Frames().Run(FramesPerSecond, 1.0 / FramesPerSecond);

        for (const Entity& building : works.AllOf<CBuildingProdType, COpened>()) {
            int& last = lastSeenAtWork.try_emplace(&building, second).first->second;
            if (second < 60 || building.GetValue<CProductionState>() == ProductionState::Cycle) last = second;
            ASSERT_LT(second - last, LongestStandstill)
                << GetBuildingSlotDef(building)->SlotId.Id() << " stands still since second " << last;
        }
    }
    EXPECT_GE(lastSeenAtWork.size(), 2u);
    EXPECT_GE(works.GetValue<CSummaryIncomePerSec>(), 50); // it begins at 2
    EXPECT_GE(orders, 1);
}

TEST(Shipped, NamesEveryIslandAndLanguage) {
    RealGame game;
    game.Start();
    const auto* campaign = game.Get<const IDbContext>().Get<LocationDefinition>(GlobalConsts::Campaign);
    EXPECT_EQ(campaign->Missions.size(), std::size(Shipped::Islands)) << "see tests/harness/shipped.h";
    EXPECT_THAT(Engine::Texts::Languages(), testing::UnorderedElementsAreArray(Shipped::Languages))
        << "see tests/harness/shipped.h";
}

INSTANTIATE_TEST_SUITE_P(Campaign, EachIsland, testing::ValuesIn(Shipped::Islands), testing::PrintToStringParamName());

} // namespace
