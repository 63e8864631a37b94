#pragma once

#include "base/error.h"
#include "base/files/files.h"
#include "base/files/resource.h"

#include <nlohmann/json.hpp>

#include <functional>
#include <string>

// Changes the rows of a table of definitions, such as "BankItemDefinition", for every start from now on. They have the
// strict form of the build folder's content. All this works in a RealGame and in a WorksGame.
template <class Game>
void EditTable(Game& game, const std::string& table, const std::function<void(nlohmann::ordered_json& rows)>& edit) {
    const std::string file = "definitions/" + table + ".json";
    auto json = nlohmann::ordered_json::parse(Vantor::Files::ReadText(Vantor::ContentFolder() / file).value());
    edit(json["items"]);
    game.AddContent(file, json.dump());
}

// Changes some members of one row, so that a test has numbers of its own whatever the game's are:
//
//     EditRow(game, "SlotParamsDefinition", "Boats", {{"storageMaxCapacity", 16}});
template <class Game>
void EditRow(Game& game, const std::string& table, const std::string& id, const nlohmann::ordered_json& changes) {
    EditTable(game, table, [&](nlohmann::ordered_json& rows) {
        for (nlohmann::ordered_json& row : rows) {
            if (row["id"] == id) return row.update(changes);
        }
        throw Vantor::Error("There is no row '" + id + "' in " + table);
    });
}

// Adds a copy of its first row, with some members changed.
template <class Game> void AddRow(Game& game, const std::string& table, const nlohmann::ordered_json& changes) {
    EditTable(game, table, [&](nlohmann::ordered_json& rows) {
        rows.push_back(rows[0]);
        rows.back().update(changes);
    });
}
