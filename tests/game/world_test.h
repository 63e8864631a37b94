/*
 * Gives tests a real game whose tables have extra rows, with short ways to its models, its profile
 * and the current mission. The constructor puts the rows in as altered content files and does not
 * start the game, which is left to the derived class or the test. RestartWith swaps one saved
 * record between two runs.
 */
#pragma once

#include "base/files/files.h"
#include "base/files/resource.h"
#include "data/definitions/db_context.h"
#include "data/save/player_profile_service.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "game/world/core_model.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

// The real game, with a timed event beside the campaign: the location "Regatta" with the missions "r1" and "r2", the
// skin "Frost", and the place "01-Regatta".
class WorldTest : public testing::Test {
protected:
    using Id = Vantor::DbEntityId;

    WorldTest() {
        AddRows("Client.Definitions.Locations", "LocationDefinition",
            {R"("id": "Regatta", "locationType": "Event", "skinId": "Frost")"});
        AddRows("Client.Definitions.Missions", "MissionDefinition",
            {R"("id": "r1", "locationId": "Regatta", "sceneName": "Island_1", "iconName": "Island-1", "slots": )" +
                    SlotsOfFirstMission(),
                R"("id": "r2", "locationId": "Regatta", "iconName": "Island-2")"});
        AddRows("Client.Definitions.Skins", "SkinDefinition",
            {R"("id": "Frost", "locationType": "Event", "resourceVariationId": "Campaign", "itemsVariationId": "Icy")"});
        AddRows("Client.GameEvent.Definitions", "RatingDefinition", {R"("id": "01-Regatta", "locationId": "Regatta")"});
    }

    // Lends r1 the slots of the first mission in the table on disk, as JSON text, so that table
    // must have a mission with slots at its front.
    std::string SlotsOfFirstMission() const {
        const std::string missions = Vantor::Files::ReadText(_content / "definitions/MissionDefinition.json").value();
        return nlohmann::json::parse(missions).at("items").at(0).at("slots").dump();
    }

    // At the end of a table, each by its members.
    void AddRows(const std::string& space, const std::string& table, const std::vector<std::string>& rows) {
        const std::string file = "definitions/" + table + ".json";
        std::string text = Vantor::Files::ReadText(_content / file).value();
        for (const std::string& members : rows) {
            // Rows go in before the last closing bracket of the file, so the list of rows must be
            // the last array to close.
            const std::size_t end = text.rfind(']');
            // An empty table has its opening bracket right before that point and takes no comma.
            // Only spaces and newlines are skipped on the way back.
            const char* comma = text[text.find_last_not_of(" \n", end - 1)] == '[' ? "" : ",";
            text.insert(end, Vantor::Text::Format(R"({0}{{"$type": "{1}.{2}", {3}}})", comma, space, table, members));
        }
        Game.AddContent(file, text);
    }

    // Starts again, from a save that has this record in the place of its own.
    template <class Record> void RestartWith(Record record) {
        // The order matters: the game's own state is saved first, then the record is replaced, and
        // saving is switched off so that the last Save does not put the game's state over it.
        // Flush has to come before Die.
        Profile().Save(true);
        Profile().SetRaw(std::make_shared<Record>(std::move(record)));
        Profile().SetSavingEnabled(Vantor::LifeTime::Startup, false);
        Profile().SetSavingEnabled(Vantor::LifeTime::AfterSceneLoaded, false);
        Profile().Save(false);
        Profile().Flush();
        Game.Die();
        Game.Start();
    }

    Client::CoreModel& Core() { return Game.Get<Client::CoreModel>(); }
    Vantor::PlayerProfileService& Profile() { return Game.Get<Vantor::PlayerProfileService>(); }
    QEcs::GameContext& Mission() { return Game.Mission(); }
    QEcs::SystemContext& System() { return Game.Get<QEcs::SystemContext>(); }
    const Vantor::IDbContext& Configs() { return Game.Get<const Vantor::IDbContext>(); }

    const std::filesystem::path _content = Vantor::ContentFolder();
    RealGame Game;
};
