#pragma once

#include "base/files/files.h"
#include "harness/real_game.h"

#include <nlohmann/json.hpp>

// Changes the rows of a table of definitions, such as "BankItemDefinition", for every start from now on. They have the
// strict form of the build folder's content.
inline void EditTable(
    RealGame& game, const std::string& table, const std::function<void(nlohmann::ordered_json& rows)>& edit) {
    const std::string file = "definitions/" + table + ".json";
    auto json = nlohmann::ordered_json::parse(Vantor::Files::ReadText(Vantor::ContentFolder() / file).value());
    edit(json["items"]);
    game.AddContent(file, json.dump());
}

// Adds a copy of its first row, with some members changed.
inline void AddRow(RealGame& game, const std::string& table, const nlohmann::ordered_json& changes) {
    EditTable(game, table, [&](nlohmann::ordered_json& rows) {
        rows.push_back(rows[0]);
        rows.back().update(changes);
    });
}
