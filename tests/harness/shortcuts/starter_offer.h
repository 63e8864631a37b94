#pragma once

#include "harness/real_game.h"
#include "harness/shortcuts/edited_table.h"

// The starter offer waits for the second island, and stays there until it is bought. Here it comes at once, for an
// hour, the only one of the game that ends, and for 40 pearls. Call it before the first start.
inline void BringStarterOfferToFirstIsland(RealGame& game) {
    EditTable(game, "BankItemDefinition", [](nlohmann::ordered_json& rows) {
        for (auto& item : rows) {
            if (item["id"] != "offer_start") continue;
            item["price"]["amount"] = 40;
            for (auto& filter : item["viewFilters"])
                if (filter.contains("missionNumber")) filter["missionNumber"] = 1;
            item["badgeTagId"] = "Badge.BankItemoffer_start";
            item["viewFilters"].push_back(
                {{"$type", "Vantor.Client.Finance.Definitions.ViewFilters.HasLastChanceViewFilter"},
                    {"durationSec", 3600}});
        }
    });
}
