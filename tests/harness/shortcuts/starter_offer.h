#pragma once

#include "harness/shortcuts/edited_table.h"

// The starter offer waits for the second island. This spares a test the voyage; call it before the first start.
inline void BringStarterOfferToFirstIsland(RealGame& game) {
    EditTable(game, "BankItemDefinition", [](nlohmann::ordered_json& rows) {
        for (auto& item : rows) {
            if (item["id"] != "offer_start") continue;
            for (auto& filter : item["viewFilters"])
                if (filter.contains("missionNumber")) filter["missionNumber"] = 1;
        }
    });
}
