#pragma once

#include "base/files/files.h"
#include "harness/real_game.h"

#include <nlohmann/json.hpp>

// The starter offer waits for the second island. This spares a test the voyage; call it before the first start.
inline void BringStarterOfferToFirstIsland(RealGame& game) {
    const std::string file = "definitions/BankItemDefinition.json";
    auto table = nlohmann::ordered_json::parse(Vantor::Files::ReadText(Vantor::ContentFolder() / file).value());
    for (auto& item : table["items"]) {
        if (item["id"] != "offer_start") continue;
        for (auto& filter : item["viewFilters"])
            if (filter.contains("missionNumber")) filter["missionNumber"] = 1;
    }
    game.AddContent(file, table.dump());
}
